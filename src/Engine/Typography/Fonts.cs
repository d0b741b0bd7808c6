using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Typography;

/// <summary>The fonts that texts name. A letter that the first file lacks is taken from the next one.</summary>
public static class Fonts
{
    static readonly Dictionary<string, FontFamily> families = new(StringComparer.OrdinalIgnoreCase);
    static readonly HashSet<string> missing = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>What texts without a font of their own are set in: the first one defined.</summary>
    public static string Default { get; private set; } = "";

    /// <param name="files">In the order in which letters are looked for.</param>
    /// <param name="bold">What stands in for them in &lt;b&gt;; otherwise their letters are thickened.</param>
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
