using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>Colour filters that multiply pictures by a colour, kept because each is an object of its own.</summary>
sealed class Tints
{
    const int Enough = 256;

    readonly Dictionary<(SKColor, SKColorFilter?), SKColorFilter> known = [];

    /// <summary>Multiplies first, then applies the <paramref name="look"/>. Alpha is the paint's own affair.</summary>
    public SKColorFilter? For(SKColor color, SKColorFilter? look)
    {
        color = color.WithAlpha(255);
        if (color == SKColors.White)
            return look;
        if (known.TryGetValue((color, look), out var filter))
            return filter;
        if (known.Count == Enough)
            Clear();
        filter = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
        return known[(color, look)] = look == null ? filter : SKColorFilter.CreateCompose(look, filter);
    }

    void Clear()
    {
        foreach (var filter in known.Values)
            filter.Dispose();
        known.Clear();
    }
}
