using System.Numerics;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Drawing;

/// <summary>Shows the world, or the layers it chooses, from where its object stands.</summary>
public sealed class Camera : Component
{
    float orthographicSize = View.DefaultHalfHeight;
    float depth, blur;
    int cullingMask = ~0;
    Color background = Color.Clear;
    Texture? targetTexture;
    CameraPicture? picture;

    /// <summary>The lowest camera that draws on the screen.</summary>
    public static Camera? Main => World.Current.Stage.MainCamera;

    /// <summary>Half of the height that it sees, in world units.</summary>
    public float OrthographicSize
    {
        get => orthographicSize;
        set
        {
            if (Set(ref orthographicSize, value) && GameObject != null)
                Transform.Invalidate();
        }
    }

    /// <summary>Higher ones draw over lower ones.</summary>
    public float Depth { get => depth; set => Rearrange(ref depth, value); }

    /// <summary>A bit for each layer of objects that it shows.</summary>
    public int CullingMask { get => cullingMask; set => Rearrange(ref cullingMask, value); }

    /// <summary>Fills the picture first; a clear one leaves what lower cameras drew.</summary>
    public Color Background { get => background; set => Repaint(ref background, value); }

    /// <summary>Draws into this texture instead of the screen.</summary>
    [Runtime]
    public Texture? TargetTexture { get => targetTexture; set => Rearrange(ref targetTexture, value); }

    /// <summary>How far out of focus it is, in world units: what it sees is drawn once and kept until it changes.</summary>
    public float Blur { get => blur; set => Repaint(ref blur, value); }

    /// <summary>A scale of the object does not count: a camera may sit on a canvas.</summary>
    public View View => new(
        Matrix4x4.CreateTranslation(-Transform.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Transform.Rotation)), orthographicSize);

    /// <summary>The point of the plane z = 0 that is seen at a pixel, counted from the screen's lower left corner.</summary>
    public Vector3 ScreenToWorld(Vector2 pixel) => View.ToWorld(pixel);

    public Vector2 WorldToScreen(Vector3 world) => View.ToScreen(world);

    /// <summary>Everything that it sees, from back to front, as of the last picture.</summary>
    internal List<Renderer> Seen { get; } = [];

    /// <summary>For what is not drawn on the screen at once.</summary>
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
