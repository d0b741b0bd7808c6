using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>
/// Something visible on a canvas: an image, a text. The canvas draws its graphics in the order of the tree.
/// It draws inside <see cref="RectTransform"/>'s Rect, one unit a layout unit.
/// </summary>
public abstract class Graphic : Visual, ITinted
{
    Color color = Color.White, tint = Color.White;
    bool outsideMask;

    public Color Color { get => color; set => Change(ref color, value); }

    /// <summary>Multiplies the colour for a while; widgets show with it that they are pressed or locked.</summary>
    [Runtime]
    public Color Tint { get => tint; set => Change(ref tint, value); }

    /// <summary>Whether pointers hit it or go through to what lies behind.</summary>
    public bool RaycastTarget { get; set; } = true;

    /// <summary>Within a <see cref="Mask"/>, it is shown only where the mask is not.</summary>
    public bool OutsideMask { get => outsideMask; set => Rearrange(ref outsideMask, value); }

    public RectTransform RectTransform => GameObject.RectTransform;

    public override Rect Bounds => RectTransform.Rect;

    /// <summary>Whether a point in this object's own space counts as on it.</summary>
    protected internal virtual bool Hit(Vector2 point) => Bounds.Contains(point) && Look?.Covers(point) != false;
}
