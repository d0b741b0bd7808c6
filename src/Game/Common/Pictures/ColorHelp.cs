using Zoqa.Engine;

namespace Zoqa.Common;

/// <summary>Reads colours from tables.</summary>
public static class ColorHelp
{
    /// <summary>
    /// Reads a colour such as "FF0000", with or without "#" and alpha. Anything else is logged, and becomes white.
    /// </summary>
    public static Color ToColor(string? text)
    {
        if (string.IsNullOrEmpty(text))
            CLog.Error("color is null");
        else if (!Color.TryParse("#" + text.TrimStart('#'), out var color))
            CLog.Error($"'{text}' is no colour");
        else
            return color;
        return Color.White;
    }

    /// <summary>Creates a colour from components between 0 and 255.</summary>
    public static Color RGBAColor(int r, int g, int b, int a) => new(r / 255f, g / 255f, b / 255f, a / 255f);
}
