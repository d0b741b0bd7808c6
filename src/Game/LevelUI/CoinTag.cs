using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>
/// A grade that pays coins asks for no tap. Who would like as many again finds a tag on their counter for a while, and takes a
/// short break.
/// </summary>
public sealed class CoinTag : BaseItem
{
    const float SecondsToHang = 10, MoveTime = 0.3f;

    /// <summary>How far it hangs out.</summary>
    const float Length = 68;

    long coins;
    float behindCounter;

    protected override void InitializeComponent()
    {
        behindCounter = rectTransform.AnchoredPosition.Y;
        gameObject.GetComponent<UIVideoBtn>()!.AddVideoPlayCallBack(success =>
        {
            if (success)
                MainLevelPlayUICtrl.I.PayCoins(coins);
            if (!m_isDispose)
                Pull();
        });
    }

    /// <summary>It is larger than the counter: until it is let down there must be nothing.</summary>
    protected override void Awake() => gameObject.SetActive(false);

    /// <summary>Lets it down from behind the counter.</summary>
    public void Offer(long coins)
    {
        this.coins = coins;
        Get<Text>("more").Value = "+" + coins.ToBigNumExtension();
        gameObject.GetComponent<UIVideoBtn>()!.ResetVideoBtnData(VideoPlaces.GradeCoins);
        Move(behindCounter - Length, Ease.OutBack);
        Tween.Call(SecondsToHang, Pull).OwnedBy(rectTransform);
    }

    void Pull() => Move(behindCounter, Ease.InBack).OnComplete(() => gameObject.SetActive(false));

    Tween Move(float to, Ease ease)
    {
        Tween.KillAll(rectTransform);
        return rectTransform.AnchoredMoveYTo(to, MoveTime).Eased(ease);
    }
}
