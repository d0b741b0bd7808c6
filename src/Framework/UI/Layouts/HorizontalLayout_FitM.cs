using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>A row that never leaves its parent: when there is no more room, one of the children gets narrower.</summary>
public sealed class HorizontalLayout_FitM : HorizontalLayout
{
    /// <summary>The parent grows first, up to this width.</summary>
    public bool isChangeParentSize { get; set; }

    public float parentSpaceMaxW { get; set; }

    /// <summary>The child that gives way.</summary>
    public int adjustIndex { get; set; }

    protected override void Fit(float[] widths)
    {
        var length = LengthOf(widths);
        var room = GameObject.RectTransform.Size.X - parentSpaceInterval;
        if (length <= room || adjustIndex >= widths.Length)
            return;
        if (isChangeParentSize)
        {
            room = MathF.Min(length, parentSpaceMaxW - parentSpaceInterval);
            GameObject.RectTransform.SetSize(Axis.Horizontal, room + parentSpaceInterval);
        }
        widths[adjustIndex] -= length - room;
    }

    /// <summary>Texts take the width that they got; pictures keep theirs.</summary>
    protected override void Place(RectTransform child, float middle, float width)
    {
        if (child.GetComponent<Image>() == null)
            child.SetSize(Axis.Horizontal, width / child.LocalScale.X);
        base.Place(child, middle, width);
    }
}
