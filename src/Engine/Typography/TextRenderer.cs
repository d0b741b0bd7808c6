using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Typography;

/// <summary>Draws a text in the world, sorted among the sprites. Its sizes are in layout units, as for sprites.</summary>
public sealed class TextRenderer : Renderer, ITinted
{
    readonly TextLayout layout;
    Color color = Color.White;

    public TextRenderer() => layout = new(Redraw);

    public string Value { get => layout.Text; set => layout.Text = value; }

    /// <summary>Name of a font in <see cref="Fonts"/>; empty for the default.</summary>
    public string Font { get => layout.Font; set => layout.Font = value; }

    public float FontSize { get => layout.FontSize; set => layout.FontSize = value; }

    /// <summary>Whether to reduce the font size if the text does not fit its <see cref="Area"/>.</summary>
    public bool BestFit { get => layout.BestFit; set => layout.BestFit = value; }

    public HorizontalAlign Align { get => layout.Align; set => layout.Align = value; }

    public VerticalAlign VerticalAlign { get => layout.VerticalAlign; set => layout.VerticalAlign = value; }

    /// <summary>Colour of the rim, a thick outline behind the letters; transparent for none.</summary>
    public Color RimColor { get => layout.RimColor; set => layout.RimColor = value; }

    public Color Color { get => color; set => Change(ref color, value); }

    /// <summary>Size of the rectangle for the text, centred on the object. If 0, the text is aligned to the object.</summary>
    public Vector2 Area
    {
        get => layout.Frame.Size;
        set
        {
            layout.Frame = new(-value.X / 2, -value.Y / 2, value.X, value.Y);
            Redraw();
        }
    }

    internal override int Effort => 100_000;

    public override Rect Bounds => ToWorld(layout.Covered);

    protected internal override Rect Extent => ToWorld(layout.Extent);

    protected internal override void OnDisable() => layout.ReleaseImage();

    protected internal override void Draw(Painter painter)
    {
        painter.Canvas.Scale(1 / Sprite.PixelsPerUnit);
        layout.Draw(painter, color);
    }

    static Rect ToWorld(Rect area) => Rect.FromMinMax(area.Min / Sprite.PixelsPerUnit, area.Max / Sprite.PixelsPerUnit);
}
