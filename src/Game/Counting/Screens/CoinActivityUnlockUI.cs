using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>There is a counting table now.</summary>
public sealed class CoinActivityUnlockUI : LevelPopUI
{
    protected override void Awake()
    {
        AdControl.I.ReportActivityUnlock(ActivityType.DayCoinActivity);
        CloseBy("CloseBtn", "Block");
        Get<Button>("ChallengeBtn").AddClick(() =>
        {
            CloseSelf();
            StartUICtrl.I.Open(StartUIPopType.CoinActivityHomeUI);
        });
    }
}
