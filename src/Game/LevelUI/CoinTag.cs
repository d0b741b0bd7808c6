using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>
/// A grade that pays coins asks for no tap. Who would like as many again finds a tag beside their counter for a while, and takes
/// a short break. Below the counter it would cover what a guest wants.
/// </summary>
public sealed class CoinTag : BaseItem
{
    const float SecondsToStay = 10, MoveTime = 0.3f;

    /// <summary>How far it comes out.</summary>
    const float Length = 234;

    long coins;
    float behindCounter;

    protected override void InitializeComponent()
    {
        behindCounter = rectTransform.AnchoredPosition.X;
        gameObject.GetComponent<UIVideoBtn>()!.AddVideoPlayCallBack(success =>
        {
            if (success)
                MainLevelPlayUICtrl.I.PayCoins(coins);
            if (!m_isDispose)
                Pull();
        });
    }

    /// <summary>It is higher than the counter: until it comes out there must be nothing.</summary>
    protected override void Awake() => gameObject.SetActive(false);

    /// <summary>Lets it out from behind the counter.</summary>
    public void Offer(long coins)
    {
        this.coins = coins;
        Get<Text>("more").Value = "+" + coins.ToBigNumExtension();
        gameObject.GetComponent<UIVideoBtn>()!.ResetVideoBtnData(VideoPlaces.GradeCoins);
        Move(behindCounter - Length, Ease.OutBack);
        Tween.Call(SecondsToStay, Pull).OwnedBy(rectTransform);
    }

    void Pull() => Move(behindCounter, Ease.InBack).OnComplete(() => gameObject.SetActive(false));

    Tween Move(float to, Ease ease)
    {
        Tween.KillAll(rectTransform);
        return rectTransform.AnchoredMoveXTo(to, MoveTime).Eased(ease);
    }
}
