namespace Zoqa.MainMenu;

/// <summary>
/// Leads the start screen: the ways from there to the features, and what opens over it. Pop-ups that come by themselves
/// take turns, and the player goes on when none is left.
/// </summary>
public sealed class StartUICtrl : ControlBase<StartUICtrl>, IStartScreen
{
    readonly Dictionary<StartUIPopType, Func<object[], BaseUI>> doors = [];
    readonly SortedDictionary<StartUIPopType, object[]> pending = [];
    readonly List<StartEntry> entries = [];
    readonly FirstVisits firstVisits = new();
    BaseUI? shown;
    Action? onRest;
    bool hasRested;

    /// <summary>The player looks at a new city first, has a question to answer, or is told of an entry.</summary>
    bool isHeldUp;

    /// <summary>In the order in which the features were set up.</summary>
    public IReadOnlyList<StartEntry> Entries => entries;

    /// <summary>Whether it snows on the map.</summary>
    public Func<bool> IsSnowing { get; set; } = static () => false;

    /// <summary>The player has come to rest on the map, and has not set out again.</summary>
    public bool HasArrived { get; private set; }

    /// <summary>He can go on: nothing lies over the map, and nothing waits to.</summary>
    public bool CheckComPop => HasArrived && shown == null && !HasWaiting && Screens.GetUI<StartUI>() is { isInstance: true };

    /// <summary>Something comes by itself as soon as it may.</summary>
    public bool HasWaiting => pending.Count > 0;

    /// <summary>At this visit something came that the player did not ask for.</summary>
    public bool HasOpenedByItself { get; private set; }

    /// <summary>The player has just played.</summary>
    public bool IsBackFromLevel => Screens.GetUI<StartUI>()?.GetArg<StartOpenReason>() is StartOpenReason.LevelBack or StartOpenReason.PassLevelBack;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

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

    /// <summary>Comes from wherever the player was; only the cover over all this stays.</summary>
    public void Show(StartOpenReason reason)
    {
        Screens.CloseAllExclude<TransitionUI>();
        CustomizationControl.I.PlayMapBGM();
        Screens.Show<StartUI>(reason);
    }

    public void Hide() => Screens.Close<StartUI>();

    /// <summary>From a festival to the player's own shop, where grades are made.</summary>
    public void GoToShop()
    {
        Screens.CloseAllExclude<StartUI>();
        Screens.GetUI<StartUI>()?.Drive();
    }

    /// <summary>Lets the start screen and its map wait behind something that leaves only their edges to be seen.</summary>
    public void StandStill(bool isCovered)
    {
        Screens.GetUI<StartUI>()?.gameObject?.StandsStill = isCovered;
        MapControl.Instance?.GameObject.StandsStill = isCovered;
    }

    public void AddFuncEntry(StartEntry entry)
    {
        entries.Add(entry);
        if (entry.HasNews is { } hasNews)
            RedDotSystem.I.RegisterTrigger(RedDotPath.Of(entry.Id), () => hasNews() && entry.IsOpen());
    }

    /// <summary>Null for a feature that was not set up.</summary>
    public StartEntry? Find(DynamicBtn id) => entries.Find(entry => entry.Id == id);

    /// <summary>There is a way to the feature now.</summary>
    public bool IsShown(StartEntry? entry) => entry?.IsOpen() == true;

    /// <summary>Whether its button may come already.</summary>
    public bool IsTimeFor(StartEntry entry) => hasRested || !entry.ComesLast();

    /// <inheritdoc cref="FirstVisits.Next"/>
    public StartEntry? FindNextSpeaker(Predicate<StartEntry> canBeSeen) => firstVisits.Next(canBeSeen);

    /// <summary>He knows now what it is for.</summary>
    public void NoteTold(StartEntry entry) => firstVisits.NoteMet(entry.Id);

    /// <summary>Says which screen a kind of pop-up is, where it has another name.</summary>
    public void AddStartUIDoor<T>(StartUIPopType type) where T : BaseUI, new() => doors[type] = static args => Screens.Show<T>(args);

    /// <summary>The same for a kind whose screen depends on the moment.</summary>
    public void AddStartUIDoor(StartUIPopType type, Func<object[], BaseUI> open) => doors[type] = open;

    /// <summary>Lets something come by itself when it is its turn. One that waits already keeps its arguments.</summary>
    public void AddStartUIPopType(StartUIPopType type, params object[] args)
    {
        if (pending.TryAdd(type, args))
            OpenNext();
    }

    /// <summary>It is no longer wanted.</summary>
    public void RemoveStartUIPopType(StartUIPopType type) => pending.Remove(type);

    /// <summary>The player asked for it.</summary>
    public void Open(StartUIPopType type, params object[] args)
    {
        pending.Remove(type);
        shown = doors.TryGetValue(type, out var open) ? open(args) : Screens.ShowForName(type.ToString(), args);
    }

    /// <summary>The same for a screen that never comes by itself.</summary>
    public void Open<T>(params object[] args) where T : BaseUI, new() => shown = Screens.Show<T>(args);

    /// <summary>The player taps a button of the start screen. What has just begun to open over it comes first.</summary>
    public void Choose(Action way)
    {
        if (CheckComPop)
            way();
    }

    /// <summary>The player taps the button of a feature, or what speaks of it.</summary>
    public void Enter(StartEntry entry) => Choose(() =>
    {
        firstVisits.NoteMet(entry.Id);
        entry.Open();
    });

    /// <summary>The start screen is ready for pop-ups.</summary>
    /// <param name="onRest">Called whenever none is left, and the player looks at the start screen again.</param>
    public void StartCheckPopUI(Action? onRest = null)
    {
        (HasArrived, HasOpenedByItself, this.onRest) = (true, false, onRest);
        OpenNext();
    }

    /// <summary>What is left waits for the next visit.</summary>
    public void CloseUI() => (HasArrived, hasRested, onRest) = (false, false, null);

    public override void Updata(float elapsed, float realElapsed)
    {
        // What it has given is still to be seen.
        if (shown is { m_isDispose: false } || (shown == null && !isHeldUp) || ItemhControl.IsShowing)
            return;
        shown = null;
        OpenNext();
    }

    /// <summary>The player wants to see a city again that he has passed.</summary>
    public void Visit(int cityId) => shown = Screens.Show<ReplayLevelUI>(cityId);

    /// <summary>The player has served every city, and wants to play.</summary>
    /// <param name="onGo">He goes on for the fun of it.</param>
    public void AskForMore(Action onGo) => shown = Screens.Show<LevelTipsUI>(onGo);

    /// <summary>Nothing opens over a place that hides the start screen.</summary>
    internal void OpenNext()
    {
        if (!HasArrived || shown != null || Screens.GetUI<StartUI>() is not { IsVisible: true } start)
            return;
        isHeldUp = (HasWaiting && start.IsLanding) || ConfirmTips.IsAsking || Screens.GetUI<ForceGuideUI>() != null || ItemhControl.IsShowing;
        if (isHeldUp)
            return;
        while (pending.Count > 0)
        {
            var (type, args) = pending.First();
            HasOpenedByItself = true;
            Open(type, args);
            if (shown != null)
                return;
        }
        hasRested = true;
        onRest?.Invoke();
    }

    void OnEnterGame(object[] args)
    {
        if (!ITutorial.Current.GuideIsOver)
            firstVisits.Begin();
    }
}
