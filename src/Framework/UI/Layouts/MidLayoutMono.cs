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

    /// <summary>Children keep their sizes, whatever that of an item is.</summary>
    public bool isDymicItemWH { get; set; }

    /// <summary>In a container that keeps its size the items fill it, with the gaps as they are.</summary>
    public bool isFitItemW { get; set; }

    public bool isFitItemH { get; set; }

    /// <summary>Between neighbours; found by the layout where children spread.</summary>
    public float horGap { get; set; }

    public float verGap { get; set; }

    /// <summary>What children get; 0 leaves them as they are.</summary>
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
        var isRow = layDir == LayDir.Hor;
        var (start, end, gap, item, fills) = isRow
            ? (leftGap, rightGap, horGap, perItemW, isFitItemW)
            : (topGap, downGap, verGap, perItemH, isFitItemH);
        var gaps = Math.Max(children.Count - 1, 0);
        var room = (isRow ? RectTrans.Size.X : RectTrans.Size.Y) - start - end;
        if (IsContentFix && fills)
            item = (room - gap * gaps) / children.Count;
        var lengths = children.ConvertAll(child => isDymicItemWH || item <= 0 ? LengthOf(child) : Resize(child, item));
        if (!IsContentFix)
            RectTrans.SetSize(Along, start + lengths.Sum() + gap * gaps + end);
        else if (gaps == 0)
            start += (room - lengths.Sum()) / 2;
        else if (!fills)
            gap = (room - lengths.Sum()) / gaps;
        for (var i = 0; i < children.Count; i++)
        {
            var middle = start + lengths[i] / 2;
            children[i].PutMiddle(isRow ? new(0, 0.5f) : new(0.5f, 1), isRow ? new(middle, 0) : new(0, -middle));
            start += lengths[i] + gap;
        }
    }

    Axis Along => layDir == LayDir.Hor ? Axis.Horizontal : Axis.Vertical;

    float LengthOf(RectTransform child) => layDir == LayDir.Hor ? child.ScaledSize.X : child.ScaledSize.Y;

    /// <summary>A child that is just about to grow from nothing gets the size that it will have.</summary>
    float Resize(RectTransform child, float length)
    {
        var scale = layDir == LayDir.Hor ? child.LocalScale.X : child.LocalScale.Y;
        child.SetSize(Along, scale > 0 ? length / scale : length);
        return length;
    }
}
