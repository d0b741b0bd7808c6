using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// The hand that renderers and graphics draw with: a Skia canvas that knows the camera. It puts on whatever look
/// the thing wears, so nobody who draws has to ask for it.
/// </summary>
public sealed partial class Painter
{
    const int NotSaved = -1, MostPixels = 1 << 20;

    /// <summary>What turned and came back is upright but for rounding, and upright things are drawn many times faster.</summary>
    const float Upright = 1e-5f;

    static readonly SKRectI everywhere = new(-MostPixels, -MostPixels, MostPixels, MostPixels);

    readonly SKPaint paint = new();
    readonly Stills? stills;
    readonly List<Rect> spots = [];
    readonly List<SKRectI> spotPixels = [];
    readonly List<SKPaint?> layers = [];
    readonly Stack<SKRectI> views = new();
    SKCanvas canvas = null!, screen = null!;
    FlatSpace space;
    Visual? visual;
    Look? look;
    Rect area;
    Vector2 origin;
    SKRectI view;
    bool isLent, isOnGpu, glides;
    int saved, begun, scopes;

    public Painter() { }

    internal Painter(Stills stills) => this.stills = stills;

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
            canvas.SetMatrix(space.ToSkia());
            return canvas;
        }
    }

    /// <summary>Multiplies the alpha of everything drawn: canvas groups set it on the way down.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Multiplies the colour of what is drawn.</summary>
    internal Color Tint { get; set; } = Color.White;

    /// <summary>Whether it keeps copies of sprites. They only pay where the same things are drawn again and again.</summary>
    internal bool KeepsCopies { get; set; }

    /// <summary>Whose picture this is; null for what lies over all cameras.</summary>
    internal Camera? Eye { get; private set; }

    /// <summary>Nothing was drawn yet of what this camera sees.</summary>
    internal bool IsFirst { get; private set; }

    /// <summary>Nothing was drawn yet on the last layer.</summary>
    internal bool IsBlank => layers.Count > 0;

    /// <summary>No mask or layer is open.</summary>
    internal bool IsFree => scopes == 0;

    /// <summary>Leads from the world to pixels; changed for a while, it moves or squeezes what is drawn meanwhile.</summary>
    internal Matrix4x4 View { get; set; } = Matrix4x4.Identity;

    /// <summary>Starts a picture; <paramref name="view"/> leads from world units to pixels of the canvas as it stands.</summary>
    public void Begin(SKCanvas canvas, Matrix4x4 view, Camera? eye = null)
    {
        var m = canvas.TotalMatrix;
        var place = new Matrix4x4(m.ScaleX, m.SkewY, 0, 0, m.SkewX, m.ScaleY, 0, 0, 0, 0, 1, 0, m.TransX, m.TransY, 0, 1);
        (this.canvas, screen, View, Alpha, Eye) = (canvas, canvas, view * place, 1, eye);
        (begun, saved, isLent, isOnGpu, IsFirst) = (canvas.Save(), 0, false, canvas.Context != null, true);
        this.view = everywhere;
        if (stills is { IsLearning: true })
            usedHalves = 0;
        prints.Age();
        tints.Age();
    }

    public void End()
    {
        stills?.Leave(this);
        batch.Flush(canvas);
        canvas.RestoreToCount(begun);
    }

    /// <summary>Draws something in its own space and look. When it fails it is named, and the picture goes on.</summary>
    public void Draw(Visual visual)
    {
        if (this.visual == null && !MustDraw(visual))
            return;
        var outer = (this.visual, space, look, area, isLent, saved);
        try
        {
            DrawAlone(visual);
        }
        catch (Exception error)
        {
            Log.Error(visual, error);
        }
        if (saved > outer.saved)
        {
            batch.Flush(canvas);
            canvas.RestoreToCount(saved);
        }
        (this.visual, space, look, area, isLent, saved) = outer;
    }

    /// <summary>Goes past something that need not be drawn.</summary>
    internal void Skip(Visual visual)
    {
        if (this.visual == null)
            MustDraw(visual);
    }

    /// <summary>False when the next thing in line need not be drawn, or cannot be.</summary>
    bool MustDraw(Visual visual)
    {
        try
        {
            return stills?.MustDraw(visual, this) ?? true;
        }
        catch (Exception error)
        {
            Log.Error(visual, error);
            return false;
        }
        finally
        {
            IsFirst = false;
        }
    }

    void DrawAlone(Visual visual)
    {
        OpenLayers();
        saved = isLent ? canvas.Save() : NotSaved;
        if (this.visual == null && stills is { Hidden: { IsEmpty: false } hidden })
        {
            saved = canvas.Save();
            canvas.ResetMatrix();
            canvas.ClipRect(hidden, SKClipOperation.Difference);
        }
        if (this.visual == null)
            glides = stills?.Glides ?? Moves(visual);
        if (this.visual == null && stills is { IsKnown: true })
            (space, isLent) = (stills.Space.Moved(-origin), false);
        else
            Enter(visual.Transform);
        this.visual = visual;
        look = visual.Look;
        if (look != null)
        {
            area = visual.Bounds;
            look.Begin(Canvas, area);
            isLent = false;
            if (look.Moves)
                DrawAgain();
        }
        visual.Draw(this);
    }

    /// <summary>What is being drawn wants to be drawn in the next picture too, although nothing changes it.</summary>
    internal void DrawAgain() => visual?.Redraw();

    /// <summary>From here on coordinates are those of this transform, y up.</summary>
    public void Enter(Transform transform)
    {
        var m = transform.LocalToWorld * View;
        var axes = new Vector4(m.M11, m.M12, m.M21, m.M22);
        var isUpright = MathF.Abs(m.M12) + MathF.Abs(m.M21) < Upright * (MathF.Abs(m.M11) + MathF.Abs(m.M22));
        (space, isLent) = (new(isUpright ? axes * new Vector4(1, 0, 0, 1) : axes, new Vector2(m.M41, m.M42) - origin), false);
    }

    /// <summary>From here on things are moved a little, so that this transform lies on a whole pixel.</summary>
    internal void Align(Transform transform)
    {
        Enter(transform);
        var way = Nearest(space.Origin) - space.Origin;
        View *= Matrix4x4.CreateTranslation(way.X, way.Y, 0);
    }

    /// <summary>From here on a unit is this many of the units before; a negative one mirrors.</summary>
    public void Scale(float x, float y)
    {
        space = space.Scaled(x, y);
        if (isLent)
            canvas.Scale(x, y);
    }

    /// <summary>Remembers the clip until <see cref="Restore"/>.</summary>
    public void Save()
    {
        scopes++;
        views.Push(view);
        if (stills is { IsShowing: true })
            return;
        OpenLayers();
        batch.Flush(canvas);
        canvas.Save();
    }

    /// <summary>What is drawn until <see cref="Restore"/> is put together first and then drawn with this paint.</summary>
    public void SaveLayer(SKPaint? paint = null)
    {
        scopes++;
        views.Push(view);
        if (stills is not { IsShowing: true })
            layers.Add(paint);
    }

    /// <summary>Where nothing is drawn there need not be a layer.</summary>
    void OpenLayers()
    {
        if (layers.Count == 0)
            return;
        batch.Flush(canvas);
        foreach (var paint in layers)
            canvas.SaveLayer(paint);
        layers.Clear();
    }

    public void Restore()
    {
        scopes--;
        view = views.Pop();
        if (stills is { IsShowing: true })
            return;
        isLent = false;
        if (layers.Count > 0)
        {
            layers.RemoveAt(layers.Count - 1);
            return;
        }
        batch.Flush(canvas);
        canvas.Restore();
    }

    /// <summary>From here on only what lies inside this rectangle is drawn: upright ones end at whole pixels, where cutting costs nothing.</summary>
    public void Clip(RectTransform rect)
    {
        Enter(rect);
        if (stills is { IsLearning: true })
            view = Common(PixelsOf(rect.Rect), view);
        if (stills is { IsShowing: true })
            return;
        if (space.IsUpright)
        {
            var (min, max) = (Nearest(space.ToPixels(rect.Rect.Min)), Nearest(space.ToPixels(rect.Rect.Max)));
            batch.Flush(canvas);
            canvas.ResetMatrix();
            canvas.ClipRect(new SKRect(min.X, min.Y, max.X, max.Y).Standardized);
        }
        else
            Canvas.ClipRect(ToSkia(rect.Rect), antialias: true);
        isLent = false;
    }

    /// <summary>From here on things are drawn on another canvas, which is a part of the screen.</summary>
    /// <param name="origin">Where that part begins.</param>
    internal void DrawOn(SKCanvas other, SKPointI origin)
    {
        batch.Flush(canvas);
        (canvas, this.origin, isLent) = (other, new(origin.X, origin.Y), false);
    }

    /// <summary>Goes on drawing on the screen.</summary>
    internal void Return() => DrawOn(screen, default);

    /// <summary>Shows a picture of a part of the screen, and goes on drawing there.</summary>
    internal void Paste(SKImage picture, SKPointI origin)
    {
        Return();
        canvas.ResetMatrix();
        canvas.DrawImage(picture, origin.X, origin.Y, SKSamplingOptions.Default);
    }

    /// <summary>Fills in what there is to know of something before it is drawn.</summary>
    internal void Locate(Visual visual, ref Lineup.Place place)
    {
        Enter(visual.Transform);
        var extent = visual.Extent;
        if (visual.Look is { } look)
            extent = extent.Grow(look.Reach);
        // Part by part: a whole place would be read again to be copied, while it is still being written.
        place.Looks = visual.Looks;
        place.Space = space;
        place.Extent = extent;
        place.Area = Common(PixelsOf(extent), view);
        place.Solid = SolidPixelsOf(visual);
        place.View = view;
        (place.Glides, place.IsFirst, place.IsFree) = (Moves(visual), IsFirst, IsFree);
    }

    /// <summary>The pixels that the spots of the same thing may cover; good until the next call.</summary>
    internal List<SKRectI> SpotsOf(Visual visual)
    {
        spots.Clear();
        spotPixels.Clear();
        visual.AddSpots(spots);
        foreach (var spot in spots)
            spotPixels.Add(Common(PixelsOf(spot), view));
        return spotPixels;
    }

    /// <summary>The whole pixels that something certainly hides. Smooth edges are none.</summary>
    SKRectI SolidPixelsOf(Visual visual)
    {
        const float Margin = 3;
        if (isOnGpu || !IsFree || Alpha < 1 || Tint.A < 1 || visual.Look != null || !space.IsUpright || visual.Solid is not { Width: > 0 } solid)
            return default;
        var (a, b) = (space.ToPixels(solid.Min), space.ToPixels(solid.Max));
        var (min, max) = (Vector2.Min(a, b) + new Vector2(Margin), Vector2.Max(a, b) - new Vector2(Margin));
        return min.X < max.X && min.Y < max.Y ? new(Pixel(min.X), Pixel(min.Y), Pixel(max.X), Pixel(max.Y)) : default;
    }

    /// <summary>Whether it moves, or the eye that sees it.</summary>
    bool Moves(Visual visual) => visual.Transform.MovedIn == Time.FrameCount || stills != null && Eye?.Transform.MovedIn == Time.FrameCount;

    /// <summary>The pixels that an area may cover, with what smooth edges and whole pixels add.</summary>
    SKRectI PixelsOf(Rect area)
    {
        const float Margin = 2;
        if (area.Width == 0 && area.Height == 0)
            return default;
        var middle = space.ToPixels(area.Center);
        var (right, up) = (Vector2.Abs(space.X * area.Width), Vector2.Abs(space.Y * area.Height));
        var reach = (right + up) / 2 + new Vector2(Margin);
        var (min, max) = (middle - reach, middle + reach);
        return new(Pixel(min.X), Pixel(min.Y), Pixel(max.X + 1), Pixel(max.Y + 1));
    }

    /// <summary>Nothing where they only touch.</summary>
    static SKRectI Common(SKRectI a, SKRectI b)
    {
        var (left, top, right, bottom) = (Math.Max(a.Left, b.Left), Math.Max(a.Top, b.Top), Math.Min(a.Right, b.Right), Math.Min(a.Bottom, b.Bottom));
        return left < right && top < bottom ? new(left, top, right, bottom) : default;
    }

    static int Pixel(float place) => Math.Clamp((int)MathF.Floor(place), -MostPixels, MostPixels);

    /// <summary>The one paint, for shapes and letters; it is good until the next call.</summary>
    public SKPaint Fill(Color color) => Fill(color, area);

    /// <summary>As <see cref="Fill(Color)"/>, for something that a gradient should run over from edge to edge.</summary>
    internal SKPaint Fill(Color color, Rect area, float pitch = 0)
    {
        paint.Style = SKPaintStyle.Fill;
        return Prepare(color, area, pitch);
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

    SKPaint Prepare(Color color, Rect area, float pitch = 0)
    {
        paint.Color = Toned(color);
        paint.IsAntialias = true;
        paint.ColorFilter = look?.Filter;
        paint.Shader = look?.Shade(area, paint.Color, pitch);
        return paint;
    }

    Color Toned(Color color)
    {
        color *= Tint;
        return color.WithAlpha(color.A * Alpha);
    }

    static SKRect ToSkia(Rect rect) => new(rect.X, rect.Y, rect.Right, rect.Top);
}
