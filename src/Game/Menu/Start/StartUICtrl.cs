namespace Zoqa.MainMenu;

/// <summary>
/// Controls the start screen: the buttons of the features, and the screens that open over it. Pop-ups that open by themselves
/// wait in a queue, so that only one is open at a time.
/// </summary>
public sealed class StartUICtrl : ControlBase<StartUICtrl>, IStartScreen
{
    readonly Dictionary<StartUIPopType, Func<object[], BaseUI>> openers = [];
    readonly SortedDictionary<StartUIPopType, object[]> pending = [];
    readonly List<StartEntry> entries = [];
    readonly FirstVisits firstVisits = new();

    /// <summary>The pop-up or screen that is open over the start screen; null if there is none.</summary>
    BaseUI? shown;
    Action? onNoPopUps;

    /// <summary>Whether the queue was empty at least once since the player came to the start screen.</summary>
    bool wasQueueEmpty;

    /// <summary>
    /// Whether the queue waits because the player looks at a new city or a reward, answers a question or follows a tutorial.
    /// </summary>
    bool isBlocked;

    /// <summary>The buttons of all features, in the order in which they were added.</summary>
    public IReadOnlyList<StartEntry> Entries => entries;

    /// <summary>Returns whether it is snowing on the map.</summary>
    public Func<bool> IsSnowing { get; set; } = static () => false;

    /// <summary>Whether the map has stopped and the player has not started a level yet.</summary>
    public bool HasArrived { get; private set; }

    /// <summary>
    /// Whether the player can use the start screen, because no pop-up is open or waiting and the map has stopped.
    /// </summary>
    public bool CheckComPop => HasArrived && shown == null && !HasWaiting && Screens.GetUI<StartUI>() is { isInstance: true };

    /// <summary>Whether pop-ups wait in the queue.</summary>
    public bool HasWaiting => pending.Count > 0;

    /// <summary>Whether a pop-up has opened automatically since the player came to the start screen.</summary>
    public bool HasShownPopUp { get; private set; }

    /// <summary>Whether the player came to the start screen from a level.</summary>
    public bool IsBackFromLevel => Screens.GetUI<StartUI>()?.GetArg<StartOpenReason>() is StartOpenReason.LevelBack or StartOpenReason.PassLevelBack;

    public override void OnInit()
    {
        IStartScreen.Current = this;
        firstVisits.Load();
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        AddStartUIDoor<NewSettingUI>(StartUIPopType.settingUI);
        AddFuncEntry(new(DynamicBtn.WxRank, () => Open<WxFriendRankUI>()) { IsOpen = static () => LoginControl.I.isLoginSuc });
        AddFuncEntry(new(DynamicBtn.PosistionItem, static () => MapControl.Instance?.ResetCameraPosAnim()));
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        IStartScreen.Current = new IStartScreen.NextLevel();
        MapControl.Instance = null;
        base.OnDispose();
    }

    /// <summary>Opens the start screen and closes all other screens, except the transition that covers the change.</summary>
    public void Show(StartOpenReason reason)
    {
        Screens.CloseAllExclude<TransitionUI>();
        CustomizationControl.I.PlayMapBGM();
        Screens.Show<StartUI>(reason);
    }

    public void Hide() => Screens.Close<StartUI>();

    /// <summary>Closes the screens of a festival and starts the next level of the player's own shop.</summary>
    public void GoToShop()
    {
        Screens.CloseAllExclude<StartUI>();
        Screens.GetUI<StartUI>()?.StartLevel();
    }

    /// <summary>
    /// Stops or continues the animations of the start screen and the map. Use it for screens that cover all but the edges.
    /// </summary>
    public void PauseAnimations(bool isCovered)
    {
        Screens.GetUI<StartUI>()?.gameObject?.AnimationsPaused = isCovered;
        MapControl.Instance?.GameObject.AnimationsPaused = isCovered;
    }

    /// <summary>Adds the button of a feature.</summary>
    public void AddFuncEntry(StartEntry entry)
    {
        entries.Add(entry);
        if (entry.HasNews is { } hasNews)
            RedDotSystem.I.RegisterTrigger(RedDotPath.Of(entry.Id), () => hasNews() && entry.IsOpen());
    }

    /// <summary>The button of a feature; null if it was not added.</summary>
    public StartEntry? Find(DynamicBtn id) => entries.Find(entry => entry.Id == id);

    /// <summary>Whether the feature is available.</summary>
    public bool IsShown(StartEntry? entry) => entry?.IsOpen() == true;

    /// <summary>Whether the button may already appear; see <see cref="StartEntry.WaitsForPopUps"/>.</summary>
    public bool IsTimeFor(StartEntry entry) => wasQueueEmpty || !entry.WaitsForPopUps();

    /// <inheritdoc cref="FirstVisits.Next"/>
    public StartEntry? FindNextHint(Predicate<StartEntry> canBeSeen) => firstVisits.Next(canBeSeen);

    /// <summary>Records that the feature was explained to the player.</summary>
    public void MarkExplained(StartEntry entry) => firstVisits.MarkKnown(entry.Id);

    /// <summary>Sets the screen of a pop-up type. Not needed if the screen has the name of the type.</summary>
    public void AddStartUIDoor<T>(StartUIPopType type) where T : BaseUI, new() => openers[type] = static args => Screens.Show<T>(args);

    /// <summary>Sets the function that opens a pop-up type.</summary>
    public void AddStartUIDoor(StartUIPopType type, Func<object[], BaseUI> open) => openers[type] = open;

    /// <summary>Adds a pop-up to the queue. If it is in the queue already, it keeps its earlier arguments.</summary>
    public void AddStartUIPopType(StartUIPopType type, params object[] args)
    {
        if (pending.TryAdd(type, args))
            OpenNext();
    }

    /// <summary>Removes a pop-up from the queue.</summary>
    public void RemoveStartUIPopType(StartUIPopType type) => pending.Remove(type);

    /// <summary>Opens a pop-up immediately, and removes it from the queue.</summary>
    public void Open(StartUIPopType type, params object[] args)
    {
        pending.Remove(type);
        shown = openers.TryGetValue(type, out var open) ? open(args) : Screens.ShowForName(type.ToString(), args);
    }

    /// <summary>Opens a screen over the start screen immediately. Pop-ups in the queue wait until it closes.</summary>
    public void Open<T>(params object[] args) where T : BaseUI, new() => shown = Screens.Show<T>(args);

    /// <summary>Runs the action of a button on the start screen, unless a pop-up is about to open.</summary>
    public void RunIfReady(Action action)
    {
        if (CheckComPop)
            action();
    }

    /// <summary>Opens a feature, because the player has tapped its button or its explanation.</summary>
    public void OpenFeature(StartEntry entry) => RunIfReady(() =>
    {
        firstVisits.MarkKnown(entry.Id);
        entry.Open();
    });

    /// <summary>Opens the pop-ups that wait. Called when the map has stopped.</summary>
    /// <param name="onNoPopUps">Called whenever the last pop-up has closed, or immediately if none waits.</param>
    public void StartCheckPopUI(Action? onNoPopUps = null)
    {
        HasArrived = true;
        HasShownPopUp = false;
        this.onNoPopUps = onNoPopUps;
        OpenNext();
    }

    /// <summary>Called when the player leaves the start screen. Pop-ups in the queue wait for the next visit.</summary>
    public void CloseUI()
    {
        HasArrived = false;
        wasQueueEmpty = false;
        onNoPopUps = null;
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        var hasClosed = shown is { m_isDispose: true };
        var wasBlocked = shown == null && isBlocked;
        // The player may still be looking at the rewards of the closed pop-up.
        if ((!hasClosed && !wasBlocked) || ItemhControl.IsShowing)
            return;
        shown = null;
        OpenNext();
    }

    /// <summary>Asks whether to play a passed city again.</summary>
    public void AskToReplay(int cityId) => shown = Screens.Show<ReplayLevelUI>(cityId);

    /// <summary>Asks players who have passed all cities whether they want to continue.</summary>
    /// <param name="onGo">Called if the player wants to.</param>
    public void AskToContinue(Action onGo) => shown = Screens.Show<LevelTipsUI>(onGo);

    /// <summary>Opens the next pop-up of the queue, unless the start screen is hidden or the queue is blocked.</summary>
    internal void OpenNext()
    {
        if (!HasArrived || shown != null || Screens.GetUI<StartUI>() is not { IsVisible: true } start)
            return;
        var isLookingAtNewCity = HasWaiting && start.IsLanding;
        var isInTutorial = Screens.GetUI<ForceGuideUI>() != null;
        isBlocked = isLookingAtNewCity || isInTutorial || ConfirmTips.IsAsking || ItemhControl.IsShowing;
        if (isBlocked)
            return;
        while (pending.Count > 0)
        {
            var (type, args) = pending.First();
            HasShownPopUp = true;
            Open(type, args);
            if (shown != null)
                return;
        }
        wasQueueEmpty = true;
        onNoPopUps?.Invoke();
    }

    void OnEnterGame(object[] args)
    {
        if (!ITutorial.Current.GuideIsOver)
            firstVisits.Begin();
    }
}
