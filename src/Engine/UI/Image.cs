using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>A sprite in a rectangle; without one, a plain rectangle of its colour.</summary>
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

    /// <summary>Shown instead of the sprite for a while.</summary>
    [Runtime] public Sprite? OverrideSprite { get => overrideSprite; set => Change(ref overrideSprite, value); }

    /// <summary>In slices from the start, which changes nothing for a sprite without margins.</summary>
    public SpriteMode Mode { get => mode; set => Change(ref mode, value); }

    /// <summary>Draws nothing without a sprite, where others would be a plain rectangle.</summary>
    public bool IsPicture { get => isPicture; set => Change(ref isPicture, value); }

    /// <summary>Shows light, which needs no sharp edges while it turns.</summary>
    public bool IsSoft { get => isSoft; set => Change(ref isSoft, value); }

    /// <summary>Keeps the sprite's proportions, as large as the rectangle has room for.</summary>
    public bool PreserveAspect { get => preserveAspect; set => Change(ref preserveAspect, value); }

    /// <summary>The part of the picture that is seen, from 0 to 1.</summary>
    public float FillAmount { get => fillAmount; set => Change(ref fillAmount, Math.Clamp(value, 0, 1)); }

    public FillMethod FillMethod { get => fillMethod; set => Change(ref fillMethod, value); }

    /// <summary>Pointers go through where the picture is less solid than this.</summary>
    public float AlphaHitThreshold { get; set; }

    public float PreferredWidth => sprite == null ? -1 : HasMargins ? sprite.Border.Left + sprite.Border.Right : sprite.Size.X;

    public float PreferredHeight => sprite == null ? -1 : HasMargins ? sprite.Border.Bottom + sprite.Border.Top : sprite.Size.Y;

    /// <summary>Makes the rectangle as large as the sprite is meant to be.</summary>
    public void SetNativeSize()
    {
        if (sprite != null)
            RectTransform.SetSize(sprite.Size);
    }

    protected internal override bool Hit(Vector2 point) =>
        base.Hit(point) && (AlphaHitThreshold <= 0 || sprite == null || AlphaAt(sprite, point) >= AlphaHitThreshold);

    internal override Rect Solid => Color.A >= 1 && fillAmount >= 1 && mode != SpriteMode.Tiled && (overrideSprite ?? sprite) is { } shown
        ? mode == SpriteMode.Simple || shown.Border == default ? shown.SolidIn(FrameOf(shown)) : shown.SolidInSlices(FrameOf(shown)) : default;

    protected internal override void Draw(Painter painter)
    {
        if (fillAmount <= 0 || isPicture && sprite == null && overrideSprite == null)
            return;
        if (fillAmount < 1)
            Cut(painter.Canvas);
        if ((overrideSprite ?? sprite) is not { } shown)
            painter.Draw(Bounds, Color);
        else if (isSoft)
            painter.DrawSoft(shown, FrameOf(shown), Color);
        else
            painter.Draw(shown, FrameOf(shown), Color, mode);
    }

    bool HasMargins => mode == SpriteMode.Sliced && sprite!.Border != default;

    Rect FrameOf(Sprite shown)
    {
        var area = Bounds;
        if (!preserveAspect)
            return area;
        var size = shown.Size * MathF.Min(area.Width / shown.Size.X, area.Height / shown.Size.Y);
        return Rect.FromMinMax(area.Center - size / 2, area.Center + size / 2);
    }

    void Cut(SKCanvas canvas)
    {
        var area = Bounds;
        if (fillMethod is FillMethod.Clockwise or FillMethod.CounterClockwise)
        {
            CutSector(canvas, area);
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

    void CutSector(SKCanvas canvas, Rect area)
    {
        var radius = area.Size.Length();
        var circle = SKRect.Create(area.Center.X - radius, area.Center.Y - radius, 2 * radius, 2 * radius);
        using var pen = new SKPathBuilder();
        pen.MoveTo(area.Center.X, area.Center.Y);
        pen.ArcTo(circle, 90, fillAmount * (fillMethod == FillMethod.Clockwise ? -360 : 360), false);
        using var sector = pen.Detach();
        canvas.ClipPath(sector, antialias: true);
    }

    unsafe float AlphaAt(Sprite shown, Vector2 point)
    {
        var place = shown.Place(FrameOf(shown));
        if (!place.Contains(point))
            return 0;
        var share = (point - place.Min) / place.Size;
        byte alpha;
        var pixel = new SKImageInfo(1, 1, SKColorType.Alpha8);
        var (x, y) = (shown.Source.Left + share.X * shown.Source.Width, shown.Source.Top + (1 - share.Y) * shown.Source.Height);
        var picture = shown.Texture.Level;
        return picture.Image.ReadPixels(pixel, (nint)(&alpha), 1, (int)(x * picture.Scale), (int)(y * picture.Scale)) ? alpha / 255f : 1;
    }
}
