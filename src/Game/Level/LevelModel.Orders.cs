namespace Zoqa.Level;

// The orders of a level, and the guests who place them.
public abstract partial class LevelModel
{
    const int FallbackGuest = 1001;

    /// <summary>The drinks that can be ordered now.</summary>
    public virtual List<int> Drinks => [];

    /// <summary>The ingredients that the level uses. The same one can occur several times.</summary>
    public virtual IEnumerable<int> Ingredients => Drinks.SelectMany(RecipeOf);

    public virtual OrderOdds OrderOdds => new([], [], []);

    /// <summary>Whether closed seats count as orders for any ingredients when the next order is drawn.</summary>
    public virtual bool CountsClosedSeats => false;

    /// <summary>The weights for drawing a card that the orders need, and for drawing another one.</summary>
    public virtual int[] CardWeights => [];

    /// <summary>The guests who are new in this level.</summary>
    public virtual IEnumerable<int> NewGuests => [];

    /// <summary>Returns the drink with a number; null if the level does not have it.</summary>
    public virtual MilkTeaConfig? FindMilkTea(int id) => Tables.dicMilkTea.GetValueOrDefault(id);

    /// <summary>Returns the ingredients of a drink; none if the level does not have it.</summary>
    public int[] RecipeOf(int drink)
    {
        if (FindMilkTea(drink) is { } known)
            return known.formulationIDs;
        CLog.Warning($"不存在奶茶id为{drink}的奶茶");
        return [];
    }

    /// <summary>
    /// Returns the groups of guests who can place an order. A guest in several groups only counts in the first one.
    /// </summary>
    protected virtual IEnumerable<GuestGroup> Guests(MilkTeaProData order) => [];

    /// <summary>Gives the player the coins and the experience for a completed order.</summary>
    protected virtual Pay Reward(MilkTeaProData order) => default;

    /// <summary>Returns the guest at a seat; -1 if there is none, or if the tables no longer contain the guest.</summary>
    public int CharacterAt(int slot) => Orders.ElementAtOrDefault(slot)?.characterID is { } id && Tables.dicCharacterImg.ContainsKey(id) ? id : -1;

    /// <summary>Returns the percentage that a guest pays on top of the usual price.</summary>
    public virtual int BonusOf(int guest) => 0;

    /// <summary>Whether a guest always has a special kind of order, or pays more than others.</summary>
    public virtual bool IsSpecial(int guest) => false;

    /// <summary>Called when a guest has been chosen for an order. Some guests change it.</summary>
    protected virtual void OnSeated(MilkTeaProData order)
    {
    }

    /// <summary>Draws a new order for a seat, or for all seats if the number is -1.</summary>
    /// <param name="manual">Whether the player has asked for another order.</param>
    public void RandomOrderInfo(int slot, bool manual)
    {
        if (slot < 0)
            Orders.Clear();
        var first = Math.Max(slot, 0);
        var end = slot < 0 ? Seats : slot + 1;
        for (var i = first; i < end; i++)
        {
            var order = OrderDraw.Next(this, i, manual);
            var leaving = CharacterAt(i);
            if (i < Orders.Count)
                Orders[i] = order;
            else
                Orders.Add(order);
            ChooseGuest(i, leaving);
        }
        Save();
    }

    /// <summary>
    /// Adds an ingredient to the order at a seat. If it completes the order, the player is paid and the seat gets the next order.
    /// Everything is already saved when the method returns.
    /// </summary>
    /// <returns>The delivery; null if the order does not need the ingredient.</returns>
    public Delivery? ComFormulation(int card, int slot)
    {
        if (Orders.ElementAtOrDefault(slot) is not { } order || !order.Needs(card))
            return null;
        order.comFormulationIDs.Add(card);
        ReportIngredient(order.IsComplete);
        if (!order.IsComplete)
        {
            Save();
            return new(slot, card, order, default);
        }
        // The next order is drawn before the pay, because the pay can raise the grade, and the next guest should not order the
        // new drink of that grade yet.
        RandomOrderInfo(slot, false);
        return new(slot, card, order, Reward(order));
    }

    /// <summary>
    /// Tells other features that a group of cards has become an ingredient. Every kind of level must call this, so rules for the
    /// drinks of all levels belong here.
    /// </summary>
    /// <param name="completesDrink">Whether it was the last ingredient of a drink.</param>
    protected internal void ReportIngredient(bool completesDrink)
    {
        MsgDispatcher.SendMessage(GlobalEventType.IngredientAdded);
        if (completesDrink)
            MsgDispatcher.SendMessage(GlobalEventType.DrinkServed);
    }

    /// <summary>Chooses the guest for the order of a seat, if the seat is open.</summary>
    void ChooseGuest(int slot, int leaving)
    {
        if (!Boxes[BoxControl.BoxOfOrder(slot)].IsUnlock)
            return;
        Orders[slot].characterID = NextGuest(leaving, Orders[slot]);
        OnSeated(Orders[slot]);
    }

    /// <summary>Draws a guest who does not have a seat already and has not just left.</summary>
    int NextGuest(int leaving, MilkTeaProData order)
    {
        if (LevelModelChangeCtrl.I.TakeInvited_GM() is { } invited)
            return invited;
        if (ITutorial.Current.NextGuest() is > 0 and var chosen)
            return chosen;
        var taken = Orders.Select(static order => order.characterID).Append(leaving).ToHashSet();
        var groups = new List<(int[] Ids, int Weight)>();
        foreach (var group in Guests(order))
        {
            int[] ids = [.. group.Ids.Where(id => Tables.dicCharacterImg.ContainsKey(id) && taken.Add(id))];
            if (ids.Length > 0 && group.Weight > 0)
                groups.Add((ids, group.Weight));
        }
        if (groups.Count > 0)
            return RandomHelper.Random<int>(groups[WeightedDraw.Index([.. groups.Select(static group => group.Weight)])].Ids);
        CLog.Warning("顾客组随机——当前无参与随机的顾客组");
        return FallbackGuest;
    }
}

/// <summary>An ingredient that was delivered to an order.</summary>
/// <param name="Slot">The number of the seat, from 0.</param>
/// <param name="Card">The ingredient.</param>
/// <param name="Order">
/// The order that got the ingredient. If the ingredient completed it, the seat already has the next order.
/// </param>
public sealed record Delivery(int Slot, int Card, MilkTeaProData Order, Pay Pay)
{
    /// <summary>
    /// Whether this ingredient completed the order. It is stored here because the order can get more ingredients before the
    /// screen shows this one.
    /// </summary>
    public bool CompletesOrder { get; } = Order.IsComplete;
}

/// <summary>The coins for an order, and the extra coins from a generous guest.</summary>
public readonly record struct Pay(long Coins, long Bonus = 0)
{
    public long All => Coins + Bonus;
}

/// <summary>A change of the experience bar, which the screen shows later.</summary>
/// <param name="Fill">How full the bar is afterwards; 1 or more completes the grade.</param>
/// <param name="Present">Shows the reward for the completed grade; null if the grade is not complete.</param>
/// <param name="Coins">The coins in that reward.</param>
public readonly record struct ExpStep(float Fill, Action? Present = null, long Coins = 0);
