using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.MainMenu;

namespace Zoqa.LevelUI;

/// <summary>Leads the screens over a level: the display around the board, and the pop-ups, of which there is one at a time.</summary>
public sealed class MainLevelPlayUICtrl : ControlBase<MainLevelPlayUICtrl>, ILevelScreen
{
    /// <summary>So long the bar is seen to be full.</summary>
    const float PauseForBar = 0.3f;

    /// <summary>Before anything lies over a shop that has just opened.</summary>
    const float PauseToLook = 0.7f;

    /// <summary>Those of completed grades that the player has not seen to the end, in their order.</summary>
    readonly Queue<Reward> rewards = new();

    public MainLevelPlayUICtrl() => popUITool = new(ShowPopUI);

    public PopUITool<MainFunUIPopType> popUITool { get; }

    /// <summary>The display of the level that is played; an event may have its own.</summary>
    public LevelDisplay? Shown { get; internal set; }

    /// <summary>The same where guests are served.</summary>
    public NewMainLevelPlayUI? mainPlayUI => Shown as NewMainLevelPlayUI;

    BaseUI? display;
    bool isOpening;

    /// <summary>A level is played.</summary>
    public bool IsOpen => display != null;

    /// <summary>The player sees the level, and no pop-up lies over it.</summary>
    public bool IsFree => IsOpen && popUITool.checkPopSwift;

    /// <summary>From the moment when a grade is completed until its reward has been seen.</summary>
    public bool IsShowingReward => rewards.Count > 0;

    public long UncollectedCoins => rewards.Sum(static reward => reward.Coins);

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    public bool IsOutOfSight => WXStartUI.instance != null;

    /// <summary>The player does not see the whole shop yet.</summary>
    bool IsCovered => IsOutOfSight || Screens.GetUI<TransitionUI>() != null;

    public override void OnInit() => ILevelScreen.Current = this;

    public override void OnDispose()
    {
        Tween.KillAll(this);
        ILevelScreen.Current = new ILevelScreen.Nothing();
        base.OnDispose();
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        Shown?.Updata();
        if (isOpening && display is { isInstance: true } && !IsCovered)
            Open();
    }

    /// <summary>What an earlier level left in the queue is forgotten.</summary>
    public void ShowLevel(LevelModel level)
    {
        Tween.KillAll(this);
        ForgetRewards();
        isOpening = true;
        popUITool.Dispose();
        var type = level.Kind.Display ?? typeof(NewMainLevelPlayUI);
        if (display != null && display.GetType() != type)
            Screens.CloseForName(display.GetType().Name);
        var isOpen = Screens.GetUI(type.Name) is { isInstance: true };
        display = Screens.Show(type, level);
        if (isOpen)
            display.Refresh();
        if (level.HasNews)
            popUITool.AddStartUIPopType(MainFunUIPopType.RewardInfoRemindUI);
    }

    public void HideLevel()
    {
        if (Screens.GetUI<TransitionUI>() == null)
            Afterglow.Leave();
        if (display != null)
            Screens.CloseForName(display.GetType().Name);
        GameControl.I?.Leave();
    }

    /// <summary>For the display of a level, when it closes: the pop-ups and offers of the level go with it.</summary>
    public void OnDisplayClosed()
    {
        display = null;
        Tween.KillAll(this);
        ForgetRewards();
        foreach (var popUp in Screens.UIList.Values.OfType<LevelPopUI>().ToList())
            popUp.CloseSelf();
        popUITool.Dispose();
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        DeleteCarControl.I.StopClearUICoro();
    }

    public void ShowFailRemind() => popUITool.AddStartUIPopType(MainFunUIPopType.FailRemindUI);

    public void ShowClearRemind() => popUITool.AddStartUIPopType(MainFunUIPopType.clearRemindUI);

    public void HideClearRemind()
    {
        if (Screens.GetUI<clearRemindUI>() is { isClickItemPop: false } offer)
            offer.CloseSelf();
        else if (Screens.GetUI<clearRemindUI>() == null)
            popUITool.RemoveStartUIPopType(MainFunUIPopType.clearRemindUI, false);
    }

    /// <summary>One at a time: what comes while another is read is not said.</summary>
    public void ShowTip(string key, params object[] args)
    {
        if (Screens.GetUI<TipUI>() == null)
            Screens.Show<TipUI>(Lang.Text(key, args), UITipType.NormalTip);
    }

    public void ShowGradeReward(GradesConfig grade) => Announce(grade.Coins, () =>
        popUITool.AddStartUIPopType(grade.Coins == 0 == (grade.nc_reward == "") ? MainFunUIPopType.MulCollectionUI : MainFunUIPopType.collectionUI, grade));

    public void ShowReward(EventGrade grade) => Announce(0, () =>
    {
        if (LevelModelChangeCtrl.I.Current.Kind.RewardPopUp == null)
            AfterGradeReward(grade.PassesLevel);
        else
            popUITool.AddStartUIPopType(MainFunUIPopType.EventRewardUI, grade);
    });

    public void ShowNewProp(int item) => popUITool.AddStartUIPopType(MainFunUIPopType.PropUnlockUI, item);

    /// <summary>Its coins are counted now, however it was closed. Who leaves finds them on the map.</summary>
    public void AfterGradeReward(bool isPassed)
    {
        if (rewards.TryDequeue(out var seen) && seen.Coins > 0 && !isPassed)
            CollectCoins(seen.Coins);
        LevelModelChangeCtrl.I.Current.AfterReward(isPassed);
        // A new helper is read first.
        if (IsShowingReward)
            popUITool.WaitForAll(Congratulate);
    }

    /// <summary>Gives more coins for the reward that is read. All fly together when it closes, so that he sees the sum that he was promised.</summary>
    public void RaiseReward(long coins)
    {
        if (rewards.TryPeek(out var read))
            read.Coins += coins;
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, coins);
    }

    /// <summary>Gives coins, and lets them fly to their counter.</summary>
    public void PayCoins(long coins)
    {
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, coins);
        CollectCoins(coins);
    }

    /// <summary>The bar is full: the next grade shows at once. What the last one has brought follows when the guest has his drink.</summary>
    void Announce(long coins, Action show)
    {
        rewards.Enqueue(new(coins, show));
        if (isOpening)
        {
            // Left from the last time: that the grade is reached was told then.
            if (rewards.Count == 1)
                show();
            return;
        }
        Tween.Call(PauseForBar, static () => MsgDispatcher.SendMessage(GlobalEventType.OnGradeChange)).OwnedBy(this);
        if (rewards.Count == 1)
            Tween.Call(PauseForBar + ITutorial.Current.JoyTime, Congratulate).OwnedBy(this);
    }

    void Congratulate()
    {
        // While another tip is read this one would not come, nor what follows it.
        Screens.Close<TipUI>();
        Screens.Show<TipUI>(Lang.Text("LevelTips_googleLan"), UITipType.SpecialTip, (Action)ShowNextReward);
    }

    /// <summary>A question or a break lies above it.</summary>
    void ShowNextReward()
    {
        if (!rewards.TryPeek(out var next))
            return;
        AdControl.I.AfterGrade();
        next.Show();
    }

    void ForgetRewards()
    {
        if (!IsShowingReward)
            return;
        rewards.Clear();
        Screens.Close<TipUI>();
    }

    /// <summary>From the middle of the screen to the counter.</summary>
    static void CollectCoins(long coins) => GameControl.I?.CoinFly(Vector3.Zero, coins);

    /// <summary>The player's own tune, or those of the level.</summary>
    internal void PlayTunes()
    {
        if (LevelModelChangeCtrl.I.Current.Tunes is { Length: > 0 } tunes)
            CustomizationControl.I.PlayGameBGM(tunes);
    }

    /// <summary>The player sees the shop: the first cards come, and what there is to tell.</summary>
    void Open()
    {
        isOpening = false;
        PlayTunes();
        WeakGuideControl.I.StopGuide();
        GameControl.I?.DealFirstCards();
        Tween.Call(PauseToLook, () => popUITool.StartCheckPopUI(ShowCity)).OwnedBy(this);
    }

    /// <summary>New players hear of it when they know how to get there.</summary>
    void ShowCity()
    {
        if (ITutorial.Current.GuideIsOver)
            mainPlayUI?.ShowCity();
    }

    /// <summary>A kind of pop-up is called like its screen, whatever feature that belongs to.</summary>
    void ShowPopUI(MainFunUIPopType type, object[] args)
    {
        popUITool.checkPopSwift = false;
        if (type == MainFunUIPopType.GetItemUI)
        {
            ItemhControl.I.DisplayGetItem((IEnumerable<RewardData>)args[0], tipKey: (string)args[1]);
            return;
        }
        var shown = type switch
        {
            MainFunUIPopType.FailRemindUI => Screens.Show<NewFailRemindUI>(args),
            MainFunUIPopType.EventRewardUI => Screens.Show(LevelModelChangeCtrl.I.Current.Kind.RewardPopUp!, args),
            _ => Screens.ShowForName(type.ToString(), args),
        };
        if (shown == null)
            popUITool.RemoveStartUIPopType(type, true);
    }

    sealed class Reward(long coins, Action show)
    {
        /// <summary>Those that are counted when it was seen.</summary>
        public long Coins { get; set; } = coins;

        public Action Show { get; } = show;
    }
}
