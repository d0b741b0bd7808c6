using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine;

/// <summary>Fits the game, which always has the same shape, into a window of any size.</summary>
public readonly record struct Letterbox(int Width, int Height)
{
    /// <summary>The part of the window that shows the game: as large as possible, in the middle.</summary>
    public SKRectI Area
    {
        get
        {
            var height = Math.Min(Height, (int)(Width / Screen.Aspect));
            var width = Math.Min(Width, (int)MathF.Round(height * Screen.Aspect));
            return SKRectI.Create((Width - width) / 2, (Height - height) / 2, Math.Max(width, 1), Math.Max(height, 1));
        }
    }

    /// <summary>The parts of the window beside the game; none if the window has the shape of the game.</summary>
    public SKRectI[] Bars
    {
        get
        {
            var area = Area;
            var left = new SKRectI(0, 0, area.Left, Height);
            var right = new SKRectI(area.Right, 0, Width, Height);
            var top = new SKRectI(area.Left, 0, area.Right, area.Top);
            var bottom = new SKRectI(area.Left, area.Bottom, area.Right, Height);
            return Array.FindAll([left, right, top, bottom], static bar => bar is { Width: > 0, Height: > 0 });
        }
    }

    /// <summary>Converts a pixel of the window (y down) to one of the game (y up).</summary>
    public Vector2 ToScreen(float x, float y) => new(x - Area.Left, Area.Bottom - y);

    /// <summary>Converts a pixel of the game (y up) to one of the window (y down).</summary>
    public Vector2 ToWindow(Vector2 point) => new(Area.Left + point.X, Area.Bottom - point.Y);
}
