using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Places the children below each other from the top, or above each other from the bottom.</summary>
public sealed class VerticalLayout_M : AutoLayout_M
{
    /// <summary>Space between two children.</summary>
    public float itemGapH { get; set; }

    /// <summary>Whether to start at the bottom.</summary>
    public bool addToTop { get; set; }

    protected override void Place(IReadOnlyList<RectTransform> children)
    {
        var direction = addToTop ? 1 : -1;
        var (height, end) = addToTop ? (Below, Above) : (Above, Below);
        for (var i = 0; i < children.Count; i++)
        {
            height += i > 0 ? itemGapH : 0;
            var size = children[i].ScaledSize.Y;
            children[i].PutMiddle(new(0.5f, addToTop ? 0 : 1), new Vector2(0, height + size / 2) * direction);
            height += size;
        }
        RectTrans.SetSize(Axis.Vertical, height + end);
    }
}
