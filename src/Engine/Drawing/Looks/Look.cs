using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>
/// A way of showing a picture or text differently: grey, bright, flashing, with a gradient, with a hole. Many things
/// may wear the same one.
/// </summary>
public abstract class Look
{
    public static readonly Look Grey = new FilterLook(0, new(1, 0.97f, 0.94f), 0.08f);

    /// <summary>Darker than grey, with a rest of the colours: for things that are marked as taken or done.</summary>
    public static readonly Look MarkGrey = new FilterLook(0.3f, new(0.78f, 0.72f, 0.74f), 0);

    public static readonly Look Flash = new FlashLook();

    /// <summary>What every colour goes through.</summary>
    protected internal virtual SKColorFilter? Filter => null;

    /// <summary>Whether it differs from frame to frame by itself.</summary>
    protected internal virtual bool Moves => false;

    /// <summary>What fills the thing in place of its <paramref name="color"/>; <paramref name="area"/> is its rectangle, y up.</summary>
    protected internal virtual SKShader? Shade(Rect area, SKColor color) => null;

    /// <summary>Prepares the canvas, for example with a clip; everything is undone afterwards.</summary>
    protected internal virtual void Begin(SKCanvas canvas, Rect area) { }
}
