using System.Numerics;

namespace Zoqa.Engine;

/// <summary>The upright area that the game is drawn in, in pixels. Hosts fit it into whatever window there is.</summary>
public static class Screen
{
    /// <summary>Width to height of the area.</summary>
    public const float Aspect = 9f / 16;

    const int FirstWidth = 540, FirstHeight = 960;

    public static int Width { get; private set; } = FirstWidth;

    public static int Height { get; private set; } = FirstHeight;

    public static Vector2 Size => new(Width, Height);

    /// <summary>Pixels of a layout unit that nothing scales.</summary>
    public static float UnitPixels => Height / 1920f;

    public static Signal Resized { get; set; } = new();

    public static void Resize(int width, int height)
    {
        // The first world sets the screen back, so it comes before the new size.
        var world = World.Current;
        if ((width, height) == (Width, Height))
            return;
        (Width, Height) = (Math.Max(width, 1), Math.Max(height, 1));
        // A finger that rests would suddenly point at something else.
        Input.CancelTouches();
        world.Redraw();
        Resized.Raise();
    }

    internal static void Reset() => (Width, Height, Resized) = (FirstWidth, FirstHeight, new());
}
