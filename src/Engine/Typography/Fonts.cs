using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Typography;

/// <summary>The fonts that texts can use, by name. Letters that the first file of a font lacks are taken from the next.</summary>
public static class Fonts
{
    static readonly Dictionary<string, FontFamily> families = new(StringComparer.OrdinalIgnoreCase);
    static readonly HashSet<string> missing = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Name of the font for texts that do not choose one. This is the first font that was defined.</summary>
    public static string Default { get; private set; } = "";

    /// <summary>Adds or replaces a font.</summary>
    /// <param name="files">The font files, in the order in which they are searched for a letter.</param>
    /// <param name="bold">Font files for bold text. Without them, normal letters are drawn thicker.</param>
    public static void Define(string name, IEnumerable<Font> files, IEnumerable<Font>? bold = null)
    {
        if (families.Count == 0)
            Default = name;
        families[name] = new(Faces(files), bold == null ? null : Faces(bold));
    }

    internal static bool Has(string name) => families.ContainsKey(name);

    internal static FontFamily Get(string name)
    {
        if (families.TryGetValue(name.Length > 0 ? name : Default, out var family))
            return family;
        if (missing.Add(name))
            Log.Error(name.Length > 0 ? $"Font '{name}' is not defined" : "No font is defined: texts are unreadable");
        return families.GetValueOrDefault(Default) ?? FontFamily.None;
    }

    static FontFace[] Faces(IEnumerable<Font> files) =>
        [.. files.Where(file => !file.Typeface.IsEmpty).Select(file => FontFace.Of(file.Typeface))];
}

sealed record FontFamily(FontFace[] Faces, FontFace[]? Bold)
{
    public static readonly FontFamily None = new([], null);
}
