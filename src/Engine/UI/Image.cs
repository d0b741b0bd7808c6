using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>Shows a sprite or, without one, a plain rectangle.</summary>
public class Image : Graphic, ILayoutElement
{
    Sprite? sprite, overrideSprite;
    SpriteMode mode = SpriteMode.Sliced;
    FillMethod fillMethod;
    float fillAmount = 1;
    bool preserveAspect, isPicture, isSoft;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (Set(ref sprite, value))
                Layout.Changed(this);
        }
    }

    /// <summary>Sprite that is temporarily shown instead of <see cref="Sprite"/>; null for none.</summary>
    [Runtime] public Sprite? OverrideSprite { get => overrideSprite; set => Change(ref overrideSprite, value); }

    /// <summary>
    /// How the sprite fills the rectangle. By default, only the inner part of a sprite with a border is stretched.
    /// </summary>
    public SpriteMode Mode { get => mode; set => Change(ref mode, value); }

    /// <summary>Whether to draw nothing, instead of a plain rectangle, when there is no sprite.</summary>
    public bool IsPicture { get => isPicture; set => Change(ref isPicture, value); }

    /// <summary>
    /// Whether the sprite has no sharp edges, like a ray of light. It may then be drawn in half size, which is faster.
    /// </summary>
    public bool IsSoft { get => isSoft; set => Change(ref isSoft, value); }

    /// <summary>Whether to keep the proportions of the sprite, at the largest size that fits into the rectangle.</summary>
    public bool PreserveAspect { get => preserveAspect; set => Change(ref preserveAspect, value); }

    /// <summary>Part of the image that is shown, from 0 to 1.</summary>
    public float FillAmount { get => fillAmount; set => Change(ref fillAmount, Math.Clamp(value, 0, 1)); }

    public FillMethod FillMethod { get => fillMethod; set => Change(ref fillMethod, value); }

    /// <summary>
    /// Minimum opacity, from 0 to 1, at which a pixel of the sprite can be clicked. 0 makes the whole rectangle clickable.
    /// </summary>
    public float AlphaHitThreshold { get; set; }

    public float PreferredWidth => sprite == null ? -1 : HasBorder ? sprite.Border.Left + sprite.Border.Right : sprite.Size.X;

    public float PreferredHeight => sprite == null ? -1 : HasBorder ? sprite.Border.Bottom + sprite.Border.Top : sprite.Size.Y;

    /// <summary>Makes the object as large as its sprite.</summary>
    public void SetNativeSize()
    {
        if (sprite != null)
            RectTransform.SetSize(sprite.Size);
    }

    protected internal override bool Hit(Vector2 point) =>
        base.Hit(point) && (AlphaHitThreshold <= 0 || sprite == null || AlphaAt(sprite, point) >= AlphaHitThreshold);

    internal override Rect Solid
    {
        get
        {
            if (Color.A < 1 || fillAmount < 1 || mode == SpriteMode.Tiled || (overrideSprite ?? sprite) is not { } shown)
                return default;
            var area = AreaOf(shown);
            return mode == SpriteMode.Simple || shown.Border == default ? shown.SolidIn(area) : shown.SolidInSlices(area);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        if (fillAmount <= 0 || isPicture && sprite == null && overrideSprite == null)
            return;
        if (fillAmount < 1)
            ClipToFill(painter.Canvas);
        if ((overrideSprite ?? sprite) is not { } shown)
            painter.Draw(Bounds, Color);
        else if (isSoft)
            painter.DrawSoft(shown, AreaOf(shown), Color);
        else
            painter.Draw(shown, AreaOf(shown), Color, mode);
    }

    bool HasBorder => mode == SpriteMode.Sliced && sprite!.Border != default;

    /// <summary>The area that a sprite fills, in local coordinates.</summary>
    Rect AreaOf(Sprite shown)
    {
        var area = Bounds;
        if (!preserveAspect)
            return area;
        var size = shown.Size * MathF.Min(area.Width / shown.Size.X, area.Height / shown.Size.Y);
        return Rect.FromMinMax(area.Center - size / 2, area.Center + size / 2);
    }

    void ClipToFill(SKCanvas canvas)
    {
        var area = Bounds;
        if (fillMethod is FillMethod.Clockwise or FillMethod.CounterClockwise)
        {
            ClipToSector(canvas, area);
            return;
        }
        var (width, height) = (area.Width * fillAmount, area.Height * fillAmount);
        var part = fillMethod switch
        {
            FillMethod.FromLeft => area with { Width = width },
            FillMethod.FromRight => area with { X = area.Right - width, Width = width },
            FillMethod.FromBottom => area with { Height = height },
            _ => area with { Y = area.Top - height, Height = height },
        };
        canvas.ClipRect(new(part.X, part.Y, part.Right, part.Top), antialias: true);
    }

    void ClipToSector(SKCanvas canvas, Rect area)
    {
        var radius = area.Size.Length();
        var circle = SKRect.Create(area.Center.X - radius, area.Center.Y - radius, 2 * radius, 2 * radius);
        using var pen = new SKPathBuilder();
        pen.MoveTo(area.Center.X, area.Center.Y);
        pen.ArcTo(circle, 90, fillAmount * (fillMethod == FillMethod.Clockwise ? -360 : 360), false);
        using var sector = pen.Detach();
        canvas.ClipPath(sector, antialias: true);
    }

    /// <summary>Opacity of a sprite at a point in local coordinates, from 0 to 1.</summary>
    unsafe float AlphaAt(Sprite shown, Vector2 point)
    {
        var place = shown.Place(AreaOf(shown));
        if (!place.Contains(point))
            return 0;
        var relative = (point - place.Min) / place.Size;
        byte alpha;
        var pixel = new SKImageInfo(1, 1, SKColorType.Alpha8);
        var (x, y) = (shown.Source.Left + relative.X * shown.Source.Width, shown.Source.Top + (1 - relative.Y) * shown.Source.Height);
        var level = shown.Texture.Largest;
        return level.Image.ReadPixels(pixel, (nint)(&alpha), 1, (int)(x * level.Scale), (int)(y * level.Scale)) ? alpha / 255f : 1;
    }
}
