using SkiaSharp;

namespace Zoqa.Content.Art;

/// <summary>Packs rectangles into a page, from the top down. Each is placed as high as possible.</summary>
sealed class Skyline(int width, int maxHeight)
{
    /// <summary>The lower edge of the part in use, as steps from left to right.</summary>
    readonly List<(int X, int Y, int Width)> steps = [(0, 0, width)];

    /// <summary>Height of the part of the page that is in use.</summary>
    public int Height { get; private set; }

    /// <summary>Finds a place for a rectangle, and marks it as used. Returns null if the page is full.</summary>
    public SKPointI? Place(SKSizeI size)
    {
        var best = new SKPointI(0, int.MaxValue);
        var bestStep = -1;
        for (var i = 0; i < steps.Count; i++)
            if (steps[i].X + size.Width <= width && FreeYAt(i, size.Width) is var y && y < best.Y)
            {
                best = new(steps[i].X, y);
                bestStep = i;
            }
        if (bestStep < 0 || best.Y + size.Height > maxHeight)
            return null;
        Cover(bestStep, best, size);
        Height = Math.Max(Height, best.Y + size.Height);
        return best;
    }

    /// <summary>Returns the y at which a rectangle of this width fits if its left edge is at the given step.</summary>
    int FreeYAt(int step, int width)
    {
        var y = 0;
        for (var remaining = width; remaining > 0; remaining -= steps[step++].Width)
            y = Math.Max(y, steps[step].Y);
        return y;
    }

    /// <summary>Adds the lower edge of a rectangle to the steps, and removes or shortens those above it.</summary>
    void Cover(int i, SKPointI at, SKSizeI size)
    {
        steps.Insert(i, (at.X, at.Y + size.Height, size.Width));
        var end = at.X + size.Width;
        for (i++; i < steps.Count && steps[i].X < end;)
        {
            var (x, y, stepWidth) = steps[i];
            steps.RemoveAt(i);
            if (x + stepWidth > end)
                steps.Insert(i, (end, y, x + stepWidth - end));
        }
    }
}
