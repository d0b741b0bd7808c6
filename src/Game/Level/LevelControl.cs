namespace Zoqa.Level;

/// <summary>The record of the main level: which city is played, its customers, and how it starts.</summary>
[ControlOrder(2)]
public sealed partial class LevelControl : ControlBase<LevelControl>
{
    /// <summary>Orders at a time, unless the game has room for a fourth customer.</summary>
    public const int OrderCanMaxNum = 3;
    public const string LevelSceneName = "LevelScene";

    readonly List<int> initCharacterIds = [];
    readonly List<int> unlockedCharacterIds = [];
    readonly List<int> specialCharacterIds = [];
    readonly List<int> newUnlockCharacterIDs = [];

    LevelManager levelManager = new();

    public LevelControl() => Main = new(this);

    public MainLevel Main { get; }

    /// <summary>The orders that the board works for, one a seat.</summary>
    public MilkTeaProParser milkTeaProParser => LevelModelChangeCtrl.I.Current.OrderRows;

    /// <inheritdoc cref="LevelModel.ExpSteps"/>
    public List<ExpStep> tempDesFillForExp => LevelModelChangeCtrl.I.Current.ExpSteps;

    /// <summary>A passed city is played once more.</summary>
    public bool isReplayLevel { get; set; }

    /// <summary>The next start begins with an empty board.</summary>
    public bool isNeedResetBox { get; set; }

    /// <summary>The new customers and drinks of the level are still to be shown.</summary>
    public bool isNeedRewardRemind { get => Data.isNeedRewardRemind; set => Save(ref Data.isNeedRewardRemind, value); }

    /// <summary>Number of the city that is played.</summary>
    public int CurOrderIndex => isReplayLevel ? LastReplayLevel : CharacterInfoControl.I.ChaLevel;

    /// <summary>Seats that the game has.</summary>
    public int MaxOrderNum { get; private set; } = OrderCanMaxNum;

    public bool IsComLevel { get => Data.isComLevel || !ITutorial.Current.GuideIsOver; set => Save(ref Data.isComLevel, value); }

    public bool IsPassAllLevel { get => Data.isPassAllLevel; set => Save(ref Data.isPassAllLevel, value); }

    public bool isUseFreeFresh { get => Data.hasUseFreeFresh; set => Save(ref Data.hasUseFreeFresh, value); }

    public int LastReplayLevel { get => Data.lastReplayLevel; set => Save(ref Data.lastReplayLevel, value); }

    public CardSupply Supply => Main.Supply;

    public int WaitCardNum { get => Supply.WaitCardNum; set => Supply.WaitCardNum = value; }

    public IEnumerable<int> NewCharacters => newUnlockCharacterIDs;

    /// <summary>The player's favourite customers.</summary>
    public Func<IEnumerable<int>> FavouriteCharacters { get; set; } = static () => [];

    /// <summary>Customers who came with events; each event adds those of its own.</summary>
    public List<Func<IEnumerable<int>>> EventCharacters { get; } = [];

    /// <summary>Whom the player has met at festivals. They do not come to the shop.</summary>
    public List<Func<IEnumerable<int>>> FestivalCharacters { get; } = [];

    /// <summary>The customers of the city by seat; -1 for none.</summary>
    public int[] characterImgIndex => [.. Enumerable.Range(0, MaxOrderNum).Select(Main.CharacterAt)];

    /// <summary>Those of the first city, of the cities since, of this one, of the shop and of events, and the player's favourites.</summary>
    internal IEnumerable<int>[] CustomerGroups =>
    [
        initCharacterIds, unlockedCharacterIds, newUnlockCharacterIDs,
        ItemhControl.I.GetItemRole().Union(EventCharacters.SelectMany(static guests => guests())),
        FavouriteCharacters(),
    ];

    internal LevelData Data => levelManager.data;

    static ConfigMgr Config => ConfigMgr.Instance;

    static CharacterInfoControl Player => CharacterInfoControl.I;

    void Save<T>(ref T field, T value) => levelManager.Save(ref field, value);

    public void OnSave() => levelManager.Save();

    public override void OnInit()
    {
        levelManager = DataManagerPool.Saved(levelManager);
        Config.Modes[MilkType.MainGame] = new MainContent(this);
    }

    /// <summary>The saved records and the tables are there.</summary>
    public void DataCheck()
    {
        MaxOrderNum = new ZoqaCustomerNumParam().ReadConfig().CustomerNum;
        if (Data.milkTeaInfoDic.Count == 0 && Data.milkteaProInfo.Count > 0)
            Data.milkTeaInfoDic.Open(CurOrderIndex).AddRange(Data.milkteaProInfo);
        Main.TakeUpOrders();
        Supply.Open();
        UpdateLevelCharacterRecord();
        isFirstEnterGame = Data.lastEnterTime < 1;
        Save(ref Data.lastEnterTime, TimeUtil.Now);
        isNeedRewardRemind = ITutorial.Current.GuideIsOver && (isNeedRewardRemind || IsComLevel);
    }

    /// <summary>The player comes to the shop: to the city that he left, or to a new one.</summary>
    public void EnterLevel() => Main.Enter();

    /// <summary>Empties the board and draws new orders. The grade stays.</summary>
    public void RestartLevel() => Main.Begin(anew: true);

    public void RandomOrderInfo(int slot, bool manual) => LevelModelChangeCtrl.I.Current.RandomOrderInfo(slot, manual);

    public bool CheckCharacterIsSp(int id) => specialCharacterIds.Contains(id);

    public bool CheckCharacterIsUnlock(int id) => CustomerGroups[..4].Concat(FestivalCharacters.Select(static guests => guests())).Any(group => group.Contains(id));

    /// <summary>A city begins anew.</summary>
    internal void OnBegun()
    {
        CLog.Log("游戏重新开始了");
        isNeedResetBox = false;
        Data.isComLevel &= isReplayLevel;
        UpdateLevelCharacterRecord();
    }

    /// <summary>Brings the saved texts up to date with the orders.</summary>
    internal void WriteOrders() => Main.OrderRows.SaveDataInfos();

    /// <summary>Counts the customers that the player's cities have brought so far.</summary>
    public void UpdateLevelCharacterRecord()
    {
        foreach (var ids in (List<int>[])[initCharacterIds, unlockedCharacterIds, newUnlockCharacterIDs, specialCharacterIds])
            ids.Clear();
        foreach (var row in Config.dicCharacterImg.Values)
            (row.unlockLevel == 1 ? initCharacterIds
                : row.unlockLevel == Player.ChaLevel ? newUnlockCharacterIDs
                : row.unlockLevel > 0 && row.unlockLevel < Player.ChaLevel ? unlockedCharacterIds
                : null)?.Add(row.id);
        specialCharacterIds.AddRange(Config.dicCharacterInfo.Values.Where(static row => row.specialFlg != "").Select(static row => row.id));
    }
}
