using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// Everything that a frame shows, in drawing order. Compared with the previous frame to find out what has to be redrawn.
/// </summary>
sealed class DrawList
{
    /// <summary>
    /// Number of items that can be added or removed in one place. If there are more, some unchanged items are redrawn, too.
    /// </summary>
    const int MaxLookahead = 200;

    /// <summary>Number of items to look ahead for one that covers another.</summary>
    const int MaxCoverDistance = 12;

    /// <summary>Pixels that an item may move without being redrawn.</summary>
    const float InvisibleShift = 0.125f;

    /// <summary>Pixels by which a movement may differ from a whole number and still count as one.</summary>
    const float WholePixelTolerance = 0.02f;

    /// <summary>A visual, and the camera that shows it; null for an overlay, which lies above all cameras.</summary>
    public readonly record struct Entry(Visual Visual, Camera? Camera)
    {
        public bool Is(in Entry other) => Visual == other.Visual && Camera == other.Camera;
    }

    /// <summary>Position and appearance of an item on the screen.</summary>
    /// <param name="LooksVersion">Increases when the item looks different, but not when it only moves.</param>
    /// <param name="Transform">From the item's local coordinates to pixels.</param>
    /// <param name="Extent">Rectangle around everything that the item draws, in local coordinates.</param>
    /// <param name="Area">Pixels that the item may cover.</param>
    /// <param name="Solid">Pixels at which the item hides everything behind it.</param>
    /// <param name="Visible">Pixels that the masks around the item leave visible.</param>
    /// <param name="Glides">Whether the item moves by fractions of a pixel. All others are aligned to whole pixels.</param>
    /// <param name="IsFirst">Whether this is the first item of its camera.</param>
    /// <param name="IsTopLevel">Whether the item is in no mask or layer.</param>
    public record struct Placement(
        int LooksVersion, PixelTransform Transform, Rect Extent, SKRectI Area, SKRectI Solid, SKRectI Visible,
        bool Glides, bool IsFirst, bool IsTopLevel)
    {
        /// <summary>Number of the last frame in which the item looked different from the frame before.</summary>
        public int ChangedAt { get; set; }

        /// <summary>Number of the frame in which the item was added, or got another place in the order.</summary>
        public int AddedAt { get; set; }

        /// <summary>
        /// The item's part of the list of spots: small areas that together contain everything it draws. Without any, it may cover
        /// its whole area.
        /// </summary>
        public Range Spots { get; set; }

        /// <summary>
        /// Whether the item still glides, judging by its last placement. An item that moves by whole pixels, as in a list, does
        /// not glide.
        /// </summary>
        public readonly bool GlidesAfter(in Placement last)
        {
            if (!Glides || Transform.Axes != last.Transform.Axes)
                return Glides;
            var shift = Transform.Origin - last.Transform.Origin;
            var wholeShift = new Vector2(MathF.Round(shift.X), MathF.Round(shift.Y));
            var isWhole = Vector2.Abs(shift - wholeShift) is { X: < WholePixelTolerance, Y: < WholePixelTolerance };
            // An item that has not moved visibly continues as before.
            return !isWhole || wholeShift == default && last.Glides;
        }

        /// <summary>
        /// Whether no difference to the other placement is visible. Guests who breathe move by much less than a pixel per frame.
        /// </summary>
        public readonly bool LooksLike(in Placement other)
        {
            if (LooksVersion != other.LooksVersion || Glides != other.Glides || Extent != other.Extent || Visible != other.Visible)
                return false;
            var difference = new PixelTransform(Transform.Axes - other.Transform.Axes, Transform.Origin - other.Transform.Origin);
            var halfSize = Extent.Size / 2;
            var atCenter = Vector2.Abs(difference.ToPixels(Extent.Center));
            var towardsEdge = Vector2.Abs(difference.X) * halfSize.X + Vector2.Abs(difference.Y) * halfSize.Y;
            return atCenter.X + towardsEdge.X <= InvisibleShift && atCenter.Y + towardsEdge.Y <= InvisibleShift;
        }
    }

    // Placements are stored separately from the items, because a list without references is copied as one block of memory.
    readonly List<Placement> current = [], previous = [];
    readonly List<Entry> items = [], previousItems = [];
    readonly List<SKRectI> spots = [], previousSpots = [];

    public int Count => current.Count;

    public ref readonly Placement this[int index] => ref CollectionsMarshal.AsSpan(current)[index];

    public Visual VisualAt(int index) => items[index].Visual;

    public Visual PreviousVisualAt(int index) => previousItems[index].Visual;

    /// <summary>Whether an item of the previous frame is the same as one of this frame.</summary>
    public bool IsSame(int old, int next) =>
        items[next].Is(previousItems[old]) && this[next].IsTopLevel == CollectionsMarshal.AsSpan(previous)[old].IsTopLevel;

    /// <summary>Starts an empty list for the next frame.</summary>
    public void Begin()
    {
        Move(current, previous);
        Move(items, previousItems);
        Move(spots, previousSpots);
    }

    /// <summary>
    /// Moves the content by copying it. Swapping the lists would be slower, because by the time a list is filled again, it has
    /// left the CPU's cache.
    /// </summary>
    static void Move<T>(List<T> from, List<T> to)
    {
        to.Clear();
        to.AddRange(CollectionsMarshal.AsSpan(from));
        from.Clear();
    }

    /// <returns>The item's placement, for the caller to fill in.</returns>
    public ref Placement Add(Entry item)
    {
        items.Add(item);
        current.Add(default);
        return ref CollectionsMarshal.AsSpan(current)[^1];
    }

    /// <summary>Sets the spots of the item that was added last. For items that leave most of their area empty.</summary>
    public void AddSpots(List<SKRectI> spots)
    {
        if (spots.Count == 0)
            return;
        CollectionsMarshal.AsSpan(current)[^1].Spots = this.spots.Count..(this.spots.Count + spots.Count);
        this.spots.AddRange(spots);
    }

    /// <summary>
    /// Compares the list with that of the previous frame, and marks the pixels of all items that were added, removed or changed.
    /// </summary>
    /// <param name="frame">Number of this frame.</param>
    public void Compare(int frame, DirtyTiles dirty)
    {
        var old = 0;
        var next = 0;
        var current = CollectionsMarshal.AsSpan(this.current);
        var previous = CollectionsMarshal.AsSpan(this.previous);
        while (next < current.Length || old < previous.Length)
        {
            var isEnd = next == current.Length || old == previous.Length;
            if (isEnd || !IsSame(old, next))
            {
                var (removed, added) = isEnd ? (previous.Length - old, current.Length - next) : CountUntilSame(old, next);
                for (; removed > 0; removed--)
                    MarkPrevious(old++, dirty);
                for (; added > 0; added--, next++)
                    MarkChanged(next, frame, frame, dirty);
                continue;
            }
            ref readonly var last = ref previous[old];
            ref var placement = ref current[next];
            placement.Glides = placement.GlidesAfter(last);
            // Keeps the last placement if no difference is visible, so that small movements add up until they are.
            if (placement.LooksLike(last))
                placement = last with { IsFirst = placement.IsFirst, Spots = placement.Spots };
            else
            {
                MarkPrevious(old, dirty);
                MarkChanged(next, frame, last.AddedAt, dirty);
            }
            old++;
            next++;
        }
    }

    /// <summary>
    /// The largest part of an item that a single later one hides. In a pile of cards that is nearly the whole card.
    /// </summary>
    /// <param name="end">Only items before this index count.</param>
    public SKRectI HiddenOf(int index, int end) => HiddenOf(current, index, end);

    static SKRectI HiddenOf(List<Placement> placements, int index, int end)
    {
        var next = CollectionsMarshal.AsSpan(placements)[index..Math.Min(end, index + MaxCoverDistance)];
        var area = next[0].Area;
        var largest = default(SKRectI);
        foreach (ref readonly var later in next[1..])
        {
            if (later.Solid.Width <= 0)
                continue;
            var hidden = SKRectI.Intersect(later.Solid, area);
            if (hidden.Width * hidden.Height > largest.Width * largest.Height)
                largest = hidden;
        }
        return largest;
    }

    void MarkChanged(int index, int frame, int addedAt, DirtyTiles dirty)
    {
        ref var placement = ref CollectionsMarshal.AsSpan(current)[index];
        placement.ChangedAt = frame;
        placement.AddedAt = addedAt;
        Mark(current, spots, index, dirty);
    }

    void MarkPrevious(int index, DirtyTiles dirty) => Mark(previous, previousSpots, index, dirty);

    /// <summary>
    /// Marks the pixels of an item, except those that a later item hides, because that item is marked itself if it changes.
    /// </summary>
    static void Mark(List<Placement> placements, List<SKRectI> spots, int index, DirtyTiles dirty)
    {
        if (dirty.HasAll)
            return;
        var start = placements[index].Spots.Start.Value;
        var end = placements[index].Spots.End.Value;
        if (start == end)
            dirty.Add(placements[index].Area, HiddenOf(placements, index, placements.Count));
        for (; start < end; start++)
            dirty.Add(spots[start]);
    }

    /// <summary>
    /// Number of items that were removed or added before the next one that both frames show. If that one is too far away, counts
    /// one item as replaced by another.
    /// </summary>
    (int Removed, int Added) CountUntilSame(int old, int next)
    {
        for (var i = 1; i < MaxLookahead; i++)
            if (old + i < previous.Count && IsSame(old + i, next))
                return (i, 0);
            else if (next + i < current.Count && IsSame(old, next + i))
                return (0, i);
        return (1, 1);
    }
}
