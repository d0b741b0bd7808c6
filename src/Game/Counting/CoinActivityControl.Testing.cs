namespace Zoqa.Counting;

// Developer commands for the counting table.
public sealed partial class CoinActivityControl
{
    /// <summary>Whether a merge creates as many coins as possible that do not merge again.</summary>
    public bool IsOpenDebugMerge { get; private set; }

    /// <summary>The coins that one tray gets in each deal; null for random ones.</summary>
    internal (string Tray, int[] Coins)? DealData_GM { get; private set; }

    [Command(CommandGroup.Daily, "Counting: reset the player's progress")]
    static void ResetCounting()
    {
        I.Reset();
        I.Data.completedActivityTimeStamp = Never;
        I.Data.enterActivityTimeStamp = Never;
        I.Data.isCompltedGuide = false;
        I.Save();
    }

    [Command(CommandGroup.Daily, "Counting: merging creates many coins (1 on, 0 off)")]
    static void MergeIntoMany(int on = 1) => I.IsOpenDebugMerge = on == 1;

    [Command(CommandGroup.Daily, "Counting: set the coins that a tray gets (tray, coins)")]
    static string? DealCoins(string tray = "1", string coins = "1,1,2")
    {
        if (Tables.GetContainerConfig(tray) == null)
            return ToolText.Translate("There is no tray {0}", tray);
        int[] values = [.. coins.Split(',').Select(static coin => coin.ToInt())];
        if (values.Contains(0))
            return ToolText.Translate("'{0}' makes no sense here", coins);
        I.DealData_GM = (tray, values);
        return null;
    }

    [Command(CommandGroup.Daily, "Counting: log the coins in all trays")]
    static void LogTrays()
    {
        foreach (var (tray, coins) in I.Data.containerDataDic)
            CLog.Log($"{tray}: {string.Join(' ', coins)}");
    }
}
