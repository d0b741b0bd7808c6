using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>Changes how everything below an object is shown and hit: a fade, a mask, a squeeze.</summary>
interface ICanvasScope
{
    /// <summary>Whether it also holds for the graphic on the object itself, and for canvases below that are sorted on their own.</summary>
    bool IncludesOwner { get; }

    /// <summary>Prepares the painter, whose alpha and view are set back afterwards. False when nothing below can be seen.</summary>
    bool Open(Painter painter);

    void Close(Painter painter) { }

    /// <summary>Whether pointers at this point of the world can hit what lies below.</summary>
    bool Lets(Vector3 world) => true;
}
