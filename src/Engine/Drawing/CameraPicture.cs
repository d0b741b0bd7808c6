using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>What a camera draws aside: into a texture, or out of focus. Kept until something that it sees changes.</summary>
sealed class CameraPicture(Camera camera) : IDisposable
{
    static readonly Painter painter = new();

    readonly SKPaint softener = new();
    SKSurface? surface, soft;
    SKSizeI size;
    float blur;
    (int, int, int) version;

    /// <summary>Draws it anew if need be, and tells whether that was so.</summary>
    public bool Renew(Stage stage, GRRecordingContext? gpu, SKSizeI size)
    {
        var now = stage.VersionFor(camera);
        var fits = this.size == size && surface?.Context == gpu;
        if (surface != null && fits && version == now)
            return false;
        if (surface == null || !fits)
        {
            Dispose();
            (this.size, surface) = (size, Create(gpu, size));
        }
        version = now;
        camera.TargetTexture?.Clear();
        surface.Canvas.Clear(camera.Background);
        stage.Draw(camera, painter, surface.Canvas, size.Width, size.Height);
        if (camera.Blur > 0)
            Soften(surface, soft ??= Create(gpu, size));
        camera.TargetTexture?.Show(Finished.Snapshot());
        return true;
    }

    /// <summary>Fills a canvas with it.</summary>
    public void Show(SKCanvas canvas, int width, int height)
    {
        var saved = canvas.Save();
        canvas.Scale((float)width / size.Width, (float)height / size.Height);
        Finished.Draw(canvas, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), null);
        canvas.RestoreToCount(saved);
    }

    public void Dispose()
    {
        surface?.Dispose();
        soft?.Dispose();
        surface = soft = null;
    }

    public static SKSurface Create(GRRecordingContext? gpu, SKSizeI size) => gpu != null
        ? SKSurface.Create(gpu, true, new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888))
        : SKSurface.Create(new SKImageInfo(size.Width, size.Height));

    SKSurface Finished => camera.Blur > 0 ? soft! : surface!;

    void Soften(SKSurface from, SKSurface to)
    {
        var pixels = camera.Blur * size.Height / (2 * camera.OrthographicSize);
        if (blur != pixels)
        {
            blur = pixels;
            softener.ImageFilter = SKImageFilter.CreateBlur(pixels, pixels, SKShaderTileMode.Clamp);
        }
        to.Canvas.Clear();
        from.Draw(to.Canvas, 0, 0, softener);
    }
}
