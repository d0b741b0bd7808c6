using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Keeps the designed width of the canvas on narrow screens, and its designed height on wide ones.</summary>
public sealed class CanvasAdaptive : Component
{
    /// <summary>Value for <see cref="CanvasScaler.Match"/> on narrow screens.</summary>
    public float widthControlsHeightFactor { get; set; }

    /// <summary>Value for <see cref="CanvasScaler.Match"/> on wide screens.</summary>
    public float heightControlsWidthFactor { get; set; } = 1;

    protected override void Awake()
    {
        Screen.Resized += Adapt;
        Adapt();
    }

    protected override void OnDestroy() => Screen.Resized -= Adapt;

    void Adapt()
    {
        if (GetComponent<CanvasScaler>() is not { } scaler)
            return;
        var design = scaler.ReferenceSize;
        AppSetting.IsPortrait = design.X < design.Y;
        var isWide = AppSetting.IsPortrait && Screen.Width * design.Y > Screen.Height * design.X;
        scaler.Match = isWide ? heightControlsWidthFactor : widthControlsHeightFactor;
    }
}
