using System.Globalization;
using GameFrame;
using Zoqa.Common;
using Zoqa.Engine;
using Zoqa.Items;
using Zoqa.Level;
using Zoqa.MainMenu;

namespace Zoqa.Play.People;

/// <summary>Records everything that the player gets and spends, and prints it as a table with a row for each day.</summary>
sealed class Diary
{
    const int Megabyte = 1 << 20;

    static readonly (int[] Items, string Name)[] goods =
    [
        ([ItemHConst.ItemId_Gold], "coins"), ([ItemHConst.Item_Tiezhi], "stickers"), ([ItemHConst.Item_Magnet, ItemHConst.Item_Sort], "props"),
        ([ItemHConst.Item_SkipAD], "tickets"), ([ItemHConst.Item_MoonCake], "moon cakes"), ([ItemHConst.Item_Gingerbread], "gingerbread"),
    ];

    readonly List<(int Day, string Occasion, int Item, long Count)> entries = [];
    readonly HashSet<DynamicBtn> known = [];
    readonly int errorsBefore = Log.ErrorCount;
    int day;

    /// <summary>What the player is doing, such as "board" or "badges". New entries are listed under it.</summary>
    public string Occasion { get; set; } = "";

    /// <summary>Number of entries so far. It grows whenever the player gets or spends something.</summary>
    public int Length => entries.Count;

    /// <summary>Begins a new day. Call it after each start of the game, because a restart removes all listeners.</summary>
    public void Open()
    {
        day++;
        MsgDispatcher.AddEventListener(GlobalEventType.Item_ItemChange, Record);
    }

    public static void WriteHead() => Console.WriteLine(
        """
        | day | city | grade | coins from | coins for | purse | stickers | props | new on the map | MB | errors |
        |---|---|---|---|---|---|---|---|---|---|---|
        """);

    public void WriteDay()
    {
        var opened = Home.Entries.Where(entry => Home.IsShown(entry) && known.Add(entry.Id))
            .Select(static entry => entry.Id.ToString().Replace("Item", "")).ToList();
        string[] cells =
        [
            $"{day}, {TimeUtil.LocalNow:ddd d MMM}", $"{CharacterInfoControl.I.ChaLevel}", $"{CharacterInfoControl.I.ChaGrade}",
            Sums(goods[0].Items, isGain: true), Sums(goods[0].Items, isGain: false), $"{Owned(goods[0].Items)}",
            Change(goods[1].Items), Change(goods[2].Items),
            string.Join(", ", opened), $"{GC.GetTotalMemory(true) / Megabyte}", $"{Log.ErrorCount - errorsBefore}",
        ];
        Console.WriteLine($"| {string.Join(" | ", cells)} |");
    }

    /// <summary>Prints the totals of all days by occasion.</summary>
    public void WriteSum()
    {
        Console.WriteLine($"\n| occasion | {string.Join(" | ", goods.Select(static good => good.Name))} |");
        Console.WriteLine($"|---{string.Concat(goods.Select(static _ => "|---"))}|");
        foreach (var occasion in entries.GroupBy(static entry => entry.Occasion))
        {
            var sums = goods.Select(good => GainAndLoss(occasion.Where(entry => good.Items.Contains(entry.Item))));
            Console.WriteLine($"| {occasion.Key} | {string.Join(" | ", sums)} |");
        }
    }

    void Record(object[] args)
    {
        if (args is [int item, long count and not 0])
            entries.Add((day, Occasion, item, count));
    }

    string Sums(int[] items, bool isGain) => string.Join(", ",
        entries.Where(entry => entry.Day == day && items.Contains(entry.Item) && entry.Count > 0 == isGain)
        .GroupBy(static entry => entry.Occasion).Select(static sum => $"{sum.Key} {Math.Abs(sum.Sum(static entry => entry.Count))}"));

    string Change(int[] items) => $"{GainAndLoss(entries.Where(entry => entry.Day == day && items.Contains(entry.Item)))} = {Owned(items)}";

    static string GainAndLoss(IEnumerable<(int Day, string Occasion, int Item, long Count)> entries)
    {
        var gain = entries.Sum(static entry => Math.Max(0, entry.Count));
        var loss = entries.Sum(static entry => Math.Min(0, entry.Count));
        return string.Join(" ", ((long[])[gain, loss]).Where(static sum => sum != 0)
            .Select(static sum => sum.ToString("+0;-0", CultureInfo.InvariantCulture)));
    }

    static long Owned(int[] items) => items.Sum(ItemhControl.I.GetItemCount);
}
