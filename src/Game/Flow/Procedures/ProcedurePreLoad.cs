namespace Zoqa.Flow;

/// <summary>What is wanted in memory before anything is shown.</summary>
[ProcedureType(typeof(ProcedurePreLoad))]
public sealed class ProcedurePreLoad : ProcedureBase
{
    protected override void OnEnter(IFsm<ProcedureManager> procedureOwner)
    {
        base.OnEnter(procedureOwner);
        CLog.Log("预加载完成");
        ChangeState<ProcedureStarGame>(procedureOwner);
    }
}
