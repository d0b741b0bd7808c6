using System.Runtime.CompilerServices;
using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Zoqa.Engine.Typography;

/// <summary>A font file, and the HarfBuzz shaper that arranges its glyphs. All measures are relative to the font size.</summary>
sealed class FontFace
{
    static readonly ConditionalWeakTable<SKTypeface, FontFace> known = [];
    static readonly HarfBuzzSharp.Buffer buffer = new();
    readonly Font shaper;
    readonly float emScale;

    FontFace(SKTypeface typeface)
    {
        Typeface = typeface;
        emScale = 1f / typeface.UnitsPerEm;
        using var file = typeface.OpenStream(out var index).ToHarfBuzzBlob();
        shaper = new(new Face(file, index) { UnitsPerEm = typeface.UnitsPerEm });
        shaper.SetScale(typeface.UnitsPerEm, typeface.UnitsPerEm);
        shaper.SetFunctionsOpenType();
    }

    public SKTypeface Typeface { get; }

    public static FontFace Of(SKTypeface typeface) => known.GetValue(typeface, static t => new(t));

    public bool Has(int letter) => shaper.TryGetNominalGlyph(letter, out _);

    /// <summary>Converts a part of a text to glyphs, with the ligatures and kerning of the font. Spaces are not kerned.</summary>
    /// <param name="run">Index of the <see cref="GlyphRun"/> to which the glyphs belong.</param>
    /// <param name="scale">Size of the letters, relative to the font size of the text.</param>
    public void Shape(ReadOnlySpan<char> text, int start, int length, int run, float scale, List<Glyph> glyphs)
    {
        buffer.ClearContents();
        buffer.AddUtf16(text, start, length);
        buffer.GuessSegmentProperties();
        buffer.Direction = Direction.LeftToRight;
        shaper.Shape(buffer);
        var letters = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        var factor = emScale * scale;
        for (var i = 0; i < letters.Length; i++)
        {
            var glyph = letters[i].Codepoint;
            var character = (int)letters[i].Cluster;
            // A kerned space can be so narrow that two words look like one.
            var advance = text[character] == ' ' ? shaper.GetHorizontalGlyphAdvance(glyph) : places[i].XAdvance;
            glyphs.Add(new((ushort)glyph, run, character, advance * factor,
                new(places[i].XOffset * factor, -places[i].YOffset * factor)));
        }
    }
}
