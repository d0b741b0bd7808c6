using SkiaSharp;

namespace Zoqa.Content.Art;

/// <summary>Packs rectangles into a page: each goes where its top edge ends lowest, upon what lies there already.</summary>
sealed class Skyline(int width, int maxHeight)
{
    readonly List<(int X, int Y, int Width)> steps = [(0, 0, width)];

    public int Width => width;

    /// <summary>How far the page is filled.</summary>
    public int Height { get; private set; }

    public SKPointI? Place(SKSizeI size)
    {
        var (best, bestStep) = (new SKPointI(0, int.MaxValue), -1);
        for (var i = 0; i < steps.Count; i++)
            if (steps[i].X + size.Width <= width && Rest(i, size.Width) is var y && y < best.Y)
                (best, bestStep) = (new(steps[i].X, y), i);
        if (bestStep < 0 || best.Y + size.Height > maxHeight)
            return null;
        Cover(bestStep, best, size);
        Height = Math.Max(Height, best.Y + size.Height);
        return best;
    }

    /// <summary>The height at which something this wide comes to rest on the steps from i on.</summary>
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
