using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>A text such as "+20" that rises and fades.</summary>
public sealed class CoinEffect : Component
{
    public CanvasGroup coinEffectCanvasGroup { get; set; } = null!;

    public Text coinEffectText { get; set; } = null!;

    public void Rise(string content, Action onEnd)
    {
        (coinEffectText.Value, coinEffectCanvasGroup.Alpha) = (content, 1);
        Transform.MoveYTo(Transform.Position.Y + AnimatioinConst.AddCoinUpHeight, AnimatioinConst.AddCoinEffectAniTime);
        coinEffectCanvasGroup.FadeTo(0, AnimatioinConst.AddCoinEffectAniTime).Eased(Ease.InQuad).OnComplete(onEnd);
    }
}
