using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Typography;

/// <summary>A letter or ligature of a font, or an inline box. Measures are relative to the font size.</summary>
/// <param name="Run">Index of its <see cref="GlyphRun"/>.</param>
/// <param name="Character">Index of its first character in the text without tags.</param>
readonly record struct Glyph(ushort Id, int Run, int Character, float Advance, Vector2 Offset);

/// <summary>What adjacent glyphs have in common: their font file and style. An inline box is a separate run.</summary>
readonly record struct GlyphRun(FontFace? Face, TextStyle Style, InlineBox? Box = null)
{
    public float Height => Box is { } box ? MathF.Max(1, box.Size.Y) : Style.Scale;
}

/// <summary>The style that tags give to letters.</summary>
/// <param name="Scale">Size of the letters, relative to the font size of the text.</param>
readonly record struct TextStyle(Color? Color, float Scale, bool Bold, bool Italic, bool Underline, string? Link, string? Font)
{
    public static readonly TextStyle Plain = new(null, 1, false, false, false, null, null);
}

/// <summary>A space within a line, for a sprite or something else. Measures are relative to the font size.</summary>
/// <param name="Picture">Null if the game places something there itself.</param>
readonly record struct InlineBox(Sprite? Picture, Vector2 Size)
{
    /// <summary>The area of the box, centred vertically on the capital letters of the line. The y axis points down.</summary>
    /// <param name="pen">Point on the baseline where the box begins.</param>
    public SKRect Place(Vector2 pen, float fontSize)
    {
        var (width, height) = (Size.X * fontSize, Size.Y * fontSize);
        return SKRect.Create(pen.X, pen.Y - (TextLayout.CapHeight * fontSize + height) / 2, width, height);
    }
}
