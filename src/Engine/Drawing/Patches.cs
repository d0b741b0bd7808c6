using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>The parts of a picture that have to be drawn anew. The screen is divided into tiles; each row of them is a number, with a bit for each tile.</summary>
sealed class Patches : IDisposable
{
    /// <summary>Pixels: smaller tiles would not be worth the trouble.</summary>
    const int SmallestTile = 8;

    const int TilesInRow = 64;

    /// <summary>With more rectangles, each thing takes longer to draw than some more pixels do.</summary>
    const int MaxCount = 64;

    readonly List<SKRectI> areas = [];
    readonly SKRegion region = new();
    ulong[] rows = [];
    ulong inside;
    SKRectI screen;
    int tile;
    bool inParts;

    /// <summary>Rectangles that hold everything that was added, as of the last <see cref="Cut"/>.</summary>
    public IReadOnlyList<SKRectI> Areas => areas;

    /// <summary>Nothing more can be added.</summary>
    public bool HoldAll { get; private set; }

    public void Dispose() => region.Dispose();

    /// <summary>Starts a picture of this size.</summary>
    /// <param name="inParts">Else one change has all of it drawn anew.</param>
    public void Begin(SKRectI screen, bool inParts)
    {
        (this.inParts, HoldAll) = (inParts, false);
        if (this.screen != screen)
        {
            this.screen = screen;
            tile = Math.Max((screen.Width + TilesInRow - 1) / TilesInRow, SmallestTile);
            inside = ulong.MaxValue >> (TilesInRow - (screen.Width + tile - 1) / tile);
            rows = new ulong[(screen.Height + tile - 1) / tile];
        }
        Array.Clear(rows);
    }

    public void AddAll()
    {
        HoldAll = true;
        Array.Fill(rows, inside);
    }

    public void Add(SKRectI area)
    {
        if (HoldAll || !Find(area, out var top, out var bottom, out var tiles))
            return;
        if (!inParts)
            AddAll();
        for (var row = top; row <= bottom; row++)
            rows[row] |= tiles;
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

    public bool Touch(SKRectI area)
    {
        if (HoldAll)
            return area.IntersectsWith(screen);
        if (Find(area, out var top, out var bottom, out var tiles))
            for (var row = top; row <= bottom; row++)
                if ((rows[row] & tiles) != 0)
                    return true;
        return false;
    }

    /// <summary>Cuts everything that was added into a few rectangles.</summary>
    public void Cut()
    {
        for (var block = 2; !TryCut(); block *= 2)
            Coarsen(block);
        var pixels = 0L;
        foreach (var area in areas)
            pixels += (long)area.Width * area.Height;
        // With so much to draw, one piece is faster than many.
        if (pixels * 3 <= (long)screen.Width * screen.Height)
            return;
        AddAll();
        TryCut();
    }

    /// <summary>From here on only these parts of a canvas are drawn.</summary>
    public void Clip(SKCanvas canvas)
    {
        region.SetEmpty();
        foreach (var area in areas)
            region.Op(area, SKRegionOperation.Union);
        canvas.ClipRegion(region);
    }

    /// <summary>The tiles that an area touches: from one row to another, the same in each.</summary>
    bool Find(SKRectI area, out int top, out int bottom, out ulong tiles)
    {
        area = SKRectI.Intersect(area, screen);
        (top, bottom, tiles) = (0, 0, 0);
        if (area.Width <= 0 || area.Height <= 0)
            return false;
        (top, bottom) = ((area.Top - screen.Top) / tile, (area.Bottom - 1 - screen.Top) / tile);
        var (left, right) = ((area.Left - screen.Left) / tile, (area.Right - 1 - screen.Left) / tile);
        tiles = ulong.MaxValue << left & ulong.MaxValue >> (TilesInRow - 1 - right);
        return true;
    }

    /// <summary>False when there would be too many.</summary>
    bool TryCut()
    {
        areas.Clear();
        for (var row = 0; row < rows.Length; row++)
            for (var left = rows[row]; left != 0;)
            {
                var start = BitOperations.TrailingZeroCount(left);
                var length = BitOperations.TrailingZeroCount(~(left >> start));
                var run = ulong.MaxValue >> (TilesInRow - length) << start;
                left &= ~run;
                if (row > 0 && IsRun(rows[row - 1], run))
                    continue;
                var end = row + 1;
                while (end < rows.Length && IsRun(rows[end], run))
                    end++;
                if (areas.Count == MaxCount)
                    return false;
                areas.Add(SKRectI.Intersect(screen, SKRectI.Create(screen.Left + start * tile, screen.Top + row * tile, length * tile, (end - row) * tile)));
            }
        return true;
    }

    /// <summary>Whether a row has exactly these neighbours, and none beside them.</summary>
    static bool IsRun(ulong row, ulong run) => (row & (run | run << 1 | run >> 1)) == run;

    /// <summary>Wherever one tile of a block was added, all of it is.</summary>
    void Coarsen(int block)
    {
        for (var top = 0; top < rows.Length; top += block)
        {
            var part = rows.AsSpan(top, Math.Min(block, rows.Length - top));
            var (all, wide) = (0ul, 0ul);
            foreach (var row in part)
                all |= row;
            for (var tiles = ulong.MaxValue >> (TilesInRow - block); tiles != 0; tiles <<= block)
                wide |= (all & tiles) != 0 ? tiles : 0;
            part.Fill(wide & inside);
        }
    }
}
