using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Festivals;

/// <summary>
/// Gifts, most of them from festivals. The player owns them immediately, and sees them when no other screen is in the way.
/// </summary>
public sealed class GiftQueue
{
    /// <summary>The price of a sticker in the stores of festivals, in the currency of the festival.</summary>
    const int StickerPrice = 12;

    /// <summary>The distances, sizes and times of gifts that appear on the start screen and fly to their counters.</summary>
    const float Gap = 2, Size = 1.6f, GrowTime = 0.3f, TimeToLook = 0.7f, FlightTime = 0.5f;

    readonly List<RewardData> unseen = [];

    /// <summary>The key of a text that explains the gifts, or empty. It can only be shown in a pop-up.</summary>
    string reason = "";

    /// <summary>Whether the player is in their shop, and nothing covers the board.</summary>
    static bool IsShopFree => MainLevelPlayUICtrl.I is { IsOpen: true, IsFree: true, IsShowingReward: false }
        && LevelModelChangeCtrl.I.Current is MainLevel { IsRewardDue: false };

    public void Give(int item, long count) => Give([new(item, count)]);

    public void Give(IEnumerable<RewardData> rewards) => ShowLater(ItemhControl.I.AddRewards(rewards));

    /// <summary>Adds a gift that the player already owns to those that <see cref="Show"/> will show.</summary>
    public void ShowLater(int item, long count) => ShowLater([new(item, count)]);

    /// <summary>Adds gifts that the player already owns to those that <see cref="Show"/> will show.</summary>
    public void ShowLater(IEnumerable<RewardData> given) => unseen.AddRange(given);

    /// <summary>
    /// Adds gifts that the player got after the festival's store had closed. They cannot spend the festival's currency any more,
    /// so it is exchanged for stickers.
    /// </summary>
    /// <param name="currency">The item number of the currency.</param>
    /// <param name="why">
    /// The key of the text that explains the late gifts to the player. It is also shown if there was no currency to exchange.
    /// </param>
    public void ExchangeAndShowLater(IEnumerable<RewardData> given, int currency, string why)
    {
        var things = given.ToLookup(thing => thing.itemId == currency);
        var amount = things[true].Sum(static thing => thing.itemCount);
        ShowLater(things[false]);
        if (amount > 0)
        {
            var stickers = (amount + StickerPrice - 1) / StickerPrice;
            ShowLater(ItemhControl.I.MultiAddReward(new([new(ItemHConst.Item_Tiezhi, stickers)]) { cost = [new(currency, amount)] }));
        }
        if (unseen.Count > 0)
            reason = why;
    }

    /// <summary>Shows the gifts, if no other screen is in the way. Call it every second.</summary>
    /// <param name="isAtSquare">Whether the player is on the main screen of the festival, where gifts can also be shown.</param>
    public void Show(bool isAtSquare = false)
    {
        if (unseen.Count == 0 || ItemhControl.IsShowing)
            return;
        if (Home.CheckComPop && reason == "" && Screens.GetUI<StartUI>() is { } home
            && unseen.TrueForAll(gift => home.CounterOf(gift.itemId) is { GameObject.ActiveInHierarchy: true }))
            FlyHome(home);
        else if (Home.CheckComPop || isAtSquare)
            ItemhControl.I.DisplayGetItem([.. unseen], tipKey: reason);
        else if (IsShopFree)
            MainLevelPlayUICtrl.I.popUITool.AddStartUIPopType(MainFunUIPopType.GetItemUI, unseen.ToList(), reason);
        else
            return;
        unseen.Clear();
        reason = "";
    }

    /// <summary>Shows the gifts flying to their counters on the start screen, without a pop-up.</summary>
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
