/*
 * Shows today's pocket money and pays it through Take: once from the plain button, which also
 * closes the screen, or threefold from TakeMore, which the break and the share button have in
 * common.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Gives the player the pocket money of the day.</summary>
public sealed class LoginRewardUI : LevelPopUI
{
    const int BreakFactor = 3;

    protected override void Awake()
    {
        Get<Text>("CoinText").Value = "×" + SignInActivityControl.PocketMoney.ToBigNumExtension();
        CloseByAction(() =>
        {
            Take(1);
            CloseSelf();
        }, "reveiveCoinBtn");
        OfferBreak("receiveMoreCoin", VideoPlaces.GradeCoins, TakeMore);
        OfferShare("shareBtn", "receiveMoreCoin", TakeMore);

        void TakeMore()
        {
            ShareControl.I.ResetShowShare(nameof(LoginRewardUI));
            Take(BreakFactor);
        }
    }

    /// <summary>
    /// The money is given even if the screen is already disposed when a callback arrives; only the
    /// flying coins need its CoinText.
    /// </summary>
    void Take(int times)
    {
        SignInActivityControl.I.TakePocketMoney(times);
        if (!m_isDispose)
            Screens.GetUI<StartUI>()?.FlyCoins(Get("CoinText").Transform.Position);
    }
}
