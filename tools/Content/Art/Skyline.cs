using SkiaSharp;

namespace Zoqa.Content.Art;

/// <summary>Packs rectangles into a page, from the top down. Each is placed as high as possible.</summary>
sealed class Skyline(int width, int maxHeight)
{
    readonly List<(int X, int Y, int Width)> steps = [(0, 0, width)];

    public int Width => width;

    /// <summary>Height of the part of the page that is in use.</summary>
    public int Height { get; private set; }

    public SKPointI? Place(SKSizeI size)
    {
        var best = new SKPointI(0, int.MaxValue);
        var bestStep = -1;
        for (var i = 0; i < steps.Count; i++)
            if (steps[i].X + size.Width <= width && Rest(i, size.Width) is var y && y < best.Y)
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
    int Rest(int i, int width)
    {
        var y = 0;
        for (var left = width; left > 0; left -= steps[i++].Width)
            y = Math.Max(y, steps[i].Y);
        return y;
    }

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
