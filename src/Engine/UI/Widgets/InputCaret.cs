using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>Draws caret and selection over the text of an <see cref="InputField"/>, on the text's own object.</summary>
sealed class InputCaret : Graphic
{
    bool isShown;

    [Runtime] public InputField? Field { get; set; }

    [Runtime]
    public bool IsShown { get => isShown; set => Change(ref isShown, value); }

    /// <summary>The caret is higher than the letters.</summary>
    protected internal override Rect Extent => Bounds.Grow(Bounds.Height);

    protected internal override bool Hit(Vector2 point) => false;

    protected internal override void Draw(Painter painter) => Field?.DrawCaret(painter, isShown);
}
