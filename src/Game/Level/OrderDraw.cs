namespace Zoqa.Level;

/// <summary>Chooses the next order of a seat.</summary>
static class OrderDraw
{
    const int FallbackDrink = 1001;

    /// <summary>From so many customers on other chances hold.</summary>
    const int Many = 3;

    static LevelModelChangeCtrl Level => LevelModelChangeCtrl.I;

    static SettingConfig Settings => ConfigMgr.Instance.settingConfig;

    /// <param name="manual">The player sent the old order away. Instead of a drink with a recipe he gets one of any ingredients.</param>
    public static MilkTeaProData Next(List<MilkTeaProData> orders, int slot, bool manual)
    {
        if (slot < 2 && !ITutorial.Current.GuideIsOver && TutorialOrder(slot, slot < orders.Count) is { } first)
            return first;
        var fresh = Level.GetCurNewMilkIds();
        var (served, anyOrders) = ServedNow(orders, slot, fresh);
        var order = new MilkTeaProData { id = Draw(fresh, served, out var nothingNew) };
        var mustBeAny = nothingNew || (manual && slot < orders.Count && (!orders[slot].IsAny || LevelControl.I.CheckOrderIsSp(slot)));
        if (mustBeAny || RandomHelper.RandomPercent(ChanceOfAny(anyOrders)))
            (order.isAnyMaterial, order.needForNum) = (1, DrawSize());
        return order;
    }

    /// <summary>The drinks that open seats wait for leave the fresh ones. The other seats count towards the orders of any.</summary>
    static (List<int> Served, int AnyOrders) ServedNow(List<MilkTeaProData> orders, int slot, List<int> fresh)
    {
        var served = new List<int>();
        var others = 0;
        for (var i = 0; i < orders.Count; i++)
            if (BoxControl.I.boxInfos[BoxControl.BoxOfOrder(i)].IsUnlock && !orders[i].IsAny)
            {
                served.Add(orders[i].id);
                fresh.Remove(orders[i].id);
            }
            else if (!LevelControl.I.CheckOrderIsSp(slot))
                others++;
        return (served, others);
    }

    static int Draw(List<int> fresh, List<int> served, out bool nothingNew)
    {
        var weights = Settings.random_weight;
        var takesFresh = served.Count == 0 || RandomHelper.Random(1, weights.Sum()) <= weights[0];
        nothingNew = takesFresh && fresh.Count == 0;
        return takesFresh && !nothingNew ? DynamicDiffControl.I.GetOneTargetMoreMilk(fresh)
            : served.Count > 0 ? RandomHelper.Random(served)
            : FallbackDrink;
    }

    static int ChanceOfAny(int anyOrders)
    {
        var seats = BoxControl.I.boxInfos.Skip(BoxControl.FirstcommitBoxIndex).Count(static box => box.IsUnlock);
        var weights = Level.Current.AnyOrderWeights;
        return DynamicDiffControl.I.GetRandomCunstomWeightOff(seats < Many ? weights.Few : weights.Many).ElementAtOrDefault(anyOrders);
    }

    static int DrawSize()
    {
        var weights = DynamicDiffControl.I.GetNeedMaterialNum(Level.Current.AnyOrderWeights.Sizes);
        if (weights.Sum() > 0)
            return 1 + WeightedDraw.Index(weights);
        CLog.Error($"获得的数量权重有误！！！[{string.Join(",", weights)}]");
        return 2;
    }

    static MilkTeaProData? TutorialOrder(int slot, bool isRefresh) => (slot, isRefresh) switch
    {
        (0, true) => new() { id = FallbackDrink },
        (1, true) => null,
        (0, false) when ITutorial.Current.FirstMilkTea is > 0 and var chosen => new() { id = chosen },
        _ => new() { id = RandomHelper.Random(Level.GetCurNewMilkIds()), isAnyMaterial = 1, needForNum = slot + 1 },
    };
}
