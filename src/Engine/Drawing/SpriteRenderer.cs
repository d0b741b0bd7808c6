using System.Numerics;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Drawing;

/// <summary>A picture in the world.</summary>
public sealed class SpriteRenderer : Renderer, ITinted
{
    Sprite? sprite;
    Vector2 size;
    Color color = Color.White;
    bool flipX, flipY;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (Set(ref sprite, value))
                Redraw();
        }
    }

    /// <summary>How large to draw it, in world units; zero means as large as the sprite is.</summary>
    public Vector2 Size
    {
        get => size;
        set
        {
            if (Set(ref size, value))
                Redraw();
        }
    }

    public Color Color
    {
        get => color;
        set
        {
            if (Set(ref color, value))
                Redraw();
        }
    }

    public bool FlipX
    {
        get => flipX;
        set
        {
            if (Set(ref flipX, value))
                Redraw();
        }
    }

    public bool FlipY
    {
        get => flipY;
        set
        {
            if (Set(ref flipY, value))
                Redraw();
        }
    }

    public Vector2 DrawnSize => size == Vector2.Zero && sprite != null ? sprite.Size / Sprite.PixelsPerUnit : size;

    public override Rect Bounds
    {
        get
        {
            var pivot = sprite?.Pivot ?? new Vector2(0.5f);
            var drawn = DrawnSize;
            return new(-pivot.X * drawn.X, -pivot.Y * drawn.Y, drawn.X, drawn.Y);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        if (sprite == null)
            return;
        if (flipX || flipY)
            painter.Canvas.Scale(flipX ? -1 : 1, flipY ? -1 : 1);
        painter.Draw(sprite, Bounds, color);
    }
}
