using SkiaSharp;

namespace Zoqa.Engine;

/// <summary>Fills the bars beside the game, in a window of another shape.</summary>
public interface IBackdrop
{
    /// <summary>Whether it looks different from when it was last painted. Checked in every frame.</summary>
    bool HasChanged { get; }

    /// <summary>Paints the backdrop of the whole window. Called once for each bar, with a canvas that is clipped to it.</summary>
    /// <param name="game">The part of the window that shows the game.</param>
    void Paint(SKCanvas canvas, SKSizeI window, SKRectI game);
}
