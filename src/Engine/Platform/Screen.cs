using System.Numerics;

namespace Zoqa.Engine;

/// <summary>
/// The area in which the game is drawn, in pixels. It always has the same shape; a window of another shape shows bars beside it.
/// </summary>
public static class Screen
{
    /// <summary>Width divided by height.</summary>
    public const float Aspect = 9f / 16;

    const int FirstWidth = 540, FirstHeight = 960;

    public static int Width { get; private set; } = FirstWidth;

    public static int Height { get; private set; } = FirstHeight;

    public static Vector2 Size => new(Width, Height);

    /// <summary>Pixels per layout unit, for objects that are not scaled.</summary>
    public static float UnitPixels => Height / 1920f;

    public static Signal Resized { get; set; } = new();

    public static void Resize(int width, int height)
    {
        // Must come before the new size is set, because creating the first world resets the size.
        var world = World.Current;
        if ((width, height) == (Width, Height))
            return;
        (Width, Height) = (Math.Max(width, 1), Math.Max(height, 1));
        // Otherwise, a finger that has not moved would suddenly touch a different object.
        Input.CancelTouches();
        world.Redraw();
        Resized.Raise();
    }

    internal static void Reset()
    {
        (Width, Height) = (FirstWidth, FirstHeight);
        Resized = new();
    }
}
