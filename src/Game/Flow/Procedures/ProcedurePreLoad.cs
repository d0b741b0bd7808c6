namespace Zoqa.Flow;

/// <summary>Step before the first screen, in which content could be loaded in advance. It loads none at present.</summary>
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
