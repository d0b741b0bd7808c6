using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>A sprite in a rectangle; without one, a plain rectangle of its colour.</summary>
public class Image : Graphic
{
    Sprite? sprite, overrideSprite;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (Set(ref sprite, value))
                Layout.Changed(this);
        }
    }

    /// <summary>Shown instead of the sprite for a while.</summary>
    [Runtime]
    public Sprite? OverrideSprite
    {
        get => overrideSprite;
        set
        {
            if (Set(ref overrideSprite, value))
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
        if ((overrideSprite ?? sprite) is { } shown)
            painter.Draw(shown, Bounds, Color);
        else
            painter.Draw(Bounds, Color);
    }
}
