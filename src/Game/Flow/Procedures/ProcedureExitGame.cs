namespace Zoqa.Flow;

/// <summary>The player leaves: the settings are saved and everything is taken down.</summary>
[ProcedureType(typeof(ProcedureExitGame))]
public sealed class ProcedureExitGame : ProcedureBase
{
    protected override void OnEnter(IFsm<ProcedureManager> procedureOwner)
    {
        base.OnEnter(procedureOwner);
        UserDataPrefs.OnSave();
        MsgDispatcher.SendMessage(GlobalEventType.ExitGame);
    }
}
