using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>Something visible on a canvas: an image, a text. The canvas draws its graphics in the order of the tree.</summary>
public abstract class Graphic : Component, ITinted
{
    Color color = Color.White;
    Look? look;

    public Color Color
    {
        get => color;
        set
        {
            if (color == value)
                return;
            color = value;
            Redraw();
        }
    }

    [Runtime]
    public Look? Look
    {
        get => look;
        set
        {
            if (look == value)
                return;
            look = value;
            Redraw();
        }
    }

    /// <summary>Whether pointers hit it or go through to what lies behind.</summary>
    public bool RaycastTarget { get; set; } = true;

    public RectTransform RectTransform => GameObject.RectTransform;

    /// <summary>Whether a point in this object's own space counts as on it.</summary>
    protected internal virtual bool Hit(Vector2 point) => RectTransform.Rect.Contains(point);

    /// <summary>Draws inside <see cref="RectTransform"/>'s Rect, y up, one unit a layout unit.</summary>
    protected internal abstract void Draw(Painter painter);

    /// <summary>Call from every setter that changes the picture.</summary>
    protected void Redraw() => GameObject?.World.Redraw();
}
