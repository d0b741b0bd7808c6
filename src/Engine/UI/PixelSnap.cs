using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>
/// Aligns its object and everything below it to whole pixels, so that a list stays sharp while it is scrolled.
/// </summary>
sealed class PixelSnap : Component, ICanvasScope
{
    bool ICanvasScope.IncludesOwner => true;

    bool ICanvasScope.Open(Painter painter)
    {
        painter.Align(Transform);
        return true;
    }
}
