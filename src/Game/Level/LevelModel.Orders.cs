namespace Zoqa.Level;

/// <summary>The orders: who places them, what is delivered to them, and what comes next.</summary>
public abstract partial class LevelModel
{
    const int FallbackCustomer = 1001;

    /// <summary>The drinks that can be ordered now.</summary>
    public virtual List<int> Drinks => [];

    /// <summary>Those of the cards that lie here.</summary>
    public virtual IEnumerable<int> Ingredients => Drinks.SelectMany(RecipeOf);

    public virtual OrderOdds OrderOdds => new([], [], []);

    /// <summary>Seats that are still closed count as orders of any ingredients when the next one is drawn.</summary>
    public virtual bool CountsClosedSeats => false;

    /// <summary>Weights of cards that the orders need, and of others.</summary>
    public virtual int[] CardWeights => [];

    /// <summary>Customers that this level adds to those of the player's city.</summary>
    public virtual IEnumerable<int> NewGuests => [];

    /// <summary>Null for one that the level does not know.</summary>
    public virtual MilkTeaConfig? FindMilkTea(int id) => ConfigMgr.Instance.dicMilkTea.GetValueOrDefault(id);

    /// <summary>The ingredients of a drink; none for one that the level does not know.</summary>
    public int[] RecipeOf(int drink)
    {
        if (FindMilkTea(drink) is { } known)
            return known.formulationIDs;
        CLog.Warning($"不存在奶茶id为{drink}的奶茶");
        return [];
    }

    /// <summary>Who may come with this order. Who stands in several groups belongs to the first.</summary>
    protected virtual IEnumerable<GuestGroup> Guests(MilkTeaProData order) => [];

    /// <summary>Pays for a completed order.</summary>
    protected virtual Pay Reward(MilkTeaProData order) => default;

    /// <summary>Who sits at a seat; -1 for nobody, and for one whom the tables no longer know.</summary>
    public int CharacterAt(int slot) => Orders.ElementAtOrDefault(slot)?.characterID is { } id && ConfigMgr.Instance.dicCharacterImg.ContainsKey(id) ? id : -1;

    /// <summary>What a customer pays on top, in percent.</summary>
    public virtual int BonusOf(int customer) => 0;

    /// <summary>Somebody with a wish of his own.</summary>
    public virtual bool IsSpecial(int customer) => false;

    /// <summary>The customer has come, and may change the order.</summary>
    protected virtual void OnSeated(MilkTeaProData order)
    {
    }

    /// <summary>Draws another order for one seat, or for all with -1.</summary>
    /// <param name="manual">The player asked for it.</param>
    public void RandomOrderInfo(int slot, bool manual)
    {
        if (slot < 0)
            Orders.Clear();
        for (var i = Math.Max(slot, 0); i < (slot < 0 ? Seats : slot + 1); i++)
        {
            var (order, leaving) = (OrderDraw.Next(this, i, manual), CharacterAt(i));
            if (i < Orders.Count)
                Orders[i] = order;
            else
                Orders.Add(order);
            Seat(i, leaving);
        }
        Save();
    }

    /// <summary>
    /// A group of cards is complete at a seat. The last one that an order needs completes it: it pays, and the next order
    /// takes its place. All of that is done and saved when this returns.
    /// </summary>
    /// <returns>Null when the order does not need the card.</returns>
    public Delivery? ComFormulation(int card, int slot)
    {
        if (Orders.ElementAtOrDefault(slot) is not { } order || !order.Needs(card))
            return null;
        order.comFormulationIDs.Add(card);
        Pour(order.IsComplete);
        if (!order.IsComplete)
        {
            Save();
            return new(slot, card, order, default);
        }
        // Before the pay, which may raise the grade: the next guest still chooses among the drinks of this grade.
        RandomOrderInfo(slot, false);
        return new(slot, card, order, Reward(order));
    }

    /// <summary>
    /// A group of cards has become an ingredient, and the last one a drink. Every kind of level says so here: what is to hold in all
    /// of them has its place here, and features listen to the messages.
    /// </summary>
    protected internal void Pour(bool completesDrink)
    {
        MsgDispatcher.SendMessage(GlobalEventType.IngredientAdded);
        if (completesDrink)
            MsgDispatcher.SendMessage(GlobalEventType.DrinkServed);
    }

    /// <summary>Somebody comes with the order, if the seat is open.</summary>
    void Seat(int slot, int leaving)
    {
        if (!Boxes[BoxControl.BoxOfOrder(slot)].IsUnlock)
            return;
        Orders[slot].characterID = NextGuest(leaving, Orders[slot]);
        OnSeated(Orders[slot]);
    }

    /// <summary>Not who has just left, nor anybody who is here.</summary>
    int NextGuest(int leaving, MilkTeaProData order)
    {
        if (LevelModelChangeCtrl.I.TakeInvited_GM() is { } invited)
            return invited;
        if (ITutorial.Current.NextGuest() is > 0 and var chosen)
            return chosen;
        var taken = Orders.Select(static order => order.characterID).Append(leaving).ToHashSet();
        (int[] Ids, int Weight)[] groups = [.. Guests(order)
            .Select(group => (group.Ids.Where(id => ConfigMgr.Instance.dicCharacterImg.ContainsKey(id) && taken.Add(id)).ToArray(), group.Weight))
            .Where(static group => group.Item1.Length > 0 && group.Weight > 0)];
        if (groups.Length > 0)
            return RandomHelper.Random<int>(groups[WeightedDraw.Index([.. groups.Select(static group => group.Weight)])].Ids);
        CLog.Warning("顾客组随机——当前无参与随机的顾客组");
        return FallbackCustomer;
    }
}

/// <summary>What a complete group of cards did: one more ingredient for an order, or its last.</summary>
/// <param name="Order">The order that got it; when that is complete, the seat has another one already.</param>
public sealed record Delivery(int Slot, int Card, MilkTeaProData Order, Pay Pay)
{
    /// <summary>Known when it is made: by the time that it is seen the order may have got more.</summary>
    public bool CompletesOrder { get; } = Order.IsComplete;
}

/// <summary>Coins for an order, and what a special customer added.</summary>
public readonly record struct Pay(long Coins, long Bonus = 0)
{
    public long All => Coins + Bonus;
}

/// <summary>How full the experience bar became by an order.</summary>
/// <param name="Present">Shows what the grade has brought that was completed by it.</param>
/// <param name="Coins">Those that the grade has paid.</param>
public readonly record struct ExpStep(float Fill, Action? Present = null, long Coins = 0);
