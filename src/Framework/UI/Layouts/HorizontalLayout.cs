using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Places the children side by side, around the centre of their parent. The width of a text is that of its letters.
/// </summary>
public class HorizontalLayout : Component
{
    /// <summary>Space between two children.</summary>
    public float spaceInterval { get; set; }

    /// <summary>Width that the parent has in addition to the row.</summary>
    public float parentSpaceInterval { get; set; }

    /// <summary>Whether to fit the width of the parent to the row.</summary>
    public bool isModifyParentWidth { get; set; }

    public bool isIgnoreNonActiveChild { get; set; }

    /// <summary>Children that the layout does not move.</summary>
    [Runtime] public ICollection<Transform> cullItemTrans { get; set; } = [];

    /// <summary>Whether to place the children when the object is created.</summary>
    public bool isInitCenter { get; set; }

    /// <summary>Whether to place the children in the first frame, after other code has set them up.</summary>
    public bool isInUpdate { get; set; }

    public void CenterElement()
    {
        var children = new List<RectTransform>();
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i) is RectTransform child && IsPlaced(child))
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

    /// <summary>Fits the parent to the row, or the row to its parent.</summary>
    protected virtual void Fit(float[] widths)
    {
        if (isModifyParentWidth)
            GameObject.RectTransform.SetSize(Axis.Horizontal, LengthOf(widths) + parentSpaceInterval);
    }

    protected virtual void Place(RectTransform child, float middle, float width) =>
        child.LocalPosition = child.LocalPosition with { X = middle + child.ScaledSize.X * (child.Pivot.X - 0.5f) };

    protected float LengthOf(float[] widths) => widths.Sum() + spaceInterval * Math.Max(widths.Length - 1, 0);

    bool IsPlaced(RectTransform child) =>
        !cullItemTrans.Contains(child) && (child.GameObject.ActiveSelf || !isIgnoreNonActiveChild);

    static float WidthOf(RectTransform child) => (child.GetComponent<Text>()?.PreferredWidth ?? child.Size.X) * child.LocalScale.X;
}
