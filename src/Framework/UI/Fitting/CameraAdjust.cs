using Zoqa.Engine;
using Zoqa.Engine.Drawing;

namespace GameFrame;

/// <summary>Makes a camera show more of the world on screens that are taller than the design.</summary>
public sealed class CameraAdjust : Component
{
    public int ManualWidth { get; set; } = 1080;

    public int ManualHeight { get; set; } = 1920;

    protected override void Start()
    {
        var height = MathF.Round((float)ManualWidth / Screen.Width * Screen.Height);
        if (height > ManualHeight && GetComponent<Camera>() is { } camera)
            camera.OrthographicSize *= height / ManualHeight;
    }
}
