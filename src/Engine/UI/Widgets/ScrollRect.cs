using System.Numerics;
using Zoqa.Engine.Motion;

namespace Zoqa.Engine.UI;

public enum ScrollMovement
{
    /// <summary>Can be pulled beyond the edges, and springs back.</summary>
    Elastic,

    /// <summary>Stops at the edges.</summary>
    Clamped,

    /// <summary>Can be moved to any place.</summary>
    Free,
}

/// <summary>Shows a part of larger content, which the player scrolls by dragging it or with the wheel.</summary>
public partial class ScrollRect : Component, IDragPressHandler, IDragFilter, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    /// <summary>Distance for one notch of the wheel, in layout units.</summary>
    public const float WheelStep = 160;

    RectTransform? viewport;
    Scrollbar? scrollbar;

    /// <summary>Distance from the content's position to the point at which the player has grabbed it.</summary>
    Vector2 grip;

    /// <summary>Distance that the content still has to move because of the wheel.</summary>
    Vector2 wheelDistance;

    /// <summary>Position of the content when <see cref="ValueChanged"/> was last raised.</summary>
    Vector2 lastPosition;

    /// <summary>Sizes of the viewport and the content at that time.</summary>
    (Vector2 View, Vector2 Content) lastSizes;

    /// <summary>Movement that <see cref="MoveTo"/> has started.</summary>
    Tween motion;

    /// <summary>Id of the finger that drags the content, if any.</summary>
    int? finger;

    /// <summary>The object that is scrolled; a child of the viewport.</summary>
    public RectTransform? Content { get; set; }

    /// <summary>The rectangle in which the content is visible; this object by default.</summary>
    public RectTransform? Viewport { get => viewport ?? GameObject?.RectTransform; set => viewport = value; }

    public bool Horizontal { get; set; } = true;

    public bool Vertical { get; set; } = true;

    public ScrollMovement Movement { get; set; }

    /// <summary>Whether the content continues to move when it is released.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>The vertical scrollbar, whose direction has to be <see cref="Direction.BottomToTop"/>.</summary>
    public Scrollbar? VerticalScrollbar
    {
        get => scrollbar;
        set
        {
            if (scrollbar != null)
                scrollbar.ValueChanged -= ScrollVertically;
            scrollbar = value;
            if (scrollbar != null)
                scrollbar.ValueChanged += ScrollVertically;
        }
    }

    /// <summary>Speed of the content, in layout units per second.</summary>
    [Runtime] public Vector2 Velocity { get; set; }

    /// <summary>Scroll position. (0, 0) shows the lower left corner of the content, (1, 1) the upper right one.</summary>
    [Runtime]
    public Vector2 NormalizedPosition
    {
        get => Content == null ? Vector2.UnitY : new(Normalized(Axis.Horizontal), Normalized(Axis.Vertical));
        set
        {
            ScrollHorizontally(value.X);
            ScrollVertically(value.Y);
        }
    }

    /// <summary>
    /// Raised with <see cref="NormalizedPosition"/> in each frame in which the content has moved, for whatever reason.
    /// </summary>
    [Runtime] public Signal<Vector2> ValueChanged { get; set; } = new();

    public void StopMovement()
    {
        motion.Kill();
        Velocity = default;
        wheelDistance = default;
    }

    /// <summary>
    /// Moves the content to an anchored position, immediately or within some seconds. A drag or the wheel interrupts this.
    /// </summary>
    public void MoveTo(Vector2 position, float seconds = 0)
    {
        StopMovement();
        if (seconds > 0)
            motion = Content!.AnchoredMoveTo(position, seconds).Eased(Ease.Linear);
        else
            Content!.AnchoredPosition = position;
    }

    public void ScrollHorizontally(float position) => ScrollTo(Axis.Horizontal, position);

    public void ScrollVertically(float position) => ScrollTo(Axis.Vertical, position);

    public virtual void OnDragPress(PointerEvent e) => StopMovement();

    public bool CanDrag(Vector2 direction) => MathF.Abs(direction.X) > MathF.Abs(direction.Y) ? Horizontal : Vertical;

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (finger != null || Content == null)
            return;
        finger = e.Id;
        grip = Viewport!.ScreenToLocal(e.Position) - Content.AnchoredPosition;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (finger != e.Id || Content == null)
            return;
        var distance = (Viewport!.ScreenToLocal(e.Position) - grip - Content.AnchoredPosition) * FreeAxes;
        var back = ReturnDistance(distance);
        if (Movement == ScrollMovement.Elastic)
            back -= new Vector2(Stretch(back.X, Viewport!.Size.X), Stretch(back.Y, Viewport.Size.Y));
        Content.AnchoredPosition += distance + back;
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (finger == e.Id)
            finger = null;
    }

    public virtual void OnScroll(PointerEvent e) => ScrollBy(e.Scroll * WheelStep);

    /// <summary>
    /// Scrolls smoothly by a distance, at most to the edge. Positive values scroll up and to the right. In a list that is only
    /// horizontal, up means left.
    /// </summary>
    public void ScrollBy(Vector2 distance)
    {
        if (Content == null)
            return;
        motion.Kill();
        Velocity = default;
        wheelDistance -= new Vector2(Vertical ? distance.X : distance.X - distance.Y, distance.Y) * FreeAxes;
        wheelDistance += ReturnDistance(wheelDistance);
    }

    protected internal override void Start()
    {
        // An empty image receives drags and the wheel between the entries of a list.
        if (GameObject.GetComponent<Graphic>() == null)
            GameObject.AddComponent<RawImage>();
        if (Content != null && Content.GameObject.GetComponent<PixelSnap>() == null)
            Content.GameObject.AddComponent<PixelSnap>();
    }

    protected internal override void OnDisable()
    {
        finger = null;
        StopMovement();
    }

    protected internal override void LateUpdate()
    {
        if (Content == null || Viewport == null)
            return;
        Layout.Run();
        var seconds = Time.UnscaledDeltaTime;
        var sizes = (Viewport.Size, Content.Size);
        if (finger == null)
        {
            if (sizes != lastSizes)
                Content.AnchoredPosition += ReturnDistance(default);
            Content.AnchoredPosition += Advance(seconds);
        }
        else if (seconds > 0)
            Velocity = Vector2.Lerp(Velocity, (Content.AnchoredPosition - lastPosition) / seconds, MathF.Min(1, 10 * seconds));
        if (sizes == lastSizes && Content.AnchoredPosition == lastPosition)
            return;
        lastSizes = sizes;
        lastPosition = Content.AnchoredPosition;
        UpdateScrollbar();
        ValueChanged.Raise(NormalizedPosition);
    }

    /// <summary>Distance between the first and the last scroll position, in layout units.</summary>
    internal float Length => Content == null ? 0 : Along(Vector2.Max(ContentArea.Size - Viewport!.Size, default));

    /// <summary>Length of the visible part, in layout units.</summary>
    internal float PageLength => Along(Viewport!.Size);

    float Along(Vector2 size) => Vertical ? size.Y : Horizontal ? size.X : 0;

    /// <summary>1 for each direction in which the content can be scrolled, and 0 for the other.</summary>
    Vector2 FreeAxes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    /// <summary>The area of the content, in local coordinates of its parent.</summary>
    Rect ContentArea
    {
        get
        {
            var rect = Content!.Rect;
            var position = Content.LocalPosition;
            var scale = Content.LocalScale;
            return new(position.X + rect.X * scale.X, position.Y + rect.Y * scale.Y, rect.Width * scale.X, rect.Height * scale.Y);
        }
    }

    /// <summary>Scroll position along an axis, from 0 to 1.</summary>
    float Normalized(Axis axis)
    {
        var view = Viewport!.Rect;
        var area = ContentArea;
        var (before, hidden) = axis == Axis.Horizontal
            ? (view.X - area.X, area.Width - view.Width)
            : (view.Y - area.Y, area.Height - view.Height);
        return hidden > 0 ? before / hidden : axis == Axis.Horizontal ? 0 : 1;
    }

    void ScrollTo(Axis axis, float position)
    {
        if (Content == null)
            return;
        motion.Kill();
        var hidden = Vector2.Max(ContentArea.Size - Viewport!.Size, default);
        var distance = hidden * (Normalized(axis) - position);
        Content.AnchoredPosition += axis == Axis.Horizontal ? distance with { Y = 0 } : distance with { X = 0 };
    }

    void UpdateScrollbar()
    {
        if (!scrollbar.Exists())
            return;
        var visible = Viewport!.Size.Y;
        var all = ContentArea.Height;
        scrollbar.Size = all > visible ? visible / all : 1;
        scrollbar.SetWithoutNotify(Normalized(Axis.Vertical));
    }
}
