/*
 * Checks how one activity moves through its states on a simulated clock. Each test writes the row
 * of Fair into the shared table, has it read by StartAgain or OnEnterGame, moves the clock with
 * AdvanceTime and compares State. Dispose removes the row again, so that later tests do not meet
 * it.
 */
using Zoqa.Activities;
using Zoqa.Config;
using Zoqa.Statistics;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Activities;

public sealed class ActivityTests : FeatureTest
{
    const int Fair = 77;

    static PubActivityConfig Table { get => Tables.dicActivity[Fair]; set => Tables.dicActivity[Fair] = value; }

    /// <summary>
    /// Needs the row to have been read by the control, otherwise there is no activity to ask.
    /// </summary>
    static ActivityState State => ActivityControl.I.GetActivity<ActivityBase>(Fair)!.State;

    /// <summary>
    /// Starting at noon, each step of a whole day crosses one midnight and ends well away from the
    /// next.
    /// </summary>
    public ActivityTests() => Now = new(2027, 9, 1, 12, 0, 0, DateTimeKind.Utc);

    public override void Dispose()
    {
        base.Dispose();
        Tables.dicActivity.Remove(Fair);
    }

    /// <summary>An activity that enters a new state on each of four days.</summary>
    static PubActivityConfig From(int day) => new()
    {
        id = Fair, open = 1, uniqueId = "first",
        noticeType = [StatisticsEvent.Date], noticeParams = [$"202709{day:00}000000"],
        launchType = [StatisticsEvent.Date], launchParams = [$"202709{day + 1:00}000000"],
        overType = [StatisticsEvent.Date], overParams = [$"202709{day + 2:00}000000"],
        closeType = [StatisticsEvent.Date], closeParams = [$"202709{day + 3:00}000000"],
    };

    [Fact]
    public void Activity_changes_its_state_at_the_players_midnight()
    {
        // Day 3 means notice on the 3rd, launch on the 4th, over on the 5th and close on the 6th.
        // The six readings at noon run from the 1st to the 6th.
        Table = From(day: 3);
        StartAgain();
        var states = new List<ActivityState>();
        for (var day = 0; day < 6; day++, AdvanceTime(TimeSpan.FromDays(1)))
        {
            // Every second reading follows a restart. For the others the running game has to
            // notice midnight by itself.
            if (day % 2 == 1)
                StartAgain();
            states.Add(State);
        }
        Assert.Equal(
            [ActivityState.Close, ActivityState.Close, ActivityState.Notice, ActivityState.Launch, ActivityState.Over, ActivityState.Close],
            states);
    }

    [Fact]
    public void Absence_of_two_weeks_skips_no_state()
    {
        List<string> steps = [];
        Table = From(day: 3);
        // Returning null leaves other activities to the other kinds.
        ActivityControl.I.Kinds.Add(config => config.id == Fair ? new Diary(config, steps) : null);
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        // Drops whatever was written while the row was first read, so only the steps caused by the
        // clock remain.
        steps.Clear();
        AdvanceTime(TimeSpan.FromDays(2));
        // Jumps from the 3rd to the 17th, past three dates at once. Each step must still run, and
        // in order.
        AdvanceTime(TimeSpan.FromDays(14));
        Assert.Equal(["announced", "begun", "over", "reset"], steps);
    }

    [Fact]
    public void Postponed_activity_starts_again()
    {
        Table = From(day: 1);
        StartAgain();
        AdvanceTime(TimeSpan.FromDays(1));
        Assert.Equal(ActivityState.Launch, State);
        // Today is the 2nd. The first row launches on that day, the new one only announces, so the
        // state has to go back.
        Table = From(day: 2);
        StartAgain();
        Assert.Equal(ActivityState.Notice, State);
    }

    /// <summary>
    /// The player owns 5 coins: enough for 5, not for 6. An empty parameter sets no condition, and
    /// a row that is not open stays closed even if the condition is met.
    /// </summary>
    [Theory]
    [InlineData(0, "1000_5", ActivityState.Close)]
    [InlineData(1, "1000_5", ActivityState.Launch)]
    [InlineData(1, "1000_6", ActivityState.Close)]
    [InlineData(1, "", ActivityState.Launch)]
    public void Activity_starts_when_the_player_has_enough_coins(int open, string coins, ActivityState state)
    {
        Table = new()
        {
            id = Fair, open = open,
            noticeType = [-1], noticeParams = ["1"],
            launchType = [StatisticsEvent.possessItem], launchParams = [coins],
        };
        Stock.AddItem(Coins, 5);
        StartAgain();
        Assert.Equal(state, State);
    }

    /// <summary>
    /// Writes each callback into the list of the test, which can then compare their order.
    /// </summary>
    sealed class Diary(PubActivityConfig config, List<string> steps) : ActivityBase(config)
    {
        protected override void OnWarmUp() => steps.Add("announced");

        protected override void OnLaunch() => steps.Add("begun");

        protected override void OnOver() => steps.Add("over");

        protected override void OnReset() => steps.Add("reset");
    }
}
