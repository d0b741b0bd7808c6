/*
 * Tests state machines, their manager and the procedures built on them. The modules come from a
 * static registry, so Dispose shuts it down to give the next test fresh ones. In most tests the
 * machine's owner is the log list itself, to which the states write as they are entered, updated
 * and left.
 */
namespace Zoqa.Framework.Tests.Core;

public sealed class FsmTests : IDisposable
{
    readonly FsmManager manager = GameFrameEntry.GetModule<FsmManager>();
    readonly List<string> log = [];

    public void Dispose() => GameFrameEntry.Shutdown();

    [Fact]
    public void States_are_entered_updated_and_left()
    {
        var fsm = manager.CreateFsm(log, new Work(), new Rest());
        fsm.Start<Work>();

        // Work leaves once its time exceeds 3: after the first update it is 2, after the second 4,
        // so the change happens in the second.
        manager.Update(2, 2);
        manager.Update(2, 2);

        Assert.Equal(["enter Work", "work", "work", "leave Work False", "enter Rest"], log);
        Assert.Equal(0, fsm.CurrentStateTime);
        Assert.Throws<GameFrameException>(fsm.Start<Rest>);
    }

    [Fact]
    public void Only_the_current_state_handles_events()
    {
        var fsm = manager.CreateFsm("events", log, new Work(), new Rest());
        // An event needs a current state, so firing one before Start throws.
        Assert.Throws<GameFrameException>(() => fsm.FireEvent(this, 1));
        fsm.Start<Rest>();

        fsm.FireEvent(this, Rest.Wake, "loud");
        // The first event already switched to Work, which doesn't subscribe to this one, so
        // nothing is logged.
        fsm.FireEvent(this, Rest.Wake, "ignored");

        Assert.Equal(["enter Rest", "woken loud", "leave Rest False", "enter Work"], log);
    }

    [Fact]
    public void Names_are_unique_among_machines_with_the_same_owner_type()
    {
        var fsm = manager.CreateFsm("a", log, new Work());
        // The same name is free here because the owner type is FsmTests rather than a list of
        // strings.
        manager.CreateFsm("a", this, new Idle());
        fsm.Start<Work>();
        Assert.Throws<GameFrameException>(() => manager.CreateFsm("a", log, new Work()));

        Assert.True(manager.DestroyFsm(fsm));
        Assert.False(manager.DestroyFsm(fsm));

        Assert.Equal("leave Work True", log[^1]);
        // The machine owned by this test remains, as destroying the other one affects only its own
        // name and owner type.
        Assert.Equal(1, manager.Count);
        manager.CreateFsm("a", log, new Work());
    }

    [Fact]
    public void Procedures_can_start_after_registration()
    {
        var procedures = GameFrameEntry.GetModule<ProcedureManager>();
        // Reading the current procedure throws before registration, but gives null between
        // registration and start.
        Assert.Throws<GameFrameException>(() => procedures.CurrentProcedure);

        procedures.Register(new Loading(), new Playing());
        Assert.Null(procedures.CurrentProcedure);
        procedures.StartProcedure<Loading>();
        // Procedures run on a machine of this manager, so updating it is what moves Loading on to
        // Playing.
        manager.Update(1, 1);

        Assert.IsType<Playing>(procedures.CurrentProcedure);
    }

    abstract class Recorded : FsmState<List<string>>
    {
        protected override void OnEnter(IFsm<List<string>> fsm) => fsm.Owner.Add("enter " + GetType().Name);

        protected override void OnLeave(IFsm<List<string>> fsm, bool isShutdown) =>
            fsm.Owner.Add($"leave {GetType().Name} {isShutdown}");
    }

    sealed class Work : Recorded
    {
        protected override void OnUpdate(IFsm<List<string>> fsm, float elapseSeconds, float realElapseSeconds)
        {
            fsm.Owner.Add("work");
            if (fsm.CurrentStateTime > 3)
                ChangeState<Rest>(fsm);
        }
    }

    sealed class Rest : Recorded
    {
        public const int Wake = 1;

        /// <summary>
        /// Subscribing in OnInit happens once per machine, not at each entry. The handler logs
        /// before it changes state, so "woken" comes before "leave".
        /// </summary>
        protected override void OnInit(IFsm<List<string>> fsm) => SubscribeEvent(Wake, (woken, _, how) =>
        {
            woken.Owner.Add("woken " + how);
            ChangeState<Work>(woken);
        });
    }

    sealed class Idle : FsmState<FsmTests>;

    sealed class Loading : ProcedureBase
    {
        protected override void OnUpdate(IFsm<ProcedureManager> fsm, float elapseSeconds, float realElapseSeconds) =>
            ChangeState<Playing>(fsm);
    }

    sealed class Playing : ProcedureBase;
}
