using SkiaSharp;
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
        using var paint = new SKPaint { Color = Color.WithAlpha(Color.A * painter.Alpha) };
        var r = RectTransform.Rect;
        if (sprite == null)
        {
            painter.Canvas.DrawRect(r.X, r.Y, r.Width, r.Height, paint);
            return;
        }
        var place = sprite.Place(r);
        painter.Canvas.Scale(1, -1);
        painter.Canvas.DrawImage(sprite.Texture.Image, (SKRect)sprite.Source,
            new SKRect(place.X, -place.Top, place.Right, -place.Y), Texture.Sampling, paint);
    }
}
