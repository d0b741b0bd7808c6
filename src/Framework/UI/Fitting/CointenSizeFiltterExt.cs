using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Makes a text or group as large as it would like to be, and its parent larger by a margin: a plate grows with its words.</summary>
public sealed class CointenSizeFiltterExt : Component
{
    Vector2 fitted;

    public bool fitWidth { get; set; }

    public bool fitHeight { get; set; }

    /// <summary>Left, bottom, right, top.</summary>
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
