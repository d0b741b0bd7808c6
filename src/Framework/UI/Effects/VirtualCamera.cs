using Zoqa.Engine;
using Zoqa.Engine.Drawing;

namespace GameFrame;

/// <summary>While enabled, shows some layers blurred, behind everything that the camera on this object shows.</summary>
public sealed class VirtualCamera : Component
{
    Camera? camera;

    public string cameraName { get; set; } = "Volume Camera";

    /// <summary>Depth of the blurred camera; must be lower than that of the camera on this object.</summary>
    public int depth { get; set; } = -12;

    /// <summary>Layers of objects to show, one bit per layer.</summary>
    public int cullingMask { get; set; }

    public Color backgroundColor { get; set; } = Color.Black;

    /// <summary>Strength of the blur, in world units.</summary>
    public float BlurRadius { get; set; } = 0.2f;

    protected override void OnEnable()
    {
        camera = new GameObject(cameraName, Transform).AddComponent<Camera>();
        camera.Depth = depth;
        camera.CullingMask = cullingMask;
        camera.Background = backgroundColor;
        camera.Blur = BlurRadius;
        if (GetComponent<Camera>() is { } front)
            camera.OrthographicSize = front.OrthographicSize;
        camera.GameObject.AddComponent<CameraAdjust>();
    }

    protected override void OnDisable() => camera?.GameObject.Destroy();
}
