using System.Runtime.InteropServices;
using System.Text;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Typography;

/// <summary>A line of a text, from one glyph up to another. Measures are relative to the font size.</summary>
/// <param name="End">Index of the first glyph after the line.</param>
/// <param name="Scale">Size of the largest letters in the line.</param>
/// <param name="HasEllipsis">Whether the line ends with an ellipsis, because something was left out.</param>
readonly record struct TextLine(int Start, int End, float Width, float Scale, bool HasEllipsis = false);

/// <summary>A text, converted to glyphs. Measures are relative to the font size, so that it can be shown in any size.</summary>
sealed class ShapedText
{
    /// <summary>Id of the invisible glyph that stands for a line break.</summary>
    const ushort LineEnd = ushort.MaxValue;

    /// <summary>Size of the placeholder for letters without a font, relative to the font size.</summary>
    const float MissingSize = 0.6f;

    readonly Markup markup = new();
    readonly List<Glyph> glyphs = [];
    readonly List<GlyphRun> runs = [];
    FontFamily font = FontFamily.None;

    /// <summary>The glyphs of the text, followed by those of the ellipsis if a part was cut off.</summary>
    public ReadOnlySpan<Glyph> Glyphs => CollectionsMarshal.AsSpan(glyphs);

    /// <summary>Number of glyphs without the ellipsis.</summary>
    public int Length { get; private set; }

    public ReadOnlySpan<GlyphRun> Runs => CollectionsMarshal.AsSpan(runs);

    public ReadOnlySpan<char> Characters => markup.Text;

    /// <summary>Whether the text contains Chinese or similar characters.</summary>
    public bool HasWideCharacters { get; private set; }

    public void Set(string text, bool tags, FontFamily family, float fontSize)
    {
        font = family;
        markup.Read(text, tags, fontSize);
        glyphs.Clear();
        runs.Clear();
        HasWideCharacters = false;
        foreach (var character in Characters)
            HasWideCharacters |= LineRules.IsWide(character);
        for (var i = 0; i < markup.Pieces.Count; i++)
        {
            var piece = markup.Pieces[i];
            var end = i + 1 < markup.Pieces.Count ? markup.Pieces[i + 1].Start : Characters.Length;
            if (piece.Box is { } box)
            {
                glyphs.Add(new(0, runs.Count, piece.Start, box.Size.X, default));
                runs.Add(new(null, piece.Style, box));
            }
            else
                Shape(Characters, piece.Start, end, piece.Style);
        }
        Length = glyphs.Count;
    }

    /// <summary>Breaks the text into lines. Returns false if that was only possible within a word.</summary>
    /// <param name="limit">Maximum width of a line, relative to the font size.</param>
    public bool Break(float limit, List<TextLine> lines)
    {
        lines.Clear();
        // The current line up to the current glyph, and up to the last place where it may end.
        var line = default(TextLine);
        var wordEnd = default(TextLine);
        // Includes spaces at the end, unlike the width of the line.
        var width = 0f;
        var keepsWords = true;
        for (var i = 0; i < Length; i++)
        {
            var glyph = glyphs[i];
            if (glyph.Id == LineEnd)
            {
                lines.Add(EndLine(line, i));
                Begin(i + 1);
                continue;
            }
            if (i > line.Start && MayBreakBefore(i))
                wordEnd = line with { End = i };
            if (!IsSpace(i) && i > line.Start && width + glyph.Advance > limit)
            {
                if (wordEnd.End == line.Start)
                {
                    wordEnd = line with { End = i };
                    keepsWords = false;
                }
                lines.Add(wordEnd);
                i = wordEnd.End - 1;
                Begin(i + 1);
                continue;
            }
            line = AddGlyph(line, i, ref width);
        }
        lines.Add(EndLine(line, Length));
        return keepsWords;

        void Begin(int start)
        {
            line = new(start, start, 0, 0);
            wordEnd = line;
            width = 0;
        }
    }

    /// <summary>Measures a line from one glyph up to another. Spaces at its end do not count.</summary>
    public TextLine LineOf(int start, int end)
    {
        var line = new TextLine(start, end, 0, 0);
        var width = 0f;
        for (var i = start; i < end; i++)
            line = AddGlyph(line, i, ref width);
        return line;
    }

    /// <summary>Fills a line up to a maximum width and ends it with an ellipsis, which replaces a comma or full stop.</summary>
    public TextLine CutOff(TextLine line, float limit)
    {
        glyphs.RemoveRange(Length, glyphs.Count - Length);
        var ellipsis = HasWideCharacters ? "……" : "…";
        Shape(ellipsis, 0, ellipsis.Length, runs.Count > 0 ? runs[^1].Style : TextStyle.Plain);
        foreach (var dot in Glyphs[Length..])
            limit -= dot.Advance;
        var end = line.Start;
        var width = 0f;
        while (end < Length && glyphs[end].Id != LineEnd && width + glyphs[end].Advance <= limit)
            width += glyphs[end++].Advance;
        while (end > line.Start && (IsSpace(end - 1) || LineRules.IsPause(Characters[glyphs[end - 1].Character])))
            width -= glyphs[--end].Advance;
        foreach (var dot in Glyphs[Length..])
            width += dot.Advance;
        return line with { End = end, Width = width, HasEllipsis = true };
    }

    /// <summary>Whether a glyph is an inline box.</summary>
    public bool IsBox(int glyph) => Characters[glyphs[glyph].Character] == Markup.BoxCharacter;

    public bool IsSpace(int glyph) => glyph < Length && Characters[glyphs[glyph].Character] == ' ';

    public bool MayBreakBefore(int glyph)
    {
        var character = glyphs[glyph].Character;
        return character > glyphs[glyph - 1].Character && LineRules.MayBreak(Characters[character - 1], Characters[character]);
    }

    /// <inheritdoc cref="LineRules.BreakCost"/>
    public float BreakCostAt(int glyph) => LineRules.BreakCost(Characters, glyphs[glyph].Character);

    /// <summary>Adds a glyph to the measures of a line.</summary>
    /// <param name="width">Width of the line including spaces at its end.</param>
    TextLine AddGlyph(TextLine line, int glyph, ref float width)
    {
        width += glyphs[glyph].Advance;
        var scale = MathF.Max(line.Scale, runs[glyphs[glyph].Run].Height);
        return line with { Width = IsSpace(glyph) ? line.Width : width, Scale = scale };
    }

    /// <summary>Completes a line. An empty one is as high as one with plain letters.</summary>
    static TextLine EndLine(TextLine line, int end) => line with { End = end, Scale = line.Scale > 0 ? line.Scale : 1 };

    /// <summary>Converts a part of a text to glyphs. Adjacent letters from the same font file form a run.</summary>
    void Shape(ReadOnlySpan<char> text, int start, int end, TextStyle style)
    {
        var family = style.Font == null ? font : Fonts.Get(style.Font);
        var faces = family.Faces;
        if (style.Bold && family.Bold != null)
        {
            faces = family.Bold;
            style = style with { Bold = false };
        }
        while (start < end)
        {
            var face = FaceOf(text, start, faces, out var next);
            while (next < end && face != null && FaceOf(text, next, faces, out var after) == face)
                next = after;
            if (text[start] == '\n')
                glyphs.Add(new(LineEnd, 0, start, 0, default));
            else if (face != null)
            {
                face.Shape(text, start, next - start, runs.Count, style.Scale, glyphs);
                runs.Add(new(face, style));
            }
            else
                AddMissing(start, style);
            start = next;
        }
    }

    /// <summary>Adds the placeholder for a missing sprite in place of a letter, because there is no font at all.</summary>
    void AddMissing(int character, TextStyle style)
    {
        var box = new InlineBox(Placeholder.Sprite("letter"), new(style.Scale * MissingSize));
        glyphs.Add(new(0, runs.Count, character, box.Size.X, default));
        runs.Add(new(null, style, box));
    }

    /// <summary>Finds a font that has a letter. Returns null for the end of a line, and if the text has no font.</summary>
    /// <param name="next">Index of the next letter.</param>
    FontFace? FaceOf(ReadOnlySpan<char> text, int at, FontFace[] faces, out int next)
    {
        Rune.DecodeFromUtf16(text[at..], out var letter, out var length);
        next = at + length;
        if (letter.Value == '\n')
            return null;
        if (HasWideCharacters && LineRules.IsShared(text[at]))
            foreach (var face in faces)
                if (face.Has(LineRules.WideSample) && face.Has(letter.Value))
                    return face;
        foreach (var face in faces)
            if (face.Has(letter.Value))
                return face;
        return faces.Length == 0 ? null : SystemFonts.FaceWith(letter.Value) ?? faces[0];
    }
}
