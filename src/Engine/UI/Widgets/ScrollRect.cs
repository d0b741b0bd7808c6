using System.Numerics;
using Zoqa.Engine.Motion;

namespace Zoqa.Engine.UI;

public enum ScrollMovement
{
    /// <summary>Gives way beyond the edges and springs back.</summary>
    Elastic,

    Clamped,

    Free,
}

/// <summary>Shows a part of something larger, which is dragged, flung or moved with the wheel.</summary>
public partial class ScrollRect : Component, IDragPressHandler, IDragChooser, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    RectTransform? viewport;
    Scrollbar? horizontalBar, verticalBar;
    Vector2 grip, wheelWay, lastPosition;
    (Vector2 View, Vector2 Content) lastSizes;
    Tween glide;
    int? finger;

    /// <summary>What moves; a child of the viewport.</summary>
    public RectTransform? Content { get; set; }

    /// <summary>What it is seen through; by default this object.</summary>
    public RectTransform? Viewport { get => viewport ?? GameObject?.RectTransform; set => viewport = value; }

    public bool Horizontal { get; set; } = true;

    public bool Vertical { get; set; } = true;

    public ScrollMovement Movement { get; set; }

    /// <summary>About how many seconds it takes to spring back.</summary>
    public float Elasticity { get; set; } = 0.1f;

    /// <summary>Whether it rolls on when it is let go.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>The share of its speed that is left after a second.</summary>
    public float DecelerationRate { get; set; } = 0.135f;

    /// <summary>The way for one notch of the wheel.</summary>
    public float WheelStep { get; set; } = 160;

    public Scrollbar? HorizontalScrollbar { get => horizontalBar; set => Connect(ref horizontalBar, value, ScrollHorizontally); }

    /// <summary>Its direction is from bottom to top.</summary>
    public Scrollbar? VerticalScrollbar { get => verticalBar; set => Connect(ref verticalBar, value, ScrollVertically); }

    /// <summary>Layout units a second.</summary>
    [Runtime] public Vector2 Velocity { get; set; }

    /// <summary>(0, 0) shows the lower left corner of the content, (1, 1) the upper right one.</summary>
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

    /// <summary>Raised in the frame in which the content has moved, by whatever hand, with the normalised position.</summary>
    [Runtime] public Signal<Vector2> ValueChanged { get; set; } = new();

    public void StopMovement()
    {
        glide.Kill();
        (Velocity, wheelWay) = (default, default);
    }

    /// <summary>Brings the content to a place, at once or in so many seconds. A finger or the wheel stops it on the way.</summary>
    public void MoveTo(Vector2 place, float seconds = 0)
    {
        StopMovement();
        if (seconds > 0)
            glide = Content!.AnchoredMoveTo(place, seconds).Eased(Ease.Linear);
        else
            Content!.AnchoredPosition = place;
    }

    public void ScrollHorizontally(float share) => ScrollTo(Axis.Horizontal, share);

    public void ScrollVertically(float share) => ScrollTo(Axis.Vertical, share);

    public virtual void OnDragPress(PointerEvent e) => StopMovement();

    public bool Takes(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal : Vertical;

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
        var way = (Viewport!.ScreenToLocal(e.Position) - grip - Content.AnchoredPosition) * FreeAxes;
        var back = WayBack(way);
        if (Movement == ScrollMovement.Elastic)
            back -= new Vector2(Stretch(back.X, Viewport!.Size.X), Stretch(back.Y, Viewport.Size.Y));
        Content.AnchoredPosition += way + back;
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (finger == e.Id)
            finger = null;
    }

    public virtual void OnScroll(PointerEvent e) => Turn(e.Scroll * WheelStep);

    /// <summary>Rolls so far up and to the right, and no farther than there is something to see. Who can only go to the side goes there.</summary>
    public void Turn(Vector2 way)
    {
        if (Content == null)
            return;
        glide.Kill();
        Velocity = default;
        wheelWay -= new Vector2(Vertical ? way.X : way.X - way.Y, way.Y) * FreeAxes;
        wheelWay += WayBack(wheelWay);
    }

    /// <summary>An empty picture is there for the finger, and the wheel, between the things on the list.</summary>
    protected internal override void Start()
    {
        if (GameObject.GetComponent<Graphic>() == null)
            GameObject.AddComponent<RawImage>();
        if (Content != null && Content.GameObject.GetComponent<PixelSteps>() == null)
            Content.GameObject.AddComponent<PixelSteps>();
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
                Content.AnchoredPosition += WayBack(default);
            Content.AnchoredPosition += Roll(seconds);
        }
        else if (seconds > 0)
            Velocity = Vector2.Lerp(Velocity, (Content.AnchoredPosition - lastPosition) / seconds, MathF.Min(1, 10 * seconds));
        if (sizes == lastSizes && Content.AnchoredPosition == lastPosition)
            return;
        (lastSizes, lastPosition) = (sizes, Content.AnchoredPosition);
        ShowOnBars();
        ValueChanged.Raise(NormalizedPosition);
    }

    /// <summary>How much is hidden, on the way that it goes.</summary>
    internal float Length => Content == null ? 0 : Along(Vector2.Max(ContentArea.Size - Viewport!.Size, default));

    /// <summary>How much is seen at a time.</summary>
    internal float PageLength => Along(Viewport!.Size);

    float Along(Vector2 size) => Vertical ? size.Y : Horizontal ? size.X : 0;

    Vector2 FreeAxes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    Rect ContentArea
    {
        get
        {
            var (rect, place, scale) = (Content!.Rect, Content.LocalPosition, Content.LocalScale);
            return new(place.X + rect.X * scale.X, place.Y + rect.Y * scale.Y, rect.Width * scale.X, rect.Height * scale.Y);
        }
    }

    float Normalized(Axis axis)
    {
        var (view, area) = (Viewport!.Rect, ContentArea);
        var (before, hidden) = axis == Axis.Horizontal ? (view.X - area.X, area.Width - view.Width) : (view.Y - area.Y, area.Height - view.Height);
        return hidden > 0 ? before / hidden : axis == Axis.Horizontal ? 0 : 1;
    }

    void ScrollTo(Axis axis, float share)
    {
        if (Content == null)
            return;
        glide.Kill();
        var hidden = Vector2.Max(ContentArea.Size - Viewport!.Size, default);
        var way = hidden * (Normalized(axis) - share);
        Content.AnchoredPosition += axis == Axis.Horizontal ? way with { Y = 0 } : way with { X = 0 };
    }

    void ShowOnBars()
    {
        var (view, content) = (Viewport!.Size, ContentArea.Size);
        Show(horizontalBar, view.X, content.X, Axis.Horizontal);
        Show(verticalBar, view.Y, content.Y, Axis.Vertical);
    }

    void Show(Scrollbar? bar, float view, float content, Axis axis)
    {
        if (!bar.Exists())
            return;
        bar.Size = content > view ? view / content : 1;
        bar.SetSilently(Normalized(axis));
    }

    static void Connect(ref Scrollbar? field, Scrollbar? bar, Action<float> scroll)
    {
        if (field != null)
            field.ValueChanged -= scroll;
        field = bar;
        if (field != null)
            field.ValueChanged += scroll;
    }
}
