/*
 * Checks which reports ReportManager sends for starts, levels and errors, and what they contain.
 * The tests call the manager or send global messages, then read the names and texts from
 * device.Reports.Latest. Playing time passes only when RunFor updates the TimeModule, so durations
 * can be compared exactly.
 */
using Zoqa.Engine;

namespace Zoqa.Tests.Sdk;

public sealed class ReportTests : SavedDataTest
{
    readonly object before = SdkBridge.Services;
    readonly OfflineServices device = new();
    readonly World world = new();

    public ReportTests()
    {
        // The game starts before the test device is in place, so the reports of this start do not
        // reach the device and the tests count only their own.
        ReportManager.StartMineGame();
        SdkBridge.Services = device;
        ReportManager.StartGameModel("zoqaTestLevelModel");
    }

    public override void Dispose()
    {
        ReportManager.StartGameModel(MineGameModel.None);
        // The exit message is sent while the test device is still in place; the earlier services
        // return only afterwards.
        MsgDispatcher.SendMessage(GlobalEventType.MineGameExitLogic);
        SdkBridge.Services = before;
        base.Dispose();
    }

    [Fact]
    public void Report_contains_only_values_that_were_set()
    {
        // The empty activity_mode1 is left out like a value that was never set, but a game_total
        // of 0 is kept. The order of the output does not follow the order here, and the manager
        // adds game_name itself.
        ReportManager.Send(Report.start, new() { activity_name = "a \"b\"\n", activity_mode1 = "", game_total = 0, mode_level = 3 });
        Assert.Equal("""{"mode_level":3,"activity_name":"a \"b\"\n","game_total":0,"game_name":"proj_zoqa"}""", Texts("start").Last());
    }

    [Fact]
    public void Latest_five_hundred_reports_are_kept()
    {
        for (var i = 0; i < 600; i++)
        {
            ReportManager.Count("count", $"{i}");
            // Repeated calls must not take up room in the log. With 600 counts from 0 to 599 and a
            // limit of 500, the oldest one left is then 100.
            ReportManager.SendOnce(Report.start_first, new());
        }
        Assert.Equal(500, device.Reports.Latest.Count);
        Assert.Equal(("100", "599"), (device.Reports.Latest.First().Text, device.Reports.Latest.Last().Text));
    }

    [Fact]
    public void Start_is_reported_with_the_previous_game()
    {
        // Forgets which reports were already sent once, since the start in the constructor has
        // used them up.
        Prefs.Set(ReportLog.Once, "");
        // The last name in the list is the previous game, here cake. The start moves proj_zoqa to
        // the end, which keeps the total at 3.
        Prefs.Set("games", "tea,proj_zoqa,cake");
        ReportManager.useReportType = UseReportType.NewReport;
        ReportManager.StartMineGame();
        ReportManager.useReportType = UseReportType.OldReport;
        ReportManager.StartMineGame();
        ReportManager.useReportType = UseReportType.ALL;
        Assert.Equal("tea,cake,proj_zoqa", Prefs.Get("games"));
        Assert.Contains("\"game_name_last\":\"cake\"", Assert.Single(Texts("start")));
        Assert.Contains("\"game_total\":3", Assert.Single(Texts("start_first")));
        Assert.Single(Texts("playpeople"));
    }

    [Fact]
    public void Level_is_reported_with_its_playing_time()
    {
        // The first game ends in the middle of a level. Nothing more is reported about that level.
        ReportManager.NewReportGameStart(new() { mode_level = 3 });
        ReportManager.StartMineGame();

        var level = ReportManager.Level;
        ReportManager.NewReportGameStart(new() { mode_level = 4 });
        // Playing time is reported after 30 seconds, and the remaining second follows when the
        // level pauses, just before "game_pause 31". The 20 seconds of the pause do not count, and
        // neither message from the window adds a report. Five more seconds give 36 for the fail,
        // the revival and the end.
        RunFor(31);
        level.Pause(new() { mode_level_progress = 7 });
        MsgDispatcher.SendMessage(GlobalEventType.NewGamePause, true);
        MsgDispatcher.SendMessage(GlobalEventType.NewGamePause, false);
        RunFor(20);
        level.Continue(new());
        RunFor(5);
        ReportManager.NewReportGameFail(new());
        level.Revive(new());
        ReportManager.NewReportGameComplete(new());

        Assert.Equal(
            [
                "game_start", "game_start", "level_gaming 30", "level_gaming 1", "game_pause 31", "game_continue 31", "level_gaming 5",
                "game_fail 36", "game_revive 36", "game_complete 36",
            ],
            NamesWithDuration().Where(static line => line.StartsWith("game_") || line.StartsWith("level_g")));
        Assert.All(Texts("game_pause"), static text => Assert.Contains("\"mode_level_progress\":7", text));
    }

    [Fact]
    public void Pause_by_the_window_is_reported_for_the_current_level()
    {
        // The second pass would reveal a pause handler that still holds the values of level 4.
        for (var level = 4; level <= 5; level++)
        {
            ReportManager.NewReportGameStart(new() { mode_level = level });
            MsgDispatcher.SendMessage(GlobalEventType.NewGamePause, true);
            MsgDispatcher.SendMessage(GlobalEventType.NewGamePause, false);
            Assert.Contains($"\"mode_level\":{level}", Texts("game_pause").Last());
        }
    }

    [Fact]
    public void Impossible_event_is_reported_as_an_error()
    {
        // No level has been started here. The three calls give two errors, and none of them may
        // report its normal event.
        ReportManager.NewReportGameComplete(new());
        ReportManager.Level.Revive(new());
        ReportManager.Level.Quit();
        Assert.Equal(2, Texts("login_nethttperror").Count());
        Assert.Empty(Texts("game_complete").Concat(Texts("game_revive")).Concat(Texts("game_pause")));
    }

    IEnumerable<string> Texts(string name) => device.Reports.Latest.Where(line => line.Name == name).Select(static line => line.Text);

    /// <summary>
    /// Only texts that start with a brace are parsed, since counts are plain text such as "599".
    /// Without a duration the trailing space is trimmed, which leaves the bare name.
    /// </summary>
    IEnumerable<string> NamesWithDuration() => device.Reports.Latest.Select(static line =>
        $"{line.Name} {(line.Text.StartsWith('{') ? Json.ToObject(line.Text)!["_duration"] : null)}".TrimEnd());

    /// <summary>
    /// A step of 1/16 second has an exact binary form, so the sum does not drift: 31 seconds are
    /// 496 steps.
    /// </summary>
    void RunFor(double seconds)
    {
        for (var frames = (int)Math.Round(seconds * 16); frames > 0; frames--)
            GameFrameEntry.GetModule<TimeModule>().Update(1 / 16f, 1 / 16f);
    }
}
