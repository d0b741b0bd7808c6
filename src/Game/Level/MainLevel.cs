namespace Zoqa.Level;

/// <summary>The level of the city that the player has reached, or visits once more.</summary>
public sealed class MainLevel(LevelControl control) : LevelModel
{
    static readonly int[] evenWeights = [50, 50, 50, 50, 50];

    /// <summary>The cards of a visit, so that it costs and brings nothing at home. They last until the shop is open elsewhere.</summary>
    CardSupplyData visit = new();

    public override LevelKind Kind { get; } = new("zoqaMainLevelModel") { SlotOpensBy = BoxUnlockState.CoinUnlock, Music = AudioDefine.bgm_game, IsGuided = true, SlotReport = "mainunlockslot" };

    /// <summary>With the third seat the game may bring a fourth one.</summary>
    public override int Seats => Boxes.ElementAtOrDefault(BoxControl.BoxOfOrder(LevelControl.OrderCanMaxNum - 1)) is { IsUnlock: true } ? control.MaxOrderNum : LevelControl.OrderCanMaxNum;

    public override bool HasUsedFreeRefresh { get => control.isUseFreeFresh; set => control.isUseFreeFresh = value; }

    public override (int Level, int Progress) Standing => (City, Player.ChaGrade);

    public override string Background => City == 1 && Player.Level1BgImgName != "" ? Player.Level1BgImgName : Config.GetCityConfigByLevel(City)?.cityBg ?? "";

    public override int[] Tunes => Config.dicCityLook.GetValueOrDefault(City)?.tunes ?? base.Tunes;

    /// <summary>Not for the guest of a city that he has passed, nor at the end of the road.</summary>
    public override bool IsTravelling => control is { IsPassAllLevel: false, isReplayLevel: false };

    public override string RestartText => IsTravelling ? "RestarUI_logoText" : "RestarUI_visit";

    /// <summary>The player's own, wherever he is. It is full when there is nothing left to earn.</summary>
    public override GradeBar Bar => Config.dicGrades.GetValueOrDefault(Player.ChaGrade) is { BringsNothing: false }
        ? new(Player.ChaGrade, Player.ChaEx / Player.needExp, Player.rewardImgName, Player.rewardAltName, Player.rewardImgScale)
        : new(Player.ChaGrade, 1);

    public override List<int> Drinks =>
    [
        .. Config.cityMilkDic.GetValueOrDefault(Config.cityDic.GetValueOrDefault(City), [])
            .Where(id => FindMilkTea(id) is not { rankIndex: var grade } || (grade >= 0 && grade <= Player.ChaGrade)),
    ];

    public override OrderOdds OrderOdds => Row is { } row
        ? new(row.randomCunstomWeight, row.randomCunstomWeight_2, row.needMaterialNum, Config.settingConfig.random_weight[0], Config.settingConfig.random_weight[1])
        : new([], [], []);

    public override bool CountsClosedSeats => true;

    public override int[] CardWeights => Config.dicOrders.GetValueOrDefault(City)?.cardWeight ?? [];

    public override IEnumerable<int> NewGuests => control.NewCharacters;

    /// <summary>Somebody who comes to a city for the first time is told what is new there; in the first one that is everything.</summary>
    public override bool HasNews
    {
        get => control is { isNeedRewardRemind: true, isReplayLevel: false, CurOrderIndex: > 1 };
        set => control.isNeedRewardRemind = value;
    }

    /// <summary>Of the groups of guests, in the city that the player has reached.</summary>
    internal static int[] GuestWeights => Config.dicOrders.GetValueOrDefault(Player.ChaLevel)?.characterWeight is { Length: 5 } row ? row : evenWeights;

    protected override CardSupplyData SupplyData => control.isReplayLevel ? visit : control.Data;

    protected override SupplyAmounts SupplyAmounts =>
        new(Config.settingConfig.addFoolTimerOver, Config.settingConfig.addFoolTimerOver, Config.settingConfig.noFoodCardTimer * 60);

    BoxStateConfig? Row => Config.dicBoxState.GetValueOrDefault(City);

    int City => control.CurOrderIndex;

    static ConfigMgr Config => ConfigMgr.Instance;

    static CharacterInfoControl Player => CharacterInfoControl.I;

    /// <summary>To the city that the player left, or to a new one.</summary>
    public override void Enter()
    {
        Player.CurEnterMaxLevel = Player.ChaLevel;
        Begin(!control.isReplayLevel && (control.IsComLevel || control.isNeedResetBox));
    }

    /// <summary>The city begins with its first grade. One that the player only visits costs him none.</summary>
    public override void Restart()
    {
        if (IsTravelling)
            Player.RestarCharacterInfo();
        Begin(anew: true);
        DynamicDiffControl.I.OnRestart();
    }

    public override void Save()
    {
        control.OnSave();
        BoxControl.I.SaveMainBoxes();
    }

    public override int BonusOf(int customer) => Wish(customer) is ["2", var percent] ? percent.ToInt() : 0;

    public override bool IsSpecial(int customer) => control.CheckCharacterIsSp(customer);

    protected internal override void OnOpened(int box)
    {
        if (Boxes[box].boxUnlockState == BoxUnlockState.VideoUnlock && !BoxControl.I.IsCloseStartShowVideo)
            BoxControl.I.UpdateMaxCoinBoxState();
    }

    public void Begin(bool anew)
    {
        Start(anew);
        if (!ShowMissedReward() && IsTravelling)
            Player.ShowUnseenGrade();
    }

    public override void AfterReward(bool isPassed)
    {
        // Another one that waits would be forgotten.
        if (!ILevelScreen.Current.IsShowingReward)
            Player.UnseenGrade = 0;
        BoxControl.I.AfterUpGradeCheckBoxUnlock();
        if (isPassed)
            Leave(StartOpenReason.PassLevelBack);
        else if (Player.CheckItemUnlock() is > 0 and var prop)
            ILevelScreen.Current.ShowNewProp(prop);
    }

    protected override void Open(bool anew)
    {
        Player.UpdateRecordRestarGrade();
        TakeUpOrders();
        BoxControl.I.InitConfig(anew);
        if (anew)
            control.OnBegun();
    }

    /// <summary>Takes up the orders of the city.</summary>
    internal void TakeUpOrders()
    {
        var texts = control.Data.milkTeaInfoDic.Open(City);
        if (OrderRows.dataStr == texts)
            return;
        visit = new();
        OrderRows.SaveDataInfos();
        OrderRows = new(texts);
        OrderRows.ReadDataInfos();
        // The first saves kept the customers apart.
        if (control.Data.characterImgIndexDic.Remove($"{City}", out var guests))
            foreach (var (order, guest) in Orders.Zip(guests))
                order.characterID = Math.Max(0, guest);
        control.OnSave();
    }

    protected override IEnumerable<GuestGroup> Guests(MilkTeaProData order)
    {
        var groups = control.CustomerGroups.Zip(GuestWeights, static (ids, weight) => new GuestGroup(ids, weight)).Reverse();
        // Who has a wish of his own takes over nobody else's order.
        return order.IsAny || order.comFormulationIDs.Count > 0 ? groups.Select(group => group with { Ids = group.Ids.Where(id => !IsSpecial(id)) }) : groups;
    }

    protected override void OnSeated(MilkTeaProData order)
    {
        if (Wish(order.characterID) is ["1", var least, var most])
            (order.isAnyMaterial, order.needForNum) = (1, RandomHelper.Random(least.ToInt(), most.ToInt()));
    }

    protected internal override void AddExperience(int experience) => Player.UpGrade(experience);

    protected override Pay Reward(MilkTeaProData order)
    {
        var coins = (Row?.coinForEvery ?? 0) * order.Size;
        var bonus = coins * BonusOf(order.characterID) / 100;
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, coins + bonus);
        AddExperience((Row?.expForEvery ?? 0) * order.Size);
        return new(coins, bonus);
    }

    static string[] Wish(int characterId) => Config.dicCharacterInfo.GetValueOrDefault(characterId)?.specialFlg.Split('_') ?? [];
}
