using Zoqa.Engine.Drawing;
using Zoqa.Engine.Typography;

namespace Zoqa.Engine.UI;

/// <summary>A text on a canvas.</summary>
public class Text : Graphic, ILayoutElement
{
    readonly TextLayout layout;

    public Text() => layout = new(Redraw, () => Layout.Changed(this));

    public string Value { get => layout.Text; set => layout.Text = value; }

    /// <summary>Name of a font in <see cref="Fonts"/>; empty for the default font.</summary>
    public string Font { get => layout.Font; set => layout.Font = value; }

    public float FontSize { get => layout.FontSize; set => layout.FontSize = value; }

    /// <summary>Factor by which the distance between lines is multiplied.</summary>
    public float LineSpacing { get => layout.LineSpacing; set => layout.LineSpacing = value; }

    public HorizontalAlign Align { get => layout.Align; set => layout.Align = value; }

    public VerticalAlign VerticalAlign { get => layout.VerticalAlign; set => layout.VerticalAlign = value; }

    public Overflow Overflow { get => layout.Overflow; set => layout.Overflow = value; }

    /// <summary>Whether tags such as &lt;b&gt; are interpreted. If not, they are shown as text.</summary>
    public bool RichText { get => layout.RichText; set => layout.RichText = value; }

    /// <summary>
    /// Whether to use the largest font size between <see cref="MinSize"/> and <see cref="MaxSize"/> at which the text fits.
    /// </summary>
    public bool BestFit { get => layout.BestFit; set => layout.BestFit = value; }

    public float MinSize { get => layout.MinSize; set => layout.MinSize = value; }

    /// <summary>Largest font size for <see cref="BestFit"/>; 0 for <see cref="FontSize"/>.</summary>
    public float MaxSize { get => layout.MaxSize; set => layout.MaxSize = value; }

    /// <summary>Number of characters that are shown, not counting tags; -1 for all.</summary>
    public int VisibleCharacters { get => layout.VisibleCharacters; set => layout.VisibleCharacters = value; }

    /// <summary>Colour of the rim, a thick outline behind the letters; transparent for none.</summary>
    public Color RimColor { get => layout.RimColor; set => layout.RimColor = value; }

    /// <summary>Width of the rim, relative to the font size; 0 for a default that depends on the script.</summary>
    public float RimWidth { get => layout.RimWidth; set => layout.RimWidth = value; }

    /// <summary>Whether the rim is drawn.</summary>
    public bool ShowRim { get => layout.ShowRim; set => layout.ShowRim = value; }

    [Runtime]
    public TextWarp? Warp { get => layout.Warp; set => layout.Warp = value; }

    public float PreferredWidth => Placed.PreferredWidth;

    public float PreferredHeight => Placed.PreferredHeight;

    /// <summary>The layout of the text in this object's rectangle, with the positions of letters, pictures and links.</summary>
    public TextLayout Placed
    {
        get
        {
            layout.Frame = Bounds;
            return layout;
        }
    }

    internal override int Effort => 100_000;

    protected internal override Rect Extent => Placed.Extent;

    protected internal override void OnDisable() => layout.ReleaseImage();

    protected internal override void Draw(Painter painter) => Placed.Draw(painter, Color);
}
