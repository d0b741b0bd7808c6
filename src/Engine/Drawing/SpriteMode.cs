namespace Zoqa.Engine.Drawing;

/// <summary>How a sprite fills a frame of a different size.</summary>
public enum SpriteMode
{
    /// <summary>The whole sprite is stretched.</summary>
    Simple,

    /// <summary>The margins keep their size, and the middle is stretched.</summary>
    Sliced,

    /// <summary>The margins keep their size, and the middle is repeated, starting at the lower left corner.</summary>
    Tiled,
}
