/*
 * Developer commands that move the clock into the fair, hand out its currencies and set its level.
 * Those that return text give the reason for a refusal, or null on success.
 */
namespace Zoqa.MoonFair;

// Developer commands for the Moon Fair.
public sealed partial class MidAutumnActControl
{
    [Command(CommandGroup.MoonFair, "Go to a day of the event (1 the first, -1 the last hour)", ShowsGame = true)]
    static string? GoToMoonFair(int day = 1)
    {
        // Reads the dates from the configuration rather than from the control's timeline.
        var times = new ZoqaMidAutumnParam().ReadConfig();
        if (TimeCommands.GoTo(times.BeginTime, times.EndTime, day) is { } refusal)
            return refusal;
        // These calls follow the clock change and precede opening the fair's screen.
        I.Unlock_GM();
        I.OnSecond([]);
        LevelModel.Leave(StartOpenReason.LevelBack);
        Home.Open<MidAutumnActivityUI>();
        return null;
    }

    [Command(CommandGroup.MoonFair, "Moon cakes")]
    static void AddMoonCakes(long count = 100) => GoodsCommands.Add(ItemHConst.Item_MoonCake, count);

    [Command(CommandGroup.MoonFair, "Lantern coins")]
    static void AddLanternCoins(long count = 100) => GoodsCommands.Add(ItemHConst.Item_LanternCoin, count);

    [Command(CommandGroup.MoonFair, "Set the level on the boat")]
    static string? SetMoonLevel(int level = 1)
    {
        // Refuses while the fair's own level is the current one.
        if (LevelModelChangeCtrl.I.Current == I.Level)
            return ToolText.Translate("Leave the level first");
        I.Level.Skip_GM(level);
        return null;
    }
}
