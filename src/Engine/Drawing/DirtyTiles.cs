using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// The parts of the screen that have to be redrawn. The screen is divided into tiles; a row of tiles is a number with one bit per
/// tile.
/// </summary>
sealed class DirtyTiles : IDisposable
{
    /// <summary>Minimum width and height of a tile, in pixels. Smaller tiles take longer to manage than they save.</summary>
    const int MinTileSize = 8;

    const int TilesPerRow = 64;

    /// <summary>
    /// Maximum number of rectangles to redraw. With more of them, clipping every item would take longer than drawing some more
    /// pixels.
    /// </summary>
    const int MaxAreas = 64;

    readonly List<SKRectI> areas = [];
    readonly SKRegion region = new();

    /// <summary>The dirty tiles, with one number for each row of tiles.</summary>
    ulong[] rows = [];

    /// <summary>A row in which all tiles are dirty.</summary>
    ulong fullRow;

    SKRectI screen;

    /// <summary>Width and height of a tile, in pixels.</summary>
    int tileSize;

    /// <summary>Whether parts of the screen can be redrawn. If not, a change makes all tiles dirty.</summary>
    bool allowsParts;

    /// <summary>Rectangles that contain all dirty tiles, as of the last <see cref="FindAreas"/>.</summary>
    public IReadOnlyList<SKRectI> Areas => areas;

    /// <summary>Whether the whole screen is dirty.</summary>
    public bool HasAll { get; private set; }

    public void Dispose() => region.Dispose();

    /// <summary>Starts a frame, in which no tile is dirty yet.</summary>
    /// <param name="allowsParts">Whether parts of the screen can be redrawn.</param>
    public void Begin(SKRectI screen, bool allowsParts)
    {
        this.allowsParts = allowsParts;
        HasAll = false;
        if (this.screen != screen)
        {
            this.screen = screen;
            tileSize = Math.Max((screen.Width + TilesPerRow - 1) / TilesPerRow, MinTileSize);
            fullRow = ulong.MaxValue >> (TilesPerRow - (screen.Width + tileSize - 1) / tileSize);
            rows = new ulong[(screen.Height + tileSize - 1) / tileSize];
        }
        Array.Clear(rows);
    }

    public void AddAll()
    {
        HasAll = true;
        Array.Fill(rows, fullRow);
    }

    public void Add(SKRectI area)
    {
        if (HasAll || !FindTiles(area, out var top, out var bottom, out var tiles))
            return;
        if (!allowsParts)
        {
            AddAll();
            return;
        }
        for (var row = top; row <= bottom; row++)
            rows[row] |= tiles;
    }

    /// <summary>Marks an area as dirty, except for a hole in it.</summary>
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

    /// <summary>Whether any tile of an area is dirty.</summary>
    public bool Touches(SKRectI area)
    {
        if (HasAll)
            return area.IntersectsWith(screen);
        if (FindTiles(area, out var top, out var bottom, out var tiles))
            for (var row = top; row <= bottom; row++)
                if ((rows[row] & tiles) != 0)
                    return true;
        return false;
    }

    /// <summary>Combines the dirty tiles into a few rectangles, which become the <see cref="Areas"/>.</summary>
    public void FindAreas()
    {
        for (var block = 2; !TryFindAreas(); block *= 2)
            FillBlocks(block);
        var pixels = 0L;
        foreach (var area in areas)
            pixels += (long)area.Width * area.Height;
        // If more than a third of the screen is dirty, it is faster to redraw everything in one piece.
        if (pixels * 3 <= (long)screen.Width * screen.Height)
            return;
        AddAll();
        TryFindAreas();
    }

    /// <summary>Limits all further drawing on a canvas to the dirty areas.</summary>
    public void Clip(SKCanvas canvas)
    {
        region.SetEmpty();
        foreach (var area in areas)
            region.Op(area, SKRegionOperation.Union);
        canvas.ClipRegion(region);
    }

    /// <summary>
    /// Finds the tiles that an area touches: the same tiles in each row from top to bottom. Returns false if there are none.
    /// </summary>
    bool FindTiles(SKRectI area, out int top, out int bottom, out ulong tiles)
    {
        area = SKRectI.Intersect(area, screen);
        if (area.Width <= 0 || area.Height <= 0)
        {
            top = 0;
            bottom = 0;
            tiles = 0;
            return false;
        }
        top = (area.Top - screen.Top) / tileSize;
        bottom = (area.Bottom - 1 - screen.Top) / tileSize;
        var left = (area.Left - screen.Left) / tileSize;
        var right = (area.Right - 1 - screen.Left) / tileSize;
        tiles = ulong.MaxValue << left & ulong.MaxValue >> (TilesPerRow - 1 - right);
        return true;
    }

    /// <summary>
    /// Fills <see cref="Areas"/>: each is a run of dirty tiles, over all rows that contain the same run. Returns false if there
    /// would be more than <see cref="MaxAreas"/>.
    /// </summary>
    bool TryFindAreas()
    {
        areas.Clear();
        for (var row = 0; row < rows.Length; row++)
            for (var remaining = rows[row]; remaining != 0;)
            {
                var start = BitOperations.TrailingZeroCount(remaining);
                var length = BitOperations.TrailingZeroCount(~(remaining >> start));
                var run = ulong.MaxValue >> (TilesPerRow - length) << start;
                remaining &= ~run;
                // An equal run in the row above has already become an area that includes this one.
                if (row > 0 && HasRun(rows[row - 1], run))
                    continue;
                var end = row + 1;
                while (end < rows.Length && HasRun(rows[end], run))
                    end++;
                if (areas.Count == MaxAreas)
                    return false;
                var (x, y) = (screen.Left + start * tileSize, screen.Top + row * tileSize);
                areas.Add(SKRectI.Intersect(screen, SKRectI.Create(x, y, length * tileSize, (end - row) * tileSize)));
            }
        return true;
    }

    /// <summary>Whether a row has exactly this run of tiles: all of them, but not the next one on either side.</summary>
    static bool HasRun(ulong row, ulong run) => (row & (run | run << 1 | run >> 1)) == run;

    /// <summary>Divides the screen into square blocks of tiles, and makes a whole block dirty when one of its tiles is.</summary>
    void FillBlocks(int size)
    {
        for (var top = 0; top < rows.Length; top += size)
        {
            var block = rows.AsSpan(top, Math.Min(size, rows.Length - top));
            var dirty = 0ul;
            foreach (var row in block)
                dirty |= row;
            var filled = 0ul;
            for (var tiles = ulong.MaxValue >> (TilesPerRow - size); tiles != 0; tiles <<= size)
                filled |= (dirty & tiles) != 0 ? tiles : 0;
            block.Fill(filled & fullRow);
        }
    }
}
