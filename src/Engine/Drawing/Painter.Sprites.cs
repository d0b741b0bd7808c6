using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Drawing;

// Sprites and other parts of textures.
public sealed partial class Painter
{
    /// <summary>Sprites that a GPU has not drawn yet, because it draws many of them in one call.</summary>
    readonly SpriteBatch batch = new();

    /// <summary>The pieces into which <see cref="Cut"/> has divided the current sprite.</summary>
    readonly SpritePieces columns = new(), rows = new();

    readonly Tints tints = new();
    readonly SpriteCache spriteCache = new();

    /// <summary>The canvases of <see cref="DrawSoft"/>. They are reused in each frame.</summary>
    readonly List<HalfSizeCanvas> halfSizeCanvases = [];

    /// <summary>Number of these canvases that this frame has used so far.</summary>
    int usedHalfSizeCanvases;

    /// <summary>Draws a sprite so that it fills a frame, given in layout units.</summary>
    public void Draw(Sprite sprite, Rect frame, Color color, SpriteMode mode = SpriteMode.Simple)
    {
        area = frame;
        if (mode == SpriteMode.Sliced && sprite.Border == default)
            mode = SpriteMode.Simple;
        if (!TryDrawCopy(sprite, frame, color, mode))
            DrawPieces(sprite, frame, color, mode);
    }

    /// <summary>
    /// Whether copies of sprites can be used for the current visual. Not if it moves, because then it never looks the same twice.
    /// </summary>
    bool CanUseCopies
    {
        get
        {
            var isUpright = pixelTransform.Axes is { X: > 0, Y: 0, Z: 0, W: < 0 };
            return UsesSpriteCache && !isOnGpu && !isMatrixSet && look == null && isUpright && visual != null && !glides;
        }
    }

    /// <summary>Draws a sprite from the cache, if it has often been drawn in exactly this way.</summary>
    bool TryDrawCopy(Sprite sprite, Rect frame, Color color, SpriteMode mode)
    {
        if (!CanUseCopies || !sprite.Texture.IsDecoded)
            return false;
        SKColor tinted = ApplyTint(color);
        var scale = new Vector2(pixelTransform.Axes.X, -pixelTransform.Axes.W);
        if (mode == SpriteMode.Simple && tinted.WithAlpha(255) == SKColors.White && IsPixelPerfect(sprite, frame, scale))
            return false;
        ref var copy = ref spriteCache.Find(new(sprite, sprite.Texture.Version, mode, frame.Size, scale, (uint)tinted.WithAlpha(255)));
        if (SpriteCache.NeedsImage(copy))
        {
            (copy.Image, copy.Offset) = CreateCopy(sprite, frame, color, mode, scale);
            spriteCache.CountPixels(copy);
        }
        if (copy.Image is not { } image)
            return false;
        var corner = Nearest(pixelTransform.ToPixels(frame.Min + copy.Offset));
        canvas.ResetMatrix();
        paint.Color = SKColors.White.WithAlpha(tinted.Alpha);
        paint.Shader = null;
        paint.ColorFilter = null;
        canvas.DrawImage(image, corner.X, corner.Y - image.Height, SKSamplingOptions.Default, paint);
        return true;
    }

    /// <summary>Whether each pixel of the texture covers exactly one of the screen, so that a copy would save nothing.</summary>
    static bool IsPixelPerfect(Sprite sprite, Rect frame, Vector2 scale)
    {
        var source = sprite.Source;
        var shown = sprite.Place(frame).Size * scale;
        return shown == new Vector2(source.Width, source.Height) * sprite.Texture.For(shown.X / source.Width, isLasting: false).Scale;
    }

    /// <summary>Draws a sprite into a separate image, with the lower left corner on a whole pixel.</summary>
    /// <returns>The image, and the distance from the frame's lower left corner to that of the image.</returns>
    (SKImage Image, Vector2 Offset) CreateCopy(Sprite sprite, Rect frame, Color color, SpriteMode mode, Vector2 scale)
    {
        var place = Cut(sprite, frame, mode);
        var size = place.Size * scale;
        var width = Math.Max((int)MathF.Ceiling(size.X - RoundingError), 1);
        var height = Math.Max((int)MathF.Ceiling(size.Y - RoundingError), 1);
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        var before = (canvas, pixelTransform, Alpha, Tint);
        canvas = surface.Canvas;
        pixelTransform = new(new Vector4(scale.X, 0, 0, -scale.Y), new(-place.X * scale.X, height + place.Y * scale.Y));
        Alpha = 1;
        Tint = Tint.WithAlpha(1);
        DrawPieces(sprite, frame, color.WithAlpha(1), mode);
        (canvas, pixelTransform, Alpha, Tint) = before;
        return (surface.Snapshot(), place.Min - frame.Min);
    }

    void DrawPieces(Sprite sprite, Rect frame, Color color, SpriteMode mode)
    {
        if (mode == SpriteMode.Simple)
        {
            DrawWhole(sprite.Texture, sprite.Source, sprite.Place(frame), color);
            return;
        }
        var content = sprite.Content;
        var source = sprite.Source;
        var (x, y) = (source.Width / content.Width, source.Height / content.Height);
        // The stretched middle has no details, so it never needs a larger size of the texture than the margins do.
        var maxDensity = MathF.Max(DensityOf(new(1 / x, 1 / y)) * sprite.Border.ScaleIn(sprite.Size, frame), TextureLevel.MaxHalfDensity);
        var before = pixelTransform;
        Align(Cut(sprite, frame, mode).Min);
        for (var row = 0; row < rows.Count; row++)
            for (var column = 0; column < columns.Count; column++)
            {
                var (across, up) = (columns[column], rows[row]);
                var part = new SKRect(
                    source.Left + (across.From - content.X) * x, source.Bottom - (up.To - content.Y) * y,
                    source.Left + (across.To - content.X) * x, source.Bottom - (up.From - content.Y) * y);
                DrawPart(sprite.Texture, part, new(across.Start, up.Start, across.End - across.Start, up.End - up.Start), color, maxDensity);
            }
        pixelTransform = before;
    }

    /// <summary>
    /// Cuts a sprite into the pieces that fill a frame: <see cref="columns"/> and <see cref="rows"/>. Returns the area that they
    /// cover.
    /// </summary>
    Rect Cut(Sprite sprite, Rect frame, SpriteMode mode)
    {
        if (mode == SpriteMode.Simple)
            return sprite.Place(frame);
        var size = sprite.Size;
        var content = sprite.Content;
        var border = sprite.Border;
        var scale = border.ScaleIn(size, frame);
        columns.Cut(mode, size.X, content.X, content.Right, border.Left, border.Right, frame.X, frame.Width, scale);
        rows.Cut(mode, size.Y, content.Y, content.Top, border.Bottom, border.Top, frame.Y, frame.Height, scale);
        return columns.Count == 0 || rows.Count == 0 ? default
            : Rect.FromMinMax(new(columns[0].Start, rows[0].Start), new(columns[^1].End, rows[^1].End));
    }

    /// <summary>
    /// Draws a sprite without sharp edges, such as rays of light. Without a GPU, a rotated pixel takes ten times as long as an
    /// unrotated one. A rotated sprite is therefore drawn in half size and enlarged, which needs only a quarter of the pixels.
    /// </summary>
    public void DrawSoft(Sprite sprite, Rect frame, Color color)
    {
        if (isOnGpu || stills == null || look != null || pixelTransform.IsAxisAligned)
        {
            Draw(sprite, frame, color);
            return;
        }
        var seen = SKRectI.Intersect(PixelsOf(frame), canvas.DeviceClipBounds);
        if (seen.IsEmpty)
            return;
        var part = new SKRectI(Math.Max(seen.Left / 2 - 1, 0), Math.Max(seen.Top / 2 - 1, 0), seen.Right / 2 + 1, seen.Bottom / 2 + 1);
        var whole = new SKRect(part.Left * 2, part.Top * 2, part.Right * 2, part.Bottom * 2);
        var target = canvas;
        var before = pixelTransform;
        var half = TakeHalfSizeCanvas(stills.ScreenSize);
        canvas = half.Canvas;
        SetTransform(new(pixelTransform.Axes / 2, pixelTransform.Origin / 2));
        canvas.Save();
        canvas.SetMatrix(SKMatrix.CreateScale(0.5f, 0.5f));
        canvas.ClipRect(whole);
        canvas.ClipRect(stills.Hidden, SKClipOperation.Difference);
        canvas.Clear();
        Draw(sprite, frame, color);
        canvas.Restore();
        canvas = target;
        pixelTransform = before;
        canvas.ResetMatrix();
        canvas.DrawImage(half.Image, part, whole, new SKSamplingOptions(SKFilterMode.Linear));
    }

    /// <summary>A canvas that has not been used in this frame.</summary>
    HalfSizeCanvas TakeHalfSizeCanvas(SKSizeI screenSize)
    {
        if (usedHalfSizeCanvases == 0 && halfSizeCanvases.Count > 0 && halfSizeCanvases[0].ScreenSize != screenSize)
        {
            halfSizeCanvases.ForEach(static canvas => canvas.Dispose());
            halfSizeCanvases.Clear();
        }
        if (usedHalfSizeCanvases == halfSizeCanvases.Count)
            halfSizeCanvases.Add(new(screenSize));
        return halfSizeCanvases[usedHalfSizeCanvases++];
    }

    /// <summary>Draws a sprite with its pivot at a point, rotated and scaled.</summary>
    /// <param name="xAxis">Direction and length of one layout unit along the sprite's width.</param>
    public void Draw(Sprite sprite, Vector2 at, Vector2 xAxis, Color color)
    {
        var before = pixelTransform;
        SetTransform(pixelTransform.Turned(at, xAxis));
        Draw(sprite, Rect.Around(Vector2.Zero, sprite.Size, sprite.Pivot), color);
        SetTransform(before);
    }

    /// <summary>Draws a part of a texture so that it fills a frame.</summary>
    /// <param name="source">In pixels of the texture, y down.</param>
    public void Draw(Texture texture, SKRect source, Rect frame, Color color)
    {
        area = frame;
        DrawWhole(texture, source, frame, color);
    }

    void DrawWhole(Texture texture, SKRect source, Rect frame, Color color)
    {
        var before = pixelTransform;
        Align(frame.Min);
        DrawPart(texture, source, frame, color);
        pixelTransform = before;
    }

    /// <param name="maxDensity">Limits the density by which the size of the texture is chosen.</param>
    void DrawPart(Texture texture, SKRect source, Rect frame, Color color, float maxDensity = float.PositiveInfinity)
    {
        if (IsHidden(texture, frame))
            return;
        var density = MathF.Min(DensityOf(frame.Size / new Vector2(source.Width, source.Height)), maxDensity);
        var level = texture.For(density, isLasting: stills == null);
        var part = level.PartOf(source);
        if (isOnGpu && !isMatrixSet && look == null)
            batch.Add(canvas, level.Shader(density), part, frame, pixelTransform, ApplyTint(color));
        else if (look?.Shade(area, SKColors.White, 0) is { } shade)
            DrawShaded(level.Shader(density), part, frame, color, shade);
        else
            DrawNow(level.Image, part, frame, color, level.Sampling(density));
    }

    /// <summary>Screen pixels per pixel of a texture.</summary>
    /// <param name="pixel">Size at which one pixel of the texture is drawn, in layout units.</param>
    float DensityOf(Vector2 pixel) =>
        MathF.Max(MathF.Abs(pixel.X) * pixelTransform.X.Length(), MathF.Abs(pixel.Y) * pixelTransform.Y.Length());

    /// <summary>Whether a part of a texture need not be drawn, because no pixel of it would be visible.</summary>
    bool IsHidden(Texture texture, Rect frame)
    {
        if (look != null)
            return false;
        // Outside masks, a GPU skips invisible parts by itself. Without one, the texture of an object beside the screen is drawn
        // until it is decoded, because the object may come into view at any moment.
        if (IsTopLevel && (isOnGpu || !texture.IsDecoded))
            return false;
        return Intersect(PixelsOf(frame), canvas.DeviceClipBounds).IsEmpty;
    }

    void DrawNow(SKImage image, SKRect source, Rect frame, Color color, SKSamplingOptions sampling)
    {
        if (isMatrixSet)
            canvas.Scale(1, -1);
        else
            canvas.SetMatrix(pixelTransform.Scaled(1, -1).ToSkia());
        paint.Color = ApplyTint(color);
        paint.IsAntialias = false;
        paint.Shader = null;
        var part = SKRectI.Ceiling(source, outwards: true);
        var needsTint = paint.Color.WithAlpha(255) != SKColors.White;
        if (needsTint && look == null && !isOnGpu && tints.CopyOf(image, part, paint.Color) is { } tinted)
        {
            image = tinted;
            paint.ColorFilter = null;
            source.Offset(-part.Left, -part.Top);
        }
        else
            paint.ColorFilter = tints.For(paint.Color, look?.Filter);
        canvas.DrawImage(image, source, new SKRect(frame.X, -frame.Top, frame.Right, -frame.Y), sampling, paint);
        if (isMatrixSet)
            canvas.Scale(1, -1);
    }

    /// <summary>
    /// Shifts an unrotated sprite to whole pixels, which makes it sharp. A moving sprite is not shifted, which looks smoother.
    /// </summary>
    void Align(Vector2 corner)
    {
        if (!pixelTransform.IsAxisAligned || visual == null)
            return;
        var pixel = pixelTransform.ToPixels(corner);
        var nearest = Nearest(pixel);
        if (pixel == nearest)
            return;
        // Requests another frame, because the sprite has to be shifted once it stops.
        if (glides)
            visual.GameObject.World.ObjectChanged();
        else
            pixelTransform = pixelTransform.Moved(nearest - pixel);
    }

    /// <summary>
    /// Rounds to whole pixels. Halves are frequent, so they are always rounded up, even if an inaccuracy has made them slightly
    /// smaller.
    /// </summary>
    static Vector2 Nearest(Vector2 pixel) => new(MathF.Floor(pixel.X + 0.51f), MathF.Floor(pixel.Y + 0.51f));

    /// <summary>A texture in the size that fits the scale at which it is drawn.</summary>
    /// <param name="scale">Local units per pixel of the full texture.</param>
    internal TextureLevel LevelOf(Texture texture, float scale) =>
        texture.For(scale * pixelTransform.X.Length(), isLasting: stills == null);

    /// <summary>Draws many parts of one texture in a single call.</summary>
    /// <param name="places">Where to draw them, in local coordinates but with y down.</param>
    internal void Draw(TextureLevel texture, SKRect[] sources, SKRotationScaleMatrix[] places, SKColor[] colors, bool additive)
    {
        Scale(1, -1);
        var target = Canvas;
        var paint = Fill(Color.White);
        paint.BlendMode = additive ? SKBlendMode.Plus : SKBlendMode.SrcOver;
        target.DrawAtlas(texture.Image, sources, places, colors, SKBlendMode.Modulate, Texture.Sampling, paint);
        paint.BlendMode = SKBlendMode.SrcOver;
        Scale(1, -1);
    }

    /// <summary>Draws a part of a texture, multiplied by a gradient.</summary>
    void DrawShaded(SKShader texture, SKRect source, Rect frame, Color color, SKShader shade)
    {
        var (x, y) = (frame.Width / source.Width, frame.Height / source.Height);
        var toFrame = new SKMatrix(x, 0, frame.X - source.Left * x, 0, -y, frame.Top + source.Top * y, 0, 0, 1);
        using var picture = texture.WithLocalMatrix(toFrame);
        using var both = SKShader.CreateCompose(picture, shade, SKBlendMode.Modulate);
        var paint = Fill(color);
        paint.IsAntialias = false;
        paint.Shader = both;
        Canvas.DrawRect(ToSkia(frame), paint);
    }
}
