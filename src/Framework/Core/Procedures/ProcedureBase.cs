namespace GameFrame;

/// <summary>A stage of the whole game, such as loading or playing. Use ChangeState to enter the next one.</summary>
public abstract class ProcedureBase : FsmState<ProcedureManager>
{
    protected internal override void OnEnter(IFsm<ProcedureManager> procedureOwner) =>
        CLog.LogProcedure($"Enter '{GetType().FullName}' procedure.");

    protected internal override void OnLeave(IFsm<ProcedureManager> procedureOwner, bool isShutdown) =>
        CLog.LogProcedure($"Leave '{GetType().FullName}' procedure.");
}
