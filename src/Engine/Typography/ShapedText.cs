using System.Runtime.InteropServices;
using System.Text;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Typography;

/// <summary>A line from one glyph up to another. Measures are shares of the font size.</summary>
/// <param name="Scale">The largest letters in it.</param>
/// <param name="Dotted">Dots follow: something was left out.</param>
readonly record struct TextLine(int Start, int End, float Width, float Scale, bool Dotted = false);

/// <summary>A text as glyphs of its fonts. It knows no font size yet, so that any number of sizes can be tried on it.</summary>
sealed class ShapedText
{
    const ushort LineEnd = ushort.MaxValue;

    /// <summary>What stands for a letter that no font draws.</summary>
    const float MissingSize = 0.6f;

    readonly Markup markup = new();
    readonly List<Glyph> glyphs = [];
    readonly List<GlyphRun> runs = [];
    FontFamily font = FontFamily.None;

    /// <summary>The glyphs of the text, then the dots that stand for a part that was cut off.</summary>
    public ReadOnlySpan<Glyph> Glyphs => CollectionsMarshal.AsSpan(glyphs);

    /// <summary>Where the dots begin.</summary>
    public int Length { get; private set; }

    public ReadOnlySpan<GlyphRun> Runs => CollectionsMarshal.AsSpan(runs);

    public ReadOnlySpan<char> Characters => markup.Text;

    /// <summary>Chinese signs are denser than letters.</summary>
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

    /// <summary>Ends lines where they reach the limit. False when a word had to be broken for it.</summary>
    public bool Break(float limit, List<TextLine> lines)
    {
        lines.Clear();
        var (line, wordEnd, width, isWhole) = (default(TextLine), default(TextLine), 0f, true);
        for (var i = 0; i < Length; i++)
        {
            var glyph = glyphs[i];
            if (glyph.Id == LineEnd)
            {
                lines.Add(Filled(line, i));
                Begin(i + 1);
                continue;
            }
            if (i > line.Start && MayBreakBefore(i))
                wordEnd = line with { End = i };
            if (!IsSpace(i) && i > line.Start && width + glyph.Advance > limit)
            {
                if (wordEnd.End == line.Start)
                    (wordEnd, isWhole) = (line with { End = i }, false);
                lines.Add(wordEnd);
                i = wordEnd.End - 1;
                Begin(i + 1);
                continue;
            }
            line = Longer(line, i, ref width);
        }
        lines.Add(Filled(line, Length));
        return isWhole;

        void Begin(int start) => (line, wordEnd, width) = (new(start, start, 0, 0), new(start, start, 0, 0), 0);
    }

    /// <summary>The line from one glyph up to another. Spaces at its end take no room.</summary>
    public TextLine LineOf(int start, int end)
    {
        var line = new TextLine(start, end, 0, 0);
        var width = 0f;
        for (var i = start; i < end; i++)
            line = Longer(line, i, ref width);
        return line;
    }

    /// <summary>Fills a line as far as the limit allows and ends it with dots, which take the place of a full stop or comma.</summary>
    public TextLine Cut(TextLine line, float limit)
    {
        glyphs.RemoveRange(Length, glyphs.Count - Length);
        var dots = HasWideCharacters ? "……" : "…";
        Shape(dots, 0, dots.Length, runs.Count > 0 ? runs[^1].Style : TextStyle.Plain);
        foreach (var dot in Glyphs[Length..])
            limit -= dot.Advance;
        var (end, width) = (line.Start, 0f);
        while (end < Length && glyphs[end].Id != LineEnd && width + glyphs[end].Advance <= limit)
            width += glyphs[end++].Advance;
        while (end > line.Start && (IsSpace(end - 1) || LineRules.IsPause(Characters[glyphs[end - 1].Character])))
            width -= glyphs[--end].Advance;
        foreach (var dot in Glyphs[Length..])
            width += dot.Advance;
        return line with { End = end, Width = width, Dotted = true };
    }

    /// <summary>Whether it is a picture or room of the text's own.</summary>
    public bool IsBox(int glyph) => Characters[glyphs[glyph].Character] == Markup.BoxCharacter;

    public bool IsSpace(int glyph) => glyph < Length && Characters[glyphs[glyph].Character] == ' ';

    public bool MayBreakBefore(int glyph)
    {
        var character = glyphs[glyph].Character;
        return character > glyphs[glyph - 1].Character && LineRules.MayBreak(Characters[character - 1], Characters[character]);
    }

    /// <summary>How much it disturbs a reader when a line begins with this glyph.</summary>
    public float StrainAt(int glyph) => LineRules.Strain(Characters, glyphs[glyph].Character);

    /// <summary>The line with one glyph more.</summary>
    /// <param name="width">With the spaces at its end.</param>
    TextLine Longer(TextLine line, int glyph, ref float width)
    {
        width += glyphs[glyph].Advance;
        return line with { Width = IsSpace(glyph) ? line.Width : width, Scale = MathF.Max(line.Scale, runs[glyphs[glyph].Run].Height) };
    }

    /// <summary>An empty line is as high as one of plain letters.</summary>
    static TextLine Filled(TextLine line, int end) => line with { End = end, Scale = line.Scale > 0 ? line.Scale : 1 };

    void Shape(ReadOnlySpan<char> text, int start, int end, TextStyle style)
    {
        var family = style.Font == null ? font : Fonts.Get(style.Font);
        var faces = family.Faces;
        if (style.Bold && family.Bold != null)
            (faces, style) = (family.Bold, style with { Bold = false });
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

    /// <summary>Without any font a letter is seen as a missing picture.</summary>
    void AddMissing(int character, TextStyle style)
    {
        var box = new InlineBox(Placeholder.Sprite("letter"), new(style.Scale * MissingSize));
        glyphs.Add(new(0, runs.Count, character, box.Size.X, default));
        runs.Add(new(null, style, box));
    }

    /// <summary>The first face that has the letter, or else one of the system's: players write in all scripts. None for the end of a line.</summary>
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
