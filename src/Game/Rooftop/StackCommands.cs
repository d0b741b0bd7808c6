/*
 * Lets a developer jump to the roof, change its saved progress, or steer its props and cards.
 * Commands that can be refused return a translated reason, and null when they have run. Resetting
 * and changing the tower are refused while the roof is being played, whereas adding props needs it
 * to be.
 */
namespace Zoqa.Rooftop;

/// <summary>Developer commands for the rooftop game.</summary>
static class StackCommands
{
    static StackActivityControl Game => StackActivityControl.I;

    static bool IsInStackMode => LevelModelChangeCtrl.I.Current == Game.Level;

    [Command(CommandGroup.Roof, "Go to the roof", ShowsGame = true)]
    static string? GoToRoof()
    {
        // The larger value wins, so a player who already has more sign-in days keeps them.
        SignInActivityControl.SetDays_GM(Math.Max(StackActivityControl.UnlockDays, SignInActivityControl.I.SignInDayNum));
        LevelModel.Leave(StartOpenReason.LevelBack);
        Home.Open(StartUIPopType.StackActivityUI);
        return null;
    }

    [Command(CommandGroup.Roof, "Reset the rooftop game")]
    static string? ResetRoof()
    {
        if (IsInStackMode)
            return ToolText.Translate("Leave the roof first");
        Game.Reset_GM();
        return null;
    }

    [Command(CommandGroup.Roof, "Roof magnets")]
    static string? AddSuperMagnet(long count = 100) => Add(ItemHConst.Item_StackMagnet, count);

    [Command(CommandGroup.Roof, "Roof sorters")]
    static string? AddSuperArrange(long count = 100) => Add(ItemHConst.Item_StackSort, count);

    /// <summary>
    /// Changes the loaded table value and saves nothing here; anything below 1 becomes 1.
    /// </summary>
    [Command(CommandGroup.Roof, "Limit for roof magnets from short breaks")]
    static void SetSuperMagnetLimit(int count = 3) => Tables.StackSuperMagnetAvailableCount = Math.Max(1, count);

    [Command(CommandGroup.Roof, "Limit for roof sorters from short breaks")]
    static void SetSuperArrangeLimit(int count = 3) => Tables.StackSuperArrangeAvailableCount = Math.Max(1, count);

    [Command(CommandGroup.Roof, "The tallest tower ever")]
    static void UpdateHistoryRecord(int tower = 1)
    {
        Game.Data.historyHighRecord = tower;
        Game.Save();
        _ = StackRank.SendRecord();
    }

    [Command(CommandGroup.Roof, "The tallest tower of this game")]
    static string? UpdateStackMaxValue(int tower = 30)
    {
        if (IsInStackMode)
            return ToolText.Translate("Leave the roof first");
        // If no level has this target, FirstOrDefault yields a pair with key 0, which the pattern
        // rejects. Otherwise the key becomes the level, so that the tower and level saved below
        // match.
        if (Tables.dicStackLevel.FirstOrDefault(row => row.Value.StackTarget == tower).Key is not (> 0 and var level))
            return ToolText.Translate("Nobody asks for a tower of {0}", tower);
        Game.Data.stackMaxValue = tower;
        Game.Data.levelId = level;
        Game.Save();
        return null;
    }

    [Command(CommandGroup.Roof, "Deal only these ingredients (0 for all)")]
    static void SetStackCards(string ingredients = "1001/1002")
    {
        // StackDealer picks evenly from this list while it has entries, and returns to its
        // weighted draw once it is empty. Unknown ids are dropped: "1001/1001/x" style repeats
        // count once, so they don't raise the odds.
        Game.PutCards_GM.Clear();
        Game.PutCards_GM.AddRange(ingredients.ToInts('/').Distinct().Where(Tables.dicFormulation.ContainsKey));
    }

    static string? Add(int item, long count)
    {
        if (!IsInStackMode)
            return ToolText.Translate("Only on the roof");
        GoodsCommands.Add(item, count);
        return null;
    }
}
