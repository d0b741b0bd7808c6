using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>Changes how everything below an object is drawn and clicked, for example with a fade or a mask.</summary>
interface ICanvasScope
{
    /// <summary>
    /// Whether the scope includes the graphic on the object itself, and canvases below that are sorted on their own.
    /// </summary>
    bool IncludesOwner { get; }

    /// <summary>
    /// Prepares the painter. Its opacity and view are restored afterwards. Returns false if nothing in the scope is visible.
    /// </summary>
    bool Open(Painter painter);

    void Close(Painter painter) { }

    /// <summary>Whether a click at a point of the world can hit anything in the scope.</summary>
    bool AllowsHit(Vector3 world) => true;
}
