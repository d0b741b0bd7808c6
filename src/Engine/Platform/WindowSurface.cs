using SkiaSharp;

namespace Zoqa.Engine;

/// <summary>Draws the frames of a window, with the GPU or with the CPU.</summary>
abstract class WindowSurface : IDisposable
{
    /// <summary>Size of the window, and the part of it that shows the game.</summary>
    public Letterbox Box { get; private set; } = new(1, 1);

    public void Resize(int width, int height)
    {
        Box = new(width, height);
        OnResized();
    }

    /// <summary>Whether the canvas still shows the last frame, so that only changes have to be drawn.</summary>
    public virtual bool KeepsLastFrame => false;

    /// <summary>Whether the GPU has failed, so that nothing drawn here appears any more.</summary>
    public bool IsLost { get; protected set; }

    /// <summary>Name of the graphics driver that draws the window; "the processor" if the CPU does.</summary>
    public virtual string RendererName => "the processor";

    /// <summary>Further technical details about what draws the window.</summary>
    public virtual IEnumerable<(string Name, string Value)> Facts => [];

    /// <summary>Starts a frame. Returns a canvas for the whole window.</summary>
    public abstract SKCanvas Begin();

    /// <summary>Shows the finished frame.</summary>
    /// <param name="changes">The areas that were drawn.</param>
    public abstract void Present(IReadOnlyList<SKRectI> changes);

    public abstract void Dispose();

    /// <summary>Called when the window has a new size, to create surfaces that fit it.</summary>
    protected abstract void OnResized();
}
