using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// Keeps pictures of what rests. While one card flies, hundreds of things around it stand still: neighbours that have not
/// changed for a while are drawn once into a still, which is shown in their place until one of them changes.
/// </summary>
sealed class Stills(Lineup lineup, Patches changes)
{
    /// <summary>Pictures without a change after which a thing, or the look of all things, counts as resting.</summary>
    const int Patience = 4;

    /// <summary>What has rested for so long gets stills of its own, which no neighbour that rests for a moment only can spoil.</summary>
    const int Calm = 60;

    const int MaxCount = 40;

    /// <summary>How much more than showing a still it must cost to draw what is on it.</summary>
    const float MinGain = 1.5f;

    /// <param name="area">The pixels that its things may cover.</param>
    /// <param name="patience">How long they had rested.</param>
    sealed class Still(int start, int end, SKRectI area, int patience) : IDisposable
    {
        public int Start { get; set; } = start;
        public int Count { get; } = end - start;
        public int End => Start + Count;
        public SKRectI Area => area;
        public int Patience => patience;

        /// <summary>What it is being drawn on.</summary>
        public SKSurface? Surface { get; set; }

        /// <summary>None before it is needed.</summary>
        public SKImage? Image { get; set; }

        public void Dispose() => Image?.Dispose();
    }

    readonly List<Still> stills = [];
    (SKRectI Bounds, GRRecordingContext? Gpu) target;
    int looks, picture, looksSince, next, upcoming;
    Still? current;

    /// <summary>While it learns, everything is only gone through.</summary>
    public bool IsLearning { get; private set; }

    /// <summary>How large the picture is.</summary>
    public SKSizeI Screen => new(target.Bounds.Right, target.Bounds.Bottom);

    /// <summary>True while nothing of what is being gone through has to be drawn.</summary>
    public bool IsShowing => IsLearning || current is { Surface: null };

    /// <summary>What need not be drawn of the thing that comes next.</summary>
    public SKRectI Hidden { get; private set; }

    /// <summary>Whether that moves by parts of pixels.</summary>
    public bool Glides { get; private set; }

    /// <summary>Whether it was learned of; else it came by surprise.</summary>
    public bool IsKnown { get; private set; }

    /// <summary>How its space lies on the screen, if it is known.</summary>
    public FlatSpace Space { get; private set; }

    /// <summary>Before a picture: lets it learn what there is.</summary>
    /// <param name="looks">Changes when anything may look different without knowing it.</param>
    /// <param name="isAnew">Nothing is there yet of the picture before.</param>
    /// <param name="inParts">Only what has changed is drawn.</param>
    public void Learn(SKCanvas canvas, int looks, bool isAnew, bool inParts)
    {
        picture++;
        isAnew |= Aim(canvas);
        changes.Begin(target.Bounds, inParts);
        if (this.looks != looks)
        {
            (this.looks, looksSince, isAnew) = (looks, picture, true);
            DropAll();
        }
        if (isAnew)
            changes.AddAll();
        lineup.Begin();
        IsLearning = true;
    }

    /// <summary>Starts the picture itself.</summary>
    public void Begin()
    {
        (IsLearning, next, upcoming) = (false, 0, 0);
        lineup.Compare(picture, changes);
        changes.Cut();
        FindStills();
        if (picture - looksSince >= Patience && picture % Patience == 0)
        {
            Choose(Calm);
            Choose(Patience);
        }
        stills.Sort(static (a, b) => a.Start.CompareTo(b.Start));
    }

    /// <summary>False when a still already shows the next thing in line.</summary>
    public bool MustDraw(Visual visual, Painter painter)
    {
        if (IsLearning)
        {
            painter.Locate(visual, ref lineup.Add(new(visual, painter.Eye)));
            lineup.AddSpots(painter.SpotsOf(visual));
            return false;
        }
        if (next == current?.End)
            Leave(painter);
        if (next >= lineup.Count || lineup.VisualAt(next) != visual)
        {
            (Hidden, Glides, IsKnown) = (default, true, false);
            visual.GameObject.World.Redraw();
            return true;
        }
        if (upcoming < stills.Count && stills[upcoming].Start == next)
            Enter(stills[upcoming++], painter);
        ref readonly var place = ref lineup[next];
        (Glides, IsKnown) = (place.Glides, true);
        Space = place.Space;
        // Only what is drawn on the same canvas hides it for good. What has just come is drawn even out of sight, to have its picture decoded.
        Hidden = IsShowing || target.Gpu != null ? default : lineup.HiddenOf(next, current?.End ?? lineup.Count);
        next++;
        if (IsShowing || Hidden == place.Area)
            return false;
        if (current == null)
            return place.CameAt == picture || changes.Touch(place.Area);
        if (!Hidden.IsEmpty)
            Hidden = SKRectI.Create(Hidden.Left - current.Area.Left, Hidden.Top - current.Area.Top, Hidden.Width, Hidden.Height);
        return true;
    }

    /// <summary>Ends what one camera sees.</summary>
    public void Leave(Painter painter)
    {
        if (current == null)
            return;
        if (current.Surface is { } surface)
        {
            // With a graphics processor the last things may still wait to be drawn there.
            painter.Return();
            current.Image = surface.Snapshot();
            current.Surface = null;
            surface.Dispose();
        }
        if (current.Image != null && changes.Touch(current.Area))
            painter.Paste(current.Image, current.Area.Location);
        current = null;
    }

    void Enter(Still still, Painter painter)
    {
        current = still;
        if (still.Image != null || !changes.Touch(still.Area))
            return;
        still.Surface = CameraPicture.Create(target.Gpu, still.Area.Size);
        painter.DrawOn(still.Surface.Canvas, still.Area.Location);
    }

    /// <summary>True when the pictures are shown on something new.</summary>
    bool Aim(SKCanvas canvas)
    {
        var now = (canvas.DeviceClipBounds, canvas.Context);
        if (target == now)
            return false;
        target = now;
        DropAll();
        return true;
    }

    /// <summary>Stills whose things still follow each other as before, and look as before, are as good as ever.</summary>
    void FindStills()
    {
        for (var i = stills.Count - 1; i >= 0; i--)
        {
            var (start, first) = (stills[i].Start, lineup.VisualBefore(stills[i].Start));
            if (start >= lineup.Count || lineup.VisualAt(start) != first)
                for (start = 0; start < lineup.Count && lineup.VisualAt(start) != first;)
                    start++;
            if (IsSame(stills[i], start))
                stills[i].Start = start;
            else
                Drop(i);
        }
    }

    bool IsSame(Still still, int start)
    {
        for (var i = 0; i < still.Count; i++)
            if (start + i >= lineup.Count || lineup[start + i].ChangedAt == picture || !lineup.IsSame(still.Start + i, start + i))
                return false;
        return start + still.Count == lineup.Count || lineup[start + still.Count] is { IsFirst: true } or { IsFree: true };
    }

    void DropAll()
    {
        while (stills.Count > 0)
            Drop(stills.Count - 1);
    }

    void Drop(int index)
    {
        stills[index].Dispose();
        stills.RemoveAt(index);
    }

    /// <summary>
    /// Makes stills of runs that rest. A run begins and ends where no mask is open. What is calm is kept in few large ones, other
    /// things only together with those that lie close by: one that stirs should not spoil all.
    /// </summary>
    void Choose(int patience)
    {
        var (start, end) = (-1, -1);
        var (cost, gain) = (0f, 0f);
        var (area, extent) = (default(SKRectI), default(SKRectI));
        for (var i = 0; i <= lineup.Count; i++)
        {
            var isEnd = i == lineup.Count || lineup[i].IsFirst;
            var isFree = isEnd || lineup[i].IsFree;
            var rests = i < lineup.Count && picture - lineup[i].ChangedAt >= patience && !IsInStill(i, patience);
            var next = rests ? SKRectI.Intersect(lineup[i].Area, target.Bounds) : default;
            if (start >= 0 && isFree)
                (end, gain, extent) = (i, cost, area);
            if (start >= 0 && (isEnd || !rests || isFree && patience < Calm && Strays(next, area)))
            {
                Keep(start, end, gain, extent, patience);
                start = -1;
            }
            if (start < 0 && rests && isFree)
                (start, end, cost, gain, area, extent) = (i, i, 0, 0, default, default);
            if (start < 0 || Pixels(next) == 0)
                continue;
            cost += lineup.VisualAt(i).Effort + Pixels(next);
            area = Join(area, next);
        }
    }

    void Keep(int start, int end, float gain, SKRectI area, int patience)
    {
        if (gain <= MinGain * (Visual.LeastEffort + Pixels(area)))
            return;
        for (var i = stills.Count - 1; i >= 0; i--)
            if (stills[i].Start < end && stills[i].End > start)
                Drop(i);
        if (stills.Count < MaxCount)
            stills.Add(new(start, end, area, patience));
    }

    /// <summary>Stills of things that rest for a moment only give way to those of calm ones.</summary>
    bool IsInStill(int index, int patience)
    {
        foreach (var still in stills)
            if (index >= still.Start && index < still.End && still.Patience >= patience)
                return true;
        return false;
    }

    /// <summary>Whether most of what would hold both were empty.</summary>
    static bool Strays(SKRectI next, SKRectI area) =>
        Pixels(next) > 0 && Pixels(area) > 0 && Pixels(SKRectI.Union(area, next)) > Pixels(area) + Pixels(next) + Visual.LeastEffort;

    static SKRectI Join(SKRectI a, SKRectI b) => a.IsEmpty ? b : SKRectI.Union(a, b);

    static float Pixels(SKRectI area) => (float)area.Width * area.Height;
}
