/*
 * Places a sprite around the local origin according to its pivot. Source, Bounds, Solid and Draw
 * all start from Shown, so an override changes them together. Bounds and Solid are in world units,
 * while Draw rescales the painter to the sprite's own units.
 */
using System.Numerics;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Drawing;

/// <summary>Draws a sprite in the world.</summary>
public sealed class SpriteRenderer : Renderer, ITinted
{
    Sprite? sprite, overrideSprite;
    Vector2 size;
    Color color = Color.White;
    SpriteMode mode;
    bool flipX;

    public Sprite? Sprite { get => sprite; set => Change(ref sprite, value); }

    /// <summary>Replaces <see cref="Sprite"/> as long as it is not null.</summary>
    [Runtime] public Sprite? OverrideSprite { get => overrideSprite; set => Change(ref overrideSprite, value); }

    public SpriteMode Mode { get => mode; set => Change(ref mode, value); }

    /// <summary>Size in world units; zero for the sprite's own size.</summary>
    public Vector2 Size { get => size; set => Change(ref size, value); }

    public Color Color { get => color; set => Change(ref color, value); }

    public bool FlipX { get => flipX; set => Change(ref flipX, value); }

    /// <summary>
    /// Only a size of zero on both axes selects the sprite's own; (2, 0) is used as it stands.
    /// </summary>
    public Vector2 DrawnSize => size == Vector2.Zero && Shown != null ? Shown.Size / Sprite.PixelsPerUnit : size;

    protected internal override Texture? Source => Shown?.Texture;

    public override Rect Bounds
    {
        get
        {
            var pivot = Pivot;
            // Mirrors the pivot to match Draw: 0.2 becomes 0.8 when flipped.
            return Rect.Around(Vector2.Zero, DrawnSize, new(flipX ? 1 - pivot.X : pivot.X, pivot.Y));
        }
    }

    internal override Rect Solid
    {
        get
        {
            // Other modes, translucent tints and flipped sprites report an empty area.
            var isOpaque = mode == SpriteMode.Simple && color.A >= 1 && !flipX;
            return isOpaque && Shown is { } shown ? shown.SolidIn(Bounds) : default;
        }
    }

    Sprite? Shown => overrideSprite ?? sprite;

    Vector2 Pivot => Shown?.Pivot ?? new(0.5f);

    protected internal override void Draw(Painter painter)
    {
        if (Shown is not { } shown)
            return;
        const float Unit = 1 / Sprite.PixelsPerUnit;
        painter.Scale(flipX ? -Unit : Unit, Unit);
        // The pivot stays unmirrored here, because the negative scale already flips the frame
        // around the origin.
        painter.Draw(shown, Rect.Around(Vector2.Zero, DrawnSize / Unit, Pivot), color, mode);
    }
}
