using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>Shows its object with everything below on whole pixels, wherever it is moved: a list stays crisp while it scrolls.</summary>
sealed class PixelSteps : Component, ICanvasScope
{
    bool ICanvasScope.IncludesOwner => true;

    bool ICanvasScope.Open(Painter painter)
    {
        painter.Align(Transform);
        return true;
    }
}
