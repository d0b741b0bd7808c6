using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// The hand that renderers and graphics draw with: a Skia canvas that knows the camera. It puts on whatever look
/// the thing wears, so nobody who draws has to ask for it.
/// </summary>
public sealed partial class Painter
{
    const int NotSaved = -1;

    readonly SKPaint paint = new();
    SKCanvas canvas = null!;
    Matrix3x2 space;
    Look? look;
    Rect area;
    bool isLent, isOnGpu;
    int saved, begun;

    /// <summary>
    /// In the space of what is being drawn, y up. Ask for it again after drawing with the painter itself, which may
    /// hold things back until then.
    /// </summary>
    public SKCanvas Canvas
    {
        get
        {
            batch.Flush(canvas);
            if (isLent)
                return canvas;
            isLent = true;
            if (saved == NotSaved)
                saved = canvas.Save();
            canvas.SetMatrix(ToSkia(space));
            return canvas;
        }
    }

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
        (this.canvas, View, Alpha) = (canvas, view * place, 1);
        (begun, saved, isLent, isOnGpu) = (canvas.Save(), 0, false, canvas.Context != null);
    }

    public void End()
    {
        batch.Flush(canvas);
        canvas.RestoreToCount(begun);
    }

    /// <summary>Draws something in its own space and look. When it fails it is named, and the picture goes on.</summary>
    public void Draw(Visual visual)
    {
        var outer = (space, look, area, isLent, saved);
        saved = isLent ? canvas.Save() : NotSaved;
        try
        {
            Enter(visual.Transform);
            look = visual.Look;
            if (look != null)
            {
                area = visual.Bounds;
                look.Begin(Canvas, area);
                isLent = false;
                if (look.Moves)
                    visual.GameObject.World.Redraw();
            }
            visual.Draw(this);
        }
        catch (Exception error)
        {
            Log.Error(visual, error);
        }
        if (saved != NotSaved)
        {
            batch.Flush(canvas);
            canvas.RestoreToCount(saved);
        }
        (space, look, area, isLent, saved) = outer;
    }

    /// <summary>From here on coordinates are those of this transform, y up.</summary>
    public void Enter(Transform transform)
    {
        var m = transform.LocalToWorld * View;
        (space, isLent) = (new(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42), false);
    }

    /// <summary>From here on a unit is this many of the units before; a negative one mirrors.</summary>
    public void Scale(float x, float y)
    {
        space = Matrix3x2.CreateScale(x, y) * space;
        if (isLent)
            canvas.Scale(x, y);
    }

    /// <summary>Remembers the clip until <see cref="Restore"/>.</summary>
    public void Save()
    {
        batch.Flush(canvas);
        canvas.Save();
    }

    /// <summary>What is drawn until <see cref="Restore"/> is put together first and then drawn with this paint.</summary>
    public void SaveLayer(SKPaint? paint = null)
    {
        batch.Flush(canvas);
        canvas.SaveLayer(paint);
    }

    public void Restore()
    {
        batch.Flush(canvas);
        canvas.Restore();
        isLent = false;
    }

    /// <summary>From here on only what lies inside this rectangle is drawn.</summary>
    public void Clip(RectTransform rect)
    {
        Enter(rect);
        Canvas.ClipRect(ToSkia(rect.Rect), antialias: true);
        isLent = false;
    }

    /// <summary>The one paint, for shapes and letters; it is good until the next call.</summary>
    public SKPaint Fill(Color color) => Fill(color, area);

    /// <summary>As <see cref="Fill(Color)"/>, for something that a gradient should run over from edge to edge.</summary>
    internal SKPaint Fill(Color color, Rect area)
    {
        paint.Style = SKPaintStyle.Fill;
        return Prepare(color, area);
    }

    /// <summary>The one paint, for lines and rims; it is good until the next call.</summary>
    public SKPaint Stroke(Color color, float width)
    {
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        paint.StrokeJoin = SKStrokeJoin.Round;
        paint.StrokeCap = SKStrokeCap.Round;
        return Prepare(color, area);
    }

    public void Draw(Rect rect, Color color) => Canvas.DrawRect(ToSkia(rect), Fill(color));

    SKPaint Prepare(Color color, Rect area)
    {
        paint.Color = Toned(color);
        paint.IsAntialias = true;
        paint.ColorFilter = look?.Filter;
        paint.Shader = look?.Shade(area, paint.Color);
        return paint;
    }

    Color Toned(Color color)
    {
        color *= Tint;
        return color.WithAlpha(color.A * Alpha);
    }

    static SKMatrix ToSkia(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    static SKRect ToSkia(Rect rect) => new(rect.X, rect.Y, rect.Right, rect.Top);
}
