using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The entrance to the counting table, with today's result.</summary>
public sealed class CoinActivityHomeUI : LevelPopUI
{
    protected override void Awake()
    {
        CloseBy("CloseBtn", "Block");
        Get<Button>("ChallengeBtn").AddClick(() =>
        {
            CloseSelf();
            Home.Open<CoinActivityPlayUI>();
        });
        EverySecond(ShowToday);
    }

    /// <summary>Updates the result every second, because a new game becomes available at midnight.</summary>
    void ShowToday()
    {
        var game = CoinActivityControl.I;
        var best = CoinActivityControl.I.BestToday;
        Get<Text>("start").SetLang(game.HasBegun ? "CoinActivity_goOn" : "CoinActivity_start");
        Get<Text>("MaxMergeText").Value = best == 0 ? "????" : best.ToString();
        Get<Text>("CoinRewardText").Value = CoinActivityControl.RewardOf(best).ToBigNumExtension();
        Get<Text>("ChallengeCountText").SetLang(LangKeyConst.ChallengeCount, game.IsCompletedToday ? 0 : 1);
        Get("ChallengeNonCompleted").SetActive(!game.IsCompletedToday);
        Get("ChallengeCompleted").SetActive(game.IsCompletedToday);
    }
}
