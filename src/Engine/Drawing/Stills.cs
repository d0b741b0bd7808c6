using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// Keeps pictures of what rests. While one card flies, hundreds of things around it stand still: neighbours that have not
/// changed for a while are drawn once into a still, which is shown in their place until one of them changes.
/// </summary>
sealed class Stills
{
    /// <summary>Pictures without a change after which a thing, or the look of all things, counts as resting.</summary>
    const int Patience = 4;

    /// <summary>Showing a still costs as much as filling the screen once: few are kept, and only for things that cost more.</summary>
    const int MaxCount = 4;

    const float MinGain = 1.5f;

    /// <summary>What drawing a thing costs besides its pixels, in pixels.</summary>
    const float Effort = 8000;

    /// <param name="Eye">The camera that sees it; null for what lies over all of them.</param>
    /// <param name="IsFirst">The first one that its camera sees.</param>
    /// <param name="IsFree">No mask or layer is open around it.</param>
    readonly record struct Step(Visual Visual, Camera? Eye, float Cost, bool IsFirst, bool IsFree)
    {
        public int ChangedAt => Math.Max(Visual.ChangedAt, Eye?.MovedAt ?? 0);

        public void Compare(int picture)
        {
            Visual.Compare(picture);
            if (IsFirst)
                Eye?.Compare(picture);
        }
    }

    sealed class Still(int start, int end, SKSurface surface)
    {
        public int Start { get; set; } = start;
        public int Count { get; } = end - start;
        public int End => Start + Count;
        public SKSurface Surface { get; } = surface;
        public bool IsDrawn { get; set; }
    }

    List<Step> steps = [], stepsBefore = [];
    readonly List<Still> stills = [];
    readonly Stack<SKSurface> spare = new();
    (SKRectI Bounds, GRRecordingContext? Gpu) target;
    int order = -1, looks, picture, looksSince, next;
    Still? current;

    /// <summary>While it learns, everything is only gone through.</summary>
    public bool IsLearning { get; private set; }

    /// <summary>True while nothing of what is being gone through has to be drawn.</summary>
    public bool IsShowing => IsLearning || current is { IsDrawn: true };

    /// <summary>Before a picture. True when things may come in another order than last time: let it go through all of them first.</summary>
    /// <param name="looks">Changes when anything may look different without knowing it.</param>
    public bool MustLearn(SKCanvas canvas, int order, int looks)
    {
        picture++;
        Aim(canvas);
        if (this.looks != looks)
        {
            (this.looks, looksSince) = (looks, picture);
            DropAll();
        }
        if (this.order == order)
            return false;
        this.order = order;
        (steps, stepsBefore) = (stepsBefore, steps);
        steps.Clear();
        return IsLearning = true;
    }

    /// <summary>Starts a picture.</summary>
    public void Begin()
    {
        if (IsLearning)
            FindStills();
        (IsLearning, next) = (false, 0);
        foreach (var step in steps)
            step.Compare(picture);
        for (var i = stills.Count - 1; i >= 0; i--)
            if (!Rests(stills[i]))
                Drop(i);
        if (picture - looksSince >= Patience && picture % Patience == 0)
            Choose();
    }

    /// <summary>False when a still already shows the next thing in line.</summary>
    public bool MustDraw(Visual visual, Painter painter)
    {
        if (IsLearning)
        {
            steps.Add(new(visual, painter.Eye, Effort + painter.PixelsOf(visual), painter.IsFirst, painter.IsFree));
            return false;
        }
        if (next == current?.End)
            Leave(painter);
        if (next >= steps.Count || steps[next].Visual != visual)
        {
            visual.GameObject.World.Redraw();
            return true;
        }
        for (var i = 0; i < stills.Count && current == null; i++)
            if (stills[i].Start == next)
                Enter(stills[i], painter);
        next++;
        return !IsShowing;
    }

    /// <summary>Ends what one camera sees.</summary>
    public void Leave(Painter painter)
    {
        if (current == null)
            return;
        painter.Paste(current.Surface);
        current.IsDrawn = true;
        current = null;
    }

    void Enter(Still still, Painter painter)
    {
        current = still;
        if (still.IsDrawn)
            return;
        still.Surface.Canvas.Clear();
        painter.DrawOn(still.Surface.Canvas);
    }

    /// <summary>Stills are as large as what they are shown on, so that everything keeps its pixels.</summary>
    void Aim(SKCanvas canvas)
    {
        var now = (canvas.DeviceClipBounds, canvas.Context);
        if (target == now)
            return;
        target = now;
        order = -1;
        DropAll();
        while (spare.TryPop(out var surface))
            surface.Dispose();
    }

    /// <summary>Stills whose things still follow each other as before are as good as ever.</summary>
    void FindStills()
    {
        for (var i = stills.Count - 1; i >= 0; i--)
        {
            var start = 0;
            while (start < steps.Count && steps[start].Visual != stepsBefore[stills[i].Start].Visual)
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
            if (start + i >= steps.Count || steps[start + i].Visual != stepsBefore[still.Start + i].Visual || steps[start + i].Eye != stepsBefore[still.Start + i].Eye || steps[start + i].IsFree != stepsBefore[still.Start + i].IsFree)
                return false;
        return start + still.Count == steps.Count || steps[start + still.Count] is { IsFirst: true } or { IsFree: true };
    }

    bool Rests(Still still)
    {
        for (var i = still.Start; i < still.End; i++)
            if (steps[i].ChangedAt == picture)
                return false;
        return true;
    }

    void DropAll()
    {
        while (stills.Count > 0)
            Drop(stills.Count - 1);
    }

    void Drop(int index)
    {
        spare.Push(stills[index].Surface);
        stills.RemoveAt(index);
    }

    /// <summary>Makes stills of runs that rest. A run begins and ends where no mask is open.</summary>
    void Choose()
    {
        var (start, end) = (-1, -1);
        var (cost, gain) = (0f, 0f);
        for (var i = 0; i <= steps.Count; i++)
        {
            var isEnd = i == steps.Count || steps[i].IsFirst;
            if (start >= 0 && (isEnd || steps[i].IsFree))
                (end, gain) = (i, cost);
            var rests = i < steps.Count && picture - steps[i].ChangedAt >= Patience && !IsInStill(i);
            if (start >= 0 && (isEnd || !rests))
            {
                Keep(start, end, gain);
                start = -1;
            }
            if (start < 0 && rests && steps[i].IsFree)
                (start, end, cost, gain) = (i, i, 0, 0);
            if (start >= 0)
                cost += steps[i].Cost;
        }
    }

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
            stills.Add(new(start, end, spare.TryPop(out var surface) ? surface : CameraPicture.Create(target.Gpu, new(target.Bounds.Right, target.Bounds.Bottom))));
    }
}
