/*
 * Derives an object's width, height or both from its aspect ratio, starting from its own size or
 * its parent's, depending on the mode. Layout calls Fit for the horizontal axis and later the
 * vertical one; both calls do the same work, so the height follows a width that a group sets in
 * between.
 */
using System.Numerics;

namespace Zoqa.Engine.UI;

public enum AspectMode
{
    None,
    WidthControlsHeight,
    HeightControlsWidth,

    /// <summary>As large as fits into the parent.</summary>
    FitInParent,

    /// <summary>As small as possible, but covering the parent.</summary>
    CoverParent,
}

/// <summary>Keeps the ratio between width and height of an object.</summary>
public sealed class AspectRatioFitter : LayoutController
{
    AspectMode mode;
    float aspectRatio = 1;

    public AspectMode Mode { get => mode; set => Change(ref mode, value); }

    /// <summary>Width divided by height.</summary>
    public float AspectRatio { get => aspectRatio; set => Change(ref aspectRatio, value); }

    internal override void Fit(Axis axis)
    {
        if (aspectRatio <= 0 || GetComponent<Canvas>() is { IsRoot: true })
            return;
        var own = RectTransform.Size;
        var parent = ParentSize;
        // In a parent of 200 by 100 with ratio 1.5, FitInParent gives min(200, 150) = 150 by 100,
        // and CoverParent 200 by about 133.
        var width = mode switch
        {
            AspectMode.HeightControlsWidth => own.Y * aspectRatio,
            AspectMode.FitInParent => MathF.Min(parent.X, parent.Y * aspectRatio),
            AspectMode.CoverParent => MathF.Max(parent.X, parent.Y * aspectRatio),
            _ => own.X,
        };
        if (mode is not (AspectMode.None or AspectMode.WidthControlsHeight))
            RectTransform.SetSize(Axis.Horizontal, width);
        if (mode is not (AspectMode.None or AspectMode.HeightControlsWidth))
            RectTransform.SetSize(Axis.Vertical, width / aspectRatio);
    }

    private protected override int Fingerprint() => HashCode.Combine(RectTransform.Size, ParentSize);

    /// <summary>
    /// Zero without a RectTransform as parent, which makes FitInParent and CoverParent set a size
    /// of zero.
    /// </summary>
    Vector2 ParentSize => Transform.Parent is RectTransform parent ? parent.Size : default;
}
