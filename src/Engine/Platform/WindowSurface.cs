using SkiaSharp;

namespace Zoqa.Engine;

/// <summary>What a window's pictures are drawn on.</summary>
abstract class WindowSurface : IDisposable
{
    public Letterbox Box { get; private set; } = new(1, 1);

    public void Resize(int width, int height)
    {
        Box = new(width, height);
        Renew();
    }

    /// <summary>A canvas of the whole window, to be filled anew.</summary>
    public abstract SKCanvas Begin();

    public abstract void Present();

    public abstract void Dispose();

    protected abstract void Renew();
}
