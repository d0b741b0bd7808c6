using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// The hand that renderers and graphics draw with: a Skia canvas that knows the camera. It puts on whatever look
/// the thing wears, so nobody who draws has to ask for it.
/// </summary>
public sealed class Painter
{
    readonly SKPaint paint = new() { IsAntialias = true };
    Look? look;
    Rect area;

    /// <summary>In the space of what is being drawn, y up.</summary>
    public SKCanvas Canvas { get; private set; } = null!;

    /// <summary>Multiplies the alpha of everything drawn: canvas groups set it on the way down.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Multiplies the colour of what is drawn.</summary>
    internal Color Tint { get; set; } = Color.White;

    /// <summary>Leads from the world to pixels; changed for a while, it moves or squeezes what is drawn meanwhile.</summary>
    internal Matrix4x4 View { get; set; } = Matrix4x4.Identity;

    /// <summary>Starts a picture; <paramref name="view"/> leads from world units to pixels of the canvas as it stands.</summary>
    public void Begin(SKCanvas canvas, Matrix4x4 view)
    {
        var m = canvas.TotalMatrix;
        var place = new Matrix4x4(m.ScaleX, m.SkewY, 0, 0, m.SkewX, m.ScaleY, 0, 0, 0, 0, 1, 0, m.TransX, m.TransY, 0, 1);
        (Canvas, View, Alpha) = (canvas, view * place, 1);
    }

    /// <summary>Draws something in its own space and look. When it fails it is named, and the picture goes on.</summary>
    public void Draw(Visual visual)
    {
        var saved = Canvas.Save();
        var before = (look, area);
        try
        {
            Enter(visual.Transform);
            (look, area) = (visual.Look, visual.Bounds);
            look?.Begin(Canvas, area);
            visual.Draw(this);
        }
        catch (Exception error)
        {
            Log.Error(visual, error);
        }
        (look, area) = before;
        Canvas.RestoreToCount(saved);
    }

    /// <summary>From here on coordinates are those of this transform, y up.</summary>
    public void Enter(Transform transform)
    {
        var m = transform.LocalToWorld * View;
        Canvas.SetMatrix(new SKMatrix(m.M11, m.M21, m.M41, m.M12, m.M22, m.M42, 0, 0, 1));
    }

    /// <summary>From here on only what lies inside this rectangle is drawn.</summary>
    public void Clip(RectTransform rect)
    {
        Enter(rect);
        var area = rect.Rect;
        Canvas.ClipRect(new(area.X, area.Y, area.Right, area.Top), antialias: true);
    }

    /// <summary>The one paint, for shapes and letters; it is good until the next call.</summary>
    public SKPaint Fill(Color color)
    {
        paint.Style = SKPaintStyle.Fill;
        return Prepare(color);
    }

    /// <summary>The one paint, for lines and rims; it is good until the next call.</summary>
    public SKPaint Stroke(Color color, float width)
    {
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        paint.StrokeJoin = SKStrokeJoin.Round;
        paint.StrokeCap = SKStrokeCap.Round;
        return Prepare(color);
    }

    public void Draw(Rect rect, Color color) => Canvas.DrawRect(rect.X, rect.Y, rect.Width, rect.Height, Fill(color));

    /// <summary>The whole sprite, stretched over the frame.</summary>
    public void Draw(Sprite sprite, Rect frame, Color color)
    {
        var place = sprite.Place(frame);
        Canvas.Scale(1, -1);
        Canvas.DrawImage(sprite.Texture.Image, sprite.Source, new SKRect(place.X, -place.Top, place.Right, -place.Y), Texture.Sampling, Fill(color));
        Canvas.Scale(1, -1);
    }

    SKPaint Prepare(Color color)
    {
        color *= Tint;
        paint.Color = color.WithAlpha(color.A * Alpha);
        paint.ColorFilter = null;
        paint.Shader = null;
        look?.Apply(paint, area);
        return paint;
    }
}
