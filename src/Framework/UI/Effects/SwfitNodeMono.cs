using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Switch that is on or off: a knob slides over a track, which changes its colour.</summary>
public sealed class SwfitNodeMono : Component
{
    const float SlideSeconds = 0.1f;

    Tween slide;

    /// <summary>Image that covers the track while the switch is on.</summary>
    public Image? imgOff { get; set; }

    /// <summary>The knob.</summary>
    public RectTransform? imgOffNodeRect { get; set; }

    /// <summary>Horizontal position of the knob while the switch is off.</summary>
    public float closePosX { get; set; } = -34;

    /// <summary>Horizontal position of the knob while the switch is on.</summary>
    public float openPosX { get; set; } = 34;

    public void RefreshSwift(bool isOn, bool animate)
    {
        slide.Kill();
        imgOff.SetAlpha(isOn ? 1 : 0);
        var (from, to) = isOn ? (closePosX, openPosX) : (openPosX, closePosX);
        var knob = imgOffNodeRect!;
        knob.AnchoredPosition = knob.AnchoredPosition with { X = animate ? from : to };
        if (animate)
            slide = knob.AnchoredMoveXTo(to, SlideSeconds).Eased(Ease.OutExpo).Unscaled();
    }

    protected override void OnDisable() => slide.Kill(complete: true);
}
