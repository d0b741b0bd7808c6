using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Shows the result of a finished game, which may be from another day. The player is paid as soon as the pop-up opens.
/// </summary>
public sealed class CoinActivitySettleUI : LevelPopUI
{
    public CoinActivitySettleUI() => OpenSound = AudioDefine.rewardlarge;

    protected override bool OpensAutomatically => true;

    protected override void Awake()
    {
        var best = CoinActivityControl.I.MaxMergeValue;
        Get<Text>("MaxMergeText").Value = best.ToString();
        Get<Text>("RewardCoinText").Value = CoinActivityControl.I.Settle().ToString();
        AdControl.I.ReportCoinActivityComplete(best);
        // A lost game was already reported. One from another day was not started again.
        if (AdControl.I.IsLevelRunning)
            AdControl.I.ReportLevelComplete(0, best);
        CloseByAction(Receive, "ReceiveBtn", "dim");
    }

    /// <summary>Closes the table as well, and lets the coins fly to the counter on the start screen.</summary>
    void Receive()
    {
        CloseSelf();
        Screens.Close<CoinActivityPlayUI>();
        Screens.GetUI<StartUI>()?.FlyCoins(Get("Coin").Transform.Position);
    }
}
