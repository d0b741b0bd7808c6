using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Typography;

/// <summary>A text in the world, sorted among sprites. Its sizes are in layout units, as those of sprites are.</summary>
public sealed class TextRenderer : Renderer
{
    readonly TextLayout layout;
    Color color = Color.White;
    Vector2 area;

    public TextRenderer() => layout = new();

    public string Value { get => layout.Text; set => layout.Text = value; }

    /// <summary>A name from <see cref="Fonts"/>; empty for the default.</summary>
    public string Font { get => layout.Font; set => layout.Font = value; }

    public float FontSize { get => layout.FontSize; set => layout.FontSize = value; }

    public HorizontalAlign Align { get => layout.Align; set => layout.Align = value; }

    public VerticalAlign VerticalAlign { get => layout.VerticalAlign; set => layout.VerticalAlign = value; }

    public Color RimColor { get => layout.RimColor; set => layout.RimColor = value; }

    public Color Color
    {
        get => color;
        set
        {
            if (color == value)
                return;
            color = value;
            Redraw();
        }
    }

    /// <summary>The text stands in a rectangle of this size around the object; without one it starts, ends or lies at its middle.</summary>
    public Vector2 Area
    {
        get => area;
        set
        {
            if (area == value)
                return;
            area = value;
            Redraw();
        }
    }

    public override Rect Bounds => Frame(area / Sprite.PixelsPerUnit);

    protected internal override void Draw(Painter painter)
    {
        painter.Canvas.Scale(1 / Sprite.PixelsPerUnit);
        layout.Frame = Frame(area);
        layout.Draw(painter, color);
    }

    static Rect Frame(Vector2 size) => new(-size.X / 2, -size.Y / 2, size.X, size.Y);
}
