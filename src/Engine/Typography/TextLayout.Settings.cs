namespace Zoqa.Engine.Typography;

// The settings of the text, and which steps of the layout have to be repeated after a change.
public sealed partial class TextLayout
{
    /// <summary>The steps before the text can be drawn. If one is repeated, so are all those after it.</summary>
    enum Step { Letters, Lines, Places, Picture, Nothing }

    /// <summary>Distance between the two rims of a letter, relative to the font size.</summary>
    const float RimDrop = 0.07f;

    /// <summary>The first step that has to be repeated.</summary>
    Step next;

    string text = "", font = "";
    float fontSize = 36, lineSpacing = 1, minSize = 10, maxSize, rimWidth;
    HorizontalAlign align;
    VerticalAlign verticalAlign;
    Overflow overflow;
    bool richText = true, bestFit, showRim = true;
    int visibleCharacters = -1;
    Color rimColor = Color.Clear;
    TextWarp? warp;
    Rect frame;

    public string Text { get => text; set => Set(ref text, value ?? "", Step.Letters); }

    public string Font { get => font; set => Set(ref font, value ?? "", Step.Letters); }

    public float FontSize { get => fontSize; set => Set(ref fontSize, MathF.Max(value, 0.1f), Step.Letters); }

    public bool RichText { get => richText; set => Set(ref richText, value, Step.Letters); }

    public float LineSpacing { get => lineSpacing; set => Set(ref lineSpacing, value, Step.Lines); }

    public Overflow Overflow { get => overflow; set => Set(ref overflow, value, Step.Lines); }

    public bool BestFit { get => bestFit; set => Set(ref bestFit, value, Step.Lines); }

    public float MinSize { get => minSize; set => Set(ref minSize, value, Step.Lines); }

    public float MaxSize { get => maxSize; set => Set(ref maxSize, value, Step.Lines); }

    public HorizontalAlign Align { get => align; set => Set(ref align, value, Step.Places); }

    public VerticalAlign VerticalAlign { get => verticalAlign; set => Set(ref verticalAlign, value, Step.Places); }

    public int VisibleCharacters { get => visibleCharacters; set => Set(ref visibleCharacters, value, Step.Places); }

    /// <summary>Moves single letters; null for none. To animate them, set this again in every frame.</summary>
    public TextWarp? Warp
    {
        get => warp;
        set
        {
            warp = value;
            Changed(Step.Places);
        }
    }

    public Color RimColor { get => rimColor; set => Set(ref rimColor, value, Step.Picture); }

    public float RimWidth { get => rimWidth; set => Set(ref rimWidth, value, Step.Picture); }

    public bool ShowRim { get => showRim; set => Set(ref showRim, value, Step.Picture); }

    /// <summary>The rectangle for the text. If its width or height is 0, the text is aligned to that point.</summary>
    public Rect Frame
    {
        get => frame;
        set
        {
            if (frame == value)
                return;
            next = Earlier(next, frame.Size == value.Size ? Step.Places : Step.Lines);
            frame = value;
        }
    }

    TextRim Rim => showRim
        ? new(rimColor, size * (rimWidth > 0 ? rimWidth : shaped.HasWideCharacters ? 0.16f : 0.2f), size * RimDrop)
        : default;

    void Set<T>(ref T field, T value, Step from)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changed(from);
    }

    void Changed(Step from)
    {
        next = Earlier(next, from);
        if (from <= Step.Lines)
            resized?.Invoke();
        changed?.Invoke();
    }

    static Step Earlier(Step a, Step b) => a < b ? a : b;
}
