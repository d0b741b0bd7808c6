/*
 * Checks the timing, order of callbacks, ending and memory use of tweens and sequences. Tests
 * start tweens mostly on one shared card, and Play moves the world forward in small frames, after
 * which the card's values are compared with hand-calculated ones. The tweens register with the
 * world, whose count shows whether finished or abandoned ones have been removed.
 */
using System.Collections;
using System.Numerics;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Engine.Tests.Motion;

public class TweenTests
{
    readonly World world = new();
    readonly Transform card = new GameObject("card").Transform;

    void Play(double seconds, double frame = 0.05)
    {
        // 0.15 / 0.05 gives 2.9999999999999996 in floating point. Without rounding, the cast would
        // play two frames instead of three.
        for (var frames = (int)Math.Round(seconds / frame); frames > 0; frames--)
        {
            world.Step(frame);
            world.EndFrame();
        }
    }

    static void AssertNear(double expected, double actual) => Assert.Equal(expected, actual, 3);

    [Fact]
    public void Tween_waits_for_its_delay_and_starts_from_the_current_value()
    {
        var calls = new List<string>();
        var tween = card.MoveYTo(10, 0.2f).Delayed(0.1f).Eased(Ease.Linear)
            .OnStart(() => calls.Add("start")).OnComplete(() => calls.Add("complete"));
        // Set after the tween was created but before its delay is over. The tween must start from
        // this y of 2, and leave x alone.
        card.Position = new(1, 2, 0);
        Play(0.1);
        Assert.Equal(["start"], calls);
        Play(0.1);
        // Half of the 0.2 seconds after the delay: 2 + (10 - 2) x 0.5 = 6.
        AssertNear(6, card.Position.Y);
        Assert.True(tween.IsRunning);
        // Goes 0.05 beyond the end, and the value must still stop exactly at 10.
        Play(0.15);
        Assert.Equal(new(1, 10, 0), card.Position);
        Assert.Equal(["start", "complete"], calls);
        Assert.False(tween.IsRunning);
        Assert.Equal(0, world.Tweens.Count);
    }

    [Theory]
    [InlineData(false, new[] { 5f, 0, 5, 10 })]
    [InlineData(true, new[] { 5f, 10, 5, 0 })]
    public void Loops_start_again_or_go_back(bool yoyo, float[] expected)
    {
        var tween = card.MoveYTo(10, 0.1f).Eased(Ease.Linear).Looped(2, yoyo);
        // Two frames make one loop. At 0.1 a plain loop already shows the start of the next one,
        // 0, while a yoyo shows the turning point, 10. The last loop ends on its final value.
        foreach (var y in expected)
        {
            Assert.True(tween.IsRunning);
            Play(0.05);
            AssertNear(y, card.LocalPosition.Y);
        }
        Assert.False(tween.IsRunning);
    }

    [Fact]
    public void Relative_tweens_add_to_the_value_and_rotations_can_exceed_a_full_turn()
    {
        card.LocalPosition = new(1, 0, 0);
        card.LocalMoveTo(new(2, 3, 0), 0.1f).Relative();
        // 810 degrees in 0.9 seconds are 90 per frame pair. Had the angle been reduced to a single
        // turn, it would be only 10 after 0.1 seconds.
        card.RotateBy(720 + 90, 0.9f).Eased(Ease.Linear);
        Play(0.1);
        Assert.Equal(new(3, 3, 0), card.LocalPosition);
        AssertNear(90, card.LocalEulerAngles.Z);
        Play(0.1);
        // 180 and -180 degrees are the same rotation, so the sign is ignored.
        AssertNear(180, Math.Abs(card.LocalEulerAngles.Z));
        Play(0.7);
        AssertNear(90, card.LocalEulerAngles.Z);
    }

    [Fact]
    public void Only_unscaled_tweens_run_while_the_game_is_paused()
    {
        Time.TimeScale = 0;
        card.MoveYTo(1, 0.1f);
        card.ScaleTo(2, 0.1f).Unscaled();
        Play(0.1);
        Assert.Equal(0, card.LocalPosition.Y);
        Assert.Equal(2, card.LocalScale.X);
    }

    [Fact]
    public void Sequence_plays_its_parts_on_time_in_every_loop()
    {
        var calls = new List<string>();
        // One loop takes 0.4 seconds: the move from 0 to 0.1, the joined scaling from 0 to 0.2,
        // the interval up to 0.3, then the call and the second move. The interval starts after the
        // longer of the joined parts.
        Tween.Sequence()
            .Append(card.MoveYTo(1, 0.1f)).Join(card.ScaleTo(2, 0.2f).Eased(Ease.Linear))
            .AppendInterval(0.1f)
            .Append(() => calls.Add($"y {card.LocalPosition.Y}"))
            .Append(card.MoveYTo(3, 0.1f))
            .Insert(0.05f, () => calls.Add("early"))
            .Looped(2)
            .OnComplete(() => calls.Add("end"));
        Play(0.15);
        AssertNear(1, card.LocalPosition.Y);
        AssertNear(1.75, card.LocalScale.X);
        Play(0.2);
        // At 0.35 the second move is halfway in time. The default ease is at 0.75 there, so y is 1
        // + 2 x 0.75 = 2.5.
        AssertNear(2.5, card.LocalPosition.Y);
        Play(0.1);
        // 0.05 into the second loop. Both values start again from 0 and 1, not from where the
        // first loop left them.
        AssertNear(0.75, card.LocalPosition.Y);
        AssertNear(1.25, card.LocalScale.X);
        Play(0.4);
        AssertNear(3, card.LocalPosition.Y);
        Assert.Equal(["early", "y 1", "early", "y 1", "end"], calls);
    }

    [Fact]
    public void Yoyo_sequence_plays_backwards()
    {
        Tween.Sequence()
            .Append(card.MoveYTo(1, 0.1f).Eased(Ease.Linear))
            .Append(card.MoveYTo(3, 0.1f).Eased(Ease.Linear))
            .Looped(2, yoyo: true);
        // The way back begins at 0.2. At 0.25 the second move is undone by half, from 3 to 2, and
        // at 0.35 the first one, from 1 to 0.5.
        Play(0.25);
        AssertNear(2, card.LocalPosition.Y);
        Play(0.1);
        AssertNear(0.5, card.LocalPosition.Y);
        Play(0.1);
        AssertNear(0, card.LocalPosition.Y);
    }

    [Fact]
    public void Killed_tweens_call_OnComplete_only_on_request()
    {
        var ended = new List<string>();
        var screen = new object();
        card.MoveYTo(1, 1).OnComplete(() => ended.Add("by target"));
        Tween.Value(0, 5, 1, _ => { }).OwnedBy(screen).OnComplete(() => ended.Add("by owner"));
        var byHandle = card.RotateTo(90, 1).OnComplete(() => ended.Add("by handle"));
        Play(0.1);
        // Killed without asking for completion, as are the card's tweens below. Only the owner's
        // tween is completed and calls back.
        byHandle.Kill();
        Tween.KillAll(card.GameObject);
        Tween.KillAll(screen, complete: true);
        // Started after the others have ended, so it could take the place of one of them. The old
        // handle must then neither end it nor call back, and it has to reach 3 by itself.
        var next = card.ScaleTo(3, 0.1f);
        byHandle.Kill(true);
        Play(0.1);
        Assert.Equal(["by owner"], ended);
        Assert.NotEqual(1, card.LocalPosition.Y);
        Assert.Equal(3, card.LocalScale.X);
        Assert.False(next.IsRunning);
    }

    [Fact]
    public void Tween_ends_when_its_target_is_destroyed_or_when_it_fails()
    {
        var log = new List<string>();
        void Listen(LogLevel level, string message) => log.Add(message);
        // The event is static, so the listener is taken off again below. Otherwise messages of
        // later tests would reach this list.
        Log.Written += Listen;
        var lost = new GameObject("lost").Transform;
        var ended = false;
        var alone = lost.MoveYTo(1, 0.2f).Looped().OnComplete(() => ended = true);
        // One tween on a destroyed object is enough to end the whole sequence, which would
        // otherwise be in its interval at that time.
        var sequence = Tween.Sequence().Append(lost.MoveYTo(1, 0.1f)).AppendInterval(1).Looped();
        // Fails in its first frame. A single log entry shows that the tween is not run again, and
        // the other tween on the same card still arrives at 1.
        card.ScaleTo(2, 1).OnUpdate(() => throw new InvalidOperationException("broken"));
        card.MoveYTo(1, 0.2f);
        Play(0.1);
        lost.GameObject.Destroy();
        Play(0.1);
        Log.Written -= Listen;
        Assert.False(alone.IsRunning || sequence.IsRunning || ended);
        Assert.Equal(1, card.LocalPosition.Y);
        Assert.Contains("card", Assert.Single(log));
        Assert.Equal(0, world.Tweens.Count);
    }

    [Fact]
    public void Waiting_routines_and_tasks_continue_even_if_the_tween_is_killed()
    {
        var steps = new List<string>();
        IEnumerator Routine()
        {
            yield return card.MoveYTo(1, 0.1f);
            steps.Add("routine");
        }
        async void Task(Tween tween)
        {
            await tween;
            steps.Add("task");
        }
        world.Routines.Start(Routine());
        var killed = card.ScaleTo(2, 9);
        // Runs up to the await at once, so the task is already waiting when time starts to pass.
        Task(killed);
        Play(0.1);
        Assert.Equal(["routine"], steps);
        killed.Kill();
        // The tween had 9 seconds to go, so the task can only have continued because of the kill.
        Play(0.1);
        Assert.Equal(["routine", "task"], steps);
    }

    [Fact]
    public void Tree_fade_starts_from_the_alpha_of_each_object()
    {
        var sprite = card.GameObject.AddComponent<SpriteRenderer>();
        var label = new GameObject("label", card).AddComponent<SpriteRenderer>();
        label.Color = Color.White.WithAlpha(0.5f);
        card.GameObject.FadeTreeTo(0, 0.2f).Eased(Ease.Linear);
        Play(0.1);
        // After half the time, 1 has become 0.5 and 0.5 has become 0.25. A common start value
        // would make both equal.
        Assert.Equal((0.5f, 0.25f), (sprite.Color.A, label.Color.A));
        card.GameObject.Destroy();
        Play(0.05);
        Assert.Equal(0, world.Tweens.Count);
    }

    [Fact]
    public void Moves_along_a_path_at_constant_speed()
    {
        card.MoveAlong([new(1, 0, 0), new(1, 3, 0)], 0.4f, curved: false).Eased(Ease.Linear);
        // The path from the origin is 1 + 3 = 4 long. Half of it leads to the corner and then 1
        // up, whatever the number of points.
        Play(0.2);
        Assert.Equal(new(1, 1, 0), card.Position);
        Play(0.2);
        Assert.Equal(new(1, 3, 0), card.Position);
        // The curve from (1, 3) to (5, 3) is symmetrical about (3, 5), so half its length ends
        // there. The small tolerance allows for an approximated length.
        card.MoveAlong([new(3, 5, 0), new(5, 3, 0)], 0.4f).Eased(Ease.Linear);
        Play(0.2);
        Assert.True(Vector3.Distance(new(3, 5, 0), card.Position) < 0.05f, $"{card.Position}");
    }

    [Fact]
    public void Eases_run_from_0_to_1_without_jumps()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
            // Steps of 0.001 may change the value by less than 0.03, even where an ease is steep.
            // The last step asks for a value at or just above 1.
            for (var t = 0f; t < 1; t += 0.001f)
                Assert.True(Math.Abs(ease.At(t) - ease.At(t + 0.001f)) < 0.03f, $"{ease} jumps at {t}");
        }
        Assert.True(Ease.OutBack.At(0.5f) > 1);
        // The second argument strengthens the overshoot beyond 1.
        Assert.True(Ease.OutBack.At(0.5f, 5) > Ease.OutBack.At(0.5f));
        AssertNear(0.75, Ease.OutQuad.At(0.5f));
    }

    [Fact]
    public void Starting_and_running_tweens_allocates_nothing()
    {
        var cards = Enumerable.Range(0, 1000).Select(i => new GameObject($"{i}").Transform).ToArray();
        void Start()
        {
            foreach (var each in cards)
                each.LocalMoveTo(new(1, 2, 0), 0.5f).Eased(Ease.OutBack);
        }
        // Tweens of 0.5 seconds are finished after 0.6, so each round can reuse what the one
        // before has left. After five rounds, a further one must not allocate anything.
        for (var i = 0; i < 5; i++)
        {
            Start();
            Play(0.6);
        }
        Assert.Equal(0, Allocated.By(() =>
        {
            Start();
            Play(0.6);
        }));
    }
}
