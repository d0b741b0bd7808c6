using System.Numerics;

namespace Zoqa.Engine.UI;

public enum Direction { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

/// <summary>A widget with a handle that is dragged along a track, which is the handle's parent.</summary>
public abstract class TrackWidget : Selectable, IDragPressHandler, IDragHandler
{
    Direction direction;
    RectTransform? handle;
    float grip;

    protected TrackWidget() => PressedScale = 1;

    public Direction Direction { get => direction; set => Place(ref direction, value); }

    public RectTransform? Handle { get => handle; set => Place(ref handle, value); }

    /// <summary>The share of the track that the handle covers.</summary>
    protected virtual float HandleShare => 0;

    protected virtual RectTransform? Track => handle?.Parent as RectTransform;

    private protected Axis Axis => direction is Direction.LeftToRight or Direction.RightToLeft ? Axis.Horizontal : Axis.Vertical;

    private protected bool IsReversed => direction is Direction.RightToLeft or Direction.TopToBottom;

    /// <summary>Where the handle stands, from 0 to 1.</summary>
    protected abstract float Share { get; }

    /// <summary>A finger moved the handle.</summary>
    protected abstract void MoveTo(float share);

    /// <summary>A press beside the handle brings it there; one on the handle leaves it where it is.</summary>
    public void OnDragPress(PointerEvent e)
    {
        if (!IsInteractable || Track == null)
            return;
        e.DragsAtOnce = true;
        var start = Share * (1 - HandleShare);
        var onHandle = handle != null && handle.Rect.Contains(handle.ScreenToLocal(e.Position));
        grip = onHandle ? PointOn(e) - start : HandleShare / 2;
        OnDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        var travel = 1 - HandleShare;
        if (IsInteractable && Track != null && travel > 0)
            MoveTo(Math.Clamp((PointOn(e) - grip) / travel, 0, 1));
    }

    /// <summary>Stretches a rectangle from one share of the track to another.</summary>
    private protected void Span(RectTransform rect, float from, float to)
    {
        if (IsReversed)
            (from, to) = (1 - to, 1 - from);
        var (min, max) = (rect.AnchorMin, rect.AnchorMax);
        (rect.AnchorMin, rect.AnchorMax) = Axis == Axis.Horizontal
            ? (min with { X = from }, max with { X = to })
            : (min with { Y = from }, max with { Y = to });
    }

    private protected abstract void PlaceParts();

    private protected void Place<T>(ref T field, T value)
    {
        if (Set(ref field, value))
            PlaceParts();
    }

    /// <summary>Where the pointer is along the track, from 0 to 1 and beyond.</summary>
    float PointOn(PointerEvent e)
    {
        var (area, point) = (Track!.Rect, Track.ScreenToLocal(e.Position));
        var share = Axis == Axis.Horizontal ? (point.X - area.X) / area.Width : (point.Y - area.Y) / area.Height;
        return IsReversed ? 1 - share : share;
    }
}
