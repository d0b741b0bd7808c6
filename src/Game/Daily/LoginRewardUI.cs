using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The pocket money of a day.</summary>
public sealed class LoginRewardUI : LevelPopUI
{
    const int MoreTimes = 3;

    protected override void Awake()
    {
        Get<Text>("CoinText").Value = "×" + SignInActivityControl.Welcome.ToBigNumExtension();
        LeaveBy(() =>
        {
            Take(1);
            CloseSelf();
        }, "reveiveCoinBtn");
        Offer("receiveMoreCoin", VideoPlaces.GradeCoins, TakeMore);
        OfferShare("shareBtn", "receiveMoreCoin", TakeMore);

        void TakeMore()
        {
            ShareControl.I.ResetShowShare(nameof(LoginRewardUI));
            Take(MoreTimes);
        }
    }

    void Take(int times)
    {
        SignInActivityControl.I.TakeWelcome(times);
        if (!m_isDispose)
            GameFrameEntry.GetModule<UIModule>().GetUI<StartUI>()?.FlyCoins(Get("CoinText").Transform.Position);
    }
}
