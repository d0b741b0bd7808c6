using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Drawing;

public sealed partial class Painter
{
    readonly SpriteBatch batch = new();
    readonly SpritePieces columns = new(), rows = new();
    readonly Tints tints = new();
    readonly Prints prints = new();
    readonly List<HalfSize> halves = [];
    int usedHalves;

    /// <summary>Fills the frame with the sprite. Here a unit is a layout unit.</summary>
    public void Draw(Sprite sprite, Rect frame, Color color, SpriteMode mode = SpriteMode.Simple)
    {
        area = frame;
        if (mode == SpriteMode.Sliced && sprite.Border == default)
            mode = SpriteMode.Simple;
        if (!ShowPrint(sprite, frame, color, mode))
            DrawPieces(sprite, frame, color, mode);
    }

    /// <summary>Shows a copy of what was drawn in just this way before. What moves is never drawn in the same way again.</summary>
    bool ShowPrint(Sprite sprite, Rect frame, Color color, SpriteMode mode)
    {
        if (!KeepsCopies || isOnGpu || isLent || look != null || space.Axes is not { X: > 0, Y: 0, Z: 0, W: < 0 } || visual == null || glides || !sprite.Texture.IsDecoded)
            return false;
        SKColor tone = Toned(color);
        var scale = new Vector2(space.Axes.X, -space.Axes.W);
        if (mode == SpriteMode.Simple && tone.WithAlpha(255) == SKColors.White && IsPlain(sprite, frame, scale))
            return false;
        ref var print = ref prints.Find(new(sprite, sprite.Texture.Version, mode, frame.Size, scale, (uint)tone.WithAlpha(255)));
        if (Prints.IsDue(print))
        {
            (print.Image, print.Offset) = Copy(sprite, frame, color, mode, scale);
            prints.Count(print);
        }
        if (print.Image is not { } image)
            return false;
        var corner = Nearest(space.ToPixels(frame.Min + print.Offset));
        canvas.ResetMatrix();
        paint.Color = SKColors.White.WithAlpha(tone.Alpha);
        (paint.Shader, paint.ColorFilter) = (null, null);
        canvas.DrawImage(image, corner.X, corner.Y - image.Height, SKSamplingOptions.Default, paint);
        return true;
    }

    /// <summary>Whether each pixel of the picture is one of the screen anyway.</summary>
    static bool IsPlain(Sprite sprite, Rect frame, Vector2 scale)
    {
        var (source, shown) = (sprite.Source, sprite.Place(frame).Size * scale);
        return shown == new Vector2(source.Width, source.Height) * sprite.Texture.For(shown.X / source.Width, isLasting: false).Scale;
    }

    /// <summary>Draws a sprite aside, with its lower left corner on a whole pixel, and tells how far that is from the frame's.</summary>
    (SKImage Image, Vector2 Offset) Copy(Sprite sprite, Rect frame, Color color, SpriteMode mode, Vector2 scale)
    {
        var place = Cut(sprite, frame, mode);
        var size = place.Size * scale;
        var (width, height) = (Math.Max((int)MathF.Ceiling(size.X - Upright), 1), Math.Max((int)MathF.Ceiling(size.Y - Upright), 1));
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        var before = (canvas, space, Alpha, Tint);
        (canvas, space, Alpha, Tint) = (surface.Canvas, new(new Vector4(scale.X, 0, 0, -scale.Y), new(-place.X * scale.X, height + place.Y * scale.Y)), 1, Tint.WithAlpha(1));
        DrawPieces(sprite, frame, color.WithAlpha(1), mode);
        (canvas, space, Alpha, Tint) = before;
        return (surface.Snapshot(), place.Min - frame.Min);
    }

    void DrawPieces(Sprite sprite, Rect frame, Color color, SpriteMode mode)
    {
        if (mode == SpriteMode.Simple)
        {
            DrawWhole(sprite.Texture, sprite.Source, sprite.Place(frame), color);
            return;
        }
        var (content, source) = (sprite.Content, sprite.Source);
        var (x, y) = (source.Width / content.Width, source.Height / content.Height);
        // What stretches between the margins is plain: it needs the full size only where they do.
        var most = MathF.Max(DensityOf(new(1 / x, 1 / y)) * sprite.Border.ScaleIn(sprite.Size, frame), TextureLevel.EnoughForHalf);
        var before = space;
        Align(Cut(sprite, frame, mode).Min);
        for (var row = 0; row < rows.Count; row++)
            for (var column = 0; column < columns.Count; column++)
            {
                var (across, up) = (columns[column], rows[row]);
                var part = new SKRect(
                    source.Left + (across.From - content.X) * x, source.Bottom - (up.To - content.Y) * y,
                    source.Left + (across.To - content.X) * x, source.Bottom - (up.From - content.Y) * y);
                DrawPart(sprite.Texture, part, new(across.Start, up.Start, across.End - across.Start, up.End - up.Start), color, most);
            }
        space = before;
    }

    /// <summary>Cuts a sprite into the pieces that fill a frame, and tells what they cover.</summary>
    Rect Cut(Sprite sprite, Rect frame, SpriteMode mode)
    {
        if (mode == SpriteMode.Simple)
            return sprite.Place(frame);
        var (size, content, border) = (sprite.Size, sprite.Content, sprite.Border);
        var scale = border.ScaleIn(size, frame);
        columns.Cut(mode, size.X, content.X, content.Right, border.Left, border.Right, frame.X, frame.Width, scale);
        rows.Cut(mode, size.Y, content.Y, content.Top, border.Bottom, border.Top, frame.Y, frame.Height, scale);
        return columns.Count == 0 || rows.Count == 0 ? default
            : Rect.FromMinMax(new(columns[0].Start, rows[0].Start), new(columns[^1].End, rows[^1].End));
    }

    /// <summary>
    /// As <see cref="Draw(Sprite, Rect, Color, SpriteMode)"/>, for light. Without a graphics processor turned pixels cost ten
    /// times as much as upright ones: a quarter of them is enough where nothing is sharp.
    /// </summary>
    public void DrawSoft(Sprite sprite, Rect frame, Color color)
    {
        if (isOnGpu || stills == null || look != null || space.IsUpright)
        {
            Draw(sprite, frame, color);
            return;
        }
        var seen = SKRectI.Intersect(PixelsOf(frame), canvas.DeviceClipBounds);
        if (seen.IsEmpty)
            return;
        var part = new SKRectI(Math.Max(seen.Left / 2 - 1, 0), Math.Max(seen.Top / 2 - 1, 0), seen.Right / 2 + 1, seen.Bottom / 2 + 1);
        var whole = new SKRect(part.Left * 2, part.Top * 2, part.Right * 2, part.Bottom * 2);
        var (target, before, half) = (canvas, space, TakeHalf(stills.Screen));
        (canvas, space, isLent) = (half.Canvas, new(space.Axes / 2, space.Origin / 2), false);
        canvas.Save();
        canvas.SetMatrix(SKMatrix.CreateScale(0.5f, 0.5f));
        canvas.ClipRect(whole);
        canvas.ClipRect(stills.Hidden, SKClipOperation.Difference);
        canvas.Clear();
        Draw(sprite, frame, color);
        canvas.Restore();
        (canvas, space) = (target, before);
        canvas.ResetMatrix();
        canvas.DrawImage(half.Image, part, whole, new SKSamplingOptions(SKFilterMode.Linear));
    }

    HalfSize TakeHalf(SKSizeI screen)
    {
        if (usedHalves == 0 && halves.Count > 0 && halves[0].Screen != screen)
        {
            halves.ForEach(static half => half.Dispose());
            halves.Clear();
        }
        if (usedHalves == halves.Count)
            halves.Add(new(screen));
        return halves[usedHalves++];
    }

    /// <summary>The sprite around a point; <paramref name="across"/> is where a layout unit of its x axis leads.</summary>
    public void Draw(Sprite sprite, Vector2 at, Vector2 across, Color color)
    {
        var before = space;
        (space, isLent) = (space.Turned(at, across), false);
        Draw(sprite, Rect.Around(Vector2.Zero, sprite.Size, sprite.Pivot), color);
        (space, isLent) = (before, false);
    }

    /// <summary>Fills the frame with a part of a texture, given in its pixels, y down.</summary>
    public void Draw(Texture texture, SKRect source, Rect frame, Color color)
    {
        area = frame;
        DrawWhole(texture, source, frame, color);
    }

    void DrawWhole(Texture texture, SKRect source, Rect frame, Color color)
    {
        var before = space;
        Align(frame.Min);
        DrawPart(texture, source, frame, color);
        space = before;
    }

    /// <param name="most">The density that it counts for at most.</param>
    void DrawPart(Texture texture, SKRect source, Rect frame, Color color, float most = float.PositiveInfinity)
    {
        if (IsHidden(texture, frame))
            return;
        var density = MathF.Min(DensityOf(frame.Size / new Vector2(source.Width, source.Height)), most);
        var level = texture.For(density, isLasting: stills == null);
        var part = level.PartOf(source);
        if (isOnGpu && !isLent && look == null)
            batch.Add(canvas, level.Shader(density), part, frame, space, Toned(color));
        else if (look?.Shade(area, SKColors.White, 0) is { } shade)
            DrawShaded(level.Shader(density), part, frame, color, shade);
        else
            DrawNow(level.Image, part, frame, color, level.Sampling(density));
    }

    /// <summary>Pixels of the screen for one of a picture.</summary>
    /// <param name="pixel">How large that one is drawn, in layout units.</param>
    float DensityOf(Vector2 pixel) =>
        MathF.Max(MathF.Abs(pixel.X) * space.X.Length(), MathF.Abs(pixel.Y) * space.Y.Length());

    /// <summary>
    /// Whether it is out of sight altogether. In long lists most things are, and their pictures need not even be decoded; what
    /// lies beside the screen may come at any moment. To a graphics processor leaving it away is less work than asking.
    /// </summary>
    bool IsHidden(Texture texture, Rect frame) =>
        look == null && (!IsFree || !isOnGpu && texture.IsDecoded) && Common(PixelsOf(frame), canvas.DeviceClipBounds).IsEmpty;

    void DrawNow(SKImage image, SKRect source, Rect frame, Color color, SKSamplingOptions sampling)
    {
        if (isLent)
            canvas.Scale(1, -1);
        else
            canvas.SetMatrix(space.Scaled(1, -1).ToSkia());
        paint.Color = Toned(color);
        paint.IsAntialias = false;
        paint.Shader = null;
        if (look == null && !isOnGpu && paint.Color.WithAlpha(255) != SKColors.White && SKRectI.Ceiling(source, outwards: true) is var part && tints.CopyOf(image, part, paint.Color) is { } tinted)
        {
            (image, paint.ColorFilter) = (tinted, null);
            source.Offset(-part.Left, -part.Top);
        }
        else
            paint.ColorFilter = tints.For(paint.Color, look?.Filter);
        canvas.DrawImage(image, source, new SKRect(frame.X, -frame.Top, frame.Right, -frame.Y), sampling, paint);
        if (isLent)
            canvas.Scale(1, -1);
    }

    /// <summary>
    /// Moves what stands still and upright to the nearest whole pixel, where it is crisp; what moves glides between them.
    /// </summary>
    void Align(Vector2 corner)
    {
        if (!space.IsUpright || visual == null)
            return;
        var place = space.ToPixels(corner);
        var nearest = Nearest(place);
        if (place == nearest)
            return;
        if (glides)
            visual.GameObject.World.ObjectChanged();
        else
            space = space.Moved(nearest - place);
    }

    /// <summary>Halves, which are frequent, go up even where rounding has made them a little less.</summary>
    static Vector2 Nearest(Vector2 place) => new(MathF.Floor(place.X + 0.51f), MathF.Floor(place.Y + 0.51f));

    /// <summary>A texture in the size for parts that are drawn at such a scale.</summary>
    internal TextureLevel LevelOf(Texture texture, float scale) =>
        texture.For(scale * space.X.Length(), isLasting: stills == null);

    /// <summary>Many parts of one texture at a stroke. Their places are those of a space whose y points down.</summary>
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

    /// <summary>The picture's colours multiplied by those of a gradient.</summary>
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
