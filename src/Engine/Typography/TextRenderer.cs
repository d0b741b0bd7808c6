using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Typography;

/// <summary>A text in the world, sorted among sprites. Its sizes are in layout units, as those of sprites are.</summary>
public sealed class TextRenderer : Renderer, ITinted
{
    readonly TextLayout layout;
    Color color = Color.White;

    public TextRenderer() => layout = new(Redraw);

    public string Value { get => layout.Text; set => layout.Text = value; }

    /// <summary>A name from <see cref="Fonts"/>; empty for the default.</summary>
    public string Font { get => layout.Font; set => layout.Font = value; }

    public float FontSize { get => layout.FontSize; set => layout.FontSize = value; }

    /// <summary>Writes smaller where the text would not fit into its <see cref="Area"/>.</summary>
    public bool BestFit { get => layout.BestFit; set => layout.BestFit = value; }

    public HorizontalAlign Align { get => layout.Align; set => layout.Align = value; }

    public VerticalAlign VerticalAlign { get => layout.VerticalAlign; set => layout.VerticalAlign = value; }

    /// <summary>The colour of the thick edge below the letters; clear for none.</summary>
    public Color RimColor { get => layout.RimColor; set => layout.RimColor = value; }

    public Color Color { get => color; set => Change(ref color, value); }

    /// <summary>The text stands in a rectangle of this size around the object; without one it begins, ends or has its middle there.</summary>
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

    protected internal override void OnDisable() => layout.Rest();

    protected internal override void Draw(Painter painter)
    {
        painter.Canvas.Scale(1 / Sprite.PixelsPerUnit);
        layout.Draw(painter, color);
    }

    static Rect ToWorld(Rect area) => Rect.FromMinMax(area.Min / Sprite.PixelsPerUnit, area.Max / Sprite.PixelsPerUnit);
}
