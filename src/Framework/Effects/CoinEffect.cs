/*
 * Shows a pooled label by setting its text, then moving and fading it over the same RiseTime; the
 * end of the fade reports completion.
 */
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Text such as "+20" that rises and fades out.</summary>
public sealed class CoinEffect : Component
{
    public const string Template = "UI/Items/CoinEffect";
    public const float RiseTime = 1.2f, Height = 2;

    public CanvasGroup coinEffectCanvasGroup { get; set; } = null!;

    public Text coinEffectText { get; set; } = null!;

    public void Rise(string content, Action onEnd)
    {
        coinEffectText.Value = content;
        // A reused label still has the zero alpha that its last fade left.
        coinEffectCanvasGroup.Alpha = 1;
        Transform.MoveYTo(Transform.Position.Y + Height, RiseTime);
        coinEffectCanvasGroup.FadeTo(0, RiseTime).Eased(Ease.InQuad).OnComplete(onEnd);
    }
}
