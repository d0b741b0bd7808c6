using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Typography;

/// <summary>A letter as the font draws it, or what stands in its place. Measures are shares of the font size.</summary>
/// <param name="Run">What it has in common with its neighbours.</param>
/// <param name="Character">Its place in the text without tags.</param>
readonly record struct Glyph(ushort Id, int Run, int Character, float Advance, Vector2 Offset);

/// <summary>Neighbouring glyphs of one face and style, or one inline box.</summary>
readonly record struct GlyphRun(FontFace? Face, TextStyle Style, InlineBox? Box = null)
{
    public float Height => Box is { } box ? MathF.Max(1, box.Size.Y) : Style.Scale;
}

/// <summary>What tags do to letters.</summary>
/// <param name="Scale">A share of the text's font size.</param>
readonly record struct TextStyle(Color? Color, float Scale, bool Bold, bool Italic, bool Underline, string? Link, string? Font)
{
    public static readonly TextStyle Plain = new(null, 1, false, false, false, null, null);
}

/// <summary>Room in the line for a picture, or for what the game puts there itself. Measures are shares of the font size.</summary>
readonly record struct InlineBox(Sprite? Picture, Vector2 Size)
{
    /// <summary>It has its middle where capitals have theirs. Y points down.</summary>
    public SKRect Place(Vector2 pen, float fontSize)
    {
        var (width, height) = (Size.X * fontSize, Size.Y * fontSize);
        return SKRect.Create(pen.X, pen.Y - (TextLayout.CapHeight * fontSize + height) / 2, width, height);
    }
}
