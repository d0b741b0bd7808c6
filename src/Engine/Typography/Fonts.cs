using SkiaSharp;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Typography;

/// <summary>The fonts that texts name. A glyph that the first face lacks is taken from the next one.</summary>
public static class Fonts
{
    static readonly Dictionary<string, FontFamily> families = new(StringComparer.OrdinalIgnoreCase);
    static readonly HashSet<string> missing = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Shown where a text names no font.</summary>
    public static string Default { get; set; } = "Title";

    /// <param name="bold">What &lt;b&gt; switches to; without it the letters are thickened.</param>
    public static void Define(string name, Font[] faces, Font[]? bold = null) =>
        families[name] = new(name, [.. faces.Select(f => f.Typeface)], bold == null ? null : [.. bold.Select(f => f.Typeface)]);

    public static FontFamily Get(string name)
    {
        if (name.Length == 0)
            name = Default;
        if (families.TryGetValue(name, out var family))
            return family;
        if (missing.Add(name))
            Log.Error($"Font '{name}' is not defined");
        return families.GetValueOrDefault(Default) ?? FontFamily.None;
    }
}

public sealed record FontFamily(string Name, SKTypeface[] Faces, SKTypeface[]? Bold)
{
    internal static readonly FontFamily None = new("", [SKTypeface.Default], null);
}
