using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// A row or column of the active children, placed when it is asked to. Either the children spread over the container, or
/// the container becomes as long as they need.
/// </summary>
public sealed class MidLayoutMono : Component
{
    public enum LayDir { Hor, Ver }

    public LayDir layDir { get; set; }

    /// <summary>The container keeps its size.</summary>
    public bool IsContentFix { get; set; } = true;

    /// <summary>Children keep their sizes; otherwise they get that of an item.</summary>
    public bool isDymicItemWH { get; set; }

    /// <summary>In a container that keeps its size the items fill it, with the gaps as they are.</summary>
    public bool isFitItemW { get; set; }

    public bool isFitItemH { get; set; }

    /// <summary>Between neighbours; found by the layout where children spread.</summary>
    public float horGap { get; set; }

    public float verGap { get; set; }

    public float perItemW { get; set; }

    public float perItemH { get; set; }

    /// <summary>Room at the ends.</summary>
    public float leftGap { get; set; }

    public float rightGap { get; set; }

    public float topGap { get; set; }

    public float downGap { get; set; }

    public RectTransform RectTrans => GameObject.RectTransform;

    public void ResetLayOut()
    {
        List<RectTransform> children = [.. RectTrans.ActiveChildren()];
        if (children.Count == 0)
            return;
        var isRow = layDir == LayDir.Hor;
        var (start, end, gap, item, fills) = isRow
            ? (leftGap, rightGap, horGap, perItemW, isFitItemW)
            : (topGap, downGap, verGap, perItemH, isFitItemH);
        var gaps = children.Count - 1;
        var room = (isRow ? RectTrans.Size.X : RectTrans.Size.Y) - start - end;
        if (IsContentFix && fills)
            item = (room - gap * gaps) / children.Count;
        var lengths = children.ConvertAll(child => !isDymicItemWH ? item : isRow ? child.ScaledSize.X : child.ScaledSize.Y);
        if (!IsContentFix)
            RectTrans.SetSize(isRow ? Axis.Horizontal : Axis.Vertical, start + lengths.Sum() + gap * gaps + end);
        else if (gaps == 0)
            start += (room - lengths[0]) / 2;
        else if (!fills)
            gap = (room - lengths.Sum()) / gaps;
        for (var i = 0; i < children.Count; i++)
        {
            Place(children[i], start, lengths[i]);
            start += lengths[i] + gap;
        }
    }

    void Place(RectTransform child, float start, float length)
    {
        var (isRow, middle) = (layDir == LayDir.Hor, start + length / 2);
        var scale = isRow ? child.LocalScale.X : child.LocalScale.Y;
        // Those that are just about to grow in have no size yet.
        if (!isDymicItemWH)
            child.SetSize(isRow ? Axis.Horizontal : Axis.Vertical, length / (scale == 0 ? 1 : scale));
        child.PutMiddle(isRow ? new(0, 0.5f) : new(0.5f, 1), isRow ? new(middle, 0) : new(0, -middle));
    }
}
