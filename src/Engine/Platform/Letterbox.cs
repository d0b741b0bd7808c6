using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine;

/// <summary>Where the upright area lies in a window of any shape: as large as fits, in the middle.</summary>
public readonly record struct Letterbox(int Width, int Height)
{
    public SKRectI Area
    {
        get
        {
            var height = Math.Min(Height, (int)(Width / Screen.Aspect));
            var width = Math.Min(Width, (int)MathF.Round(height * Screen.Aspect));
            return SKRectI.Create((Width - width) / 2, (Height - height) / 2, Math.Max(width, 1), Math.Max(height, 1));
        }
    }

    /// <summary>What the area leaves free; nothing in a window of its own shape.</summary>
    public SKRectI[] Bars
    {
        get
        {
            var area = Area;
            return Array.FindAll<SKRectI>(
                [new(0, 0, area.Left, Height), new(area.Right, 0, Width, Height), new(area.Left, 0, area.Right, area.Top), new(area.Left, area.Bottom, area.Right, Height)],
                static bar => bar is { Width: > 0, Height: > 0 });
        }
    }

    /// <summary>From window pixels, y down, to those of the area, y up.</summary>
    public Vector2 ToScreen(float x, float y) => new(x - Area.Left, Area.Bottom - y);

    /// <summary>The way back.</summary>
    public Vector2 ToWindow(Vector2 point) => new(Area.Left + point.X, Area.Bottom - point.Y);
}
