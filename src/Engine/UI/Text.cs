using Zoqa.Engine.Drawing;
using Zoqa.Engine.Typography;

namespace Zoqa.Engine.UI;

/// <summary>A text on a canvas.</summary>
public sealed class Text : Graphic, ILayoutElement
{
    readonly TextLayout layout;

    public Text() => layout = new(() => Layout.Changed(this));

    public string Value { get => layout.Text; set => layout.Text = value; }

    /// <summary>A name from <see cref="Fonts"/>; empty for the default.</summary>
    public string Font { get => layout.Font; set => layout.Font = value; }

    public float FontSize { get => layout.Size; set => layout.Size = value; }

    /// <summary>Multiplies the font's own distance of lines.</summary>
    public float LineSpacing { get => layout.LineSpacing; set => layout.LineSpacing = value; }

    public HorizontalAlign Align { get => layout.Align; set => layout.Align = value; }

    public VerticalAlign VerticalAlign { get => layout.VerticalAlign; set => layout.VerticalAlign = value; }

    public Overflow Overflow { get => layout.Overflow; set => layout.Overflow = value; }

    /// <summary>Whether tags such as &lt;b&gt; are read.</summary>
    public bool RichText { get => layout.RichText; set => layout.RichText = value; }

    /// <summary>Takes the largest size from <see cref="MinSize"/> to <see cref="MaxSize"/> at which everything fits.</summary>
    public bool BestFit { get => layout.BestFit; set => layout.BestFit = value; }

    public float MinSize { get => layout.MinSize; set => layout.MinSize = value; }

    /// <summary>0: <see cref="FontSize"/>.</summary>
    public float MaxSize { get => layout.MaxSize; set => layout.MaxSize = value; }

    /// <summary>How many characters show, tags not counted; -1 for all.</summary>
    public int VisibleCharacters { get => layout.VisibleCharacters; set => layout.VisibleCharacters = value; }

    /// <summary>The colour of the thick edge below the letters; clear for none.</summary>
    public Color RimColor { get => layout.RimColor; set => layout.RimColor = value; }

    /// <summary>A share of the size; 0 for what suits the writing.</summary>
    public float RimWidth { get => layout.RimWidth; set => layout.RimWidth = value; }

    public float PreferredWidth => layout.PreferredWidth;

    public float PreferredHeight => layout.PreferredHeight;

    protected internal override void Draw(Painter painter) => layout.Draw(painter, RectTransform.Rect, Color);
}
