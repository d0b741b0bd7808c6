/*
 * Drives the game's stages through one state machine, whose states are the procedures. Register
 * creates the machine and has to come first; StartProcedure then enters a stage. After Shutdown,
 * Register is needed again.
 */
using System.Reflection;

namespace GameFrame;

/// <summary>Runs the game's procedures. They are the states of a state machine, which <see cref="FsmManager"/> updates.</summary>
public sealed class ProcedureManager : GameFrameModule
{
    IFsm<ProcedureManager>? procedureFsm;

    /// <summary>
    /// Orders only the shutdown here, as this class has no Update of its own: 90 comes after the
    /// controllers' module with its 12.
    /// </summary>
    public override int Priority => 90;

    public ProcedureBase? CurrentProcedure => (ProcedureBase?)Fsm.CurrentState;

    public float CurrentProcedureTime => Fsm.CurrentStateTime;

    /// <summary>
    /// Before Register and after Shutdown this throws, so even HasProcedure fails then instead of
    /// returning false.
    /// </summary>
    IFsm<ProcedureManager> Fsm => procedureFsm ?? throw new GameFrameException("You must initialize procedure first.");

    public void Register(params ProcedureBase[] procedures) =>
        procedureFsm = GameFrameEntry.GetModule<FsmManager>().CreateFsm(this, [.. procedures]);

    /// <summary>Types of all procedures with a <see cref="ProcedureTypeAttribute"/>, even if they are not registered.</summary>
    public static List<Type> ListProcedureTypes() =>
    [
        .. Utility.AssemblyUtility.Types
            .Select(static type => type.GetCustomAttribute<ProcedureTypeAttribute>()?.ProcedureType)
            .OfType<Type>(),
    ];

    public void StartProcedure<T>() where T : ProcedureBase => Fsm.Start<T>();

    public void StartProcedure(Type procedure) => Fsm.Start(procedure);

    public bool HasProcedure<T>() where T : ProcedureBase => Fsm.HasState<T>();

    public bool HasProcedure(Type procedure) => Fsm.HasState(procedure);

    public T? GetProcedure<T>() where T : ProcedureBase => Fsm.GetState<T>();

    public override void Shutdown()
    {
        // Skips a machine that is already destroyed, so that it is not destroyed twice.
        if (procedureFsm is { IsDestroyed: false })
            GameFrameEntry.GetModule<FsmManager>().DestroyFsm(procedureFsm);
        procedureFsm = null;
    }
}
