namespace Zoqa.Level;

/// <summary>Draws the next order for a seat.</summary>
static class OrderDraw
{
    const int FallbackDrink = 1001;

    /// <summary>The number of open seats from which <see cref="OrderOdds.Many"/> applies.</summary>
    const int BusySeats = 3;

    /// <param name="manual">
    /// Whether the player has asked for another order. If so, an order with a recipe is replaced by one for any ingredients.
    /// </param>
    public static MilkTeaProData Next(LevelModel level, int slot, bool manual)
    {
        var orders = level.Orders;
        if (slot < 2 && !ITutorial.Current.GuideIsOver && TutorialOrder(level, slot, slot < orders.Count) is { } first)
            return first;
        var fresh = level.Drinks;
        var (served, anyOrders) = ServedNow(level, slot, fresh);
        var order = new MilkTeaProData { id = Draw(level, fresh, served, out var nothingNew) };
        var replaced = manual ? orders.ElementAtOrDefault(slot) : null;
        var mustBeAny = nothingNew || (replaced != null && (!replaced.IsAny || level.IsSpecial(level.CharacterAt(slot))));
        if (mustBeAny || RandomHelper.RandomPercent(ChanceOfAny(level, anyOrders)))
        {
            order.isAnyMaterial = 1;
            order.needForNum = DrawSize(level);
        }
        return order;
    }

    /// <summary>Removes the drinks for which guests are already waiting from <paramref name="fresh"/>.</summary>
    /// <returns>The removed drinks, and the number of orders for any ingredients, which can include closed seats.</returns>
    static (List<int> Served, int AnyOrders) ServedNow(LevelModel level, int slot, List<int> fresh)
    {
        var orders = level.Orders;
        var served = new List<int>();
        var others = 0;
        for (var i = 0; i < orders.Count; i++)
            if (level.Boxes[BoxControl.BoxOfOrder(i)].IsUnlock && !orders[i].IsAny)
            {
                served.Add(orders[i].id);
                fresh.Remove(orders[i].id);
            }
            else if ((orders[i].IsAny || level.CountsClosedSeats) && !level.IsSpecial(level.CharacterAt(slot)))
                others++;
        return (served, others);
    }

    static int Draw(LevelModel level, List<int> fresh, List<int> served, out bool nothingNew)
    {
        var odds = level.OrderOdds;
        var takesFresh = served.Count == 0 || RandomHelper.Random(1, odds.Fresh + odds.Served) <= odds.Fresh;
        nothingNew = takesFresh && fresh.Count == 0;
        return takesFresh && !nothingNew ? DynamicDiffControl.I.GetOneTargetMoreMilk(level, fresh)
            : served.Count > 0 ? RandomHelper.Random(served)
            : FallbackDrink;
    }

    static int ChanceOfAny(LevelModel level, int anyOrders)
    {
        var seats = level.Boxes.Skip(BoxControl.FirstcommitBoxIndex).Count(static box => box.IsUnlock);
        var odds = level.OrderOdds;
        return DynamicDiffControl.I.GetRandomCunstomWeightOff(level, seats < BusySeats ? odds.Few : odds.Many).ElementAtOrDefault(anyOrders);
    }

    static int DrawSize(LevelModel level)
    {
        var weights = DynamicDiffControl.I.GetNeedMaterialNum(level, level.OrderOdds.Sizes);
        if (weights.Sum() > 0)
            return 1 + WeightedDraw.Index(weights);
        CLog.Error($"获得的数量权重有误！！！[{string.Join(",", weights)}]");
        return 2;
    }

    static MilkTeaProData? TutorialOrder(LevelModel level, int slot, bool isRefresh) => (slot, isRefresh) switch
    {
        (0, true) => new() { id = FallbackDrink },
        (1, true) => null,
        (0, false) when ITutorial.Current.FirstMilkTea is > 0 and var chosen => new() { id = chosen },
        _ => new() { id = RandomHelper.Random(level.Drinks), isAnyMaterial = 1, needForNum = slot + 1 },
    };
}
