/*
 * Checks the life of modules in GameFrameEntry, the controllers inside MineGameLogicModule, and
 * the rules for pausing. Small nested modules and controllers record their calls or throw on
 * purpose, so that the tests can see both the order and whether a failure spreads. Modules,
 * controllers and the pause state are static, so each test ends with GameFrameEntry.Shutdown.
 */
using Zoqa.Engine;

namespace GameFrame.Tests;

public sealed class ModuleTests : IDisposable
{
    /// <summary>
    /// Static because the nested modules are built by a parameterless constructor and cannot be
    /// handed a list; the constructor empties it before each test.
    /// </summary>
    static readonly List<string> calls = [];

    public ModuleTests() => calls.Clear();

    public void Dispose() => GameFrameEntry.Shutdown();

    [Fact]
    public void Modules_are_updated_by_priority_and_shut_down_in_reverse()
    {
        // Registered in mixed order with priorities 1, 5, 9, 1. Updates go from high to low, and
        // equal priorities keep their order, so Low precedes LowToo. Shutdown runs exactly
        // backwards. Broken throws in the middle both times and the modules after it must still
        // get their turn.
        Begin<Low>();
        Begin<Broken>();
        Begin<High>();
        Begin<LowToo>();
        GameFrameEntry.Start();

        GameFrameEntry.Update(0.5f, 1);
        GameFrameEntry.Shutdown();

        Assert.Equal(["High 0.5 1", "Low 0.5 1", "LowToo 0.5 1", "LowToo ends", "Low ends", "High ends"], calls);
        Assert.Null(GameFrameEntry.HaveModule<Low>());
    }

    [Fact]
    public void Completion_of_a_module_is_reported_once()
    {
        var ready = 0;

        // The callback is passed on here and Init is called again below; across both, it may run
        // only once.
        Begin<Low>(() => ready++);
        GameFrameEntry.GetModule<Low>().Init([]);

        Assert.Equal(1, ready);
        Assert.Throws<GameFrameException>(GameFrameEntry.GetModule<Zoqa.Framework.Tests.Core.ForeignModule>);
    }

    [Fact]
    public void A_failing_controller_does_not_stop_the_others()
    {
        var module = GameFrameEntry.GetModule<MineGameLogicModule>();
        module.RegisterLogicCtr(FailingControl.I, false);
        module.RegisterLogicCtr(CountingControl.I, false);
        // A second registration of the same controller, even with the other flag, must not make it
        // run twice: the counts below stay at 1.
        module.RegisterLogicCtr(CountingControl.I, true);
        var first = CountingControl.I;

        module.InitCtrl(true);
        module.Update(1, 1);
        module.Shutdown();

        Assert.Equal((1, 1), (first.Inits, first.Updates));
        Assert.NotSame(first, CountingControl.I);
    }

    [Fact]
    public void Only_the_same_or_a_stronger_source_ends_a_pause()
    {
        // Ends a pause left in the static state before listening, so that only this test's
        // messages are heard.
        GameFrameMono.SetPause(false, PauseSource.ActiveTriggerPause);
        List<object> heard = [];
        // Flattens the arguments, so every message adds two entries: the new state and its source.
        MessageHandler listen = args => heard.AddRange(args);
        MsgDispatcher.AddEventListener(GlobalEventType.NewGamePause, listen);
        GameFrameMono.Init();

        // PauseGame takes over the focus pause without a second message, so AppFocus can no longer
        // end it; only PauseGame(false, false) can. In the same way, a pause from hidden
        // visibility outlasts AppFocus and ends when visibility returns. Four messages remain.
        GameFrameMono.SetPause(true, PauseSource.AppFocus);
        GameFrameEntry.PauseGame(true, false);
        GameFrameMono.SetPause(false, PauseSource.AppFocus);
        Assert.True(GameFrameEntry.IsPauseGame);
        GameFrameEntry.PauseGame(false, false);
        Platform.VisibilityChanged.Raise(false);
        GameFrameMono.SetPause(false, PauseSource.AppFocus);
        Assert.True(GameFrameEntry.IsPauseGame);
        Platform.VisibilityChanged.Raise(true);
        MsgDispatcher.RemoveEventListener(GlobalEventType.NewGamePause, listen);

        Assert.False(GameFrameEntry.IsPauseGame);
        Assert.Equal(
            [true, PauseSource.AppFocus, false, PauseSource.ActiveTriggerPause, true, PauseSource.AppPause, false, PauseSource.AppPause], heard);
    }

    static void Begin<T>(Action? ready = null) where T : GameFrameModule, new() =>
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<T>(), ready);

    abstract class Recorder(int priority) : GameFrameModule
    {
        public override int Priority => priority;

        /// <summary>
        /// Invariant formatting keeps "0.5" independent of the machine's culture.
        /// </summary>
        public override void Update(float elapsed, float realElapsed) =>
            calls.Add(FormattableString.Invariant($"{GetType().Name} {elapsed} {realElapsed}"));

        public override void Shutdown() => calls.Add(GetType().Name + " ends");
    }

    sealed class High() : Recorder(9);

    sealed class Low() : Recorder(1);

    sealed class LowToo() : Recorder(1);

    sealed class Broken : GameFrameModule
    {
        public override int Priority => 5;

        public override void Update(float elapsed, float realElapsed) => throw new InvalidOperationException("broken module");

        public override void Shutdown() => throw new InvalidOperationException("broken module");
    }

    sealed class FailingControl : ControlBase<FailingControl>
    {
        public override void OnInit() => throw new InvalidOperationException("broken controller");

        public override void Updata(float elapsed, float realElapsed) => throw new InvalidOperationException("broken controller");
    }

    sealed class CountingControl : ControlBase<CountingControl>
    {
        public int Inits { get; private set; }

        public int Updates { get; private set; }

        public override void OnInit() => Inits++;

        public override void Updata(float elapsed, float realElapsed) => Updates++;
    }
}
