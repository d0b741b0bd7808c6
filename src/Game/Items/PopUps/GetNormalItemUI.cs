using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>One to four ordinary things. They fly to their counters; a video may double them first.</summary>
public sealed class GetNormalItemUI : GetItemPopUI
{
    const string EndClip = "zoqa_eff_GetItemUI_end";
    const float DoublingTime = 0.4f, FlightGap = 0.2f, CounterGap = 220;

    /// <summary>The panel has gone before its things have arrived.</summary>
    const float PanelTime = 0.24f;

    /// <summary>How much lower the discs lie on the start screen, whose own counters are at the top: close to a low panel, or below a high one.</summary>
    const float AbovePanel = 110, BelowPanel = 1730;

    /// <summary>For one or two things. The buttons of an offer, and a line above the things, need room of their own.</summary>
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

    /// <summary>The player need not watch his things fly. The map waits for them: there a tap too many would lead elsewhere.</summary>
    static bool GoesOnAtOnce => !ItemhControl.I.HasMore && GameFrameEntry.GetModule<UIModule>().UIList.Values.Last(static screen => screen is not GetNormalItemUI) is not StartUI;

    /// <summary>He has touched what lies behind while his things flew.</summary>
    protected override float TimeToNotice => 0;

    public override void Refresh()
    {
        (rewards, var isOffer, var tip) = (GetArg<List<RewardData>>(0)!, GetArg<bool>(1), GetArg<string>(2)!);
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

    /// <summary>Whatever took the screen away, the player has seen the packages that he opens himself.</summary>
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
        Clear(GoesOnAtOnce ? 0 : (cells.Length - 1) * FlightGap + GetRewardItem.FlightTime - PanelTime);
    }

    /// <summary>What lies behind looks as if it could be touched just when it can.</summary>
    void Clear(float delay)
    {
        Tween.Call(delay, () => Get<Dim>("mask").Leave(PanelTime)).Unscaled().OwnedBy(this);
        Tween.Call(delay + PanelTime, () => gameObject.GetOrAddComponent<CanvasGroup>().BlocksRaycasts = false).Unscaled().OwnedBy(this);
    }

    GetRewardItem CreateCell(RewardData reward, Vector3 place)
    {
        var cell = new GetRewardItem(reward);
        cell.Instantiate(Get("GetRewardItem"), Get("content").Transform);
        cell.transform.LocalPosition = place;
        return cell;
    }

    /// <summary>
    /// Only those that something flies to, and only now: before, they would lie over what is below. What has none of its own
    /// borrows one and puts its picture there; what the start screen counts flies to it.
    /// </summary>
    void ShowCounters()
    {
        var start = GameFrameEntry.GetModule<UIModule>().GetUI<StartUI>() is { isInstance: true, IsVisible: true } screen ? screen : null;
        var free = new Queue<string>(counterNames.Except(rewards.Select(static reward => CounterOf(reward.itemId))));
        counters = [.. rewards.Select(reward => start?.CounterOf(reward.itemId) ?? Disc(reward.itemId))];
        foreach (var name in counterNames)
            Get(name).SetActive(counters.Contains(Get(name).Transform));
        Transform[] shown = [.. counters.Distinct().Where(static counter => counterNames.Contains(counter.GameObject.Name))];
        var lower = start == null ? 0 : cells.Length < 3 ? AbovePanel : BelowPanel;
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

    /// <summary>With the offer only its buttons count, so that nobody loses it by a careless tap.</summary>
    void ShowOffer(bool isOffer)
    {
        var video = Get<UIVideoBtn>("btn_adget");
        // A ticket for a ticket would double nothing.
        video.TakesTickets = !rewards.Exists(static reward => reward.itemId == ItemHConst.Item_SkipAD);
        video.ResetVideoBtnData(VideoPlaces.GradeCoins);
        video.AddVideoPlayCallBack(Double);
        video.GameObject.SetActive(isOffer && video.GameObject.ActiveSelf);
        Get("btn_sure").SetActive(isOffer);
        Get("txt_continue").SetActive(!isOffer);
        Get<CanvasGroup>("bg").BlocksRaycasts = isOffer;
        LeaveBy(Go, isOffer ? "btn_sure" : "mask");
    }

    /// <summary>Pays once, also when the pop-up had to go while the video ran.</summary>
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
        Tween.Call(DoublingTime, Go).Unscaled().OwnedBy(this);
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
