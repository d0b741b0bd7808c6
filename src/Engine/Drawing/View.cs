using System.Numerics;

namespace Zoqa.Engine.Drawing;

/// <summary>Maps the world to the screen, without perspective.</summary>
/// <param name="Eye">From world coordinates to those of the camera, which looks along its z axis.</param>
/// <param name="HalfHeight">Half the height of the visible area, in world units.</param>
public readonly record struct View(Matrix4x4 Eye, float HalfHeight)
{
    public const float DefaultHalfHeight = 9.6f;

    /// <summary>The view of overlays, which no camera affects: the origin is always in the middle of the screen.</summary>
    public static readonly View Overlay = new(Matrix4x4.Identity, DefaultHalfHeight);

    /// <summary>Pixel at which a point of the world is seen, counted from the lower left corner of the screen.</summary>
    public Vector2 ToScreen(Vector3 world)
    {
        var seen = Vector3.Transform(world, Eye);
        return new Vector2(seen.X, seen.Y) * (Screen.Height / (2 * HalfHeight)) + Screen.Size / 2;
    }

    /// <summary>Point on the plane z = 0 that is seen at a pixel of the screen.</summary>
    public Vector3 ToWorld(Vector2 pixel)
    {
        var seen = (pixel - Screen.Size / 2) * (2 * HalfHeight / Screen.Height);
        return Matrix4x4.Invert(Eye, out var back) ? Vector3.Transform(new(seen, 0), back) with { Z = 0 } : Vector3.Zero;
    }

    /// <summary>Matrix from world coordinates to the pixels of a picture of this size, y down.</summary>
    public Matrix4x4 ToPicture(int width, int height)
    {
        var scale = height / (2 * HalfHeight);
        return Eye * Matrix4x4.CreateScale(scale, -scale, 1) * Matrix4x4.CreateTranslation(width / 2f, height / 2f, 0);
    }
}
