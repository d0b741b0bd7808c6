namespace Zoqa.Engine.Drawing;

/// <summary>How a sprite fills a frame that is not of its own size.</summary>
public enum SpriteMode
{
    Simple,

    /// <summary>The margins keep their size, only what lies between them stretches.</summary>
    Sliced,

    /// <summary>The margins keep their size, what lies between them is repeated from the lower left corner.</summary>
    Tiled,
}
