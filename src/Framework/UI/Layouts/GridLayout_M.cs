using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Places the children in rows from top to bottom, with a fixed number of columns.</summary>
public sealed class GridLayout_M : AutoLayout_M
{
    /// <summary>Number of columns.</summary>
    public int itemRowNum { get; set; } = 1;

    /// <summary>Width of a cell.</summary>
    public float perItemW { get; set; }

    /// <summary>Height of a cell.</summary>
    public float perItemH { get; set; }

    /// <summary>Space between two columns.</summary>
    public float itemGapW { get; set; }

    /// <summary>Space between two rows.</summary>
    public float itemGapH { get; set; }

    protected override void Place(IReadOnlyList<RectTransform> children)
    {
        var (stepX, stepY) = (perItemW + itemGapW, perItemH + itemGapH);
        for (var i = 0; i < children.Count; i++)
        {
            var (row, column) = Math.DivRem(i, itemRowNum);
            var child = children[i];
            // The left edge of a single child is at the centre of the first column. With two columns, this centres it.
            child.Pivot = new(children.Count == 1 ? 0 : 0.5f, 1);
            child.AnchorMin = child.AnchorMax = new(0, 1);
            child.AnchoredPosition = new(perItemW / 2 + column * stepX, -Above - row * stepY);
        }
        var rows = (children.Count + itemRowNum - 1) / itemRowNum;
        RectTrans.SetSize(new Vector2(itemRowNum * stepX - itemGapW, Above + MathF.Max(rows * stepY - itemGapH, 0) + Below));
    }
}
