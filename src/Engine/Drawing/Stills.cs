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

    /// <summary>Showing a still costs as much as filling the screen once: few are kept, and only for things that cost more.</summary>
    const int MaxCount = 6;

    const float MinGain = 1.5f;

    /// <summary>What drawing a thing costs besides its pixels, in pixels.</summary>
    const float Effort = 8000;

    sealed class Still(int start, int end, SKSurface surface)
    {
        public int Start { get; set; } = start;
        public int Count { get; } = end - start;
        public int End => Start + Count;
        public SKSurface Surface { get; } = surface;

        /// <summary>None while it is still to be drawn.</summary>
        public SKImage? Image { get; set; }
    }

    readonly List<Still> stills = [];
    readonly Stack<SKSurface> spare = new();
    (SKRectI Bounds, GRRecordingContext? Gpu) target;
    int looks, picture, looksSince, next;
    Still? current;

    /// <summary>While it learns, everything is only gone through.</summary>
    public bool IsLearning { get; private set; }

    /// <summary>How large the picture is.</summary>
    public SKSizeI Screen => new(target.Bounds.Right, target.Bounds.Bottom);

    /// <summary>True while nothing of what is being gone through has to be drawn.</summary>
    public bool IsShowing => IsLearning || current is { Image: not null };

    /// <summary>What need not be drawn of the thing that comes next.</summary>
    public SKRectI Hidden { get; private set; }

    /// <summary>Whether that moves by parts of pixels.</summary>
    public bool Glides { get; private set; }

    /// <summary>Before a picture: lets it learn what there is.</summary>
    /// <param name="looks">Changes when anything may look different without knowing it.</param>
    /// <param name="isAnew">Nothing is there yet of the picture before.</param>
    public void Learn(SKCanvas canvas, int looks, bool isAnew)
    {
        picture++;
        isAnew |= Aim(canvas);
        changes.Begin(target.Bounds);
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
        (IsLearning, next) = (false, 0);
        lineup.Compare(picture, changes);
        changes.Cut();
        FindStills();
        if (picture - looksSince < Patience || picture % Patience != 0)
            return;
        Choose(Calm);
        Choose(Patience);
    }

    /// <summary>False when a still already shows the next thing in line.</summary>
    public bool MustDraw(Visual visual, Painter painter)
    {
        if (IsLearning)
        {
            lineup.Add(painter.PlaceOf(visual), painter.SpotsOf(visual));
            return false;
        }
        if (next == current?.End)
            Leave(painter);
        if (next >= lineup.Count || lineup[next].Visual != visual)
        {
            (Hidden, Glides) = (default, true);
            visual.GameObject.World.Redraw();
            return true;
        }
        for (var i = 0; i < stills.Count && current == null; i++)
            if (stills[i].Start == next)
                Enter(stills[i], painter);
        var place = lineup[next];
        Glides = place.Glides;
        // Only what is drawn on the same canvas hides it for good. What has just come is drawn even out of sight, to have its picture decoded.
        Hidden = IsShowing ? default : lineup.HiddenOf(next, current?.End ?? lineup.Count);
        next++;
        return !IsShowing && Hidden != place.Area && (current != null || place.CameAt == picture || changes.Touch(place.Area));
    }

    /// <summary>Ends what one camera sees.</summary>
    public void Leave(Painter painter)
    {
        if (current == null)
            return;
        painter.Paste(current.Image ??= current.Surface.Snapshot());
        current = null;
    }

    void Enter(Still still, Painter painter)
    {
        current = still;
        if (still.Image != null)
            return;
        still.Surface.Canvas.Clear();
        painter.DrawOn(still.Surface.Canvas);
    }

    /// <summary>Stills are as large as what they are shown on, so that everything keeps its pixels. True when that is new.</summary>
    bool Aim(SKCanvas canvas)
    {
        var now = (canvas.DeviceClipBounds, canvas.Context);
        if (target == now)
            return false;
        target = now;
        DropAll();
        while (spare.TryPop(out var surface))
            surface.Dispose();
        return true;
    }

    /// <summary>Stills whose things still follow each other as before, and look as before, are as good as ever.</summary>
    void FindStills()
    {
        for (var i = stills.Count - 1; i >= 0; i--)
        {
            var (start, first) = (stills[i].Start, lineup.Before[stills[i].Start]);
            if (start >= lineup.Count || lineup[start].Visual != first.Visual)
                for (start = 0; start < lineup.Count && lineup[start].Visual != first.Visual;)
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
            if (start + i >= lineup.Count || lineup[start + i].ChangedAt == picture || !lineup[start + i].Holds(lineup.Before[still.Start + i]))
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
        stills[index].Image?.Dispose();
        spare.Push(stills[index].Surface);
        stills.RemoveAt(index);
    }

    /// <summary>Makes stills of runs that rest. A run begins and ends where no mask is open.</summary>
    void Choose(int patience)
    {
        var (start, end) = (-1, -1);
        var (cost, gain) = (0f, 0f);
        for (var i = 0; i <= lineup.Count; i++)
        {
            var isEnd = i == lineup.Count || lineup[i].IsFirst;
            if (start >= 0 && (isEnd || lineup[i].IsFree))
                (end, gain) = (i, cost);
            var rests = i < lineup.Count && picture - lineup[i].ChangedAt >= patience && !IsInStill(i);
            if (start >= 0 && (isEnd || !rests))
            {
                Keep(start, end, gain);
                start = -1;
            }
            if (start < 0 && rests && lineup[i].IsFree)
                (start, end, cost, gain) = (i, i, 0, 0);
            if (start >= 0)
                cost += CostOf(lineup[i].Area);
        }
    }

    static float CostOf(SKRectI area) => Effort + (float)area.Width * area.Height;

    bool IsInStill(int index)
    {
        foreach (var still in stills)
            if (index >= still.Start && index < still.End)
                return true;
        return false;
    }

    void Keep(int start, int end, float gain)
    {
        if (stills.Count < MaxCount && gain > MinGain * target.Bounds.Width * target.Bounds.Height)
            stills.Add(new(start, end, spare.TryPop(out var surface) ? surface : CameraPicture.Create(target.Gpu, Screen)));
    }
}
