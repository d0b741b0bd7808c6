using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>Colour filters that multiply pictures by a colour, kept because each is an object of its own.</summary>
sealed class Tints
{
    const int Enough = 256;

    readonly Dictionary<SKColor, SKColorFilter> known = [];

    /// <summary>Null for white: that leaves colours as they are. Alpha is the paint's own affair.</summary>
    public SKColorFilter? For(SKColor color)
    {
        color = color.WithAlpha(255);
        if (color == SKColors.White)
            return null;
        if (known.TryGetValue(color, out var filter))
            return filter;
        if (known.Count == Enough)
            Clear();
        return known[color] = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
    }

    void Clear()
    {
        foreach (var filter in known.Values)
            filter.Dispose();
        known.Clear();
    }
}
