/*
 * Combines a stage that slides between worlds, a reward bar and a line about the party's time.
 * Awake wires the buttons and events, and Refresh fills the screen; later the party's event
 * updates times and reward cells, while item changes update the sticker counter and the stage. Two
 * stage slots take turns: ChangeWorld saves the new world, makes the other slot the front one and
 * slides both, and ShowWorld draws into whichever slot is in front. A mask covers the screen
 * during its animations.
 */
using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The main screen of the party: the player's dancers on their stage, the rewards of this weekend, and the button to the level.
/// </summary>
public sealed class WeekChallStartUI : BaseUI
{
    const string CloseClip = "zoqa_eff_WeekChallStartUI_end";
    const float SlideTime = 0.5f, TickerTime = 8, LinkInset = 94;

    readonly RoleDanceStageItem[] stages = [new(), new()];
    readonly List<WeekStageRewardItem> rewards = [];
    FlyCoinAnima flight = null!;
    /// <summary>
    /// Index in stages of the slot on view, 0 or 1; the other is the one that slides in next.
    /// </summary>
    int front;
    /// <summary>
    /// Set by Claim and cleared by the flight's callback; while it is true, OnItemChange leaves the
    /// counter alone.
    /// </summary>
    bool areStickersFlying;

    public WeekChallStartUI()
    {
        OpenAnim = EUIAnim.Customize;
        CloseAnim = EUIAnim.Customize;
    }

    // During the Christmas festival, there is a snowy variant.
    public override string UIPath => IsWinter ? "MainMenu/ChristmasWeekChallStartUI" : base.UIPath;

    public RectTransform RewardArea => Get<RectTransform>("imgReward");

    public RectTransform StageArea => Get<RectTransform>("objRole");

    public Button Shop => Get<Button>("ShopBtn");

    public Button Start => Get<Button>("StartChall");

    /// <summary>Whether the player can tap something, because no animation is opening or closing the screen.</summary>
    public bool IsFree => isInstance && !m_isDispose && !Get("imgMask").ActiveSelf;

    static WeekLimitChallControl Party => WeekLimitChallControl.I;

    static bool IsWinter => ChristmasActControl.I.IsNeedShowChristmasTopic;

    static int[] Worlds => Settings.danceRoleStageSort;

    Animation Clips => gameObject.GetComponent<Animation>()!;

    /// <summary>The shown world, as an index in <see cref="Worlds"/>. A change is saved.</summary>
    static int World
    {
        // A saved type that is not in the list has index -1, which Max turns into the first world.
        get => Math.Max(0, Worlds.IndexOf(Party.Data.curShowStagePageType));
        set
        {
            Party.Data.curShowStagePageType = Worlds[value];
            Party.Save();
        }
    }

    /// <summary>Turns the stage to the world of a dancer.</summary>
    public void TurnTo(BrandsConfig dancer)
    {
        // The step is the signed distance, for example 2 from index 1 to index 3, and 0 if the
        // world is already shown. A world outside the list has index -1, so ChangeWorld would
        // arrive at -1 and refuses.
        if (Worlds.IndexOf(dancer.stageType) - World is not 0 and var step)
            ChangeWorld(step);
    }

    public override void Refresh()
    {
        base.Refresh();
        AddRewards();
        ShowTime();
        ShowStickers();
        ShowWorld();
        RunTicker();
    }

    public override void Dispose()
    {
        // The slots are created with the screen but instantiated only in Awake, so a cell may have
        // no instance yet.
        foreach (var cell in (BaseItem[])[.. stages, .. rewards])
            if (cell.isInstance)
                cell.Dispose();
        base.Dispose();
    }

    protected override void Awake()
    {
        CustomizationControl.I.PlayGameBGM(AudioDefine.bgm_party);
        AdControl.I.ReportActivityEnter(ActivityType.WeekChallLimit);
        Party.timeModule.RecordEnterActicityUI();
        Party.guideModule.Begin();
        Home.RemoveStartUIPopType(StartUIPopType.WeekChallNoticeUI);
        for (var i = 0; i < stages.Length; i++)
        {
            stages[i].Instantiate(Get("stage" + i).Transform);
            stages[i].transform.SetAsFirstSibling();
        }
        flight = new(Get("objFly"), Get("imgStricker").Transform, null, () =>
        {
            areStickersFlying = false;
            ShowStickers();
        });
        CloseByAction(GoHome, "backBtn");
        Start.AddClick(OpenParty);
        ActivityControl.I.BindActivity(ShopControl.Shops, Shop);
        Get<Button>("btnPre").AddClick(() => ChangeWorld(-1));
        Get<Button>("btnNext").AddClick(() => ChangeWorld(1));
        Listen(GlobalEventType.RefreshWeekChallState, _ => ShowTime());
        Listen(GlobalEventType.Item_ItemChange, OnItemChange);
    }

    protected override IEnumerator OpenAnimCustomize()
    {
        Get("imgMask").SetActive(true);
        // No clip is started here; the wait ends as soon as the Animation component plays none.
        yield return Wait.For(() => !Clips.IsPlaying);
        Get("imgMask").SetActive(false);
    }

    protected override IEnumerator CloseAnimCustomize()
    {
        Get("imgMask").SetActive(true);
        Clips.Play(CloseClip);
        yield return Wait.For(() => !Clips.IsPlaying);
    }

    void GoHome()
    {
        CustomizationControl.I.PlayMapBGM();
        CloseSelf();
    }

    static void OpenParty()
    {
        if (Party.timeModule.IsInChalling)
            Party.Play();
        else
            Screens.Show<WeekChallWaitTipUI>();
    }

    void AddRewards()
    {
        var stages = Party.controlData.rewardStage;
        var bar = Get<RectTransform>("imgPro");
        // Spreads the cells over the whole bar: a width of 600 with 4 stages gives a step of 200.
        // A single stage would mean dividing by zero, so its step is 0.
        var step = stages.Length > 1 ? bar.Size.X / (stages.Length - 1) : 0;
        // Starting at the number of existing cells keeps a repeated Refresh from adding them
        // twice.
        for (var i = rewards.Count; i < stages.Length; i++)
        {
            var cell = new WeekStageRewardItem(stages[i], Party.StickersOf(i), Claim);
            cell.Instantiate(bar);
            // Centres the row on 0: with 4 stages and a step of 200, the first cell lands at -300
            // and the last at 300. Their links are 106 long, and the first cell's 0 hides its
            // link.
            cell.Place((i - (stages.Length - 1) / 2f) * step, i > 0 ? step - LinkInset : 0);
            rewards.Add(cell);
        }
    }

    /// <summary>Gives the player the stickers immediately. The counter changes when the flying stickers reach it.</summary>
    void Claim(int drinks, Vector3 from)
    {
        if (Party.DueAt(drinks) == 0)
            return;
        // Raised before Party.Claim adds the stickers, so that an item change caused by it does
        // not update the counter early.
        areStickersFlying = true;
        AudioControl.I.PlayAudio(AudioDefine.rewardsmall);
        flight.UpdateStartState(from, Party.Claim(drinks));
        flight.StartFlyCoin();
    }

    void OnItemChange(object[] args)
    {
        if (!areStickersFlying)
            ShowStickers();
        if (args is not [int item, ..] || ItemhControl.I.GetItemType(item) != ItemhType.Brand)
            return;
        // The front stage is redrawn even if the dancer's world is already shown, because TurnTo
        // does nothing in that case.
        stages[front].Show(Worlds[World]);
        if (Tables.dicBrands.GetValueOrDefault(ItemhControl.I.GetContentId(item)) is { } dancer)
            TurnTo(dancer);
    }

    void ShowStickers() => Get<Text>("texStricker").Value = ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi).ToString();

    void ShowTime()
    {
        var time = Party.timeModule;
        Get<Text>("texTime").Value = time.IsInChalling ? Lang.Text("weekChallN_DescTime_01") + time.GetTimeGap_Two()
            : Lang.Text("weekChallN_DescTime_02", time.GetTimeGap_Two()).Replace("<#A97757>", "");
        Get("shut").SetActive(!time.IsInChalling);
        Get<Text>("texOpens").SetLang("weekChallStart_wait", time.GetTimeGap_Two());
        Get<Text>("texStart").SetLang(Party.BeginsAgain ? "weekChallStart_again" : "weekChallStart_go");
        Get<Text>("texComPro").SetLang("weekChallStart_ProT", $"<#FFD56F>{Party.Best}/{Party.LevelNum}</color>");
        foreach (var reward in rewards)
            reward.Refresh();
    }

    void RunTicker()
    {
        var text = Get<RectTransform>("texTime");
        var window = Get<RectTransform>("imgTimeMask");
        // Refresh can run more than once, so the previous loop is stopped before the text returns
        // to its start; otherwise two tweens would move it.
        Tween.KillAll(text);
        text.AnchoredPosition = default;
        text.AnchoredMoveTo(new(-text.Size.X - window.Size.X, 0), TickerTime).Eased(Ease.Linear).Looped();
    }

    void ChangeWorld(int step)
    {
        // The worlds do not wrap round: a step past either end is ignored before anything is
        // saved.
        if (World + step < 0 || World + step >= Worlds.Length)
            return;
        World += step;
        var width = rectTransform.Size.X;
        var old = Slot(front);
        var next = Slot(front = 1 - front);
        // A second tap can come during a slide, so the running tweens of both slots are stopped
        // before new ones take over.
        Tween.KillAll(old);
        Tween.KillAll(next);
        // A step of 1 brings the next stage in from the right and sends the old one out to the
        // left; -1 mirrors this. A longer jump starts several widths away but takes the same
        // SlideTime.
        next.AnchoredPosition = new(step * width, 0);
        // Must come after both World and front have changed, or it would draw the wrong world or
        // into the outgoing slot.
        ShowWorld();
        old.AnchoredMoveTo(new(-step * width, 0), SlideTime);
        next.AnchoredMoveTo(default, SlideTime);
    }

    void ShowWorld()
    {
        var world = Worlds[World];
        stages[front].Show(world);
        Slot(front).GameObject.FindDeep("world")!.GetComponent<Text>()!.SetLang("dollstage_" + world);
        Get("btnPre").SetActive(World > 0);
        Get("btnNext").SetActive(World < Worlds.Length - 1);
        var dots = Get("objPoint");
        for (var i = 0; i < dots.Transform.ChildCount; i++)
            dots.Transform.GetChild(i).GameObject.SetActive(i < Worlds.Length);
        dots.GetComponent<MidLayoutMono>()!.ResetLayOut();
        dots.GetComponent<StateComponent>()!.SetState(World.ToString());
    }

    RectTransform Slot(int place) => Get<RectTransform>("stage" + place);
}
