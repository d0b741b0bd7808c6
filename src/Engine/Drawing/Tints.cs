using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// Multiplies pictures by colours: through filters, which are kept because each is an object of its own, and through
/// copies of what is shown in one colour again and again, because a filter takes five times as long.
/// </summary>
sealed class Tints
{
    const int Enough = 256, EnoughPixels = 1 << 23;

    /// <summary>Times that something is drawn in a colour before it gets a copy.</summary>
    const int Patience = 8;

    sealed class Copy
    {
        public SKImage? Image { get; set; }
        public int Uses { get; set; }

        /// <summary>Since the last look at all of them.</summary>
        public bool WasShown { get; set; }
    }

    readonly Dictionary<(SKColor, SKColorFilter?), SKColorFilter> filters = [];
    readonly Dictionary<(SKImage, SKRectI, SKColor), Copy> copies = [];
    int pixels;
    double lastLook;

    /// <summary>
    /// Call it for each picture. What has not been shown for long goes: it would keep its whole texture in memory, even
    /// when that has been read anew since.
    /// </summary>
    public void Age()
    {
        if (Time.RealNow < lastLook + Prints.LongEnough)
            return;
        lastLook = Time.RealNow;
        foreach (var (shown, copy) in copies)
            if (!copy.WasShown)
                Forget(shown, copy);
            else
                copy.WasShown = false;
    }

    /// <summary>Multiplies first, then applies the <paramref name="look"/>. Alpha is the paint's own affair.</summary>
    public SKColorFilter? For(SKColor color, SKColorFilter? look)
    {
        color = color.WithAlpha(255);
        if (color == SKColors.White)
            return look;
        if (filters.TryGetValue((color, look), out var filter))
            return filter;
        if (filters.Count == Enough)
            Clear();
        filter = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
        return filters[(color, look)] = look == null ? filter : SKColorFilter.CreateCompose(look, filter);
    }

    /// <summary>The part of a picture in a colour, if it is shown so often that there is a copy.</summary>
    public SKImage? CopyOf(SKImage picture, SKRectI part, SKColor color)
    {
        color = color.WithAlpha(255);
        if (!copies.TryGetValue((picture, part, color), out var copy))
        {
            if (copies.Count == Enough || pixels > EnoughPixels)
                ClearCopies();
            copies[(picture, part, color)] = copy = new();
        }
        copy.WasShown = true;
        if (copy.Image == null && ++copy.Uses > Patience)
            copy.Image = Paint(picture, part, color);
        return copy.Image;
    }

    SKImage Paint(SKImage picture, SKRectI part, SKColor color)
    {
        pixels += part.Width * part.Height;
        using var surface = SKSurface.Create(new SKImageInfo(part.Width, part.Height));
        using var paint = new SKPaint { ColorFilter = For(color, null) };
        surface.Canvas.DrawImage(picture, -part.Left, -part.Top, SKSamplingOptions.Default, paint);
        return surface.Snapshot();
    }

    void ClearCopies()
    {
        foreach (var (shown, copy) in copies)
            Forget(shown, copy);
    }

    void Forget((SKImage, SKRectI Part, SKColor) shown, Copy copy)
    {
        copies.Remove(shown);
        if (copy.Image == null)
            return;
        pixels -= shown.Part.Width * shown.Part.Height;
        copy.Image.Dispose();
    }

    void Clear()
    {
        foreach (var filter in filters.Values)
            filter.Dispose();
        filters.Clear();
    }
}
