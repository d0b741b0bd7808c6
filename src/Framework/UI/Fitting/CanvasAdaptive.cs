using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Lets the canvas keep its designed width on narrow screens and its designed height on wide ones.</summary>
public sealed class CanvasAdaptive : Component
{
    public float widthControlsHeightFactor { get; set; }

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
