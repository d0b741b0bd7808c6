using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>A sprite in a rectangle; without one, a plain rectangle of its colour.</summary>
public class Image : Graphic
{
    Sprite? sprite;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value)
                return;
            sprite = value;
            Redraw();
        }
    }

    /// <summary>Makes the rectangle as large as the sprite is meant to be.</summary>
    public void SetNativeSize()
    {
        if (sprite != null)
            RectTransform.SetSize(sprite.Size);
    }

    protected internal override void Draw(Painter painter)
    {
        if (sprite != null)
            painter.Draw(sprite, Bounds, Color);
        else
            painter.Draw(Bounds, Color);
    }
}
