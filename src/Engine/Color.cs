/*
 * Holds a colour as four floats and converts it to and from hex text and Skia's 8-bit colour.
 * Parse relies on TryParse, and ToString on the Skia conversion, so written text is rounded and
 * clamped exactly as drawn colours are.
 */
using System.Globalization;
using SkiaSharp;

namespace Zoqa.Engine;

/// <summary>A colour. Red, green, blue and alpha range from 0 to 1; calculations may exceed 1 in between.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>
    /// Does not limit t, so values outside 0 to 1 extrapolate past the two colours.
    /// </summary>
    public static Color Lerp(Color from, Color to, float t) => new(
        float.Lerp(from.R, to.R, t), float.Lerp(from.G, to.G, t), float.Lerp(from.B, to.B, t), float.Lerp(from.A, to.A, t));

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        // Callers get white when parsing fails.
        color = White;
        if (text.Length is not (7 or 9) || text[0] != '#'
            || !uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
            return false;
        // Six digits carry no alpha, so they move up one byte and become opaque: FF8000 turns into
        // FF8000FF.
        if (text.Length == 7)
            value = (value << 8) | 0xFF;
        color = new((value >> 24) / 255f, ((value >> 16) & 0xFF) / 255f, ((value >> 8) & 0xFF) / 255f, (value & 0xFF) / 255f);
        return true;
    }

    public static Color Parse(ReadOnlySpan<char> text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no colour; write #RRGGBB or #RRGGBBAA");

    public override string ToString()
    {
        SKColor c = this;
        return c.Alpha == 255 ? $"#{c.Red:X2}{c.Green:X2}{c.Blue:X2}" : $"#{c.Red:X2}{c.Green:X2}{c.Blue:X2}{c.Alpha:X2}";
    }

    public static implicit operator SKColor(Color c) => new(Byte(c.R), Byte(c.G), Byte(c.B), Byte(c.A));

    /// <summary>
    /// Adding 0.5 before the truncating cast rounds to nearest, so 0.5 gives 128. Clamping before
    /// the byte cast makes 1.2 end as 255 instead of wrapping from 306 to 50.
    /// </summary>
    static byte Byte(float value) => (byte)Math.Clamp((int)(value * 255 + 0.5f), 0, 255);
}
