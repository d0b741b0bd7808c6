/*
 * Sends game messages to the statistics control and reads the counts back through GameValue. The
 * constructor registers a fresh manager and starts the control, so a test begins with one login
 * already counted. StartAgain imitates a new session: it saves if asked, disposes the control,
 * restarts the saved data and runs Start again. AdvanceTime steps the world, the time module and
 * the control by hand, since no game loop runs here.
 */
using Zoqa.Engine;
using Zoqa.Statistics;
using static Zoqa.Statistics.GameStatisticsExpansion;

namespace Zoqa.Tests.Statistics;

public sealed class StatisticsTests : SavedDataTest
{
    readonly World world = new();

    public StatisticsTests() => Start();

    public override void Dispose()
    {
        GameStatisticsControl.I.OnDispose();
        GameFrameEntry.Shutdown();
        MsgDispatcher.ClearEvent();
        base.Dispose();
    }

    [Fact]
    public void Messages_are_counted_and_the_counts_are_saved()
    {
        // Of the two callbacks, the one with true is counted, so the total below is 1.
        MsgDispatcher.SendMessage(GlobalEventType.AdsPlayCallBack, true);
        MsgDispatcher.SendMessage(GlobalEventType.AdsPlayCallBack, false);
        MsgDispatcher.SendMessage(GlobalEventType.Item_ItemChange, 1000, 50L);
        // A negative change is counted as consumption with its sign removed: 20 consumed, while
        // the 50 received stay as they are.
        MsgDispatcher.SendMessage(GlobalEventType.Item_ItemChange, 1000, -20L);
        // The amount 2 is added under both keys, 7 for the product and 3000 for the store.
        MsgDispatcher.SendMessage(GlobalEventType.ItemUI_ProductReward, 7, 2, 3000);
        // A message with unexpected arguments must neither throw nor change the counts.
        MsgDispatcher.SendMessage(GlobalEventType.ItemUI_ProductReward, "no product");
        CommonMsgDispatcher.SendMessage(GlobalEventType.CommonModule_Activity_Lunch, 28);
        MsgDispatcher.SendMessage(GlobalEventType.Item_Use, 5006, 2L);
        MsgDispatcher.SendMessage(GlobalEventType.GradeRaised);
        // Reading after a new session proves that the counts came from the saved data and not from
        // memory.
        StartAgain();

        Assert.Equal(1, GameValue(StatisticsEvent.AddUpADTimes));
        Assert.Equal(50, GameValue(StatisticsEvent.ItemsGet, 1000));
        // The count was recorded under the number 1000, and the text "1000" must find the same
        // entry.
        Assert.Equal(20, GameValue(StatisticsEvent.ItemsConsume, "1000"));
        Assert.Equal(2, GameValue(StatisticsEvent.BuyShopTimes, 7));
        Assert.Equal(2, GameValue(StatisticsEvent.StoreBuyTimes, 3000));
        Assert.Equal(1, GameValue(StatisticsEvent.ActivityLaunchTimes, 28));
        Assert.Equal(0, GameValue(StatisticsEvent.ActivityLaunchTimes, 29));
        Assert.Equal(2, GameValue(StatisticsEvent.BoxOpenTimes, 5006));
        Assert.Equal(1, GameValue(StatisticsEvent.LvUpgrade));
        Assert.Equal(CharacterInfoControl.I.ChaGrade, GameValue(StatisticsEvent.Lv));
    }

    [Fact]
    public void A_session_is_one_login_whatever_data_is_loaded()
    {
        StartAgain();
        // One login comes from the constructor and one from StartAgain.
        Assert.Equal(2, GameValue(StatisticsEvent.LoginTimes));
        GameStatisticsControl.I.Manager.UpdateDataCallBack("""
            {"firstStartTimeStamp": 1, "datas": [{"StatisticsEvent": 10902, "count": 9}, {"StatisticsEvent": 10021, "count": 5}]}
            """);
        // This data has no records. It clears event 10021 from 5 to 0 but must leave the login
        // count at 9.
        GameStatisticsControl.I.Manager.UpdateDataCallBack("""{"firstStartTimeStamp": 1, "datas": []}""");
        Assert.Equal((9, 0), (GameValue(StatisticsEvent.LoginTimes), GameValue(StatisticsEvent.LimitTaskActDayComplete)));

        AdvanceTime(2);
        Assert.Equal(1, GameValue(StatisticsEvent.AddUpLoginDays));
    }

    [Fact]
    public void The_clock_message_is_sent_every_second()
    {
        var ticks = 0;
        CommonMsgDispatcher.AddEventListener(MessageKey(StatisticsEvent.Date), _ => ticks++);
        // With a time scale of 0 only unscaled time passes, so the three ticks show that the clock
        // does not stop with the game.
        Time.TimeScale = 0;
        AdvanceTime(3);
        Assert.Equal(3, ticks);
        Assert.InRange(GameValue(StatisticsEvent.Date), 1, long.MaxValue);
    }

    [Fact]
    public void A_change_sends_the_difference()
    {
        var messages = new List<string>();
        CommonMsgDispatcher.AddEventListener("10021", args => messages.Add(string.Join(' ', args)));
        SetEventCount(StatisticsEvent.LimitTaskActDayComplete, 5);
        // With three arguments the middle one is the part of the key and the last is the count.
        // Part 7 goes from 0 to 3 and then to 1, which sends 3 and -2.
        SetEventCount(StatisticsEvent.LimitTaskActDayComplete, 7, 3);
        SetEventCount(StatisticsEvent.LimitTaskActDayComplete, 7, 1);
        ResetEventCount(StatisticsEvent.LimitTaskActDayComplete);
        // The count is already 0, yet a message with the difference 0 is still sent.
        ResetEventCount(StatisticsEvent.LimitTaskActDayComplete);
        // Each message contains the change, the part of the key if there is one, and the key.
        Assert.Equal(["5 10021", "3 7 10021", "-2 7 10021", "-5 10021", "0 10021"], messages);
    }

    [Fact]
    public void Damaged_data_is_set_aside_and_counts_restart()
    {
        SetEventCount(StatisticsEvent.LimitTaskActDayComplete, 5);
        GameStatisticsControl.I.Manager.OnSave();
        // The save must have reached the disk before the files are looked up and overwritten.
        SaveQueue.Flush();
        var files = Directory.GetFiles(Platform.UserFolder, "*GameStatisticsManager.txt*", SearchOption.AllDirectories);
        Assert.NotEmpty(files);
        foreach (var file in files)
            File.WriteAllText(file, "no record");
        // Saving here would replace the damaged text with valid data, and the test would prove
        // nothing.
        StartAgain(save: false);
        Assert.Equal((0, 1), (GameValue(StatisticsEvent.LimitTaskActDayComplete), GameValue(StatisticsEvent.LoginTimes)));
        Assert.NotEmpty(Directory.GetFiles(Platform.UserFolder, "*GameStatisticsManager.txt.bad-*", SearchOption.AllDirectories));
    }

    static void Start()
    {
        DataManagerPool.Instance.AddModel(new GameStatisticsManager(), true);
        GameStatisticsControl.I.OnInit();
    }

    static void StartAgain(bool save = true)
    {
        if (save)
            GameStatisticsControl.I.Manager.OnSave();
        GameStatisticsControl.I.OnDispose();
        Restart();
        Start();
    }

    void AdvanceTime(int seconds)
    {
        // Sixteen frames make a second. A step of 1/16 is exact in binary, so three seconds add up
        // to exactly 3 without a rounding error that could lose a tick.
        for (var frames = seconds * 16; frames > 0; frames--)
        {
            world.Step(1 / 16.0);
            GameFrameEntry.GetModule<TimeModule>().Update(Time.DeltaTime, Time.UnscaledDeltaTime);
            GameStatisticsControl.I.Updata(Time.DeltaTime, Time.UnscaledDeltaTime);
        }
    }
}
