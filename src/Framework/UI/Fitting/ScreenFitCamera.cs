using Zoqa.Engine;
using Zoqa.Engine.Drawing;

namespace GameFrame;

/// <summary>Makes sure that a camera shows at least the designed width of the world.</summary>
public sealed class ScreenFitCamera : Component
{
    const float DesignWidth = 10.8f;

    protected override void Start()
    {
        if (GetComponent<Camera>() is { } camera)
            camera.OrthographicSize = MathF.Max(camera.OrthographicSize, DesignWidth / 2 * Screen.Height / Screen.Width);
    }
}
