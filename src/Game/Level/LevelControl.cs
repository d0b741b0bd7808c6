namespace Zoqa.Level;

/// <summary>The progress in the main level: the current city, its guests, and how the next visit starts.</summary>
[ControlOrder(2)]
public sealed partial class LevelControl : ControlBase<LevelControl>
{
    /// <summary>The usual number of seats. The online parameters can add a fourth one.</summary>
    public const int OrderCanMaxNum = 3;
    public const string LevelSceneName = "LevelScene";

    readonly List<int> initCharacterIds = [];
    readonly List<int> unlockedCharacterIds = [];
    readonly List<int> specialCharacterIds = [];
    readonly List<int> newUnlockCharacterIDs = [];

    LevelManager levelManager = new();

    public LevelControl() => Main = new(this);

    public MainLevel Main { get; }

    /// <summary>The orders of the current level, one for each seat.</summary>
    public MilkTeaProParser milkTeaProParser => LevelModelChangeCtrl.I.Current.OrderRows;

    /// <inheritdoc cref="LevelModel.ExpSteps"/>
    public List<ExpStep> tempDesFillForExp => LevelModelChangeCtrl.I.Current.ExpSteps;

    /// <summary>Whether the player visits a passed city again.</summary>
    public bool isReplayLevel { get; set; }

    /// <summary>Whether the next visit starts with an empty board.</summary>
    public bool isNeedResetBox { get; set; }

    /// <summary>Whether the player still has to be shown the new guests and drinks of the city.</summary>
    public bool isNeedRewardRemind { get => Data.isNeedRewardRemind; set => Save(ref Data.isNeedRewardRemind, value); }

    /// <summary>The number of the current city.</summary>
    public int CurOrderIndex => isReplayLevel ? LastReplayLevel : CharacterInfoControl.I.ChaLevel;

    /// <summary>The number of seats in the game, including the locked ones.</summary>
    public int MaxOrderNum { get; private set; } = OrderCanMaxNum;

    /// <inheritdoc cref="LevelData.isComLevel"/>
    public bool IsComLevel { get => Data.isComLevel || !ITutorial.Current.GuideIsOver; set => Save(ref Data.isComLevel, value); }

    /// <summary>Whether the player has passed the last city.</summary>
    public bool IsPassAllLevel { get => Data.isPassAllLevel; set => Save(ref Data.isPassAllLevel, value); }

    /// <inheritdoc cref="LevelModel.HasUsedFreeRefresh"/>
    public bool isUseFreeFresh { get => Data.hasUseFreeFresh; set => Save(ref Data.hasUseFreeFresh, value); }

    /// <summary>The number of the passed city that the player visits, or has visited last.</summary>
    public int LastReplayLevel { get => Data.lastReplayLevel; set => Save(ref Data.lastReplayLevel, value); }

    public CardSupply Supply => Main.Supply;

    public int WaitCardNum { get => Supply.WaitCardNum; set => Supply.WaitCardNum = value; }

    /// <summary>The guests who are new in the player's city.</summary>
    public IEnumerable<int> NewCharacters => newUnlockCharacterIDs;

    /// <summary>Returns the guests whom the player has chosen as favourites, and who come more often.</summary>
    public Func<IEnumerable<int>> FavouriteCharacters { get; set; } = static () => [];

    /// <summary>
    /// Functions that return the guests whom the player has met in events and who now visit the shop. Each event adds its own.
    /// </summary>
    public List<Func<IEnumerable<int>>> EventCharacters { get; } = [];

    /// <summary>Functions that return the guests whom the player has met at festivals. They do not visit the shop.</summary>
    public List<Func<IEnumerable<int>>> FestivalCharacters { get; } = [];

    /// <summary>The guests of the main level by seat; -1 for an empty seat.</summary>
    public int[] characterImgIndex => [.. Enumerable.Range(0, MaxOrderNum).Select(Main.CharacterAt)];

    internal ShopGuests ShopGuests => new(initCharacterIds, unlockedCharacterIds, newUnlockCharacterIDs,
        ItemhControl.I.GetItemRole().Union(EventCharacters.SelectMany(static guests => guests())), FavouriteCharacters());

    internal LevelData Data => levelManager.data;

    static CharacterInfoControl Player => CharacterInfoControl.I;

    void Save<T>(ref T field, T value) => levelManager.Save(ref field, value);

    public void OnSave() => levelManager.Save();

    public override void OnInit()
    {
        levelManager = DataManagerPool.Saved(levelManager);
        Tables.Modes[MilkType.MainGame] = new MainContent(this);
    }

    /// <summary>Prepares the main level when the saved data and the tables have been loaded.</summary>
    public void DataCheck()
    {
        MaxOrderNum = new ZoqaCustomerNumParam().ReadConfig().CustomerNum;
        if (Data.milkTeaInfoDic.Count == 0 && Data.milkteaProInfo.Count > 0)
            Data.milkTeaInfoDic.Open(CurOrderIndex).AddRange(Data.milkteaProInfo);
        Main.LoadOrders();
        Supply.Open();
        UpdateLevelCharacterRecord();
        isFirstEnterGame = Data.lastEnterTime < 1;
        Save(ref Data.lastEnterTime, TimeUtil.Now);
        isNeedRewardRemind = ITutorial.Current.GuideIsOver && (isNeedRewardRemind || IsComLevel);
    }

    /// <summary>Opens the shop, in the city that the player left last or in a new one.</summary>
    public void EnterLevel() => Main.Enter();

    /// <summary>Empties the board and draws new orders, but keeps the grade.</summary>
    public void RestartLevel() => Main.Begin(discardSaved: true);

    public void RandomOrderInfo(int slot, bool manual) => LevelModelChangeCtrl.I.Current.RandomOrderInfo(slot, manual);

    /// <inheritdoc cref="LevelModel.IsSpecial"/>
    public bool CheckCharacterIsSp(int id) => specialCharacterIds.Contains(id);

    /// <summary>Whether a guest visits the shop, or the player has met them at a festival.</summary>
    public bool CheckCharacterIsUnlock(int id) =>
        ShopGuests.Unlocked.Contains(id) || FestivalCharacters.Exists(guests => guests().Contains(id));

    /// <summary>Called when a city starts with an empty board.</summary>
    internal void OnBegun()
    {
        CLog.Log("游戏重新开始了");
        isNeedResetBox = false;
        Data.isComLevel &= isReplayLevel;
        UpdateLevelCharacterRecord();
    }

    /// <summary>Writes the current state of the orders into the record.</summary>
    internal void WriteOrders() => Main.OrderRows.SaveDataInfos();

    /// <summary>Sorts the guests by the city that unlocks them: the first one, an earlier one, or the current one.</summary>
    public void UpdateLevelCharacterRecord()
    {
        foreach (var ids in (List<int>[])[initCharacterIds, unlockedCharacterIds, newUnlockCharacterIDs, specialCharacterIds])
            ids.Clear();
        foreach (var row in Tables.dicCharacterImg.Values)
            GroupOf(row.unlockLevel)?.Add(row.id);
        specialCharacterIds.AddRange(Tables.dicCharacterInfo.Values.Where(static row => row.specialFlg != "").Select(static row => row.id));

        List<int>? GroupOf(int city) => city == 1 ? initCharacterIds
            : city == Player.ChaLevel ? newUnlockCharacterIDs
            : city > 0 && city < Player.ChaLevel ? unlockedCharacterIds
            : null;
    }
}
