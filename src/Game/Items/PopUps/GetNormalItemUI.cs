using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Shows one to four ordinary items, which then fly to their counters. The player can double them first with a short break.
/// </summary>
public sealed class GetNormalItemUI : GetItemPopUI
{
    const string EndClip = "zoqa_eff_GetItemUI_end";
    const float DoublingTime = 0.4f, FlightGap = 0.2f, CounterGap = 220;

    /// <summary>Seconds in which the panel disappears, before the items have arrived.</summary>
    const float FadeTime = 0.24f;

    /// <summary>
    /// How far the counters move down on the start screen, which has its own counters at the top: to the edge of a low panel, or
    /// below a high one.
    /// </summary>
    const float LowPanelOffset = 110, HighPanelOffset = 1730;

    /// <summary>Height of the panel for one or two items, and with additional buttons or a text above the items.</summary>
    const float LowPanel = 720, LowPanelWithMore = 800, Width = 860;

    static readonly string[] counterNames = ["tar_skip", "tar_magnet", "tar_sort", "tar_coin"];

    static readonly Vector3[][] places =
    [
        [new(0, 0, 0)],
        [new(-185, 0, 0), new(185, 0, 0)],
        [new(0, 245, 0), new(-185, -245, 0), new(185, -245, 0)],
        [new(-185, 245, 0), new(185, 245, 0), new(-185, -245, 0), new(185, -245, 0)],
    ];

    List<RewardData> rewards = [];
    GetRewardItem[] cells = [];
    Transform[] counters = [];
    bool isDoubled;

    public GetNormalItemUI() => OpenSound = AudioDefine.rewardsmall;

    /// <summary>
    /// Whether the player can tap other things while the items are flying. They cannot on the start screen, where an accidental
    /// tap would open something.
    /// </summary>
    static bool AllowsTapsDuringFlight =>
        !ItemhControl.I.HasMore && Screens.UIList.Values.Last(static screen => screen is not GetNormalItemUI) is not StartUI;

    // No delay, because the player can already tap other things while the items are flying.
    protected override float StrayTapSeconds => 0;

    public override void Refresh()
    {
        rewards = GetArg<List<RewardData>>(0)!;
        var isOffer = GetArg<bool>(1);
        var tip = GetArg<string>(2)!;
        cells = [.. rewards.Zip(places[rewards.Count - 1], CreateCell)];
        if (cells.Length < 3)
        {
            Get<RectTransform>("panel").SetSize(new(Width, isOffer || tip != "" ? LowPanelWithMore : LowPanel));
            Get("disc").SetActive(true);
        }
        Get("rewardDesc").SetActive(tip != "");
        if (tip != "")
            Get<Text>("txt_rewardesc").SetLang(tip);
        ShowOffer(isOffer);
    }

    // However the screen was closed, the player has now seen the packages that stay closed until then.
    public override void Dispose()
    {
        foreach (var reward in rewards)
            ItemhControl.I.Open(reward.itemId);
        base.Dispose();
    }

    protected override void Leave()
    {
        Get("txt_continue").SetActive(false);
        foreach (var button in (string[])["btn_sure", "btn_adget"])
            Get<Button>(button).Interactable = false;
        if (rewards.Exists(static reward => reward.itemId == ItemHConst.ItemId_Gold))
            AudioControl.I.PlayAudio(AudioDefine.CoinFly);
        ShowCounters();
        Clips.Play(EndClip);
        var flight = Tween.Sequence().Unscaled().OwnedBy(this).OnComplete(CloseSelf);
        foreach (var (i, cell) in cells.Index())
            flight.Insert(i * FlightGap, cell.FlyTo(counters[i].Position));
        FadeOut(AllowsTapsDuringFlight ? 0 : (cells.Length - 1) * FlightGap + GetRewardItem.FlightTime - FadeTime);
    }

    /// <summary>Fades the panel out, and lets taps through as soon as it has disappeared.</summary>
    void FadeOut(float delay)
    {
        Tween.Call(delay, () => Get<Dim>("mask").FadeOut(FadeTime)).Unscaled().OwnedBy(this);
        Tween.Call(delay + FadeTime, () => gameObject.GetOrAddComponent<CanvasGroup>().BlocksRaycasts = false).Unscaled().OwnedBy(this);
    }

    GetRewardItem CreateCell(RewardData reward, Vector3 place)
    {
        var cell = new GetRewardItem(reward);
        cell.Instantiate(Get("GetRewardItem"), Get("content").Transform);
        cell.transform.LocalPosition = place;
        return cell;
    }

    /// <summary>
    /// Shows only the counters to which something flies. An item without a counter uses a free one, which then shows its icon.
    /// Items that the start screen counts fly to the counters there.
    /// </summary>
    void ShowCounters()
    {
        var start = Screens.GetUI<StartUI>() is { isInstance: true, IsVisible: true } screen ? screen : null;
        var free = new Queue<string>(counterNames.Except(rewards.Select(static reward => CounterOf(reward.itemId))));
        counters = [.. rewards.Select(reward => start?.CounterOf(reward.itemId) ?? Disc(reward.itemId))];
        foreach (var name in counterNames)
            Get(name).SetActive(counters.Contains(Get(name).Transform));
        Transform[] shown = [.. counters.Distinct().Where(static counter => counterNames.Contains(counter.GameObject.Name))];
        var lower = start == null ? 0 : cells.Length < 3 ? LowPanelOffset : HighPanelOffset;
        foreach (var (i, counter) in shown.Index())
            counter.LocalPosition = new((i - (shown.Length - 1) / 2f) * CounterGap, counter.LocalPosition.Y - lower, 0);

        Transform Disc(int item)
        {
            if (CounterOf(item) is { Length: > 0 } own)
                return Get(own).Transform;
            var borrowed = Get(free.Dequeue());
            borrowed.FindChild("icon")!.GetComponent<Image>()!.SetItemIcon(item);
            return borrowed.Transform;
        }
    }

    /// <summary>
    /// Shows or hides the offer to double the items. With the offer, only its buttons close the pop-up, so that it is not lost by
    /// accident.
    /// </summary>
    void ShowOffer(bool isOffer)
    {
        var video = Get<UIVideoBtn>("btn_adget");
        // Paying with a ticket to double a ticket would gain nothing.
        video.TakesTickets = !rewards.Exists(static reward => reward.itemId == ItemHConst.Item_SkipAD);
        video.ResetVideoBtnData(VideoPlaces.GradeCoins);
        video.AddVideoPlayCallBack(Double);
        video.GameObject.SetActive(isOffer && video.GameObject.ActiveSelf);
        Get("btn_sure").SetActive(isOffer);
        Get("txt_continue").SetActive(!isOffer);
        Get<CanvasGroup>("bg").BlocksRaycasts = isOffer;
        CloseByAction(LeaveOnce, isOffer ? "btn_sure" : "mask");
    }

    /// <summary>Gives the items again, but only once. This also works if the pop-up was closed during the short break.</summary>
    void Double(bool success)
    {
        if (!success || isDoubled)
            return;
        isDoubled = true;
        ItemhControl.I.AddRewards(rewards);
        if (m_isDispose)
            return;
        foreach (var cell in cells)
            cell.DoubleAni();
        Tween.Call(DoublingTime, LeaveOnce).Unscaled().OwnedBy(this);
    }

    static string CounterOf(int item) => item switch
    {
        ItemHConst.Item_SkipAD => "tar_skip",
        ItemHConst.Item_Magnet or ItemHConst.Item_StackMagnet => "tar_magnet",
        ItemHConst.Item_Sort or ItemHConst.Item_StackSort => "tar_sort",
        ItemHConst.ItemId_Gold => "tar_coin",
        _ => "",
    };
}
