using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Gives a text or group its preferred size, and its parent the same size plus a margin. A sign thus grows with its text.
/// </summary>
public sealed class CointenSizeFiltterExt : Component
{
    Vector2 fitted;

    public bool fitWidth { get; set; }

    public bool fitHeight { get; set; }

    /// <summary>Margin on each side, in layout units: left, bottom, right, top.</summary>
    public Border padding { get; set; }

    protected override void LateUpdate()
    {
        var own = GameObject.RectTransform;
        if (fitWidth)
            own.SetSize(Axis.Horizontal, Layout.Measure(own, Axis.Horizontal).Preferred);
        if (fitHeight)
            own.SetSize(Axis.Vertical, Layout.Measure(own, Axis.Vertical).Preferred);
        if (!Set(ref fitted, own.Size))
            return;
        own.PutMiddle(new(0.5f), new Vector2(padding.Left - padding.Right, padding.Bottom - padding.Top) / 2);
        ((RectTransform)Transform.Parent!).SetSize(fitted + new Vector2(padding.Left + padding.Right, padding.Bottom + padding.Top));
    }
}
