/*
 * Saves the settings before it sends ExitGame, so that they are stored before any listener reacts.
 */
namespace Zoqa.Flow;

/// <summary>Saves the settings and ends the game.</summary>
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
