namespace Zoqa.Fairs;

/// <summary>The fairs of the cities. Each opens when the player reaches a certain grade, and stays open.</summary>
public sealed partial class CityEventControl : ControlBase<CityEventControl>
{
    /// <summary>The gate of the products that are sold only while there are fairs. See <see cref="ShopControl.Gates"/>.</summary>
    public const string ShopGate = "2";

    CityEventDataManager manager = new();
    CityEventLevelManager levels = new();
    CityEventParamData param = new();
    List<Fair>? fairs;

    public List<Fair> Fairs => fairs ??= [.. Tables.GetAllCityEventConfigs().Select(row => new Fair(this, row))];

    /// <summary>The fair that the player has visited last.</summary>
    public Fair Current { get => field ??= Fairs[0]; private set; }

    public bool IsActivityOpen => param.isOpen;

    /// <summary>Whether the player has progressed far enough to see the fairs.</summary>
    public bool IsAlreadyUnlock => IsActivityOpen && Data.isAlreadyUnlock == 1;

    internal CityEventData Data => manager.data;

    internal CityEventLevelData LevelData => levels.data;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        levels = DataManagerPool.Saved(levels);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, ReadConfig);
        CommonMsgDispatcher.AddEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        Tables.Modes[MilkType.CityEvent] = new FairContent(this);
        Home.AddFuncEntry(new(DynamicBtn.CityEventItem, static () => Home.Open<CityEventHomeUI>())
        {
            IsOpen = () => IsAlreadyUnlock,
            HasNews = () => LevelData.haveShowEntryRedPoint == 0 || Fairs.Exists(static fair => fair.HasNews),
        });
        RedDotSystem.I.RegisterTrigger(RedDotPath.CityEventQuestBtn, () => Current.HasReward);
        ShopControl.I.Gates[ShopGate] = new(() => IsActivityOpen, () => IsAlreadyUnlock, NameOfUnlockingCity);
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, ReadConfig);
        CommonMsgDispatcher.RemoveEventListener(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), OnSecond);
        Tables.Modes.Remove(MilkType.CityEvent);
        base.OnDispose();
    }

    public Fair? FairOf(int id) => Fairs.Find(id, static (fair, id) => fair.Id == id);

    /// <summary>Opens the map of a fair.</summary>
    public void Visit(Fair fair)
    {
        Current = fair;
        Home.Open<CityEventLevelUI>();
    }

    /// <summary>Opens the player's shop at the current fair. If a part of the story is due, tells it first.</summary>
    public void Play()
    {
        if (!Current.ShowStory(PlayFromMap))
            TransitionUI.Show(Current.Level.Enter);

        void PlayFromMap()
        {
            if (Screens.GetUI<CityEventLevelUI>() != null)
                Play();
        }
    }

    /// <summary>Leaves the current fair, and returns to the list of fairs on the start screen.</summary>
    public static void GoHome()
    {
        CustomizationControl.I.PlayMapBGM();
        Home.Open<CityEventHomeUI>();
    }

    /// <summary>Records that the player has seen the list of fairs.</summary>
    internal void MarkSeen() => levels.Save(ref LevelData.haveShowEntryRedPoint, 1);

    internal FairRecord RecordOf(int fair) => levels.RecordOf(fair);

    internal int UnlockGradeOf(string fair) => param.eventUnlockInfo.GetValueOrDefault(fair, -1);

    internal void Save()
    {
        manager.Save();
        levels.Save();
    }

    /// <summary>Records something that happens only once at a fair.</summary>
    /// <returns>False if it was already recorded.</returns>
    internal bool RecordOnce(Dictionary<string, List<string>> notes, Fair fair, string what)
    {
        if (!notes.TryGetValue(fair.Row.EventID, out var known))
            notes.Add(fair.Row.EventID, known = []);
        if (known.Contains(what))
            return false;
        known.Add(what);
        manager.Save();
        return true;
    }

    string NameOfUnlockingCity() => Lang.Text(Tables.GetCityConfigByLevel(param.showEntryLevel)?.name ?? "");

    void ReadConfig(object[] args)
    {
        param = new CityEventParam().ReadConfig();
        Tables.bgDic_CityEvent.Clear();
        Tables.bgDic_CityEvent.AddRange(Fairs.SelectMany(static fair => fair.Stops).Select(static stop => stop.id));
    }

    /// <summary>Unlocks the fairs when the player has progressed far enough, and reports fairs that have opened.</summary>
    void OnSecond(object[] args)
    {
        if (!IsActivityOpen)
            return;
        if (Data.isAlreadyUnlock == 0 && CharacterInfoControl.I.ChaLevel > param.showEntryLevel)
        {
            manager.Save(ref Data.isAlreadyUnlock, 1);
            AdControl.I.ReportActivityUnlock(ActivityType.cityevent);
        }
        foreach (var fair in Fairs)
            if (fair.IsOpen && !LevelData.haveReportAStartLevel.Contains(fair.Row.EventID))
            {
                LevelData.haveReportAStartLevel.Add(fair.Row.EventID);
                levels.Save();
                AdControl.I.ReportActivityStart(ActivityType.cityevent, fair.Row.EventID);
            }
    }
}
