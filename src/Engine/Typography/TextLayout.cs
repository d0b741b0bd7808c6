using System.Numerics;
using System.Runtime.InteropServices;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Typography;

/// <summary>
/// A text in its rectangle. Letters are set, lines broken and places found once, and kept until something changes
/// that matters to them. Measures are in layout units, y up.
/// </summary>
/// <param name="changed">Told when the text looks different.</param>
/// <param name="resized">Told when the text may want another size than before.</param>
public sealed partial class TextLayout(Action? changed = null, Action? resized = null)
{
    /// <summary>The distance of two lines, as a share of the font size.</summary>
    public const float LineHeight = 1.16f;

    /// <summary>The height of capitals, as a share of the font size. Lines are centred by it, whatever font they are in.</summary>
    public const float CapHeight = 0.7f;

    /// <summary>Boxes around labels are drawn tight: this share of the font size may stick out of them.</summary>
    const float Slack = 0.3f;

    /// <summary>Rounding must not push the last word of a measured text to another line.</summary>
    const float Tolerance = 0.001f;

    readonly ShapedText shaped = new();
    readonly List<TextLine> lines = [], trial = [];
    readonly List<Vector2> pens = [];
    readonly TextInk ink = new();
    readonly TextPicture picture = new();
    float size;
    Rect covered;

    /// <summary>What links are written in, unless a tag inside them says otherwise. They are underlined too.</summary>
    public static Color LinkColor { get; set; } = Color.Parse("#24599E");

    /// <summary>Finds the pictures that texts name; the game fills it.</summary>
    public static Func<string, Sprite?> FindSprite { get; set; } = static _ => null;

    /// <summary>The width of the longest line when none is broken for want of room.</summary>
    public float PreferredWidth
    {
        get
        {
            Prepare(Step.Lines);
            shaped.Break(float.PositiveInfinity, trial);
            return WidthOf(trial) * fontSize;
        }
    }

    /// <summary>The height of all lines at the width of the frame.</summary>
    public float PreferredHeight
    {
        get
        {
            Prepare(Step.Lines);
            shaped.Break(LimitAt(fontSize), trial);
            return HeightOf(trial, trial.Count) * fontSize;
        }
    }

    /// <summary>Without tags; line ends and pictures count as one each.</summary>
    public int CharacterCount
    {
        get
        {
            Prepare(Step.Lines);
            return shaped.Characters.Length;
        }
    }

    /// <summary>Holds all letters with their rims and shadows.</summary>
    public Rect Extent
    {
        get
        {
            Prepare(Step.Picture);
            var area = ink.Bounds;
            return ink.IsEmpty ? default : new Rect(area.Left, -area.Bottom, area.Width, area.Height).Grow(Decoration.Reach);
        }
    }

    public void Draw(Painter painter, Color color)
    {
        Prepare(Step.Nothing);
        if (ink.IsEmpty)
            return;
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Scale(1, -1);
        picture.Draw(ink, new(canvas, painter, color, Decoration, LetterArea, LineHeight * lineSpacing * size, Filtered: true));
        canvas.Restore();
    }

    /// <summary>Gives back what only drawing needs.</summary>
    public void Rest() => picture.Clear();

    /// <summary>From the feet of the last line to the top of the first one. It stands on its head, as y points down in fonts.</summary>
    Rect LetterArea
    {
        get
        {
            var above = (LineHeight - CapHeight) / 2 * size;
            return new(covered.X, -covered.Y - above, covered.Width, 2 * above - covered.Height);
        }
    }

    void Prepare(Step wanted)
    {
        if (next == Step.Letters)
        {
            shaped.Set(text, richText, Fonts.Get(font), fontSize);
            next = Step.Lines;
        }
        if (next == Step.Lines && wanted > next)
        {
            BreakLines();
            next = Step.Places;
        }
        if (next == Step.Places && wanted > next)
        {
            Place();
            next = Step.Picture;
        }
        if (next == Step.Picture && wanted > next)
        {
            picture.Clear();
            next = Step.Nothing;
        }
    }

    void BreakLines()
    {
        size = bestFit ? BestSize() : fontSize;
        shaped.Break(LimitAt(size), lines);
        var count = overflow is Overflow.Truncate or Overflow.Ellipsis ? 1 : lines.Count;
        while (count < lines.Count && HeightOf(lines, count + 1) <= frame.Height / size + Slack)
            count++;
        if (count == lines.Count)
        {
            LineBalance.Apply(shaped, LimitAt(size), CollectionsMarshal.AsSpan(lines));
            return;
        }
        lines.RemoveRange(count, lines.Count - count);
        if (overflow == Overflow.Ellipsis)
            lines[^1] = shaped.Cut(lines[^1], LimitAt(size));
    }

    float BestSize()
    {
        var largest = maxSize > 0 ? maxSize : fontSize;
        if (Fits(largest))
            return largest;
        var best = MathF.Min(minSize, largest);
        while (largest - best > 1)
        {
            var middle = MathF.Floor((best + largest) / 2);
            if (Fits(middle))
                best = middle;
            else
                largest = middle;
        }
        return best;
    }

    bool Fits(float trialSize) =>
        shaped.Break(LimitAt(trialSize), trial)
        && WidthOf(trial) * trialSize <= frame.Width + Tolerance * trialSize
        && HeightOf(trial, trial.Count) - Slack <= frame.Height / trialSize;

    /// <summary>The longest line that fits, as a share of the font size. A frame without width holds any line.</summary>
    float LimitAt(float trialSize) =>
        overflow == Overflow.Overflow || frame.Width <= 0 ? float.PositiveInfinity : frame.Width / trialSize + Tolerance;

    static float WidthOf(List<TextLine> lines)
    {
        var widest = 0f;
        foreach (var line in lines)
            widest = MathF.Max(widest, line.Width);
        return widest;
    }

    float HeightOf(List<TextLine> lines, int count)
    {
        var height = 0f;
        for (var i = 0; i < count; i++)
            height += HeightOf(lines[i], i);
        return height;
    }

    float HeightOf(TextLine line, int index) => LineHeight * line.Scale * (index > 0 ? lineSpacing : 1);

    void Place()
    {
        var (left, below) = (
            align switch { HorizontalAlign.Left => 0, HorizontalAlign.Center => 0.5f, _ => 1 },
            verticalAlign switch { VerticalAlign.Bottom => 0, VerticalAlign.Middle => 0.5f, _ => 1 });
        var (width, height) = (WidthOf(lines) * size, HeightOf(lines, lines.Count) * size);
        covered = new(frame.X + (frame.Width - width) * left, frame.Y + (frame.Height - height) * below, width, height);
        CollectionsMarshal.SetCount(pens, shaped.Glyphs.Length);
        CollectionsMarshal.AsSpan(pens).Fill(new(float.NaN));
        ink.Clear();
        var y = -covered.Top;
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            y += HeightOf(line, i) * size;
            var x = covered.X + (width - line.Width * size) * left;
            var pen = Place(line.Start, line.End, new(x, y - (LineHeight - CapHeight) / 2 * line.Scale * size));
            if (line.Dotted)
                Place(shaped.Length, shaped.Glyphs.Length, pen);
        }
        ink.Finish();
    }

    /// <summary>Puts glyphs one after the other and returns where the next one would stand.</summary>
    Vector2 Place(int start, int end, Vector2 pen)
    {
        var glyphs = shaped.Glyphs;
        for (var i = start; i < end; i++)
        {
            pens[i] = pen;
            pen.X += glyphs[i].Advance * size;
        }
        while (end > start && (shaped.IsSpace(end - 1) || visibleCharacters >= 0 && glyphs[end - 1].Character >= visibleCharacters))
            end--;
        for (int i = start, next; i < end; i = next)
        {
            for (next = i + 1; next < end && glyphs[next].Run == glyphs[i].Run; next++) ;
            ink.Add(shaped.Runs[glyphs[i].Run], glyphs[i..next], CollectionsMarshal.AsSpan(pens)[i..next], size, warp, covered);
        }
        return pen;
    }
}
