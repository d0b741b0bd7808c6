/*
 * Lets a developer jump in time, hand out items and change progress in the festival, working on
 * the running controller through I. A command that returns a string gives null when it is done, or
 * else a text that says why it refused. Items go through ItemhControl or GoodsCommands, not
 * straight into the festival's record, while levels, socks and the sleigh are changed through the
 * controller's own parts.
 */
namespace Zoqa.Christmas;

// Developer commands for the Christmas festival.
public sealed partial class ChristmasActControl
{
    [Command(CommandGroup.Christmas, "Go to a day of the event (1 the first, -1 the last hour)", ShowsGame = true)]
    static string? GoToChristmas(int day = 1)
    {
        var times = new ZoqaChristmasEvent().ReadConfig();
        // A refusal ends the command here, before the festival is unlocked or the current level is
        // left.
        if (TimeCommands.GoTo(times.FirstStageBeginTime, times.EndTime, day) is { } refusal)
            return refusal;
        I.Unlock_GM();
        LevelModel.Leave(StartOpenReason.LevelBack);
        // Runs the tick by hand, so that the festival's state can follow the new time before the
        // village opens.
        I.OnSecond([]);
        Home.Open<ChristmasActivityUI>();
        return null;
    }

    [Command(CommandGroup.Christmas, "Gingerbread")]
    static void AddGingerbread(long count = 100) => GoodsCommands.Add(ItemHConst.Item_Gingerbread, count);

    [Command(CommandGroup.Christmas, "Set the level at the tea stand")]
    static string? SetChristmasLevel(int level = 1)
    {
        // The level in play is the very object that Skip_GM changes, so the player has to leave it
        // first.
        if (LevelModelChangeCtrl.I.Current == I.Level)
            return ToolText.Translate("Leave the level first");
        I.Level.Skip_GM(level);
        return null;
    }

    /// <summary>
    /// Changes the setting, not the number of socks already opened today; 0 or a negative count
    /// becomes 1.
    /// </summary>
    [Command(CommandGroup.Christmas, "Set the number of socks per day")]
    static void SetSocks(int count = 100) => Settings.christmasSignDTimes = Math.Max(1, count);

    [Command(CommandGroup.Christmas, "Set the reward in the next sock")]
    static string? SetSockReward(int item = ItemHConst.Item_Magnet) =>
        I.Socks.SetRewardWeigntTop_GM(item) ? null : ToolText.Translate("No sock can contain {0}", item);

    [Command(CommandGroup.Christmas, "A decoration for the tree")]
    static string? AddDecoration(int item = 7000)
    {
        if (I.Tree.Decorations.All(decoration => decoration.Id != item))
            return ToolText.Translate("The decorations have ids from {0} to {1}",
                I.Tree.Decorations.Min(static one => one.Id), I.Tree.Decorations.Max(static one => one.Id));
        ItemhControl.I.AddItem(item, 1, display: true);
        return null;
    }

    [Command(CommandGroup.Christmas, "One of each decoration")]
    static void AddAllDecorations() =>
        ItemhControl.I.AddRewards(I.Tree.Decorations.Select(static decoration => new RewardData(decoration.Id, 1)), display: true);

    [Command(CommandGroup.Christmas, "Random decorations, as from the sack")]
    static void AddRandomDecorations(int count = 10)
    {
        // The weights keep the order of Decorations, so a drawn index also finds the decoration.
        int[] weights = [.. I.Tree.Decorations.Select(static decoration => decoration.Weight)];
        // The clamp turns -5 into 0, as Range throws on a negative count, and 5000 into 1000.
        var drawn = Enumerable.Range(0, Math.Clamp(count, 0, 1000)).Select(_ => I.Tree.Decorations[WeightedDraw.Index(weights)]);
        ItemhControl.I.AddRewards(drawn.Select(static decoration => new RewardData(decoration.Id, 1)), display: true);
    }

    [Command(CommandGroup.Christmas, "Dice for the sleigh")]
    static void AddCurDiceNum(long count = 10) => GoodsCommands.Add(ItemHConst.Item_ChristmasDice, count);

    [Command(CommandGroup.Christmas, "Move the sleigh", ShowsGame = true)]
    static string? MoveSleigh(int places = 1)
    {
        if (Screens.GetUI<ChristmasTravelUI>() is not { isInstance: true } board)
            return ToolText.Translate("Only on the sleigh ride");
        if (places is < 1 or > ChristmasTravelControl.Faces)
            return ToolText.Translate("'{0}' makes no sense here", places);
        // Move runs first, as the argument, and the board then shows its result.
        board.ShowMove(I.Travel.Move(places));
        return null;
    }

    [Command(CommandGroup.Christmas, "Finish all quests of the sleigh ride")]
    static string? FinishSleighQuests()
    {
        if (!I.Travel.IsOpen)
            return ToolText.Translate("There is no sleigh ride on this day");
        // Passes each quest's whole target as the amount, where OnGrade passes 1, so that a quest
        // without any progress gets enough too.
        foreach (var quest in Tables.dicChristmasQuest.Values)
            I.Travel.Count((QuestType)quest.QuestType, quest.QuestTargetValue);
        return null;
    }

    [Command(CommandGroup.Christmas, "Reset the festival")]
    static string? ResetChristmas()
    {
        if (LevelModelChangeCtrl.I.Current == I.Level)
            return ToolText.Translate("Leave the level first");
        I.Manager.ClearAndSave();
        I.OnSecond([]);
        return null;
    }
}
