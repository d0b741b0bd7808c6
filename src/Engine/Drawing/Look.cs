using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>A way of showing a picture or text differently: grey, bright, flashing, with a gradient, with a hole.</summary>
public abstract class Look
{
    /// <summary>Changes the paint that the thing is about to be drawn with; <paramref name="area"/> is its rectangle.</summary>
    protected internal virtual void Apply(SKPaint paint, Rect area) { }

    /// <summary>Prepares the canvas, for example with a clip; everything is undone afterwards.</summary>
    protected internal virtual void Begin(SKCanvas canvas, Rect area) { }
}
