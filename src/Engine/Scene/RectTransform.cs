using System.Numerics;

namespace Zoqa.Engine;

public enum Axis { Horizontal, Vertical }

/// <summary>
/// A transform with a size, tied to its parent's rectangle by anchors. Anchors and pivot are shares of
/// a rectangle, (0, 0) lower left, (1, 1) upper right. Where the anchors meet, SizeDelta is the size;
/// where they are apart, it is what the object is larger than the space between them.
/// </summary>
public sealed class RectTransform : Transform
{
    static readonly Vector2 half = new(0.5f, 0.5f);
    Vector2 anchorMin = half, anchorMax = half, pivot = half, anchoredPosition, sizeDelta = new(100, 100);
    Vector2 size;
    bool placed;

    public Vector2 AnchorMin { get => anchorMin; set => Change(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => Change(ref anchorMax, value); }

    public Vector2 Pivot { get => pivot; set => Change(ref pivot, value); }

    /// <summary>Where the pivot lies, seen from the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set
        {
            if (anchoredPosition == value)
                return;
            anchoredPosition = value;
            Move();
        }
    }

    public Vector2 SizeDelta { get => sizeDelta; set => Change(ref sizeDelta, value); }

    /// <summary>From the lower left anchor to the rectangle's lower left corner.</summary>
    [Runtime]
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the upper right anchor to the rectangle's upper right corner.</summary>
    [Runtime]
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size
    {
        get
        {
            Place();
            return size;
        }
    }

    /// <summary>The rectangle in this object's own space: the pivot is its origin.</summary>
    public Rect Rect
    {
        get
        {
            Place();
            return new(-size * pivot, size);
        }
    }

    /// <summary>Gives the rectangle a size without touching the anchors.</summary>
    public void SetSize(Axis axis, float length)
    {
        var space = ParentSize * (anchorMax - anchorMin);
        SizeDelta = axis == Axis.Horizontal
            ? new(length - space.X, sizeDelta.Y)
            : new(sizeDelta.X, length - space.Y);
    }

    public void SetSize(Vector2 length) => SizeDelta = length - ParentSize * (anchorMax - anchorMin);

    /// <summary>Covers the parent, less a margin.</summary>
    public void Stretch(float margin = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SetOffsets(new(margin), new(-margin));
    }

    Vector2 ParentSize => Parent is RectTransform parent ? parent.Size : Vector2.Zero;

    void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + sizeDelta * pivot;
    }

    void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Invalidate();
    }

    void Place()
    {
        if (!placed)
            _ = LocalPosition;
    }

    private protected override void OnInvalidated() => placed = false;

    private protected override void OnMoved(Vector3 by) => anchoredPosition += new Vector2(by.X, by.Y);

    private protected override void Place(ref Vector3 position)
    {
        if (placed)
            return;
        placed = true;
        var area = Parent is RectTransform parent ? parent.Rect : default;
        size = area.Size * (anchorMax - anchorMin) + sizeDelta;
        var anchor = area.At(anchorMin + (anchorMax - anchorMin) * pivot);
        position = new(anchor + anchoredPosition, position.Z);
    }
}
