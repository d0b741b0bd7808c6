/*
 * Reports the unlocking on opening, then lets the player dismiss the pop-up or go on to the home
 * pop-up of the table.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Announces the counting table.</summary>
public sealed class CoinActivityUnlockUI : LevelPopUI
{
    protected override void Awake()
    {
        AdControl.I.ReportActivityUnlock(ActivityType.DayCoinActivity);
        CloseBy("CloseBtn", "Block");
        Get<Button>("ChallengeBtn").AddClick(() =>
        {
            CloseSelf();
            Home.Open(StartUIPopType.CoinActivityHomeUI);
        });
    }
}
