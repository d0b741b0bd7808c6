namespace Zoqa.Level;

/// <summary>The orders: what is delivered to them, what they pay, and what comes next.</summary>
public sealed partial class LevelControl
{
    MilkTeaProParser mainOrders = new([]);

    /// <summary>The orders that the board works for, one a seat. An event level puts its own here.</summary>
    public MilkTeaProParser milkTeaProParser { get; set; } = new([]);

    /// <summary>What the completed orders that the screen has not shown yet did to the experience.</summary>
    public List<ExpStep> tempDesFillForExp { get; } = [];

    /// <summary>A grade was completed: the board rests until its reward is shown.</summary>
    public bool IsRewardDue => tempDesFillForExp.Exists(static step => step.Fill >= 1);

    /// <summary>The coins that special customers added to the last payment of each seat.</summary>
    public long[] specialCoinRatios { get; } = new long[4];

    public List<int> MilkTeas
    {
        get
        {
            var city = Config.cityDic.GetValueOrDefault(CurOrderIndex);
            return [.. Config.cityMilkDic.GetValueOrDefault(city, []).Where(id => FindMilkTea(id) is not { } milkTea || milkTea.rankIndex <= Player.ChaGrade)];
        }
    }

    public AnyOrderWeights AnyOrderWeights => BoxState is { } row ? new(row.randomCunstomWeight, row.randomCunstomWeight_2, row.needMaterialNum) : new([], [], []);

    public int[] CardWeights => Config.dicOrders.GetValueOrDefault(CurOrderIndex)?.cardWeight ?? [];

    public int ExpForEvery => BoxState?.expForEvery ?? 0;

    public int Grade => Player.ChaGrade;

    public float Exp => Player.ChaEx;

    public float NeedExp => Player.needExp;

    BoxStateConfig? BoxState => Config.dicBoxState.GetValueOrDefault(CurOrderIndex);

    public MilkTeaConfig? FindMilkTea(int id) => Config.dicMilkTea.GetValueOrDefault(id);

    public void UpGrade(int exp) => Player.UpGrade(exp);

    public void ShowCollectionUI(GradesConfig? grade)
    {
        if (grade != null)
            Player.ShowCollectionUI(grade);
    }

    public void RandomOrderInfo(int slot, bool manual)
    {
        var orders = milkTeaProParser.dataList;
        if (slot < 0)
            orders.Clear();
        for (var i = Math.Max(slot, 0); i < (slot < 0 ? CurOrderNum : slot + 1); i++)
        {
            var order = OrderDraw.Next(orders, i, manual);
            if (i < orders.Count)
                orders[i] = order;
            else
                orders.Add(order);
            SeatNextCustomer(i);
        }
        OnSave();
    }

    /// <summary>
    /// A group of cards is complete at a seat. The last one that an order needs completes it: it pays, and the next order
    /// takes its place. All of that is done and saved when this returns.
    /// </summary>
    /// <returns>Null when the order does not need the card.</returns>
    public Delivery? ComFormulation(int card, int slot)
    {
        if (milkTeaProParser.dataList.ElementAtOrDefault(slot) is not { } order || !order.Needs(card))
            return null;
        order.comFormulationIDs.Add(card);
        if (order.IsComplete)
            ComOneOrder(slot, order);
        else
            OnSave();
        return new(slot, card, order);
    }

    /// <summary>The next order is saved before the pay, so that no order ever pays twice.</summary>
    void ComOneOrder(int slot, MilkTeaProData order)
    {
        var level = LevelModelChangeCtrl.I;
        var (size, bonus) = (order.Size, GetCurSpecialOrderCoinRatio(level.Current.CharacterAt(slot)));
        level.RandomOrderInfo(slot, false);
        if (!level.IsOtherLevelModel)
        {
            var coins = (BoxState?.coinForEvery ?? 0) * size;
            specialCoinRatios[slot] = coins * bonus / 100;
            ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, coins + specialCoinRatios[slot]);
            if (IsPassAllLevel)
                return;
        }
        level.Current.UpGrade(level.Current.ExpForEvery * size);
    }

    /// <summary>Brings the saved texts up to date with the orders.</summary>
    internal void WriteOrders() => mainOrders.SaveDataInfos();

    void ReadOrders()
    {
        if (Data.milkTeaInfoDic.Count == 0 && Data.milkteaProInfo.Count > 0)
            Data.milkTeaInfoDic.Open(CurOrderIndex).AddRange(Data.milkteaProInfo);
        OpenOrders();
    }

    /// <summary>Takes up the orders of the current level.</summary>
    void OpenOrders()
    {
        Data.characterImgIndexDic.ForgetBefore(CurOrderIndex);
        var texts = Data.milkTeaInfoDic.Open(CurOrderIndex);
        if (mainOrders.dataStr != texts)
        {
            mainOrders = new(texts);
            mainOrders.ReadDataInfos();
        }
        milkTeaProParser = mainOrders;
    }
}

/// <summary>What a complete group of cards did: one more ingredient for an order, or its last.</summary>
/// <param name="Order">The order that got it; when that is complete, the seat has another one already.</param>
public sealed record Delivery(int Slot, int Card, MilkTeaProData Order)
{
    public bool CompletesOrder => Order.IsComplete;
}

/// <summary>How full the experience bar became by an order.</summary>
/// <param name="Completed">The grade that was completed by it, when the bar is full.</param>
public readonly record struct ExpStep(float Fill, GradesConfig? Completed = null);
