using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>The parts of a picture that have to be drawn anew: a few rectangles that hold everything that was added.</summary>
sealed class Patches : IDisposable
{
    const int MaxCount = 32;

    /// <summary>So many pixels may be drawn without need to have one rectangle less.</summary>
    const int Slack = 1000;

    readonly List<SKRectI> areas = [];
    readonly SKRegion region = new();
    SKRectI screen;

    public IReadOnlyList<SKRectI> Areas => areas;

    public bool IsEmpty => areas.Count == 0;

    /// <summary>How many pixels they have.</summary>
    public long Size
    {
        get
        {
            var size = 0L;
            foreach (var area in areas)
                size += Pixels(area);
            return size;
        }
    }

    public void Dispose() => region.Dispose();

    /// <summary>Starts a picture of this size.</summary>
    public void Begin(SKRectI screen)
    {
        this.screen = screen;
        areas.Clear();
    }

    public void AddAll()
    {
        areas.Clear();
        areas.Add(screen);
    }

    public void Add(SKRectI area)
    {
        area = SKRectI.Intersect(area, screen);
        if (area.IsEmpty)
            return;
        for (var i = areas.Count - 1; i >= 0; i--)
            if (Waste(areas[i], area) <= Slack)
            {
                area = SKRectI.Union(areas[i], area);
                areas.RemoveAt(i);
                i = areas.Count;
            }
        areas.Add(area);
        if (areas.Count > MaxCount)
            Join();
    }

    /// <summary>Adds what lies around a hole in an area.</summary>
    public void Add(SKRectI area, SKRectI hole)
    {
        if (hole.IsEmpty)
        {
            Add(area);
            return;
        }
        Add(new(area.Left, area.Top, area.Right, hole.Top));
        Add(new(area.Left, hole.Top, hole.Left, hole.Bottom));
        Add(new(hole.Right, hole.Top, area.Right, hole.Bottom));
        Add(new(area.Left, hole.Bottom, area.Right, area.Bottom));
    }

    /// <summary>From here on only these parts of a canvas are drawn.</summary>
    public void Clip(SKCanvas canvas)
    {
        region.SetEmpty();
        foreach (var area in areas)
            region.Op(area, SKRegionOperation.Union);
        canvas.ClipRegion(region);
    }

    public bool Touch(SKRectI area)
    {
        foreach (var each in areas)
            if (each.IntersectsWith(area))
                return true;
        return false;
    }

    /// <summary>Makes one of the two that lie best together, and sees whether that one meets others.</summary>
    void Join()
    {
        var (first, second, least) = (0, 1, long.MaxValue);
        for (var i = 0; i < areas.Count; i++)
            for (var j = i + 1; j < areas.Count; j++)
                if (Waste(areas[i], areas[j]) is var waste && waste < least)
                    (first, second, least) = (i, j, waste);
        var both = SKRectI.Union(areas[first], areas[second]);
        areas.RemoveAt(second);
        areas.RemoveAt(first);
        Add(both);
    }

    /// <summary>The pixels that would be drawn without need if two were one.</summary>
    static long Waste(SKRectI a, SKRectI b) => Pixels(SKRectI.Union(a, b)) - Pixels(a) - Pixels(b);

    static long Pixels(SKRectI area) => (long)area.Width * area.Height;
}
