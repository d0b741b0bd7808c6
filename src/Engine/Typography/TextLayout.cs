using System.Numerics;
using System.Runtime.InteropServices;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Typography;

/// <summary>
/// Arranges a text in a rectangle and draws it. After a change, only the steps that depend on it are repeated. Measures are in
/// layout units; the y axis points up.
/// </summary>
/// <param name="changed">Called when the text looks different.</param>
/// <param name="resized">Called when the text may need a different amount of space.</param>
public sealed partial class TextLayout(Action? changed = null, Action? resized = null)
{
    /// <summary>Distance between two lines, relative to the font size.</summary>
    public const float LineHeight = 1.16f;

    /// <summary>Height of capital letters, relative to the font size. Lines of all fonts are centred by this height.</summary>
    public const float CapHeight = 0.7f;

    /// <summary>
    /// Height by which a text may exceed its rectangle, relative to the font size. The rectangles in templates are often a little
    /// too small.
    /// </summary>
    const float Slack = 0.3f;

    /// <summary>
    /// Width by which a line may exceed its rectangle, relative to the font size. Without it, a text would not always fit its
    /// <see cref="PreferredWidth"/>, because of rounding.
    /// </summary>
    const float Tolerance = 0.001f;

    readonly ShapedText shaped = new();
    readonly List<TextLine> lines = [], trial = [];

    /// <summary>Position of each glyph on the baseline, with y pointing down. NaN if it was cut off.</summary>
    readonly List<Vector2> pens = [];

    readonly TextInk ink = new();
    readonly TextPicture picture = new();

    /// <summary>Font size that is used. It differs from <see cref="FontSize"/> if <see cref="BestFit"/> has changed it.</summary>
    float size;

    /// <summary>The area that all lines take up, without the <see cref="Slack"/>.</summary>
    Rect covered;

    /// <summary>Colour of links, unless a tag within the link sets another. Links are also underlined.</summary>
    public static readonly Color LinkColor = Color.Parse("#24599E");

    /// <summary>Finds the sprite that a tag names; returns null if there is none. Set by the game.</summary>
    public static Func<string, Sprite?> FindSprite { get; set; } = static _ => null;

    /// <summary>Width of the longest line, if lines end only where the text has a line break.</summary>
    public float PreferredWidth
    {
        get
        {
            Prepare(Step.Lines);
            shaped.Break(float.PositiveInfinity, trial);
            return WidthOf(trial) * fontSize;
        }
    }

    /// <summary>Height of all lines, if they are broken at the width of the frame.</summary>
    public float PreferredHeight
    {
        get
        {
            Prepare(Step.Lines);
            shaped.Break(LimitAt(fontSize), trial);
            return HeightOf(trial, trial.Count) * fontSize;
        }
    }

    /// <summary>Number of characters without tags. A line end or inline box counts as one.</summary>
    public int CharacterCount
    {
        get
        {
            Prepare(Step.Lines);
            return shaped.Characters.Length;
        }
    }

    /// <summary>The area that contains all letters with their rims.</summary>
    public Rect Extent
    {
        get
        {
            Prepare(Step.Picture);
            var area = ink.Bounds;
            return ink.IsEmpty ? default : new Rect(area.Left, -area.Bottom, area.Width, area.Height).Grow(Rim.Reach);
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
        picture.Draw(ink, new(canvas, painter, color, Rim, LetterArea, LineHeight * lineSpacing * size, Filtered: true));
        canvas.Restore();
    }

    /// <summary>Releases the cached image of the text. Call this when the text is no longer shown.</summary>
    public void ReleaseImage() => picture.Clear();

    /// <summary>
    /// The area from the baseline of the last line to the top of the first one. Its height is negative, because the y axis points
    /// down while drawing.
    /// </summary>
    Rect LetterArea
    {
        get
        {
            var above = (LineHeight - CapHeight) / 2 * size;
            return new(covered.X, -covered.Y - above, covered.Width, 2 * above - covered.Height);
        }
    }

    /// <summary>Does all outstanding steps before the wanted one.</summary>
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
            lines[^1] = shaped.CutOff(lines[^1], LimitAt(size));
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

    /// <summary>Maximum width of a line, relative to the font size. Unlimited if the frame has no width.</summary>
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

    /// <summary>Positions all lines in the frame.</summary>
    void Place()
    {
        var left = align switch { HorizontalAlign.Left => 0, HorizontalAlign.Center => 0.5f, _ => 1 };
        var below = verticalAlign switch { VerticalAlign.Bottom => 0, VerticalAlign.Middle => 0.5f, _ => 1 };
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
            if (line.HasEllipsis)
                Place(shaped.Length, shaped.Glyphs.Length, pen);
        }
        ink.Finish();
    }

    /// <summary>Places glyphs one after the other. Returns the position for the next one.</summary>
    Vector2 Place(int start, int end, Vector2 pen)
    {
        var glyphs = shaped.Glyphs;
        for (var i = start; i < end; i++)
        {
            pens[i] = pen;
            pen.X += glyphs[i].Advance * size;
        }
        while (end > start && IsInvisible(end - 1))
            end--;
        for (int i = start, next; i < end; i = next)
        {
            for (next = i + 1; next < end && glyphs[next].Run == glyphs[i].Run; next++) ;
            ink.Add(shaped.Runs[glyphs[i].Run], glyphs[i..next], CollectionsMarshal.AsSpan(pens)[i..next], size, warp, covered);
        }
        return pen;
    }

    /// <summary>Whether a glyph is a space, or not shown yet because the text appears letter by letter.</summary>
    bool IsInvisible(int glyph) =>
        shaped.IsSpace(glyph) || visibleCharacters >= 0 && shaped.Glyphs[glyph].Character >= visibleCharacters;
}
