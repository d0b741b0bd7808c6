using Zoqa.Engine;
using Zoqa.Engine.Drawing;

namespace GameFrame;

/// <summary>Shows some layers out of focus behind what the camera on this object shows, as long as it is enabled.</summary>
public sealed class VirtualCamera : Component
{
    Camera? camera;

    public string cameraName { get; set; } = "Volume Camera";

    /// <summary>Lower than that of the camera before it.</summary>
    public int depth { get; set; } = -12;

    /// <summary>A bit for each layer of objects that it shows.</summary>
    public int cullingMask { get; set; }

    public Color backgroundColor { get; set; } = Color.Black;

    /// <summary>How far out of focus, in world units.</summary>
    public float BlurRadius { get; set; } = 0.2f;

    protected override void OnEnable()
    {
        camera = new GameObject(cameraName, Transform).AddComponent<Camera>();
        (camera.Depth, camera.CullingMask, camera.Background, camera.Blur) = (depth, cullingMask, backgroundColor, BlurRadius);
        if (GetComponent<Camera>() is { } front)
            camera.OrthographicSize = front.OrthographicSize;
        camera.GameObject.AddComponent<CameraAdjust>();
    }

    protected override void OnDisable() => camera?.GameObject.Destroy();
}
