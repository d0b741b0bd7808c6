/*
 * The commands change the player's stock through ItemhControl, mostly by way of Add, which accepts
 * gains and losses and keeps both within limits. Commands that take an item number look it up in
 * the item table first; they return a message if they refuse, and null if they are done. Changes
 * of coins are followed by a FreshCointext message where the command is about coins.
 */
namespace Zoqa.Items;

/// <summary>Developer commands that add and remove items.</summary>
static class GoodsCommands
{
    /// <summary>Largest amount that a command can add. Much larger ones would overflow the count.</summary>
    const long MaxAmount = 1_000_000_000_000_000;

    /// <summary>The items that a full purse contains besides coins.</summary>
    static readonly int[] purse = [ItemHConst.Item_Tiezhi, ItemHConst.Item_SkipAD, ItemHConst.Item_Magnet, ItemHConst.Item_Sort];

    static ItemhControl Stock => ItemhControl.I;

    [Command(CommandGroup.Goods, "Give (item, count)", ShowsGame = true)]
    static string? Give(int item = ItemHConst.Item_Tiezhi, long count = 100)
    {
        if (!Tables.dicGameItem.ContainsKey(item))
            return ToolText.Translate("There is no item {0}", item);
        // Only a gain is displayed to the player. Zero and negative counts go through Add, which
        // does nothing or takes items away.
        if (count > 0)
            Stock.AddItem(item, Math.Min(count, MaxAmount), display: true);
        else
            Add(item, count);
        return null;
    }

    [Command(CommandGroup.Goods, "Set the count of an item (item, count)")]
    static string? SetItem(int item = ItemHConst.Item_Tiezhi, long count = 0)
    {
        if (!Tables.dicGameItem.ContainsKey(item))
            return ToolText.Translate("There is no item {0}", item);
        // Add expects a difference, not a total: with 30 in stock, a count of 100 adds 70, and a
        // count of 0 removes 30. A negative count is treated as 0.
        Add(item, Math.Clamp(count, 0, MaxAmount) - Stock.GetItemCount(item));
        return null;
    }

    /// <summary>Shows possible contents of a package, without giving them.</summary>
    [Command(CommandGroup.Goods, "Look into (package, count)", ShowsGame = true)]
    static string? Peek(int package = 5006, int count = 1)
    {
        // The count is limited to 1000 openings, and a result that is null or empty leads to the
        // message instead of an empty display.
        if (ItemhControl.PeekInto(package, Math.Clamp(count, 0, 1000)) is not { Count: > 0 } content)
            return ToolText.Translate("'{0}' makes no sense here", package);
        Stock.DisplayGetItem(content);
        return null;
    }

    /// <summary>
    /// The table is checked first, so HoldItem is not called for an unknown item; if it returns
    /// false, the same message appears.
    /// </summary>
    [Command(CommandGroup.Goods, "Lend (item, seconds of play)")]
    static string? Lend(int item = 3001, int seconds = 60) =>
        Tables.dicGameItem.ContainsKey(item) && Stock.HoldItem(item, seconds) ? null : ToolText.Translate("'{0}' makes no sense here", item);

    [Command(CommandGroup.Goods, "Coins")]
    static void AddCoins(long count = 100)
    {
        // Logged before the change, so that the entry shows the old balance next to the amount.
        CLog.Log($"GM增加金币数:当前金币[{CharacterInfoControl.I.ChaCoin}],增加[{count}]");
        Add(ItemHConst.ItemId_Gold, count);
        // Sent after the change, so that a listener reading the balance gets the new one.
        MsgDispatcher.SendMessage(GlobalEventType.FreshCointext);
    }

    [Command(CommandGroup.Goods, "Stickers")]
    static void AddStickers(long count = 100) => Add(ItemHConst.Item_Tiezhi, count);

    [Command(CommandGroup.Goods, "Tickets for breaks")]
    static void AddTickets(long count = 100) => Add(ItemHConst.Item_SkipAD, count);

    [Command(CommandGroup.Goods, "Magnets")]
    static void AddMagnets(long count = 100) => Add(ItemHConst.Item_Magnet, count);

    [Command(CommandGroup.Goods, "Sorters")]
    static void AddSorters(long count = 100) => Add(ItemHConst.Item_Sort, count);

    [Command(CommandGroup.Goods, "A full purse: plenty of everything")]
    static void FillPurse()
    {
        AddCoins(10_000_000);
        foreach (var item in purse)
            Add(item, 1000);
    }

    [Command(CommandGroup.Goods, "An empty purse")]
    static void EmptyPurse()
    {
        // SetItem's default count of 0 empties each item. It sends no message about coins, so one
        // follows after the loop.
        foreach (var item in purse.Prepend(ItemHConst.ItemId_Gold))
            SetItem(item);
        MsgDispatcher.SendMessage(GlobalEventType.FreshCointext);
    }

    /// <summary>Adds items; for a negative count, removes at most what the player has.</summary>
    internal static void Add(int item, long count)
    {
        // With 30 in stock, a count of -50 removes 30. If the stock or the count is 0, the pattern
        // does not match and CostItem is not called.
        if (count > 0)
            Stock.AddItem(item, Math.Min(count, MaxAmount));
        else if (Math.Min(-count, Stock.GetItemCount(item)) is > 0 and var taken)
            Stock.CostItem(item, taken);
    }
}
