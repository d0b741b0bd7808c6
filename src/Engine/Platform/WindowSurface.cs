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

    /// <summary>Whether the canvas still shows the last picture, so that only what has changed must be drawn.</summary>
    public virtual bool KeepsPictures => false;

    /// <summary>Whether nothing that is drawn here is seen any more.</summary>
    public bool IsLost { get; protected set; }

    /// <summary>Who draws, as its driver calls itself.</summary>
    public virtual string Painter => "the processor";

    /// <summary>What else is to be told of him.</summary>
    public virtual IEnumerable<(string Name, string Value)> Facts => [];

    /// <summary>A canvas of the whole window.</summary>
    public abstract SKCanvas Begin();

    /// <summary>Shows what was drawn, and where.</summary>
    public abstract void Present(IReadOnlyList<SKRectI> changes);

    public abstract void Dispose();

    protected abstract void Renew();
}
