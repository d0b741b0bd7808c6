using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// Draws neighbouring items that have not changed for a while into a single picture, a still, which is shown until one of them
/// changes. While a card flies, for example, the hundreds of items around it need not be drawn again.
/// </summary>
sealed class Stills(DrawList drawList, DirtyTiles dirty)
{
    /// <summary>Frames without a change after which an item may become part of a still.</summary>
    const int ShortRest = 4;

    /// <summary>
    /// Frames without a change after which an item may become part of a larger still, without items that only pause for a moment.
    /// </summary>
    const int LongRest = 60;

    const int MaxStills = 40;

    /// <summary>A still is only created if drawing its items costs this many times as much as showing it.</summary>
    const float MinGain = 1.5f;

    /// <param name="start">Index of its first item in the draw list.</param>
    /// <param name="end">Index after its last item.</param>
    /// <param name="area">Pixels that the items may cover.</param>
    /// <param name="rest">Frames for which all items had not changed: <see cref="ShortRest"/> or <see cref="LongRest"/>.</param>
    sealed class Still(int start, int end, SKRectI area, int rest) : IDisposable
    {
        public int Start { get; set; } = start;
        public int Count { get; } = end - start;
        public int End => Start + Count;
        public SKRectI Area => area;
        public int Rest => rest;

        /// <summary>Surface on which the items are being drawn; null before and after that.</summary>
        public SKSurface? Surface { get; set; }

        /// <summary>Picture of all items; null until the still is first needed.</summary>
        public SKImage? Image { get; set; }

        public void Dispose() => Image?.Dispose();
    }

    readonly List<Still> stills = [];

    /// <summary>Pixels of the canvas, and its GPU; null if the CPU draws.</summary>
    (SKRectI Bounds, GRRecordingContext? Gpu) target;

    /// <summary>Number of the current frame.</summary>
    int frame;

    int looksVersion;

    /// <summary>Number of the frame in which <see cref="looksVersion"/> last changed.</summary>
    int looksChangedAt;

    /// <summary>Index in the draw list of the item that is expected next.</summary>
    int nextItem;

    /// <summary>Index of the first still that has not been reached in this frame.</summary>
    int nextStill;

    /// <summary>The still to which the current item belongs; null if it is drawn separately.</summary>
    Still? current;

    /// <summary>Whether this is the first of the two passes of a frame, which only records what there is to draw.</summary>
    public bool IsRecording { get; private set; }

    public SKSizeI ScreenSize => new(target.Bounds.Right, target.Bounds.Bottom);

    /// <summary>
    /// Whether nothing has to be drawn at the moment: while recording, and for items that a finished still shows.
    /// </summary>
    public bool IsSkipping => IsRecording || current is { Surface: null };

    /// <summary>Pixels of the current item that need not be drawn, because a later item hides them.</summary>
    public SKRectI Hidden { get; private set; }

    /// <summary>Whether the current item moves by fractions of a pixel.</summary>
    public bool Glides { get; private set; }

    /// <summary>Whether the current item was recorded. One that appears only while the frame is drawn was not.</summary>
    public bool IsKnown { get; private set; }

    /// <summary>From the current item's local coordinates to pixels, if it <see cref="IsKnown"/>.</summary>
    public PixelTransform Transform { get; private set; }

    /// <summary>Starts the first pass of a frame, which records what there is to draw.</summary>
    /// <param name="looksVersion">Changes when anything may look different, even items that have not noticed it.</param>
    /// <param name="drawsAll">Whether to draw everything, even if nothing has changed.</param>
    /// <param name="allowsParts">Whether it is enough to draw the parts that have changed.</param>
    public void BeginRecording(SKCanvas canvas, int looksVersion, bool drawsAll, bool allowsParts)
    {
        frame++;
        drawsAll |= SetTarget(canvas);
        dirty.Begin(target.Bounds, allowsParts);
        if (this.looksVersion != looksVersion)
        {
            this.looksVersion = looksVersion;
            looksChangedAt = frame;
            drawsAll = true;
            DropAll();
        }
        if (drawsAll)
            dirty.AddAll();
        drawList.Begin();
        IsRecording = true;
    }

    /// <summary>Starts the second pass of a frame, which draws.</summary>
    public void BeginDrawing()
    {
        IsRecording = false;
        nextItem = 0;
        nextStill = 0;
        drawList.Compare(frame, dirty);
        dirty.FindAreas();
        UpdateStills();
        if (frame - looksChangedAt >= ShortRest && frame % ShortRest == 0)
        {
            CreateStills(LongRest);
            CreateStills(ShortRest);
        }
        stills.Sort(static (a, b) => a.Start.CompareTo(b.Start));
    }

    /// <summary>
    /// Moves on to the next item. Returns whether it must be drawn now. That is not the case while recording, if a still shows
    /// it, or if nothing has changed in its area.
    /// </summary>
    public bool MustDrawNext(Visual visual, Painter painter)
    {
        if (IsRecording)
        {
            painter.Locate(visual, ref drawList.Add(new(visual, painter.Camera)));
            drawList.AddSpots(painter.SpotsOf(visual));
            return false;
        }
        if (nextItem == current?.End)
            Leave(painter);
        if (nextItem >= drawList.Count || drawList.VisualAt(nextItem) != visual)
        {
            Hidden = default;
            Glides = true;
            IsKnown = false;
            visual.GameObject.World.Redraw();
            return true;
        }
        if (nextStill < stills.Count && stills[nextStill].Start == nextItem)
            Enter(stills[nextStill++], painter);
        ref readonly var placement = ref drawList[nextItem];
        Glides = placement.Glides;
        IsKnown = true;
        Transform = placement.Transform;
        // Items beyond the end of a still do not count, because they may move away while the still is kept.
        Hidden = IsSkipping || target.Gpu != null ? default : drawList.HiddenOf(nextItem, current?.End ?? drawList.Count);
        nextItem++;
        if (IsSkipping || Hidden == placement.Area)
            return false;
        // A new item is drawn even beside the screen, so that its texture is decoded before it comes into view.
        if (current == null)
            return placement.AddedAt == frame || dirty.Touches(placement.Area);
        if (!Hidden.IsEmpty)
            Hidden = SKRectI.Create(Hidden.Left - current.Area.Left, Hidden.Top - current.Area.Top, Hidden.Width, Hidden.Height);
        return true;
    }

    /// <summary>Finishes the current still, if there is one, and shows it.</summary>
    public void Leave(Painter painter)
    {
        if (current == null)
            return;
        if (current.Surface is { } surface)
        {
            // Draws the last sprites, which the painter may still be collecting for the GPU.
            painter.Return();
            current.Image = surface.Snapshot();
            current.Surface = null;
            surface.Dispose();
        }
        if (current.Image != null && dirty.Touches(current.Area))
            painter.Paste(current.Image, current.Area.Location);
        current = null;
    }

    void Enter(Still still, Painter painter)
    {
        current = still;
        if (still.Image != null || !dirty.Touches(still.Area))
            return;
        still.Surface = CameraPicture.Create(target.Gpu, still.Area.Size);
        painter.DrawOn(still.Surface.Canvas, still.Area.Location);
    }

    /// <summary>
    /// Drops all stills if the canvas has another size or GPU context than before. Returns whether they were dropped.
    /// </summary>
    bool SetTarget(SKCanvas canvas)
    {
        var now = (canvas.DeviceClipBounds, canvas.Context);
        if (target == now)
            return false;
        target = now;
        DropAll();
        return true;
    }

    /// <summary>
    /// Finds the items of each still in the new draw list. Drops a still when they have changed or are no longer neighbours.
    /// </summary>
    void UpdateStills()
    {
        for (var i = stills.Count - 1; i >= 0; i--)
        {
            var start = stills[i].Start;
            var first = drawList.PreviousVisualAt(start);
            if (start >= drawList.Count || drawList.VisualAt(start) != first)
                for (start = 0; start < drawList.Count && drawList.VisualAt(start) != first;)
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
            if (start + i >= drawList.Count || drawList[start + i].ChangedAt == frame || !drawList.IsSame(still.Start + i, start + i))
                return false;
        return start + still.Count == drawList.Count || drawList[start + still.Count] is { IsFirst: true } or { IsTopLevel: true };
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
    /// Creates stills for neighbouring items that have not changed for a number of frames. After a long rest, items share a few
    /// large stills. After a short one, only items close to each other share a still, because any of them may soon change, and
    /// then all have to be drawn again.
    /// </summary>
    void CreateStills(int rest)
    {
        // Describes the still that is being put together. It cannot end within a mask, so the values at the last possible end are
        // noted, too.
        var start = -1;
        var end = -1;
        var cost = 0f;
        var costAtEnd = 0f;
        var area = default(SKRectI);
        var areaAtEnd = default(SKRectI);
        for (var i = 0; i <= drawList.Count; i++)
        {
            var isEndOfCamera = i == drawList.Count || drawList[i].IsFirst;
            var isTopLevel = isEndOfCamera || drawList[i].IsTopLevel;
            var isResting = i < drawList.Count && frame - drawList[i].ChangedAt >= rest && !IsInStill(i, rest);
            var next = isResting ? SKRectI.Intersect(drawList[i].Area, target.Bounds) : default;
            var isTooFar = isTopLevel && rest < LongRest && IsFarFrom(area, next);
            if (start >= 0 && isTopLevel)
            {
                end = i;
                costAtEnd = cost;
                areaAtEnd = area;
            }
            if (start >= 0 && (isEndOfCamera || !isResting || isTooFar))
            {
                AddIfUseful(start, end, costAtEnd, areaAtEnd, rest);
                start = -1;
            }
            if (start < 0 && isResting && isTopLevel)
            {
                start = i;
                end = i;
                cost = 0;
                costAtEnd = 0;
                area = default;
                areaAtEnd = default;
            }
            if (start < 0 || Pixels(next) == 0)
                continue;
            cost += drawList.VisualAt(i).Effort + Pixels(next);
            area = Join(area, next);
        }
    }

    /// <param name="cost">Cost of drawing the items one by one, in pixels that could be filled in the same time.</param>
    void AddIfUseful(int start, int end, float cost, SKRectI area, int rest)
    {
        if (cost <= MinGain * (Visual.LeastEffort + Pixels(area)))
            return;
        for (var i = stills.Count - 1; i >= 0; i--)
            if (stills[i].Start < end && stills[i].End > start)
                Drop(i);
        if (stills.Count < MaxStills)
            stills.Add(new(start, end, area, rest));
    }

    /// <summary>Whether an item belongs to a still that was created after at least this many frames without a change.</summary>
    bool IsInStill(int index, int rest)
    {
        foreach (var still in stills)
            if (index >= still.Start && index < still.End && still.Rest >= rest)
                return true;
        return false;
    }

    /// <summary>Whether a still for both areas would be mostly empty.</summary>
    static bool IsFarFrom(SKRectI area, SKRectI next) =>
        Pixels(next) > 0 && Pixels(area) > 0 && Pixels(SKRectI.Union(area, next)) > Pixels(area) + Pixels(next) + Visual.LeastEffort;

    static SKRectI Join(SKRectI a, SKRectI b) => a.IsEmpty ? b : SKRectI.Union(a, b);

    static float Pixels(SKRectI area) => (float)area.Width * area.Height;
}
