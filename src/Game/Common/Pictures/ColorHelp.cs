using Zoqa.Engine;

namespace Zoqa.Common;

/// <summary>Colours as tables write them.</summary>
public static class ColorHelp
{
    /// <summary>"FF0000", with or without "#" and alpha; white, with a line in the log, for anything else.</summary>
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

    /// <summary>Each part from 0 to 255.</summary>
    public static Color RGBAColor(int r, int g, int b, int a) => new(r / 255f, g / 255f, b / 255f, a / 255f);
}
