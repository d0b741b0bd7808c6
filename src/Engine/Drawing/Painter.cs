using System.Numerics;
using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// Draws sprites, shapes and texts in the local coordinates of a visual. Applies the visual's <see cref="Look"/>, tint and
/// opacity, so that renderers and graphics need not do that themselves. Gives access to a Skia canvas for everything else.
/// </summary>
public sealed partial class Painter
{
    const int NotSaved = -1;

    /// <summary>Coordinates of pixels are limited to this, so that they always fit into an int.</summary>
    const int MaxPixel = 1 << 20;

    /// <summary>
    /// Differences up to this are ignored. Otherwise, an object that was rotated forth and back would still count as rotated, and
    /// take many times longer to draw.
    /// </summary>
    const float RoundingError = 1e-5f;

    static readonly SKRectI everywhere = new(-MaxPixel, -MaxPixel, MaxPixel, MaxPixel);

    readonly SKPaint paint = new();

    /// <summary>Finds out which visuals have to be redrawn; null to draw all of them.</summary>
    readonly Stills? stills;

    // Results of SpotsOf, in local coordinates and in pixels.
    readonly List<Rect> spots = [];
    readonly List<SKRectI> spotPixels = [];

    /// <summary>Paints of the layers that were started, but on which nothing has been drawn yet.</summary>
    readonly List<SKPaint?> pendingLayers = [];

    /// <summary>The values that <see cref="visible"/> had before each open mask or layer.</summary>
    readonly Stack<SKRectI> outerVisible = new();

    /// <summary>The canvas in use: <see cref="screenCanvas"/>, or another one that represents a part of the screen.</summary>
    SKCanvas canvas = null!;

    SKCanvas screenCanvas = null!;

    /// <summary>Position of the canvas's upper left pixel on the screen.</summary>
    Vector2 canvasOrigin;

    bool isOnGpu;

    /// <summary>Save count to which the canvas returns at the end of the picture.</summary>
    int saveCountAtEnd;

    /// <summary>Number of open masks and layers.</summary>
    int openScopes;

    /// <summary>Pixels that the open masks leave visible. Only up to date while the draw list is recorded.</summary>
    SKRectI visible;

    // The state of the current visual. When it draws another visual as a part of itself, it gets its state back afterwards.

    /// <summary>The visual that is being drawn; null between visuals.</summary>
    Visual? visual;

    Look? look;

    /// <summary>The area that the gradient of the look covers, in local coordinates.</summary>
    Rect area;

    /// <summary>From local coordinates to pixels of the canvas.</summary>
    PixelTransform pixelTransform;

    /// <summary>
    /// Whether the canvas itself uses <see cref="pixelTransform"/>. Sprites usually do not need that, and set their own matrix.
    /// </summary>
    bool isMatrixSet;

    /// <summary>
    /// Save count to which the canvas returns after the visual; <see cref="NotSaved"/> until the canvas is changed for it.
    /// </summary>
    int saveCount;

    /// <summary>
    /// Whether the visual moves by fractions of a pixel. Its sprites are then not aligned to whole pixels. Applies to its parts,
    /// too.
    /// </summary>
    bool glides;

    public Painter() { }

    internal Painter(Stills stills) => this.stills = stills;

    /// <summary>
    /// The Skia canvas in the local coordinates of the current visual, y up. Read this property again after using other methods
    /// of the painter, because reading it draws the sprites that they have collected.
    /// </summary>
    public SKCanvas Canvas
    {
        get
        {
            batch.Flush(canvas);
            if (isMatrixSet)
                return canvas;
            isMatrixSet = true;
            if (visual != null && saveCount == NotSaved)
                saveCount = canvas.Save();
            canvas.SetMatrix(pixelTransform.ToSkia());
            return canvas;
        }
    }

    /// <summary>Opacity of everything that is drawn. Canvas groups set it for their children.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Colour by which everything that is drawn is multiplied.</summary>
    internal Color Tint { get; set; } = Color.White;

    /// <summary>Whether to keep copies of sprites. Only pays off when the same sprites are drawn in many frames.</summary>
    internal bool UsesSpriteCache { get; set; }

    /// <summary>The camera whose picture is being drawn; null for overlays.</summary>
    internal Camera? Camera { get; private set; }

    /// <summary>Whether nothing of the current camera has been drawn yet.</summary>
    internal bool IsFirst { get; private set; }

    /// <summary>Whether nothing has been drawn yet on the current layer.</summary>
    internal bool IsBlank => pendingLayers.Count > 0;

    /// <summary>Whether no mask or layer is open.</summary>
    internal bool IsTopLevel => openScopes == 0;

    /// <summary>
    /// Matrix from world coordinates to pixels. Can be changed for a while, to move or scale everything that is drawn until then.
    /// </summary>
    internal Matrix4x4 View { get; set; } = Matrix4x4.Identity;

    /// <summary>Starts the picture of a camera, or of the overlays.</summary>
    /// <param name="view">From world coordinates to pixels, before the current matrix of the canvas is applied.</param>
    public void Begin(SKCanvas canvas, Matrix4x4 view, Camera? camera = null)
    {
        var m = canvas.TotalMatrix;
        var canvasMatrix = new Matrix4x4(m.ScaleX, m.SkewY, 0, 0, m.SkewX, m.ScaleY, 0, 0, 0, 0, 1, 0, m.TransX, m.TransY, 0, 1);
        this.canvas = canvas;
        screenCanvas = canvas;
        View = view * canvasMatrix;
        Alpha = 1;
        Camera = camera;
        saveCountAtEnd = canvas.Save();
        saveCount = NotSaved;
        isMatrixSet = false;
        isOnGpu = canvas.Context != null;
        IsFirst = true;
        visible = everywhere;
        if (stills is { IsRecording: true })
            usedHalfSizeCanvases = 0;
        spriteCache.Update();
        tints.Update();
    }

    public void End()
    {
        stills?.Leave(this);
        batch.Flush(canvas);
        canvas.RestoreToCount(saveCountAtEnd);
    }

    /// <summary>
    /// Draws a visual with its transform and its look. If that fails, logs the error with the name of the object, and continues.
    /// </summary>
    public void Draw(Visual visual)
    {
        if (this.visual == null && !MustDrawNext(visual))
            return;
        var outer = (this.visual, pixelTransform, look, area, isMatrixSet, saveCount);
        saveCount = NotSaved;
        try
        {
            DrawWithLook(visual);
        }
        catch (Exception error)
        {
            Log.Error(visual, error);
        }
        if (saveCount != NotSaved)
        {
            batch.Flush(canvas);
            canvas.RestoreToCount(saveCount);
        }
        (this.visual, pixelTransform, look, area, isMatrixSet, saveCount) = outer;
    }

    /// <summary>
    /// Call it instead of <see cref="Draw(Visual)"/> for a visual that need not be drawn, so that the next ones are still found
    /// in the draw list.
    /// </summary>
    internal void Skip(Visual visual)
    {
        if (this.visual == null)
            MustDrawNext(visual);
    }

    /// <summary>Moves on to the next visual. Returns false if it need not or cannot be drawn.</summary>
    bool MustDrawNext(Visual visual)
    {
        try
        {
            return stills?.MustDrawNext(visual, this) ?? true;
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

    void DrawWithLook(Visual visual)
    {
        CreatePendingLayers();
        if (isMatrixSet)
            saveCount = canvas.Save();
        // A visual can draw others as parts of itself. These are not in the draw list.
        if (this.visual == null)
            EnterListed(visual);
        else
            Enter(visual.Transform);
        this.visual = visual;
        look = visual.Look;
        if (look != null)
        {
            area = visual.Bounds;
            look.Begin(Canvas, area);
            isMatrixSet = false;
            if (look.IsAnimated)
                DrawAgain();
        }
        visual.Draw(this);
    }

    /// <summary>Switches to the local coordinates of a visual, and leaves out the part of it that later ones hide.</summary>
    void EnterListed(Visual visual)
    {
        if (stills is { Hidden: { IsEmpty: false } hidden })
        {
            saveCount = canvas.Save();
            canvas.ResetMatrix();
            canvas.ClipRect(hidden, SKClipOperation.Difference);
        }
        glides = stills?.Glides ?? HasMoved(visual);
        if (stills is { IsKnown: true })
            SetTransform(stills.Transform.Moved(-canvasOrigin));
        else
            Enter(visual.Transform);
    }

    /// <summary>Requests that the current visual is drawn again in the next frame, even if nothing changes it.</summary>
    internal void DrawAgain() => visual?.Redraw();

    /// <summary>Switches to the local coordinates of a transform, y up.</summary>
    public void Enter(Transform transform)
    {
        var m = transform.LocalToWorld * View;
        var axes = new Vector4(m.M11, m.M12, m.M21, m.M22);
        var isAxisAligned = MathF.Abs(m.M12) + MathF.Abs(m.M21) < RoundingError * (MathF.Abs(m.M11) + MathF.Abs(m.M22));
        SetTransform(new(isAxisAligned ? axes * new Vector4(1, 0, 0, 1) : axes, new Vector2(m.M41, m.M42) - canvasOrigin));
    }

    void SetTransform(in PixelTransform transform)
    {
        pixelTransform = transform;
        isMatrixSet = false;
    }

    /// <summary>
    /// Shifts everything that is drawn from now on by less than a pixel, so that this transform lies on a whole pixel.
    /// </summary>
    internal void Align(Transform transform)
    {
        Enter(transform);
        var shift = Nearest(pixelTransform.Origin) - pixelTransform.Origin;
        View *= Matrix4x4.CreateTranslation(shift.X, shift.Y, 0);
    }

    /// <summary>Makes each local unit longer by a factor. A negative one mirrors what is drawn.</summary>
    public void Scale(float x, float y)
    {
        pixelTransform = pixelTransform.Scaled(x, y);
        if (isMatrixSet)
            canvas.Scale(x, y);
    }

    /// <summary>Saves the clipping. <see cref="Restore"/> brings it back.</summary>
    public void Save()
    {
        openScopes++;
        outerVisible.Push(visible);
        if (stills is { IsSkipping: true })
            return;
        CreatePendingLayers();
        batch.Flush(canvas);
        canvas.Save();
    }

    /// <summary>
    /// Starts a layer. Everything drawn until <see cref="Restore"/> becomes one picture, which is then drawn with this paint.
    /// </summary>
    public void SaveLayer(SKPaint? paint = null)
    {
        openScopes++;
        outerVisible.Push(visible);
        if (stills is not { IsSkipping: true })
            pendingLayers.Add(paint);
    }

    /// <summary>
    /// Creates the layers that were started. This waits until something is drawn, because many layers stay empty.
    /// </summary>
    void CreatePendingLayers()
    {
        if (pendingLayers.Count == 0)
            return;
        batch.Flush(canvas);
        foreach (var paint in pendingLayers)
            canvas.SaveLayer(paint);
        pendingLayers.Clear();
    }

    public void Restore()
    {
        openScopes--;
        visible = outerVisible.Pop();
        if (stills is { IsSkipping: true })
            return;
        isMatrixSet = false;
        if (pendingLayers.Count > 0)
        {
            pendingLayers.RemoveAt(pendingLayers.Count - 1);
            return;
        }
        batch.Flush(canvas);
        canvas.Restore();
    }

    /// <summary>
    /// Limits drawing to a rectangle. An unrotated rectangle is rounded to whole pixels, because clipping then costs nothing.
    /// </summary>
    public void Clip(RectTransform rect)
    {
        Enter(rect);
        if (stills is { IsRecording: true })
            visible = Intersect(PixelsOf(rect.Rect), visible);
        if (stills is { IsSkipping: true })
            return;
        if (pixelTransform.IsAxisAligned)
        {
            var (min, max) = (Nearest(pixelTransform.ToPixels(rect.Rect.Min)), Nearest(pixelTransform.ToPixels(rect.Rect.Max)));
            batch.Flush(canvas);
            canvas.ResetMatrix();
            canvas.ClipRect(new SKRect(min.X, min.Y, max.X, max.Y).Standardized);
        }
        else
            Canvas.ClipRect(ToSkia(rect.Rect), antialias: true);
        isMatrixSet = false;
    }

    /// <summary>Continues on another canvas, which represents a part of the screen.</summary>
    /// <param name="origin">Upper left pixel of that part.</param>
    internal void DrawOn(SKCanvas other, SKPointI origin)
    {
        batch.Flush(canvas);
        canvas = other;
        canvasOrigin = new(origin.X, origin.Y);
        isMatrixSet = false;
    }

    /// <summary>Continues on the canvas of the screen.</summary>
    internal void Return() => DrawOn(screenCanvas, default);

    /// <summary>Continues on the canvas of the screen, and draws an image of a part of it there.</summary>
    internal void Paste(SKImage image, SKPointI origin)
    {
        Return();
        canvas.ResetMatrix();
        canvas.DrawImage(image, origin.X, origin.Y, SKSamplingOptions.Default);
    }

    /// <summary>Finds out where and how a visual will appear, without drawing it.</summary>
    internal void Locate(Visual visual, ref DrawList.Placement placement)
    {
        Enter(visual.Transform);
        var extent = visual.Extent;
        if (visual.Look is { } look)
            extent = extent.Grow(look.Reach);
        // Each field is set separately, because copying a placement would read it right after it was written, which stalls the
        // CPU.
        placement.LooksVersion = visual.LooksVersion;
        placement.Transform = pixelTransform;
        placement.Extent = extent;
        placement.Area = Intersect(PixelsOf(extent), visible);
        placement.Solid = SolidPixelsOf(visual);
        placement.Visible = visible;
        placement.Glides = HasMoved(visual);
        placement.IsFirst = IsFirst;
        placement.IsTopLevel = IsTopLevel;
    }

    /// <summary>
    /// Pixels that the spots of a visual may cover. Call <see cref="Locate"/> for it first. The next call reuses the list.
    /// </summary>
    internal List<SKRectI> SpotsOf(Visual visual)
    {
        spots.Clear();
        spotPixels.Clear();
        visual.AddSpots(spots);
        foreach (var spot in spots)
            spotPixels.Add(Intersect(PixelsOf(spot), visible));
        return spotPixels;
    }

    /// <summary>Pixels at which a visual certainly hides everything behind it. Leaves out its smooth edges.</summary>
    SKRectI SolidPixelsOf(Visual visual)
    {
        const float Margin = 3;
        var isTranslucent = Alpha < 1 || Tint.A < 1;
        if (isOnGpu || !IsTopLevel || isTranslucent || visual.Look != null || !pixelTransform.IsAxisAligned)
            return default;
        if (visual.Solid is not { Width: > 0 } solid)
            return default;
        var (a, b) = (pixelTransform.ToPixels(solid.Min), pixelTransform.ToPixels(solid.Max));
        var (min, max) = (Vector2.Min(a, b) + new Vector2(Margin), Vector2.Max(a, b) - new Vector2(Margin));
        return min.X < max.X && min.Y < max.Y ? new(ToPixel(min.X), ToPixel(min.Y), ToPixel(max.X), ToPixel(max.Y)) : default;
    }

    /// <summary>Whether a visual, or the camera that shows it, has moved in this frame.</summary>
    bool HasMoved(Visual visual) => visual.Transform.LastMovedFrame == Time.FrameCount
        || stills != null && Camera?.Transform.LastMovedFrame == Time.FrameCount;

    /// <summary>Pixels that an area may cover, with a margin for smooth edges and for rounding to whole pixels.</summary>
    SKRectI PixelsOf(Rect area)
    {
        const float Margin = 2;
        if (area.Width == 0 && area.Height == 0)
            return default;
        var center = pixelTransform.ToPixels(area.Center);
        var right = Vector2.Abs(pixelTransform.X * area.Width);
        var up = Vector2.Abs(pixelTransform.Y * area.Height);
        var halfSize = (right + up) / 2 + new Vector2(Margin);
        var (min, max) = (center - halfSize, center + halfSize);
        return new(ToPixel(min.X), ToPixel(min.Y), ToPixel(max.X + 1), ToPixel(max.Y + 1));
    }

    /// <summary>The common part of two areas; empty when they only touch.</summary>
    static SKRectI Intersect(SKRectI a, SKRectI b)
    {
        var (left, top) = (Math.Max(a.Left, b.Left), Math.Max(a.Top, b.Top));
        var (right, bottom) = (Math.Min(a.Right, b.Right), Math.Min(a.Bottom, b.Bottom));
        return left < right && top < bottom ? new(left, top, right, bottom) : default;
    }

    static int ToPixel(float coordinate) => Math.Clamp((int)MathF.Floor(coordinate), -MaxPixel, MaxPixel);

    /// <summary>
    /// A paint that fills shapes and letters, with the current look, tint and opacity. Valid until the next call, because there
    /// is only one.
    /// </summary>
    public SKPaint Fill(Color color) => Fill(color, area);

    /// <summary>Like <see cref="Fill(Color)"/>. The gradient of a look, if there is one, covers the given area.</summary>
    /// <param name="pitch">Distance from one line of a text to the next; 0 for pictures.</param>
    internal SKPaint Fill(Color color, Rect area, float pitch = 0)
    {
        paint.Style = SKPaintStyle.Fill;
        return Prepare(color, area, pitch);
    }

    /// <summary>
    /// A paint for lines and outlines, with the current look, tint and opacity. Valid until the next call, because there is only
    /// one.
    /// </summary>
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
        paint.Color = ApplyTint(color);
        paint.IsAntialias = true;
        paint.ColorFilter = look?.Filter;
        paint.Shader = look?.Shade(area, paint.Color, pitch);
        return paint;
    }

    Color ApplyTint(Color color)
    {
        color *= Tint;
        return color.WithAlpha(color.A * Alpha);
    }

    static SKRect ToSkia(Rect rect) => new(rect.X, rect.Y, rect.Right, rect.Top);
}
