using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The way to the counting table, and what it has brought today.</summary>
public sealed class CoinActivityHomeUI : LevelPopUI
{
    protected override void Awake()
    {
        CloseBy("CloseBtn", "Block");
        Get<Button>("ChallengeBtn").AddClick(() =>
        {
            CloseSelf();
            StartUICtrl.I.Open<CoinActivityPlayUI>();
        });
        EverySecond(ShowToday);
    }

    /// <summary>At midnight there is a new game.</summary>
    void ShowToday()
    {
        var (game, best) = (CoinActivityControl.I, CoinActivityControl.I.BestToday);
        Get<Text>("start").SetLang(game.HasBegun ? "CoinActivity_goOn" : "CoinActivity_start");
        Get<Text>("MaxMergeText").Value = best == 0 ? "????" : best.ToString();
        Get<Text>("CoinRewardText").Value = CoinActivityControl.RewardOf(best).ToBigNumExtension();
        Get<Text>("ChallengeCountText").SetLang(LangKeyConst.ChallengeCount, game.IsCompletedToday ? 0 : 1);
        Get("ChallengeNonCompleted").SetActive(!game.IsCompletedToday);
        Get("ChallengeCompleted").SetActive(game.IsCompletedToday);
    }
}
