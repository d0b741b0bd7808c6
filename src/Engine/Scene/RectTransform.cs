using System.Numerics;

namespace Zoqa.Engine;

public enum Axis { Horizontal, Vertical }

/// <summary>
/// A transform with a size, positioned by anchors in the rectangle of its parent. Anchors and pivot are relative to a rectangle:
/// (0, 0) is its lower left corner, (1, 1) its upper right one.
/// </summary>
public sealed class RectTransform : Transform
{
    static readonly Vector2 half = new(0.5f, 0.5f);
    Vector2 anchorMin = half, anchorMax = half, pivot = half, anchoredPosition, sizeDelta = new(100, 100);
    Vector2 size;
    bool isPlaced;

    public Vector2 AnchorMin { get => anchorMin; set => Change(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => Change(ref anchorMax, value); }

    public Vector2 Pivot { get => pivot; set => Change(ref pivot, value); }

    /// <summary>Position of the pivot, relative to the anchors.</summary>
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

    /// <summary>Size of the object, minus the distance between its anchors.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Change(ref sizeDelta, value); }

    /// <summary>Position of the lower left corner, relative to the lower left anchor.</summary>
    [Runtime]
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>Position of the upper right corner, relative to the upper right anchor.</summary>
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
            EnsurePlaced();
            return size;
        }
    }

    /// <summary>The rectangle in local coordinates, whose origin is the pivot.</summary>
    public Rect Rect
    {
        get
        {
            EnsurePlaced();
            return new(-size * pivot, size);
        }
    }

    /// <summary>Sets the width or the height without changing the anchors.</summary>
    public void SetSize(Axis axis, float length)
    {
        var space = ParentSize * (anchorMax - anchorMin);
        SizeDelta = axis == Axis.Horizontal
            ? new(length - space.X, sizeDelta.Y)
            : new(sizeDelta.X, length - space.Y);
    }

    public void SetSize(Vector2 length) => SizeDelta = length - ParentSize * (anchorMax - anchorMin);

    /// <summary>Makes the object as large as its parent, minus a margin on each side.</summary>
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

    void EnsurePlaced()
    {
        if (!isPlaced)
            _ = LocalPosition;
    }

    private protected override void OnInvalidated() => isPlaced = false;

    private protected override void OnMoved(Vector3 by) => anchoredPosition += new Vector2(by.X, by.Y);

    private protected override void Place(ref Vector3 position)
    {
        if (isPlaced)
            return;
        isPlaced = true;
        var area = Parent is RectTransform parent ? parent.Rect : default;
        size = area.Size * (anchorMax - anchorMin) + sizeDelta;
        var anchor = area.At(anchorMin + (anchorMax - anchorMin) * pivot);
        position = new(anchor + anchoredPosition, position.Z);
    }
}
