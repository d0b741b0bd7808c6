namespace GameFrame;

/// <summary>A stage of the whole game: loading, playing, leaving. It moves on with ChangeState.</summary>
public abstract class ProcedureBase : FsmState<ProcedureManager>
{
    protected internal override void OnEnter(IFsm<ProcedureManager> procedureOwner) =>
        CLog.LogProcedure($"Enter '{GetType().FullName}' procedure.");

    protected internal override void OnLeave(IFsm<ProcedureManager> procedureOwner, bool isShutdown) =>
        CLog.LogProcedure($"Leave '{GetType().FullName}' procedure.");
}
