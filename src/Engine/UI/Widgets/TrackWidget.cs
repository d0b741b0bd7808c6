using System.Numerics;

namespace Zoqa.Engine.UI;

public enum Direction { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

/// <summary>A widget with a handle that the player drags along a track. The track is the handle's parent.</summary>
public abstract class TrackWidget : Selectable, IDragPressHandler, IDragHandler
{
    Direction direction;
    RectTransform? handle;

    /// <summary>Distance from the start of the handle to the finger, as a part of the track.</summary>
    float grip;

    protected TrackWidget() => PressedScale = 1;

    public Direction Direction { get => direction; set => Place(ref direction, value); }

    public RectTransform? Handle { get => handle; set => Place(ref handle, value); }

    /// <summary>Part of the track that the handle covers, from 0 to 1.</summary>
    protected virtual float HandleSize => 0;

    protected virtual RectTransform? Track => handle?.Parent as RectTransform;

    private protected Axis Axis => direction is Direction.LeftToRight or Direction.RightToLeft ? Axis.Horizontal : Axis.Vertical;

    private protected bool IsReversed => direction is Direction.RightToLeft or Direction.TopToBottom;

    /// <summary>Position of the handle on the track, from 0 to 1.</summary>
    protected abstract float Progress { get; }

    /// <summary>Called when the player has moved the handle.</summary>
    protected abstract void MoveTo(float progress);

    // A press next to the handle moves it there. A press on the handle does not move it.
    public void OnDragPress(PointerEvent e)
    {
        if (!IsInteractable || Track == null)
            return;
        e.DragsImmediately = true;
        var start = Progress * (1 - HandleSize);
        var onHandle = handle != null && handle.Rect.Contains(handle.ScreenToLocal(e.Position));
        grip = onHandle ? ProgressOf(e) - start : HandleSize / 2;
        OnDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        var travel = 1 - HandleSize;
        if (IsInteractable && Track != null && travel > 0)
            MoveTo(Math.Clamp((ProgressOf(e) - grip) / travel, 0, 1));
    }

    /// <summary>Stretches a rectangle between two positions on the track, from 0 to 1.</summary>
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

    /// <summary>Position of the pointer along the track: from 0 to 1 on it, less or more beyond its ends.</summary>
    float ProgressOf(PointerEvent e)
    {
        var area = Track!.Rect;
        var point = Track.ScreenToLocal(e.Position);
        var progress = Axis == Axis.Horizontal ? (point.X - area.X) / area.Width : (point.Y - area.Y) / area.Height;
        return IsReversed ? 1 - progress : progress;
    }
}
