using System.Numerics;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Drawing;

/// <summary>A picture in the world.</summary>
public sealed class SpriteRenderer : Renderer, ITinted
{
    Sprite? sprite;
    Vector2 size;
    Color color = Color.White;
    SpriteMode mode;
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

    public SpriteMode Mode
    {
        get => mode;
        set
        {
            if (Set(ref mode, value))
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

    protected internal override Texture? Source => sprite?.Texture;

    public override Rect Bounds => Place(1);

    protected internal override void Draw(Painter painter)
    {
        if (sprite == null)
            return;
        const float Unit = 1 / Sprite.PixelsPerUnit;
        painter.Scale(flipX ? -Unit : Unit, flipY ? -Unit : Unit);
        painter.Draw(sprite, Place(Sprite.PixelsPerUnit), color, mode);
    }

    Rect Place(float scale) => Rect.Around(Vector2.Zero, DrawnSize * scale, sprite?.Pivot ?? new(0.5f));
}
