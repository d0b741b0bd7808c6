/*
 * Checks countdowns, deadlines, interval, loop and frame timers in TimeModule, and the clock they
 * use. Pass simulates time: each frame first steps the world and then updates the module by hand
 * with the new frame times. Countdowns follow elapsed time, whereas deadlines follow the clock,
 * which server time can move. Timers, calendar and start of the clock live in static or shared
 * state, so tests clean up after themselves.
 */
using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Core;

public sealed class TimerTests : IDisposable
{
    readonly World world = new();
    readonly TimeModule time = GameFrameEntry.GetModule<TimeModule>();
    readonly List<string> calls = [];

    public TimerTests() => time.Start();

    public void Dispose()
    {
        time.Shutdown();
        GameFrameEntry.Shutdown();
    }

    [Fact]
    public void Countdowns_report_every_second_and_complete_once()
    {
        time.SetCountDown(3, id => calls.Add("over"), (id, left) => calls.Add(left.ToString()));

        Pass(5);

        // The last second is reported by the completion alone, not by an extra "0". Five seconds
        // pass, so a second completion would show up.
        Assert.Equal(["2", "1", "over"], calls);
        Assert.Equal(-1, time.SetCountDown(3, null));
    }

    [Fact]
    public void Long_countdowns_do_not_end_immediately()
    {
        // Forty days are 3,456,000,000 milliseconds, more than an int can hold; an overflow would
        // end the countdown at once.
        time.SetCountDown(40 * 86400, _ => calls.Add("countdown"));
        time.SetDeadLine(time.GetNowTime() / 1000 + 60, _ => calls.Add("too early"));
        time.SetDeadLine(time.GetNowTime() / 1000 - 1, _ => calls.Add("date"));

        Pass(1);

        Assert.Equal(["date"], calls);
    }

    [Fact]
    public void Server_time_affects_deadlines_but_not_countdowns()
    {
        time.SetCountDown(60, _ => calls.Add("countdown"));
        time.SetDeadLine(time.GetNowTime() / 1000 + 60, _ => calls.Add("date"));

        // Moves the clock an hour ahead, past the deadline, while the countdown has still used up
        // only one second.
        time.SetServerTime(time.GetNowTime() / 1000 + 3600);
        Pass(1);

        Assert.Equal(["date"], calls);
    }

    [Fact]
    public void Notification_times_are_based_on_the_server_time()
    {
        Platform.Calendar = static () => new(2027, 12, 28, 20, 0, 0, DateTimeKind.Utc);
        try
        {
            // The server is three days ahead of the device. From 23:30, one and a half hours lead
            // to 01:00 in the new year, and "one day later at 18:05" also falls on January 1.
            time.SetServerTime(TimeHelper.ToTimestamp(new(2027, 12, 31, 23, 30, 0)));
            Assert.Equal("2028-01-01 01:00", TimeHelper.ToSDKNotificationData(-1, 1, 30, 0));
            Assert.Equal("2028-01-01 18:05", TimeHelper.ToSDKNotificationFixedData(1, 18, 5, 0));
        }
        finally
        {
            Platform.Calendar = null;
        }
    }

    [Fact]
    public void Interval_timers_repeat_until_removed()
    {
        // Declared first because the callback removes its own timer; callbacks run only in Pass,
        // when id is already set.
        var id = 0;
        id = time.SetEverySecond((_, left) =>
        {
            calls.Add("every " + left);
            if (calls.Count == 2)
                time.RemoveTime(id);
        }, 2);

        Pass(9);

        Assert.Equal(["every 0", "every 0"], calls);
    }

    [Fact]
    public void A_pause_makes_loop_timers_report_and_stop()
    {
        var id = time.AddLoopTimer(2, true, true, counted => calls.Add(counted.ToString("0.0")));
        time.AddLoopTimer(4, false, true, _ => calls.Add("other"));
        Pass(3);

        // The first timer reports the 1.0 second counted since its last round and starts again
        // from zero. The second has this report switched off and keeps its 3 seconds, so it ends 1
        // second after the pause.
        MsgDispatcher.SendMessage(GlobalEventType.NewGamePause, true, PauseSource.AppFocus);
        Pass(2);
        MsgDispatcher.SendMessage(GlobalEventType.NewGamePause, false, PauseSource.AppFocus);
        Pass(1.5);

        Assert.Equal(["2.0", "1.0", "other"], calls);
        // 1.5 seconds have been counted since the pause, returned as whole seconds.
        Assert.Equal(1, time.RemoveLoopTimer(id));
        Assert.Equal(0, time.GetLoopTimerValue(id));
    }

    [Fact]
    public void Frame_timers_stop_without_focus()
    {
        // At half speed the scaled timer needs 2 real seconds, so the order is 1 (second), 1.5
        // (real), 2 (scaled).
        Time.TimeScale = 0.5f;
        time.AddFrameTimer(1, true, () => calls.Add("scaled"));
        time.AddFrameTimer(1.5f, false, () => calls.Add("real"), null, () => calls.Add("second"));

        MsgDispatcher.SendMessage(GlobalEventType.GameFocus, false);
        Pass(3);
        Assert.Empty(calls);
        MsgDispatcher.SendMessage(GlobalEventType.GameFocus, true);
        Pass(3);

        Assert.Equal(["second", "real", "scaled"], calls);
    }

    [Fact]
    public void SetStartTime_changes_the_start_of_the_clock()
    {
        Platform.Calendar = static () => new(2027, 3, 10, 21, 0, 0, DateTimeKind.Utc);
        try
        {
            TimeModule.SetStartTime(2027, 3, 10);
            // At 21:00 the coming midnight is three hours away, so this deadline must stay silent
            // while the one for "now" fires.
            time.SetDeadLineStr($"{TimeModule.GetToDayZeroTime()}", _ => calls.Add("midnight"));
            time.SetDeadLineMs(time.GetNowTime(), _ => calls.Add("now"));

            Pass(1);

            // All three count in seconds from the start of March 10: the time now, the midnight
            // that ends this day, and the one after it.
            Assert.Equal(
                (21 * 3600, 24 * 3600, 48 * 3600),
                (time.GetNowTimeInt(), TimeModule.GetToDayZeroTime(), TimeModule.GetNextDayTwoTime()));
            Assert.Equal(["now"], calls);
        }
        finally
        {
            Platform.Calendar = null;
            // The start of the clock is static and would outlast the test, so Init runs once the
            // calendar is restored.
            time.Init([]);
        }
    }

    void Pass(double seconds)
    {
        // Twenty frames of 0.05 make one second; rounding keeps a floating-point error from adding
        // a frame.
        for (var frame = 0; frame < Math.Round(seconds * 20); frame++)
        {
            world.Step(0.05);
            time.Update(Time.DeltaTime, Time.UnscaledDeltaTime);
        }
    }
}
