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
    public void It_runs_in_whole_seconds_and_asks_again_every_half_minute_and_when_the_player_returns()
    {
        Pass(2.7);
        Assert.Equal(Noon + 2000, TimeUtil.Now);
        Pass(27.2);
        Assert.Equal(0, server.Questions);
        Pass(0.2);
        Assert.Equal((1, Noon), (server.Questions, TimeUtil.Now));

        MsgDispatcher.SendMessage(GlobalEventType.GamePause, true);
        MsgDispatcher.SendMessage(GlobalEventType.GamePause, false);
        Assert.Equal(2, server.Questions);
    }

    [Fact]
    public void Without_an_answer_it_goes_on_from_the_last_one()
    {
        server.Answer = 0;
        Pass(45);
        Assert.Equal(Noon + 45_000, TimeUtil.Now);
    }

    [Fact]
    public void Events_fire_once_when_their_time_has_come()
    {
        var called = TimeControl.I.RegisterTimestampEvent(Noon + 2000, () => calls.Add("called off"));
        TimeControl.I.RegisterTimestampEvent(Noon + 2000, () => calls.Add("first"));
        TimeControl.I.RegisterTimestampEvent(Noon + 2000, () => calls.Add("second"));
        TimeControl.I.UnregisterTimestampEvent(called);

        Pass(1);
        Assert.Empty(calls);
        Pass(5);
        Assert.Equal(["second", "first"], calls);
    }

    [Theory]
    [InlineData(0, 24 * 3600, "2026-01-01 00:00")]
    [InlineData(13, 24 * 3600, "2025-12-31 13:00")]
    [InlineData(5, 3 * 3600, "2026-01-01 11:00")]
    [InlineData(0, 24 * 3600, "2026-01-01 00:00", 365)]
    public void What_begins_anew_at_an_hour_does_so_once_however_late_the_player_comes(int hour, int interval, string due, int daysAhead = 0)
    {
        var left = 0L;
        TimeToRefreshControl.I.AddRefreshHandle(hour, daysAhead == 0 ? 0 : Noon + daysAhead * 86_400_000L, time => calls.Add($"{TimeHelper.ToDateTime(time):yyyy-MM-dd HH:mm}"), time => left = time, interval);

        Pass(3);

        Assert.Equal([due], calls);
        var next = TimeHelper.ToTimestampLong(DateTime.Parse(due)) + interval * 1000L;
        Assert.InRange(left, next - Noon - 3000, next - Noon - 1000);
    }

    [Fact]
    public void A_new_day_begins_at_the_players_midnight_though_the_last_one_had_23_hours()
    {
        Platform.TimeZone = Zones.Find("Europe/Berlin");
        try
        {
            var (first, next) = (TimeHelper.ToTimestampLong(new(2026, 3, 29)), TimeHelper.ToTimestampLong(new(2026, 3, 30)));
            server.Answer = next - 4000;
            TimeControl.I.SetTimeProvider(server);
            TimeToRefreshControl.I.AddRefreshHandle(0, first, time => calls.Add($"{time - first}"), null, 24 * 3600);

            Pass(3);
            Assert.Empty(calls);
            Pass(3);
            Assert.Equal([$"{23 * 3_600_000}"], calls);
        }
        finally
        {
            Platform.TimeZone = TimeZoneInfo.Utc;
        }
    }

    [Fact]
    public void A_day_that_comes_again_offers_all_again_but_no_second_present_of_a_festival()
    {
        const long Day = 24 * 3_600_000;
        var (last, count) = (0L, 5);
        for (var times = 1; times <= 2; times++)
        {
            PerDay.Add(ref last, ref count);
            Assert.Equal(times, PerDay.Count(last, count));
        }

        server.Answer = Noon - Day;
        TimeControl.I.SetTimeProvider(server);
        Assert.Equal(0, PerDay.Count(last, count));
        Assert.False(PerDay.IsLaterDay(last, end: Noon));
        Assert.True(PerDay.IsLaterDay(last, end: Noon - Day));
    }

    [Fact]
    public void A_record_that_knows_only_the_number_of_a_day_counts_on()
    {
        var roof = new StackActivityDataManager();
        Assert.True(roof.UpdateDataCallBack($$"""{"freeChallengeDay":{{TimeUtil.Today}}}"""));
        Assert.Equal((true, 0), (PerDay.IsToday(roof.data.lastFreeChallenge), roof.data.freeChallengeDay));
    }

    [Theory]
    [InlineData(12, 24, "2026-12-24 18:30")]
    [InlineData(2, 29, "2026-03-01 18:30")]
    public void A_day_of_this_year_is_found(int month, int day, string found) =>
        Assert.Equal(found, $"{TimeHelper.ToDateTime(TimeUtil.GetServerTimeStampMilliSeconds_MonthDay(month, day, 18, 30)):yyyy-MM-dd HH:mm}");

    [Fact]
    public void Records_hear_the_server_s_time()
    {
        var record = DataManagerPool.Instance.AddModel(new Record(), init: false);
        Pass(31);
        Assert.Equal([Noon], record.Heard);
    }

    void Pass(double seconds)
    {
        for (var end = Time.RealNow + seconds; Time.RealNow < end - 0.01;)
        {
            world.Step(0.1);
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
