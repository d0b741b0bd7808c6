using Zoqa.Activities;
using Zoqa.Config;
using Zoqa.Statistics;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Activities;

public sealed class ActivityTests : FeatureTest
{
    const int Fair = 77;

    static PubActivityConfig Table { get => Tables.dicActivity[Fair]; set => Tables.dicActivity[Fair] = value; }

    static ActivityState State => ActivityControl.I.GetActivity<ActivityBase>(Fair)!.State;

    public ActivityTests() => Now = new(2027, 9, 1, 12, 0, 0, DateTimeKind.Utc);

    public override void Dispose()
    {
        base.Dispose();
        Tables.dicActivity.Remove(Fair);
    }

    /// <summary>Four dates, one a day.</summary>
    static PubActivityConfig From(int day) => new()
    {
        id = Fair, open = 1, uniqueId = "first",
        noticeType = [StatisticsEvent.Date], noticeParams = [$"202709{day:00}000000"],
        launchType = [StatisticsEvent.Date], launchParams = [$"202709{day + 1:00}000000"],
        overType = [StatisticsEvent.Date], overParams = [$"202709{day + 2:00}000000"],
        closeType = [StatisticsEvent.Date], closeParams = [$"202709{day + 3:00}000000"],
    };

    [Fact]
    public void An_activity_is_announced_begins_ends_and_closes_at_the_players_midnight_also_while_he_is_away()
    {
        Table = From(day: 3);
        StartAgain();
        var states = new List<ActivityState>();
        for (var day = 0; day < 6; day++, Pass(TimeSpan.FromDays(1)))
        {
            if (day % 2 == 1)
                StartAgain();
            states.Add(State);
        }
        Assert.Equal([ActivityState.Close, ActivityState.Close, ActivityState.Notice, ActivityState.Launch, ActivityState.Over, ActivityState.Close], states);
    }

    [Fact]
    public void Whoever_was_away_for_two_weeks_misses_no_step()
    {
        List<string> steps = [];
        Table = From(day: 3);
        ActivityControl.I.Kinds.Add(config => config.id == Fair ? new Diary(config, steps) : null);
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        steps.Clear();
        Pass(TimeSpan.FromDays(2));
        Pass(TimeSpan.FromDays(14));
        Assert.Equal(["announced", "begun", "over", "reset"], steps);
    }

    [Fact]
    public void One_that_was_put_off_begins_again()
    {
        Table = From(day: 1);
        StartAgain();
        Pass(TimeSpan.FromDays(1));
        Assert.Equal(ActivityState.Launch, State);
        Table = From(day: 2);
        StartAgain();
        Assert.Equal(ActivityState.Notice, State);
    }

    [Theory]
    [InlineData(0, "1000_5", ActivityState.Close)]
    [InlineData(1, "1000_5", ActivityState.Launch)]
    [InlineData(1, "1000_6", ActivityState.Close)]
    [InlineData(1, "", ActivityState.Launch)]
    public void It_waits_for_what_the_player_owns_unless_it_is_switched_off(int open, string coins, ActivityState state)
    {
        Table = new() { id = Fair, open = open, noticeType = [-1], noticeParams = ["1"], launchType = [StatisticsEvent.possessItem], launchParams = [coins] };
        Stock.AddItem(Coins, 5);
        StartAgain();
        Assert.Equal(state, State);
    }

    sealed class Diary(PubActivityConfig config, List<string> steps) : ActivityBase(config)
    {
        protected override void OnWarmUp() => steps.Add("announced");

        protected override void OnLaunch() => steps.Add("begun");

        protected override void OnOver() => steps.Add("over");

        protected override void OnReset() => steps.Add("reset");
    }
}
