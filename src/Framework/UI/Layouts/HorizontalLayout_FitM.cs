using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Places the children in a row that never exceeds its parent. If there is not enough space, one child is made narrower.
/// </summary>
public sealed class HorizontalLayout_FitM : HorizontalLayout
{
    /// <summary>Whether to widen the parent first, up to <see cref="parentSpaceMaxW"/>.</summary>
    public bool isChangeParentSize { get; set; }

    public float parentSpaceMaxW { get; set; }

    /// <summary>Index of the child that is made narrower.</summary>
    public int adjustIndex { get; set; }

    protected override void Fit(float[] widths)
    {
        var length = LengthOf(widths);
        var available = GameObject.RectTransform.Size.X - parentSpaceInterval;
        if (length <= available || adjustIndex >= widths.Length)
            return;
        if (isChangeParentSize)
        {
            available = MathF.Min(length, parentSpaceMaxW - parentSpaceInterval);
            GameObject.RectTransform.SetSize(Axis.Horizontal, available + parentSpaceInterval);
        }
        widths[adjustIndex] -= length - available;
    }

    // Texts get the available width; images keep their own.
    protected override void Place(RectTransform child, float middle, float width)
    {
        if (child.GetComponent<Image>() == null)
            child.SetSize(Axis.Horizontal, width / child.LocalScale.X);
        base.Place(child, middle, width);
    }
}
