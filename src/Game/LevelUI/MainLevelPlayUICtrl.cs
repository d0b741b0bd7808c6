using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.LevelUI;

/// <summary>Controls the screens over a level: the display around the board, and the pop-ups, which open one at a time.</summary>
public sealed class MainLevelPlayUICtrl : ControlBase<MainLevelPlayUICtrl>, ILevelScreen
{
    /// <summary>Seconds for which the full experience bar stays visible before it shows the next grade.</summary>
    const float FullBarTime = 0.3f;

    /// <summary>Seconds until the first pop-up may cover a shop that has just opened.</summary>
    const float PauseBeforePopUps = 0.7f;

    /// <summary>The rewards for completed grades that the player has not collected yet, oldest first.</summary>
    readonly Queue<Reward> rewards = new();

    public MainLevelPlayUICtrl() => popUITool = new(ShowPopUI);

    public PopUITool<MainFunUIPopType> popUITool { get; }

    /// <summary>The display of the current level; null if no level is open.</summary>
    public LevelDisplay? Shown { get; internal set; }

    /// <summary>The display of the current level if guests are served there; otherwise null.</summary>
    public NewMainLevelPlayUI? mainPlayUI => Shown as NewMainLevelPlayUI;

    /// <inheritdoc cref="ITipPlace.TipPosition"/>
    public Vector2? TipPosition => (display as ITipPlace)?.TipPosition;

    BaseUI? display;
    bool isOpening;

    /// <summary>Whether a level is open.</summary>
    public bool IsOpen => display != null;

    /// <summary>Whether the player sees the level and no pop-up covers it.</summary>
    public bool IsFree => IsOpen && popUITool.checkPopSwift;

    public bool IsShowingReward => rewards.Count > 0;

    public long UncollectedCoins => rewards.Sum(static reward => reward.Coins);

    public bool IsOutOfSight => WXStartUI.instance != null;

    /// <summary>Whether the title or a transition still covers the shop.</summary>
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
            OnShopVisible();
    }

    // Discard pop-ups and rewards that were waiting in an earlier level.
    public void ShowLevel(LevelModel level)
    {
        Tween.KillAll(this);
        DropRewards();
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
            Afterglow.CoverChange();
        if (display != null)
            Screens.CloseForName(display.GetType().Name);
        GameControl.I?.HideLevel();
    }

    /// <summary>Closes all pop-ups and offers of the level. Called when its display closes.</summary>
    public void OnDisplayClosed()
    {
        display = null;
        Tween.KillAll(this);
        DropRewards();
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

    // Does nothing while another tip is visible.
    public void ShowTip(string key, params object[] args)
    {
        if (Screens.GetUI<TipUI>() == null)
            Screens.Show<TipUI>(Lang.Text(key, args), UITipType.NormalTip);
    }

    public void ShowGradeReward(GradesConfig grade)
    {
        var hasCoins = grade.Coins != 0;
        var hasDrink = grade.nc_reward != "";
        // MulCollectionUI presents a drink together with coins, or a city without either.
        var popUp = hasCoins == hasDrink ? MainFunUIPopType.MulCollectionUI : MainFunUIPopType.collectionUI;
        QueueReward(grade.Coins, () => popUITool.AddStartUIPopType(popUp, grade));
    }

    public void ShowReward(EventGrade grade) => QueueReward(0, () =>
    {
        if (LevelModelChangeCtrl.I.Current.Kind.RewardPopUp == null)
            AfterGradeReward(grade.PassesLevel);
        else
            popUITool.AddStartUIPopType(MainFunUIPopType.EventRewardUI, grade);
    });

    public void ShowNewProp(int item) => popUITool.AddStartUIPopType(MainFunUIPopType.PropUnlockUI, item);

    /// <summary>
    /// Called when the player has closed the reward for a grade. Lets its coins fly to the counter, unless the player leaves the
    /// level, and announces the next reward.
    /// </summary>
    public void AfterGradeReward(bool isPassed)
    {
        if (rewards.TryDequeue(out var seen) && seen.Coins > 0 && !isPassed)
            CollectCoins(seen.Coins);
        LevelModelChangeCtrl.I.Current.AfterReward(isPassed);
        // Other pop-ups, such as one for a new prop, come first.
        if (IsShowingReward)
            popUITool.WaitForAll(Congratulate);
    }

    /// <summary>
    /// Adds coins to the open reward. When it closes, all its coins fly to the counter together, so that the player sees the
    /// promised sum.
    /// </summary>
    public void AddToReward(long coins)
    {
        if (rewards.TryPeek(out var open))
            open.Coins += coins;
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, coins);
    }

    /// <summary>Gives the player coins, which fly to the coin counter.</summary>
    public void PayCoins(long coins)
    {
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, coins);
        CollectCoins(coins);
    }

    /// <summary>
    /// Queues the reward for a completed grade. The bar changes to the next grade first; the reward opens after a congratulation.
    /// </summary>
    void QueueReward(long coins, Action show)
    {
        rewards.Enqueue(new(coins, show));
        if (isOpening)
        {
            // The reward is left over from the last session, in which the player was already congratulated.
            if (rewards.Count == 1)
                show();
            return;
        }
        Tween.Call(FullBarTime, static () => MsgDispatcher.SendMessage(GlobalEventType.OnGradeChange)).OwnedBy(this);
        if (rewards.Count == 1)
            Tween.Call(FullBarTime + ITutorial.Current.FirstRewardDelay, Congratulate).OwnedBy(this);
    }

    void Congratulate()
    {
        // Close another tip that is still open. Otherwise this one would not appear, and neither would the reward after it.
        Screens.Close<TipUI>();
        Screens.Show<TipUI>(Lang.Text("LevelTips_googleLan"), UITipType.SpecialTip, (Action)ShowNextReward);
    }

    /// <summary>Opens the next reward, even if a question or a short break still covers it.</summary>
    void ShowNextReward()
    {
        if (!rewards.TryPeek(out var next))
            return;
        AdControl.I.AfterGrade();
        next.Show();
    }

    void DropRewards()
    {
        if (!IsShowingReward)
            return;
        rewards.Clear();
        Screens.Close<TipUI>();
    }

    /// <summary>Lets coins fly from the middle of the screen to the coin counter.</summary>
    static void CollectCoins(long coins) => GameControl.I?.CoinFly(Vector3.Zero, coins);

    /// <summary>Plays the music that the player has chosen, or that of the level.</summary>
    internal void PlayTunes()
    {
        if (LevelModelChangeCtrl.I.Current.Tunes is { Length: > 0 } tunes)
            CustomizationControl.I.PlayGameBGM(tunes);
    }

    /// <summary>
    /// Called as soon as the player sees the shop. Deals the first cards, and opens the pop-ups that are waiting.
    /// </summary>
    void OnShopVisible()
    {
        isOpening = false;
        PlayTunes();
        WeakGuideControl.I.StopGuide();
        GameControl.I?.DealFirstCards();
        Tween.Call(PauseBeforePopUps, () => popUITool.StartCheckPopUI(ShowCity)).OwnedBy(this);
    }

    /// <summary>Shows the name of the city. New players see it after the tutorial.</summary>
    void ShowCity()
    {
        if (ITutorial.Current.GuideIsOver)
            mainPlayUI?.ShowCity();
    }

    /// <summary>Opens a pop-up. Most types are named after their screen.</summary>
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
        /// <summary>The coins that are added to the counter when the player closes the reward.</summary>
        public long Coins { get; set; } = coins;

        public Action Show { get; } = show;
    }
}
