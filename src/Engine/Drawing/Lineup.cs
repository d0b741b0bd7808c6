using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>All things that a picture shows, in the order in which they are drawn, compared with those of the picture before.</summary>
sealed class Lineup
{
    /// <summary>So many things may have come or gone between two that stayed; with more, some are drawn anew without need.</summary>
    const int Sight = 200;

    /// <summary>So many of the next things may hide one.</summary>
    const int Covers = 12;

    /// <summary>In pixels, how far a thing may be from where it was drawn.</summary>
    const float Tolerance = 0.125f;

    /// <summary>In pixels, how close to whole ones a way may be to count as such.</summary>
    const float Rounding = 0.02f;

    /// <summary>Something in the line, and the camera that sees it; null for what lies over all of them.</summary>
    public readonly record struct Actor(Visual Visual, Camera? Eye)
    {
        public bool Is(in Actor other) => Visual == other.Visual && Eye == other.Eye;
    }

    /// <param name="Looks">Rises when it looks different in another way than by its place.</param>
    /// <param name="Space">Leads from its own space to pixels.</param>
    /// <param name="Extent">Holds it, in its own space.</param>
    /// <param name="Area">The pixels that it may cover.</param>
    /// <param name="Solid">The pixels that it certainly hides.</param>
    /// <param name="View">The pixels that masks around it leave open.</param>
    /// <param name="Glides">It moves by parts of pixels, and therefore need not keep to whole ones.</param>
    /// <param name="IsFirst">The first one that its camera sees.</param>
    /// <param name="IsFree">No mask or layer is open around it.</param>
    public record struct Place(
        int Looks, FlatSpace Space, Rect Extent, SKRectI Area, SKRectI Solid, SKRectI View, bool Glides, bool IsFirst, bool IsFree)
    {
        /// <summary>The last picture in which it looked different from before.</summary>
        public int ChangedAt { get; set; }

        /// <summary>The picture in which it came, or came to another place in line.</summary>
        public int CameAt { get; set; }

        /// <summary>Which of the spots are all that it covers; with none, it may cover its whole area.</summary>
        public Range Spots { get; set; }

        /// <summary>What moves by whole pixels, as lists do, stays as crisp as what rests.</summary>
        public readonly bool GlidesAfter(in Place last)
        {
            if (!Glides || Space.Axes != last.Space.Axes)
                return Glides;
            var way = Space.Origin - last.Space.Origin;
            var steps = new Vector2(MathF.Round(way.X), MathF.Round(way.Y));
            var isWhole = Vector2.Abs(way - steps) is { X: < Rounding, Y: < Rounding };
            return !isWhole || steps == default && last.Glides;
        }

        /// <summary>Whether nobody could tell it from what it was. Breathing guests move much less than a pixel in a frame.</summary>
        public readonly bool LooksLike(in Place other)
        {
            if (Looks != other.Looks || Glides != other.Glides || Extent != other.Extent || View != other.View)
                return false;
            var way = new FlatSpace(Space.Axes - other.Space.Axes, Space.Origin - other.Space.Origin);
            var reach = Extent.Size / 2;
            var middle = Vector2.Abs(way.ToPixels(Extent.Center));
            var edge = Vector2.Abs(way.X) * reach.X + Vector2.Abs(way.Y) * reach.Y;
            return middle.X + edge.X <= Tolerance && middle.Y + edge.Y <= Tolerance;
        }
    }

    // Places hold no objects: so they are copied at a stroke.
    readonly List<Place> now = [], before = [];
    readonly List<Actor> actors = [], actorsBefore = [];
    readonly List<SKRectI> spots = [], spotsBefore = [];

    public int Count => now.Count;

    public ref readonly Place this[int index] => ref CollectionsMarshal.AsSpan(now)[index];

    public Visual VisualAt(int index) => actors[index].Visual;

    public Visual VisualBefore(int index) => actorsBefore[index].Visual;

    /// <summary>Whether the same thing stands there as stood there in the picture before.</summary>
    public bool IsSame(int old, int next) => actors[next].Is(actorsBefore[old]) && this[next].IsFree == CollectionsMarshal.AsSpan(before)[old].IsFree;

    /// <summary>Starts a picture.</summary>
    public void Begin()
    {
        Move(now, before);
        Move(actors, actorsBefore);
        Move(spots, spotsBefore);
    }

    /// <summary>A copy costs less than lists that take turns: of those, each has left the processor's own memory until it is written again.</summary>
    static void Move<T>(List<T> from, List<T> to)
    {
        to.Clear();
        to.AddRange(CollectionsMarshal.AsSpan(from));
        from.Clear();
    }

    /// <returns>Its place, for whoever adds it to fill in.</returns>
    public ref Place Add(Actor actor)
    {
        actors.Add(actor);
        now.Add(default);
        return ref CollectionsMarshal.AsSpan(now)[^1];
    }

    /// <summary>Adds the spots that are all that the last one covers, when that is little of its area.</summary>
    public void AddSpots(List<SKRectI> spots)
    {
        if (spots.Count == 0)
            return;
        CollectionsMarshal.AsSpan(now)[^1].Spots = this.spots.Count..(this.spots.Count + spots.Count);
        this.spots.AddRange(spots);
    }

    /// <summary>Finds what looks different, or comes in another order. Whatever else there is looks as it did.</summary>
    public void Compare(int picture, Patches changes)
    {
        var (old, next) = (0, 0);
        var now = CollectionsMarshal.AsSpan(this.now);
        var before = CollectionsMarshal.AsSpan(this.before);
        while (next < now.Length || old < before.Length)
        {
            var isEnd = next == now.Length || old == before.Length;
            if (isEnd || !IsSame(old, next))
            {
                var (gone, come) = isEnd ? (before.Length - old, now.Length - next) : Between(old, next);
                for (; gone > 0; gone--)
                    Leave(old++, changes);
                for (; come > 0; come--, next++)
                    Change(next, picture, picture, changes);
                continue;
            }
            ref readonly var last = ref before[old];
            ref var place = ref now[next];
            place.Glides = place.GlidesAfter(last);
            if (place.LooksLike(last))
                place = last with { IsFirst = place.IsFirst, Spots = place.Spots };
            else
            {
                Leave(old, changes);
                Change(next, picture, last.CameAt, changes);
            }
            (old, next) = (old + 1, next + 1);
        }
    }

    /// <summary>What the next things up to an end hide of one, at a stroke. In a pile of cards that is nearly all.</summary>
    public SKRectI HiddenOf(int index, int end) => HiddenOf(now, index, end);

    static SKRectI HiddenOf(List<Place> places, int index, int end)
    {
        var next = CollectionsMarshal.AsSpan(places)[index..Math.Min(end, index + Covers)];
        var (area, best) = (next[0].Area, default(SKRectI));
        foreach (ref readonly var place in next[1..])
            if (place.Solid.Width > 0 && SKRectI.Intersect(place.Solid, area) is var hidden && hidden.Width * hidden.Height > best.Width * best.Height)
                best = hidden;
        return best;
    }

    void Change(int index, int picture, int cameAt, Patches changes)
    {
        ref var place = ref CollectionsMarshal.AsSpan(now)[index];
        (place.ChangedAt, place.CameAt) = (picture, cameAt);
        Add(now, spots, index, changes);
    }

    /// <summary>What hid a part of it hides it still, or has changed itself.</summary>
    void Leave(int index, Patches changes) => Add(before, spotsBefore, index, changes);

    static void Add(List<Place> places, List<SKRectI> spots, int index, Patches changes)
    {
        if (changes.HoldAll)
            return;
        var (start, end) = (places[index].Spots.Start.Value, places[index].Spots.End.Value);
        if (start == end)
            changes.Add(places[index].Area, HiddenOf(places, index, places.Count));
        for (; start < end; start++)
            changes.Add(spots[start]);
    }

    /// <summary>How many have gone and come until the next one that stayed.</summary>
    (int Gone, int Come) Between(int old, int next)
    {
        for (var i = 1; i < Sight; i++)
            if (old + i < before.Count && IsSame(old + i, next))
                return (i, 0);
            else if (next + i < now.Count && IsSame(old, next + i))
                return (0, i);
        return (1, 1);
    }
}
