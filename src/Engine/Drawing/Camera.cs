using System.Numerics;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Drawing;

/// <summary>Draws the world as seen from its object, either completely or only some layers.</summary>
public sealed class Camera : Component
{
    float orthographicSize = View.DefaultHalfHeight;
    float depth, blur;
    int cullingMask = ~0;
    Color background = Color.Clear;
    Texture? targetTexture;
    CameraPicture? picture;

    /// <summary>The camera with the lowest <see cref="Depth"/> that draws on the screen; null if there is none.</summary>
    public static Camera? Main => World.Current.Stage.MainCamera;

    /// <summary>Half the height of the visible area, in world units.</summary>
    public float OrthographicSize
    {
        get => orthographicSize;
        set
        {
            if (Set(ref orthographicSize, value) && GameObject != null)
                Transform.Invalidate();
        }
    }

    /// <summary>Cameras with a higher depth draw over those with a lower one.</summary>
    public float Depth { get => depth; set => Rearrange(ref depth, value); }

    /// <summary>Layers of objects that the camera shows, one bit per layer.</summary>
    public int CullingMask { get => cullingMask; set => Rearrange(ref cullingMask, value); }

    /// <summary>
    /// Colour that fills the picture before anything is drawn. A transparent one keeps what lower cameras have drawn.
    /// </summary>
    public Color Background { get => background; set => Repaint(ref background, value); }

    /// <summary>Texture to draw into; null to draw on the screen.</summary>
    [Runtime]
    public Texture? TargetTexture { get => targetTexture; set => Rearrange(ref targetTexture, value); }

    /// <summary>Strength of the blur, in world units. A blurred picture is cached until something in it changes.</summary>
    public float Blur { get => blur; set => Repaint(ref blur, value); }

    /// <summary>
    /// Maps the world to the screen. Ignores the scale of the object, so that a camera may be placed on a canvas.
    /// </summary>
    public View View => new(
        Matrix4x4.CreateTranslation(-Transform.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Transform.Rotation)),
        orthographicSize);

    /// <summary>Point on the plane z = 0 under a pixel of the screen, counted from the lower left corner.</summary>
    public Vector3 ScreenToWorld(Vector2 pixel) => View.ToWorld(pixel);

    public Vector2 WorldToScreen(Vector3 world) => View.ToScreen(world);

    /// <summary>Renderers that the camera shows, from back to front. Updated when a frame is drawn.</summary>
    internal List<Renderer> VisibleRenderers { get; } = [];

    /// <summary>Off-screen picture, for cameras with a blur or a target texture.</summary>
    internal CameraPicture Picture => picture ??= new(this);

    protected internal override void OnEnable() => GameObject.World.Redraw();

    protected internal override void OnDisable()
    {
        picture?.Dispose();
        GameObject.World.Redraw();
    }

    internal bool Sees(GameObject gameObject) => (cullingMask >> gameObject.Layer & 1) != 0;

    void Repaint<T>(ref T field, T value)
    {
        if (Set(ref field, value))
            GameObject?.World.Redraw();
    }
}
