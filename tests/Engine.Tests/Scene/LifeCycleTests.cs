/*
 * Tests the order in which a World calls its components and continues their routines, and what
 * happens when one of them throws. Small components write down or cause events, RunFrame advances
 * the world by one whole frame, and the tests compare the resulting lists. Because the lists are
 * compared as a whole, a missing, repeated or early call fails as well.
 */
using System.Collections;

namespace Zoqa.Engine.Tests.Scene;

public class LifeCycleTests
{
    readonly World world = new();

    sealed class Diary : Component
    {
        public readonly List<string> Lines = [];
        protected override void Awake() => Lines.Add("awake");
        protected override void OnEnable() => Lines.Add("enable");
        protected override void Start() => Lines.Add("start");
        protected override void Update() => Lines.Add("update");
        protected override void LateUpdate() => Lines.Add("late");
        protected override void OnDisable() => Lines.Add("disable");
        protected override void OnDestroy() => Lines.Add("destroy");
    }

    /// <summary>
    /// Fails twice in its first frame, once in Update and once in the condition its routine waits
    /// for, so that both ways of reporting errors are covered.
    /// </summary>
    sealed class Faulty : Component
    {
        protected override void Start() => StartRoutine(WaitForTrouble());
        protected override void Update() => throw new InvalidOperationException("broken");

        static IEnumerator WaitForTrouble()
        {
            yield return Wait.For(static () => throw new InvalidOperationException("broken"));
        }
    }

    /// <summary>
    /// A whole frame needs both calls, and each one advances time by a sixtieth of a second, on
    /// which the waits in the tests rely.
    /// </summary>
    void RunFrame()
    {
        world.Step(1 / 60.0);
        world.EndFrame();
    }

    [Fact]
    public void Component_wakes_when_its_object_is_first_activated()
    {
        var parent = new GameObject("parent");
        parent.SetActive(false);
        // Under an inactive parent, the component is added but not even woken.
        var diary = new GameObject("child", parent.Transform).AddComponent<Diary>();
        RunFrame();
        Assert.Empty(diary.Lines);

        parent.SetActive(true);
        RunFrame();
        parent.SetActive(false);
        RunFrame();
        // The component is already disabled, so it gets no second OnDisable. OnDestroy runs at
        // once, before the next frame.
        parent.Destroy();
        Assert.Equal(["awake", "enable", "start", "update", "late", "disable", "destroy"], diary.Lines);
        Assert.False(diary.Exists());
        Assert.Null(GameObject.Find("parent/child"));
        RunFrame();
        Assert.Empty(world.Roots);
    }

    [Fact]
    public void Error_is_logged_with_the_path_of_the_object()
    {
        var log = new List<string>();
        void Listen(LogLevel level, string message) => log.Add(message);
        Log.Written += Listen;
        new GameObject("shelf").AddComponent<Faulty>();
        var diary = new GameObject("other").AddComponent<Diary>();
        RunFrame();
        // The event is static, so the listener is removed before an assertion can end the test.
        Log.Written -= Listen;
        Assert.Equal(2, log.Count);
        Assert.All(log, static line => Assert.Contains("Faulty on 'shelf'", line));
        // An error in one component must not keep the others from being updated.
        Assert.Contains("update", diary.Lines);
    }

    [Fact]
    public void Finally_blocks_of_routines_always_run()
    {
        var ended = new List<string>();
        world.Routines.Start(Outer("an error within", Break()));
        world.Routines.Start(Outer("an error while it waits", Wait.For(static () => throw new InvalidOperationException("broken"))));
        // Stopping runs the finally block at once, so this reason comes first in the list. The
        // error thrown there must not reach the caller of Stop.
        world.Routines.Start(Outer("an error at its end", Wait.Frames(99))).Stop();
        world.Routines.Start(Outer("nothing", null));
        RunFrame();
        Assert.Equal(["an error at its end", "an error within", "an error while it waits", "nothing"], ended);

        IEnumerator Outer(string reason, object? step)
        {
            try
            {
                yield return step;
            }
            finally
            {
                ended.Add(reason);
                // Only the reason "an error at its end" matches, so one routine throws from its
                // finally block after noting the reason.
                if (reason.EndsWith("end", StringComparison.Ordinal))
                    throw new InvalidOperationException("broken");
            }
        }

        static IEnumerator Break()
        {
            // Even a wait of no frames puts the error off until the next frame, so it is thrown
            // within a running frame and not by Start.
            yield return Wait.Frames(0);
            throw new InvalidOperationException("broken");
        }
    }

    [Fact]
    public void Component_created_in_Update_starts_before_LateUpdate()
    {
        var diary = default(Diary);
        new GameObject().AddComponent<Caller>().Call = () => diary ??= new GameObject().AddComponent<Diary>();
        RunFrame();
        // The component appears while Update calls are under way, so it misses Update in this
        // frame but is started in time for LateUpdate.
        Assert.Equal(["awake", "enable", "start", "late"], diary!.Lines);
    }

    sealed class Caller : Component
    {
        [Runtime] public Action? Call { get; set; }
        protected override void Update() => Call!();
    }

    [Fact]
    public void Routine_continues_after_each_wait()
    {
        var steps = new List<int>();
        IEnumerator Inner()
        {
            yield return Wait.Seconds(0.04f);
            steps.Add(2);
        }
        IEnumerator Outer()
        {
            steps.Add(0);
            yield return null;
            steps.Add(1);
            yield return Inner();
            steps.Add(3);
            yield return Wait.EndOfFrame;
            steps.Add(4);
            yield return null;
            steps.Add(5);
        }
        var owner = new GameObject().AddComponent<Diary>();
        // The routine runs up to its first yield right here, without waiting for a frame.
        var routine = owner.StartRoutine(Outer());
        Assert.Equal([0], steps);
        RunFrame();
        Assert.Equal([0, 1], steps);
        for (var i = 0; i < 3; i++)
            RunFrame();
        // The wait of 0.04 seconds takes 2.4 frames, so it ends in the third. Steps 2 and 3 follow
        // in that same frame, and step 4 at its end.
        Assert.Equal([0, 1, 2, 3, 4], steps);
        owner.GameObject.SetActive(false);
        RunFrame();
        // Deactivating the owner ends its routine, so step 5 is never added.
        Assert.Equal(5, steps.Count);
        Assert.True(routine.IsDone);
    }

    [Fact]
    public void Normal_frame_allocates_nothing()
    {
        var parent = new GameObject("parent");
        for (var i = 0; i < 100; i++)
            new GameObject("child", parent.Transform).AddComponent<Mover>();
        // The first frames may allocate once, for example while starting the components, so they
        // are left out of the measurement.
        for (var i = 0; i < 10; i++)
            RunFrame();
        Assert.Equal(0, Allocated.By(() =>
        {
            for (var i = 0; i < 10; i++)
                RunFrame();
        }));
    }

    /// <summary>
    /// Moves in every frame, so that the measured frames include changes to transforms.
    /// </summary>
    sealed class Mover : Component
    {
        protected override void Update() => Transform.LocalPosition += System.Numerics.Vector3.UnitX;
    }
}
