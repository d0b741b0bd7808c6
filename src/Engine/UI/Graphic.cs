using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>
/// A visual on a canvas, such as an image or a text. It fills the rectangle of its <see cref="RectTransform"/>. Local coordinates
/// are in layout units.
/// </summary>
public abstract class Graphic : Visual, ITinted
{
    Color color = Color.White, tint = Color.White;
    bool outsideMask;

    public Color Color { get => color; set => Change(ref color, value); }

    /// <summary>
    /// Temporary colour, by which <see cref="Color"/> is multiplied. Widgets use it to show that they are pressed or disabled.
    /// </summary>
    [Runtime]
    public Color Tint { get => tint; set => Change(ref tint, value); }

    /// <summary>Whether the graphic can be clicked. If not, clicks reach what is behind it.</summary>
    public bool RaycastTarget { get; set; } = true;

    /// <summary>Whether the graphic is shown outside the <see cref="Mask"/> around it, instead of inside.</summary>
    public bool OutsideMask { get => outsideMask; set => Rearrange(ref outsideMask, value); }

    public RectTransform RectTransform => GameObject.RectTransform;

    public override Rect Bounds => RectTransform.Rect;

    /// <summary>Whether a point, in local coordinates, hits the graphic.</summary>
    protected internal virtual bool Hit(Vector2 point) => Bounds.Contains(point) && Look?.Covers(point) != false;
}
