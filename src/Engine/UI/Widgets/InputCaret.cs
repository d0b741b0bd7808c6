using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>Draws the caret and the selection of an <see cref="InputField"/>. It is on the same object as the text.</summary>
sealed class InputCaret : Graphic
{
    bool isShown;

    [Runtime] public InputField? Field { get; set; }

    [Runtime]
    public bool IsShown { get => isShown; set => Change(ref isShown, value); }

    // The caret is taller than the text.
    protected internal override Rect Extent => Bounds.Grow(Bounds.Height);

    protected internal override bool Hit(Vector2 point) => false;

    protected internal override void Draw(Painter painter) => Field?.DrawCaret(painter, isShown);
}
