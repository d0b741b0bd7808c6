using System.Numerics;

namespace Zoqa.Engine.Drawing;

/// <summary>How the world lies on the screen, seen without perspective.</summary>
/// <param name="Eye">Leads from the world to the eye, which looks along z and sees its own x and y.</param>
/// <param name="HalfHeight">Half of the height that it sees, in world units.</param>
public readonly record struct View(Matrix4x4 Eye, float HalfHeight)
{
    public const float DefaultHalfHeight = 9.6f;

    /// <summary>What lies over all cameras is seen by an eye that never moves: the middle of the screen is the origin.</summary>
    public static readonly View Overlay = new(Matrix4x4.Identity, DefaultHalfHeight);

    /// <summary>A point of the screen in pixels, from its lower left corner.</summary>
    public Vector2 ToScreen(Vector3 world)
    {
        var seen = Vector3.Transform(world, Eye);
        return new Vector2(seen.X, seen.Y) * (Screen.Height / (2 * HalfHeight)) + Screen.Size / 2;
    }

    /// <summary>The point of the plane z = 0 that is seen at a pixel.</summary>
    public Vector3 ToWorld(Vector2 pixel)
    {
        var seen = (pixel - Screen.Size / 2) * (2 * HalfHeight / Screen.Height);
        return Matrix4x4.Invert(Eye, out var back) ? Vector3.Transform(new(seen, 0), back) with { Z = 0 } : Vector3.Zero;
    }

    /// <summary>From the world to the pixels of a picture, y down.</summary>
    public Matrix4x4 ToPicture(int width, int height)
    {
        var scale = height / (2 * HalfHeight);
        return Eye * Matrix4x4.CreateScale(scale, -scale, 1) * Matrix4x4.CreateTranslation(width / 2f, height / 2f, 0);
    }
}
