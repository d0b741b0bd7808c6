/*
 * Checks the game clock and what depends on it: timed events, daily refreshes, counts per day and
 * the conversion of dates. The constructor connects a server that answers within the same call
 * with a time the test chooses, and RunFor then moves the simulated time on in small steps,
 * updating the clock in each. The clock, the message dispatcher and the time zone are shared
 * static state, so they are set up before a test and cleared or put back after it.
 */
using Zoqa.Engine;
using Zoqa.Rooftop;
using Zoqa.Shake;

namespace Zoqa.Tests.Flow;

public sealed class ClockTests : SavedDataTest
{
    const long Noon = 1_767_268_800_000; // 1 January 2026

    readonly World world = new();
    readonly Server server = new();
    readonly List<string> calls = [];

    /// <summary>
    /// The provider has to know its answer before it is connected, because connecting it already
    /// sets the clock. The count is reset last, so the tests count only the questions that come
    /// later.
    /// </summary>
    public ClockTests()
    {
        server.Answer = Noon;
        TimeControl.I.SetTimeProvider(server);
        TimeControl.I.OnInit();
        server.Questions = 0;
    }

    public override void Dispose()
    {
        TimeControl.I.OnDispose();
        GameFrameEntry.Shutdown();
        MsgDispatcher.ClearEvent();
        base.Dispose();
    }

    [Fact]
    public void Clock_asks_the_server_every_half_minute()
    {
        // The clock counts whole seconds, so 2.7 seconds add 2000 ms.
        RunFor(2.7);
        Assert.Equal(Noon + 2000, TimeUtil.Now);
        // This makes 29.9 seconds in all, just short of the first question. The next 0.2 seconds
        // pass the half minute, and the unchanged answer sets the clock back to noon.
        RunFor(27.2);
        Assert.Equal(0, server.Questions);
        RunFor(0.2);
        Assert.Equal((1, Noon), (server.Questions, TimeUtil.Now));

        MsgDispatcher.SendMessage(GlobalEventType.GamePause, true);
        // The end of a pause asks at once, without waiting for the next half minute.
        MsgDispatcher.SendMessage(GlobalEventType.GamePause, false);
        Assert.Equal(2, server.Questions);
    }

    [Fact]
    public void Clock_continues_without_an_answer()
    {
        // An answer of 0 makes the server report a failure. The question after 30 seconds falls
        // into this run, and the clock must count on past it.
        server.Answer = 0;
        RunFor(45);
        Assert.Equal(Noon + 45_000, TimeUtil.Now);
    }

    [Fact]
    public void Events_fire_once_when_their_time_has_come()
    {
        var called = TimeControl.I.RegisterTimestampEvent(Noon + 2000, () => calls.Add("called off"));
        TimeControl.I.RegisterTimestampEvent(Noon + 2000, () => calls.Add("first"));
        TimeControl.I.RegisterTimestampEvent(Noon + 2000, () => calls.Add("second"));
        TimeControl.I.UnregisterTimestampEvent(called);

        RunFor(1);
        Assert.Empty(calls);
        // The events were due after two seconds and six have passed, so a repeated call would show
        // in the list. Events with the same time run in reverse order of registration.
        RunFor(5);
        Assert.Equal(["second", "first"], calls);
    }

    /// <summary>
    /// At noon, a refresh at 13:00 was last due yesterday. One at 5:00 that repeats every 3 hours
    /// was due at 5:00, 8:00 and 11:00, and only the latest is made up. A last refresh 365 days
    /// ahead counts as missed too, so a clock that was once wrong does not block refreshes for a
    /// year.
    /// </summary>
    [Theory]
    [InlineData(0, 24 * 3600, "2026-01-01 00:00")]
    [InlineData(13, 24 * 3600, "2025-12-31 13:00")]
    [InlineData(5, 3 * 3600, "2026-01-01 11:00")]
    [InlineData(0, 24 * 3600, "2026-01-01 00:00", 365)]
    public void Missed_refresh_is_made_up_once(int hour, int interval, string due, int daysAhead = 0)
    {
        var left = 0L;
        var last = daysAhead == 0 ? 0 : Noon + daysAhead * 86_400_000L;
        TimeToRefreshControl.I.AddRefreshHandle(
            hour, last, time => calls.Add($"{TimeHelper.ToDateTime(time):yyyy-MM-dd HH:mm}"), time => left = time, interval);

        RunFor(3);

        Assert.Equal([due], calls);
        // The rest is counted from the due time, not from the late call. For midnight and 24 hours
        // it is 12 hours, or 43,200,000 ms, less the one to three seconds that have passed.
        var next = TimeHelper.ToTimestampLong(DateTime.Parse(due)) + interval * 1000L;
        Assert.InRange(left, next - Noon - 3000, next - Noon - 1000);
    }

    [Fact]
    public void New_day_begins_at_midnight_after_a_day_of_23_hours()
    {
        Platform.TimeZone = Zones.Find("Europe/Berlin");
        try
        {
            // Clocks in Berlin go forward on 29 March 2026, so these two midnights are 82,800,000
            // ms apart. Adding the interval of 24 hours to the first would bring the refresh an
            // hour late.
            var (first, next) = (TimeHelper.ToTimestampLong(new(2026, 3, 29)), TimeHelper.ToTimestampLong(new(2026, 3, 30)));
            server.Answer = next - 4000;
            TimeControl.I.SetTimeProvider(server);
            TimeToRefreshControl.I.AddRefreshHandle(0, first, time => calls.Add($"{time - first}"), null, 24 * 3600);

            RunFor(3);
            Assert.Empty(calls);
            RunFor(3);
            Assert.Equal([$"{23 * 3_600_000}"], calls);
        }
        finally
        {
            // The zone is static and would otherwise reach later tests.
            Platform.TimeZone = TimeZoneInfo.Utc;
        }
    }

    [Fact]
    public void Repeated_day_renews_offers_but_not_festival_gifts()
    {
        const long Day = 24 * 3_600_000;
        // The count of 5 belongs to no current day, as its time is 0. The first Add must therefore
        // begin again at 1 and not go on to 6.
        var (last, count) = (0L, 5);
        for (var times = 1; times <= 2; times++)
        {
            PerDay.Add(ref last, ref count);
            Assert.Equal(times, PerDay.Count(last, count));
        }

        // The clock goes back to 31 December while the record says 1 January. Count sees another
        // day and returns 0, but IsLaterDay is false because today is not after the record. It is
        // true once the given end lies before the record.
        server.Answer = Noon - Day;
        TimeControl.I.SetTimeProvider(server);
        Assert.Equal(0, PerDay.Count(last, count));
        Assert.False(PerDay.IsLaterDay(last, end: Noon));
        Assert.True(PerDay.IsLaterDay(last, end: Noon - Day));
    }

    [Fact]
    public void Old_record_with_the_number_of_a_day_is_converted()
    {
        var roof = new StackActivityDataManager();
        Assert.True(roof.UpdateDataCallBack($$"""{"freeChallengeDay":{{TimeUtil.Today}}}"""));
        // The number of the day becomes a time within today, and the old field is left at 0.
        Assert.Equal((true, 0), (PerDay.IsToday(roof.data.lastFreeChallenge), roof.data.freeChallengeDay));
    }

    [Theory]
    [InlineData(12, 24, "2026-12-24 18:30")]
    [InlineData(2, 29, "2026-03-01 18:30")]
    public void Month_and_day_are_converted_to_a_time_of_this_year(int month, int day, string found) =>
        Assert.Equal(found, $"{TimeHelper.ToDateTime(TimeUtil.GetServerTimeStampMilliSeconds_MonthDay(month, day, 18, 30)):yyyy-MM-dd HH:mm}");

    [Fact]
    public void Data_managers_receive_the_time_of_the_server()
    {
        var record = DataManagerPool.Instance.AddModel(new Record(), init: false);
        RunFor(31);
        // The answer from the constructor came before the record was added, so just the one after
        // 30 seconds is heard.
        Assert.Equal([Noon], record.Heard);
    }

    void RunFor(double seconds)
    {
        // Sums of 0.1 are not exact. Without the margin, a sum slightly below the end would cause
        // one more step and shift the limits that the tests check.
        for (var end = Time.RealNow + seconds; Time.RealNow < end - 0.01;)
        {
            world.Step(0.1);
            // Both arguments are 0, yet the clock moves on, so it does not take the elapsed time
            // from them.
            TimeControl.I.Updata(0, 0);
            world.EndFrame();
        }
    }

    sealed class Record : DataManagerBase
    {
        public List<long> Heard { get; } = [];

        public override void OnInit() { }

        public override void OnSave() { }

        public override void OnRelease() { }

        public override void SynServerTime(long utcMilliSeconds) => Heard.Add(utcMilliSeconds);
    }

    sealed class Server : TimeProviderBase
    {
        public long Answer { get; set; }

        public int Questions { get; set; }

        public override void RequestServerTimeStamp()
        {
            Questions++;
            if (Answer > 0)
                ReportSuccess(Answer);
            else
                ReportFailure();
        }
    }
}
