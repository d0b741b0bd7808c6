using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// Multiplies images by a colour. Caches the filters for that, because each one allocates. Also caches copies of images that are
/// often drawn in the same colour, because drawing with a filter takes five times as long.
/// </summary>
sealed class Tints
{
    const int MaxFilters = 256, MaxCopies = 256, MaxPixels = 1 << 23;

    const int UsesBeforeCopy = 8;

    sealed class Copy
    {
        public SKImage? Image { get; set; }
        public int Uses { get; set; }

        public bool IsUsedSinceCleanup { get; set; }
    }

    readonly Dictionary<(SKColor, SKColorFilter?), SKColorFilter> filters = [];
    readonly Dictionary<(SKImage, SKRectI, SKColor), Copy> copies = [];

    /// <summary>Number of pixels of all copies.</summary>
    int pixels;

    double lastCleanup;

    /// <summary>
    /// Removes unused copies from time to time, because each keeps its original image in memory, even if the texture has been
    /// loaded again since. Call it in every frame.
    /// </summary>
    public void Update()
    {
        if (Time.RealNow < lastCleanup + SpriteCache.CleanupInterval)
            return;
        lastCleanup = Time.RealNow;
        foreach (var (key, copy) in copies)
            if (!copy.IsUsedSinceCleanup)
                Remove(key, copy);
            else
                copy.IsUsedSinceCleanup = false;
    }

    /// <summary>
    /// A filter that multiplies by a colour, without its alpha, and then applies the filter of a look, if there is one.
    /// </summary>
    public SKColorFilter? For(SKColor color, SKColorFilter? look)
    {
        color = color.WithAlpha(255);
        if (color == SKColors.White)
            return look;
        if (filters.TryGetValue((color, look), out var filter))
            return filter;
        if (filters.Count == MaxFilters)
            ClearFilters();
        filter = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
        return filters[(color, look)] = look == null ? filter : SKColorFilter.CreateCompose(look, filter);
    }

    /// <summary>
    /// A part of an image, multiplied by a colour; null until it has been drawn often enough to be worth a copy.
    /// </summary>
    public SKImage? CopyOf(SKImage image, SKRectI part, SKColor color)
    {
        color = color.WithAlpha(255);
        if (!copies.TryGetValue((image, part, color), out var copy))
        {
            if (copies.Count == MaxCopies || pixels > MaxPixels)
                ClearCopies();
            copies[(image, part, color)] = copy = new();
        }
        copy.IsUsedSinceCleanup = true;
        if (copy.Image == null && ++copy.Uses > UsesBeforeCopy)
            copy.Image = Paint(image, part, color);
        return copy.Image;
    }

    SKImage Paint(SKImage image, SKRectI part, SKColor color)
    {
        pixels += part.Width * part.Height;
        using var surface = SKSurface.Create(new SKImageInfo(part.Width, part.Height));
        using var paint = new SKPaint { ColorFilter = For(color, null) };
        surface.Canvas.DrawImage(image, -part.Left, -part.Top, SKSamplingOptions.Default, paint);
        return surface.Snapshot();
    }

    void ClearCopies()
    {
        foreach (var (key, copy) in copies)
            Remove(key, copy);
    }

    void Remove((SKImage, SKRectI Part, SKColor) key, Copy copy)
    {
        copies.Remove(key);
        if (copy.Image == null)
            return;
        pixels -= key.Part.Width * key.Part.Height;
        copy.Image.Dispose();
    }

    void ClearFilters()
    {
        foreach (var filter in filters.Values)
            filter.Dispose();
        filters.Clear();
    }
}
