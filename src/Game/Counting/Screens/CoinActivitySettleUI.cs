using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A game at the counting table is over, today's or one that another day has left. It is paid as soon as this is seen.</summary>
public sealed class CoinActivitySettleUI : LevelPopUI
{
    public CoinActivitySettleUI() => OpenSound = AudioDefine.rewardlarge;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    protected override bool ComesByItself => true;

    protected override void Awake()
    {
        var best = CoinActivityControl.I.MaxMergeValue;
        Get<Text>("MaxMergeText").Value = best.ToString();
        Get<Text>("RewardCoinText").Value = CoinActivityControl.I.Settle().ToString();
        AdControl.I.ReportCoinActivityComplete(best);
        AdControl.I.ReportLevelComplete(0, best);
        LeaveBy(Receive, "ReceiveBtn", "dim");
    }

    /// <summary>The table is left too, and the coins fly to their counter behind it.</summary>
    void Receive()
    {
        CloseSelf();
        Screens.Close<CoinActivityPlayUI>();
        Screens.GetUI<StartUI>()?.FlyCoins(Get("Coin").Transform.Position);
    }
}
