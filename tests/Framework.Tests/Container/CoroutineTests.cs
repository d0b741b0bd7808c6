/*
 * Tests the coroutine manager and the objects a coroutine can wait for. Coroutines move only when
 * Tick calls LocalUpdate, whereas time-based waits follow World.Step, so each test chooses which
 * clock to advance. The local iterator functions write to the log, whose contents show how far
 * each one got.
 */
using System.Collections;
using Zoqa.Container;
using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Container;

public class CoroutineTests
{
    readonly World world = new();
    readonly CoroutineManager manager = new();
    readonly List<string> log = [];

    [Fact]
    public void Coroutines_run_one_step_per_tick_and_wait_for_nested_ones()
    {
        IEnumerator Inner()
        {
            log.Add("inner");
            yield return null;
            log.Add("inner end");
        }

        IEnumerator Outer()
        {
            log.Add("outer");
            yield return Inner();
            log.Add("outer end");
        }

        // A nested coroutine starts in the same tick as the one that yields it, so a single tick
        // logs both "outer" and "inner". The outer one continues only after the inner one has
        // ended.
        var outer = manager.StartCoroutine(Outer());
        Tick(1);
        Assert.Equal(["outer", "inner"], log);
        Tick(4);
        Assert.Equal(["outer", "inner", "inner end", "outer end"], log);
        Assert.Equal(CoroutineState.Reset, outer.State);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.5f, 5)]
    public void WaitForSeconds_ends_after_the_game_time(float seconds, int ticks)
    {
        var wait = new WaitForSeconds(seconds);
        // With 0.5 seconds and steps of 0.1, four steps are not enough and the fifth ends the
        // wait. With zero the loop is skipped, and one step suffices.
        for (var i = 1; i < ticks; i++)
        {
            world.Step(0.1);
            Assert.False(wait.IsDone);
        }

        world.Step(0.1);
        Assert.True(wait.IsDone);
    }

    [Fact]
    public void Waits_can_depend_on_frames_real_time_or_a_condition()
    {
        var frames = new WaitForFrames(3);
        // Each read of IsDone counts as a frame, so the third read gives true. An extra read would
        // shorten the wait.
        Assert.Equal([false, false, true], [frames.IsDone, frames.IsDone, frames.IsDone]);

        var span = new WaitForTimeSpan(TimeSpan.FromMinutes(1));
        var condition = new WaitUtil(() => span.IsDone);
        Assert.False(condition.IsDone);
        world.Step(60);
        Assert.True(condition.IsDone);
    }

    [Fact]
    public void Waiting_for_a_running_coroutine_does_not_speed_it_up()
    {
        var steps = 0;
        IEnumerator Work()
        {
            for (; steps < 5; steps++)
                yield return null;
        }

        IEnumerator WaitFor(ICoroutine work)
        {
            yield return work;
            log.Add($"after {steps}");
        }

        var work = manager.StartCoroutine(Work());
        manager.StartCoroutine(WaitFor(work));
        // The first tick runs up to the first yield, before steps is raised, so three ticks give
        // 2. A higher number would mean that the waiting coroutine also advances the work.
        Tick(3);
        Assert.Equal(2, steps);
        Tick(6);
        Assert.Equal(["after 5"], log);
    }

    [Fact]
    public void Stopping_a_coroutine_continues_the_code_that_awaits_it()
    {
        // Runs synchronously up to the await, so the continuation is in place before the first
        // tick.
        async void Await(ICoroutine coroutine)
        {
            await coroutine;
            log.Add("awaited");
        }

        IEnumerator Forever()
        {
            while (true)
            {
                log.Add("step");
                yield return null;
            }
        }

        IEnumerator Outer()
        {
            yield return Forever();
        }

        // The first tick logs one step, the three paused ones none, and the tick after resuming
        // another. Stopping ends the nested loop too and runs the awaiting code once; the second
        // stop and the late resume change nothing.
        var outer = manager.StartCoroutine(Outer());
        Await(outer);
        Tick(1);
        manager.PauseCoroutine(outer);
        Tick(3);
        manager.ResumeCoroutine(outer);
        Tick(1);
        manager.StopCoroutine(outer);
        manager.StopCoroutine(outer);
        manager.ResumeCoroutine(outer);
        Tick(2);

        Assert.Equal(["step", "step", "awaited"], log);
    }

    [Fact]
    public void A_failing_coroutine_does_not_stop_the_others()
    {
        IEnumerator Fail()
        {
            yield return null;
            throw new TimeoutException();
        }

        IEnumerator Outer()
        {
            yield return Fail();
            log.Add("continued after the error");
        }

        IEnumerator Healthy()
        {
            yield return null;
            log.Add("healthy");
        }

        manager.StartCoroutine(Outer());
        manager.StartCoroutine(Healthy());
        Tick(1);
        // The exception leaves LocalUpdate, so the caller sees it. Later ticks still work: the
        // healthy coroutine finishes, while the one waiting for the failed coroutine is not
        // continued.
        Assert.Throws<TimeoutException>(() => Tick(1));
        Tick(4);
        Assert.Equal(["healthy"], log);
    }

    /// <summary>
    /// Advances the manager without moving the world's clock.
    /// </summary>
    void Tick(int count)
    {
        for (var i = 0; i < count; i++)
            manager.LocalUpdate(0.1f);
    }
}
