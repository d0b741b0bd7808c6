using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Children side by side around the middle of their parent. A text counts as wide as its letters, all else as its rectangle.</summary>
public class HorizontalLayout : Component
{
    /// <summary>From one child to the next.</summary>
    public float spaceInterval { get; set; }

    /// <summary>Room around the row in its parent.</summary>
    public float parentSpaceInterval { get; set; }

    /// <summary>Makes the parent as wide as the row.</summary>
    public bool isModifyParentWidth { get; set; }

    public bool isIgnoreNonActiveChild { get; set; }

    /// <summary>Children that stay where they are.</summary>
    [Runtime] public ICollection<Transform> cullItemTrans { get; set; } = [];

    /// <summary>Places the children as soon as the object wakes.</summary>
    public bool isInitCenter { get; set; }

    /// <summary>Places them in the first frame, when others have set them up.</summary>
    public bool isInUpdate { get; set; }

    public void CenterElement()
    {
        var children = new List<RectTransform>();
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i) is RectTransform child && !cullItemTrans.Contains(child) && (child.GameObject.ActiveSelf || !isIgnoreNonActiveChild))
                children.Add(child);
        var widths = children.Select(WidthOf).ToArray();
        Fit(widths);
        var left = -LengthOf(widths) / 2;
        for (var i = 0; i < widths.Length; i++)
        {
            Place(children[i], left + widths[i] / 2, widths[i]);
            left += widths[i] + spaceInterval;
        }
    }

    protected override void Awake()
    {
        if (isInitCenter)
            CenterElement();
    }

    protected override void Start()
    {
        if (isInUpdate)
            CenterElement();
    }

    /// <summary>Brings the row and its parent together.</summary>
    protected virtual void Fit(float[] widths)
    {
        if (isModifyParentWidth)
            GameObject.RectTransform.SetSize(Axis.Horizontal, LengthOf(widths) + parentSpaceInterval);
    }

    protected virtual void Place(RectTransform child, float middle, float width) =>
        child.LocalPosition = child.LocalPosition with { X = middle + child.ScaledSize.X * (child.Pivot.X - 0.5f) };

    protected float LengthOf(float[] widths) => widths.Sum() + spaceInterval * Math.Max(widths.Length - 1, 0);

    static float WidthOf(RectTransform child) => (child.GetComponent<Text>()?.PreferredWidth ?? child.Size.X) * child.LocalScale.X;
}
