using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Children in rows from the top, with a fixed number of columns.</summary>
public sealed class GridLayout_M : AutoLayout_M
{
    /// <summary>The number of columns.</summary>
    public int itemRowNum { get; set; } = 1;

    /// <summary>The size of a cell.</summary>
    public float perItemW { get; set; }

    public float perItemH { get; set; }

    /// <summary>The room between cells.</summary>
    public float itemGapW { get; set; }

    public float itemGapH { get; set; }

    protected override void Place(IReadOnlyList<RectTransform> children)
    {
        var (stepX, stepY) = (perItemW + itemGapW, perItemH + itemGapH);
        for (var i = 0; i < children.Count; i++)
        {
            var (row, column) = Math.DivRem(i, itemRowNum);
            var child = children[i];
            // A single child begins where the middle of the first column is: with two columns it is in the middle.
            child.Pivot = new(children.Count == 1 ? 0 : 0.5f, 1);
            child.AnchorMin = child.AnchorMax = new(0, 1);
            child.AnchoredPosition = new(perItemW / 2 + column * stepX, -Above - row * stepY);
        }
        var rows = (children.Count + itemRowNum - 1) / itemRowNum;
        RectTrans.SetSize(new Vector2(itemRowNum * stepX - itemGapW, Above + MathF.Max(rows * stepY - itemGapH, 0) + Below));
    }
}
