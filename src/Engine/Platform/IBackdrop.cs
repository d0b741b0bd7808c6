using SkiaSharp;

namespace Zoqa.Engine;

/// <summary>What is seen beside the upright area in a window of another shape.</summary>
public interface IBackdrop
{
    /// <summary>Asked in every frame: whether it looks different from what was painted last.</summary>
    bool HasChanged { get; }

    /// <summary>Paints it for the whole window; only one of the bars beside the game is kept each time.</summary>
    /// <param name="game">The upright area.</param>
    void Paint(SKCanvas canvas, SKSizeI window, SKRectI game);
}
