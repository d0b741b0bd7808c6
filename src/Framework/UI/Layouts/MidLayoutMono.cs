using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Places the active children in a row or column when <see cref="ResetLayOut"/> is called. Either spreads them over the
/// container, or fits the container to them.
/// </summary>
public sealed class MidLayoutMono : Component
{
    public enum LayDir { Hor, Ver }

    public LayDir layDir { get; set; }

    /// <summary>Whether the container keeps its size.</summary>
    public bool IsContentFix { get; set; } = true;

    /// <summary>Whether the children keep their sizes, even if <see cref="perItemW"/> or <see cref="perItemH"/> is set.</summary>
    public bool isDymicItemWH { get; set; }

    /// <summary>Whether the children of a row fill a container of fixed size. The gaps do not change.</summary>
    public bool isFitItemW { get; set; }

    /// <summary>Whether the children of a column fill a container of fixed size. The gaps do not change.</summary>
    public bool isFitItemH { get; set; }

    /// <summary>Space between two children of a row. Ignored if the children are spread over the container.</summary>
    public float horGap { get; set; }

    /// <summary>Space between two children of a column. Ignored if the children are spread over the container.</summary>
    public float verGap { get; set; }

    /// <summary>Width of each child in a row; 0 to keep the widths.</summary>
    public float perItemW { get; set; }

    /// <summary>Height of each child in a column; 0 to keep the heights.</summary>
    public float perItemH { get; set; }

    /// <summary>
    /// Space at the left end of a row. The next three properties are for its right end, and for both ends of a column.
    /// </summary>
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

    /// <summary>
    /// Gives a child a length within its parent. If its scale is 0, it is about to grow, so it gets the size for a scale of 1.
    /// </summary>
    float Resize(RectTransform child, float length)
    {
        var scale = layDir == LayDir.Hor ? child.LocalScale.X : child.LocalScale.Y;
        child.SetSize(Along, scale > 0 ? length / scale : length);
        return length;
    }
}
