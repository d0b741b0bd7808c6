using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// Off-screen picture of a camera that is blurred or draws into a texture. Cached until something in it changes.
/// </summary>
sealed class CameraPicture(Camera camera) : IDisposable
{
    static readonly Painter painter = new();

    readonly SKPaint blurPaint = new();
    SKSurface? sharp, blurred;
    SKSizeI size;

    /// <summary>Strength of the <see cref="blurPaint"/>, in pixels.</summary>
    float blurPixels;

    /// <summary>Result of <see cref="Stage.VersionFor"/> when the picture was drawn.</summary>
    (int, int, int) version;

    /// <summary>Redraws the picture if anything in it has changed. Returns whether it was redrawn.</summary>
    public bool Update(Stage stage, GRRecordingContext? gpu, SKSizeI size)
    {
        var now = stage.VersionFor(camera);
        var fits = this.size == size && sharp?.Context == gpu;
        if (sharp != null && fits && version == now)
            return false;
        if (sharp == null || !fits)
        {
            Dispose();
            this.size = size;
            sharp = Create(gpu, size);
        }
        version = now;
        camera.TargetTexture?.Clear();
        sharp.Canvas.Clear(camera.Background);
        stage.Draw(camera, painter, sharp.Canvas, size.Width, size.Height);
        if (camera.Blur > 0)
            Blur(sharp, blurred ??= Create(gpu, size));
        camera.TargetTexture?.Show(Finished.Snapshot());
        return true;
    }

    /// <summary>Draws the picture so that it fills a canvas.</summary>
    public void Show(SKCanvas canvas, int width, int height)
    {
        var saved = canvas.Save();
        canvas.Scale((float)width / size.Width, (float)height / size.Height);
        Finished.Draw(canvas, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), null);
        canvas.RestoreToCount(saved);
    }

    public void Dispose()
    {
        sharp?.Dispose();
        blurred?.Dispose();
        sharp = null;
        blurred = null;
    }

    public static SKSurface Create(GRRecordingContext? gpu, SKSizeI size) => gpu != null
        ? SKSurface.Create(gpu, true, new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888))
        : SKSurface.Create(new SKImageInfo(size.Width, size.Height));

    SKSurface Finished => camera.Blur > 0 ? blurred! : sharp!;

    void Blur(SKSurface from, SKSurface to)
    {
        var pixels = camera.Blur * size.Height / (2 * camera.OrthographicSize);
        if (blurPixels != pixels)
        {
            blurPixels = pixels;
            blurPaint.ImageFilter = SKImageFilter.CreateBlur(pixels, pixels, SKShaderTileMode.Clamp);
        }
        to.Canvas.Clear();
        from.Draw(to.Canvas, 0, 0, blurPaint);
    }
}
