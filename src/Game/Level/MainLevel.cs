namespace Zoqa.Level;

/// <summary>The level of the current city, or of a passed city that the player visits again.</summary>
public sealed class MainLevel(LevelControl control) : LevelModel
{
    static readonly int[] evenWeights = [50, 50, 50, 50, 50];

    /// <summary>
    /// The waiting cards during a visit to a passed city. They are separate, so that a visit does not use up those of the current
    /// city, and are reset when the player visits another one.
    /// </summary>
    CardSupplyData visit = new();

    public override LevelKind Kind { get; } = new("zoqaMainLevelModel")
    {
        SlotOpensBy = BoxUnlockState.CoinUnlock,
        Music = AudioDefine.bgm_game,
        IsGuided = true,
        SlotReport = "mainunlockslot",
    };

    // The online parameters can add a fourth seat, but not before the third is open.
    public override int Seats
    {
        get
        {
            var third = Boxes.ElementAtOrDefault(BoxControl.BoxOfOrder(LevelControl.OrderCanMaxNum - 1));
            return third is { IsUnlock: true } ? control.MaxOrderNum : LevelControl.OrderCanMaxNum;
        }
    }

    public override bool HasUsedFreeRefresh { get => control.isUseFreeFresh; set => control.isUseFreeFresh = value; }

    public override (int Level, int Progress) Standing => (City, Player.ChaGrade);

    public override string Background => City == 1 && Player.Level1BgImgName != ""
        ? Player.Level1BgImgName
        : Tables.GetCityConfigByLevel(City)?.cityBg ?? "";

    public override int[] Tunes => Tables.dicCityLook.GetValueOrDefault(City)?.tunes ?? base.Tunes;

    // Visits to a passed city and the time after the last city do not count as travelling.
    public override bool IsTravelling => control is { IsPassAllLevel: false, isReplayLevel: false };

    public override string RestartText => IsTravelling ? "RestarUI_logoText" : "RestarUI_visit";

    // During a visit to a passed city, this is also the player's own grade. The bar is full if there is nothing left to earn.
    public override GradeBar Bar => Tables.dicGrades.GetValueOrDefault(Player.ChaGrade) is { HasNoReward: false }
        ? new(Player.ChaGrade, Player.ChaEx / Player.needExp, Player.rewardImgName, Player.rewardAltName)
        : new(Player.ChaGrade, 1);

    public override List<int> Drinks =>
    [
        .. Tables.cityMilkDic.GetValueOrDefault(Tables.cityDic.GetValueOrDefault(City), [])
            .Where(id => FindMilkTea(id) is not { rankIndex: var grade } || (grade >= 0 && grade <= Player.ChaGrade)),
    ];

    public override OrderOdds OrderOdds => Row is { } row
        ? new(row.randomCunstomWeight, row.randomCunstomWeight_2, row.needMaterialNum, Settings.random_weight[0], Settings.random_weight[1])
        : new([], [], []);

    public override bool CountsClosedSeats => true;

    public override int[] CardWeights => Tables.dicOrders.GetValueOrDefault(City)?.cardWeight ?? [];

    public override IEnumerable<int> NewGuests => control.NewCharacters;

    // In the first city everything is new, so there is nothing special to show.
    public override bool HasNews
    {
        get => control is { isNeedRewardRemind: true, isReplayLevel: false, CurOrderIndex: > 1 };
        set => control.isNeedRewardRemind = value;
    }

    /// <summary>The weights of the groups in <see cref="ShopGuests"/> in the player's city.</summary>
    internal static int[] GuestWeights =>
        Tables.dicOrders.GetValueOrDefault(Player.ChaLevel)?.characterWeight is { Length: 5 } weights ? weights : evenWeights;

    protected override CardSupplyData SupplyData => control.isReplayLevel ? visit : control.Data;

    protected override SupplyAmounts SupplyAmounts =>
        new(Settings.addFoolTimerOver, Settings.addFoolTimerOver, Settings.noFoodCardTimer * 60);

    BoxStateConfig? Row => Tables.dicBoxState.GetValueOrDefault(City);

    int City => control.CurOrderIndex;

    static CharacterInfoControl Player => CharacterInfoControl.I;

    public override void Enter()
    {
        Player.CurEnterMaxLevel = Player.ChaLevel;
        Begin(!control.isReplayLevel && (control.IsComLevel || control.isNeedResetBox));
    }

    // A restart also returns the player to the first grade of the city, except during a visit to a passed one.
    public override void Restart()
    {
        if (IsTravelling)
            Player.RestarCharacterInfo();
        Begin(discardSaved: true);
        DynamicDiffControl.I.OnRestart();
    }

    public override void Save()
    {
        control.OnSave();
        BoxControl.I.SaveMainBoxes();
    }

    public override int BonusOf(int guest) => Wish(guest) is ["2", var percent] ? percent.ToInt() : 0;

    public override bool IsSpecial(int guest) => control.CheckCharacterIsSp(guest);

    protected internal override void OnOpened(int box)
    {
        if (Boxes[box].boxUnlockState == BoxUnlockState.VideoUnlock && !BoxControl.I.IsCloseStartShowVideo)
            BoxControl.I.UpdateMaxCoinBoxState();
    }

    public void Begin(bool discardSaved)
    {
        Start(discardSaved);
        if (!ShowMissedReward() && IsTravelling)
            Player.ShowUnseenGrade();
    }

    public override void AfterReward(bool isPassed)
    {
        // While another reward is waiting, its grade must stay in the record. Otherwise the reward would be lost if the player
        // quits.
        if (!ILevelScreen.Current.IsShowingReward)
            Player.UnseenGrade = 0;
        BoxControl.I.AfterUpGradeCheckBoxUnlock();
        if (isPassed)
            Leave(StartOpenReason.PassLevelBack);
        else if (Player.CheckItemUnlock() is > 0 and var prop)
            ILevelScreen.Current.ShowNewProp(prop);
    }

    protected override void Open(bool discardSaved)
    {
        Player.UpdateRecordRestarGrade();
        LoadOrders();
        BoxControl.I.InitConfig(discardSaved);
        if (discardSaved)
            control.OnBegun();
    }

    /// <summary>Loads the orders of the city, unless they are loaded already.</summary>
    internal void LoadOrders()
    {
        var texts = control.Data.milkTeaInfoDic.Open(City);
        if (OrderRows.dataStr == texts)
            return;
        visit = new();
        OrderRows.SaveDataInfos();
        OrderRows = new(texts);
        OrderRows.ReadDataInfos();
        // The first version saved the guests separately.
        if (control.Data.characterImgIndexDic.Remove($"{City}", out var guests))
            foreach (var (order, guest) in Orders.Zip(guests))
                order.characterID = Math.Max(0, guest);
        control.OnSave();
    }

    protected override IEnumerable<GuestGroup> Guests(MilkTeaProData order)
    {
        var known = control.ShopGuests;
        IEnumerable<int>[] ids = [known.FirstCity, known.LaterCities, known.New, known.Acquired, known.Favourites];
        var groups = ids.Zip(GuestWeights, static (ids, weight) => new GuestGroup(ids, weight)).Reverse();
        if (!order.IsAny && order.comFormulationIDs.Count == 0)
            return groups;
        // An order for any ingredients, or one that already has some, never goes to a guest with a special wish.
        return groups.Select(group => group with { Ids = group.Ids.Where(id => !IsSpecial(id)) });
    }

    protected override void OnSeated(MilkTeaProData order)
    {
        if (Wish(order.characterID) is ["1", var least, var most])
        {
            order.isAnyMaterial = 1;
            order.needForNum = RandomHelper.Random(least.ToInt(), most.ToInt());
        }
    }

    protected internal override void AddExperience(int experience) => Player.UpGrade(experience);

    protected override Pay PayFor(MilkTeaProData order)
    {
        var coins = (Row?.coinForEvery ?? 0) * order.Size;
        var bonus = coins * BonusOf(order.characterID) / 100;
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, coins + bonus);
        AddExperience((Row?.expForEvery ?? 0) * order.Size);
        return new(coins, bonus);
    }

    /// <summary>
    /// Returns what is special about a guest: "1" with the least and the most ingredients of their orders, which can be any, or
    /// "2" with the percentage that they pay on top of the price.
    /// </summary>
    static string[] Wish(int guest) => Tables.dicCharacterInfo.GetValueOrDefault(guest)?.specialFlg.Split('_') ?? [];
}
