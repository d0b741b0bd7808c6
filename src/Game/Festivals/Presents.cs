using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.MainMenu;

namespace Zoqa.Festivals;

/// <summary>Things that a festival gives beside the game. They are the player's at once; he sees them as soon as he has a moment.</summary>
public sealed class Presents
{
    /// <summary>Their price at the stalls, in sweets.</summary>
    const int PriceOfSticker = 12;

    /// <summary>How things lie side by side over the map, before they fly to their counters.</summary>
    const float Gap = 2, Size = 1.6f, GrowTime = 0.3f, TimeToLook = 0.7f, FlightTime = 0.5f;

    readonly List<RewardData> unseen = [];

    /// <summary>The key of a line that tells why they come. It needs a window.</summary>
    string reason = "";

    public void Give(int item, long count) => Give([new(item, count)]);

    public void Give(IEnumerable<RewardData> rewards) => ShowLater(ItemhControl.I.AddRewards(rewards));

    /// <summary>For what was given already.</summary>
    public void ShowLater(int item, long count) => ShowLater([new(item, count)]);

    /// <inheritdoc cref="ShowLater(int, long)"/>
    public void ShowLater(IEnumerable<RewardData> given) => unseen.AddRange(given);

    /// <summary>For what was given after the festival and its stall had gone: nobody could spend its sweets, so they turn into stickers.</summary>
    /// <param name="why">The key of a line that tells the player.</param>
    public void ShowLate(IEnumerable<RewardData> given, int sweet, string why)
    {
        var things = given.ToLookup(thing => thing.itemId == sweet);
        var sweets = things[true].Sum(static thing => thing.itemCount);
        ShowLater(things[false]);
        if (sweets > 0)
            ShowLater(ItemhControl.I.MultiAddReward(new([new(ItemHConst.Item_Tiezhi, (sweets + PriceOfSticker - 1) / PriceOfSticker)]) { cost = [new(sweet, sweets)] }));
        if (unseen.Count > 0)
            reason = why;
    }

    /// <summary>Call it every second. An event's board has things of its own to show.</summary>
    /// <param name="isAtSquare">He stands on that of the festival, where he can see them, too.</param>
    public void Show(bool isAtSquare = false)
    {
        if (unseen.Count == 0 || ItemhControl.IsShowing)
            return;
        if (StartUICtrl.I.CheckComPop && reason == "" && GameFrameEntry.GetModule<UIModule>().GetUI<StartUI>() is { } home
            && unseen.TrueForAll(gift => home.CounterOf(gift.itemId) is { GameObject.ActiveInHierarchy: true }))
            FlyHome(home);
        else if (StartUICtrl.I.CheckComPop || isAtSquare)
            ItemhControl.I.DisplayGetItem([.. unseen], tipKey: reason);
        else if (MainLevelPlayUICtrl.I is { IsOpen: true, IsFree: true, IsShowingReward: false } && LevelModelChangeCtrl.I.Current is MainLevel { IsRewardDue: false })
            MainLevelPlayUICtrl.I.popUITool.AddStartUIPopType(MainFunUIPopType.GetItemUI, unseen.ToList(), reason);
        else
            return;
        unseen.Clear();
        reason = "";
    }

    /// <summary>What the start screen counts needs no window.</summary>
    void FlyHome(StartUI home)
    {
        var gifts = unseen.GroupBy(static gift => gift.itemId).ToList();
        foreach (var (i, gift) in gifts.Index())
        {
            var counter = home.CounterOf(gift.Key)!;
            var thing = counter.GameObject.Clone(home.transform);
            thing.Transform.Position = home.transform.Position + new Vector3((i - (gifts.Count - 1) / 2f) * Gap, 0, 0);
            thing.Transform.ShowGain(gift.Sum(static part => part.itemCount));
            thing.Transform.LocalScale = Vector3.Zero;
            Tween.Sequence().OwnedBy(thing)
                .Append(thing.Transform.ScaleTo(Size, GrowTime).Eased(Ease.OutBack)).AppendInterval(TimeToLook)
                .Append(thing.Transform.MoveTo(counter.Position, FlightTime).Eased(Ease.InBack)).Join(thing.Transform.ScaleTo(1, FlightTime))
                .OnComplete(() => thing.Destroy());
        }
    }
}
