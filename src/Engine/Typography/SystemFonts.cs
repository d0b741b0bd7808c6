using SkiaSharp;

namespace Zoqa.Engine.Typography;

/// <summary>The fonts of the operating system, for letters that the game's fonts lack, for example in names of players.</summary>
static class SystemFonts
{
    static readonly Dictionary<int, FontFace?> faces = [];

    /// <summary>All font files on Linux, because Skia's own search finds nothing there.</summary>
    static readonly Lazy<List<SKTypeface>> files = new(static () => OperatingSystem.IsLinux() ? [.. ReadFiles()] : []);

    /// <summary>Finds a font that has a letter; returns null if there is none.</summary>
    public static FontFace? FaceWith(int letter)
    {
        if (faces.TryGetValue(letter, out var face))
            return face;
        face = faces.Values.FirstOrDefault(known => known?.Has(letter) == true);
        if (face == null && (SKFontManager.Default.MatchCharacter(letter) ?? files.Value.Find(Has)) is { } found)
            face = FontFace.Of(found);
        return faces[letter] = face;

        bool Has(SKTypeface typeface)
        {
            using var font = new SKFont(typeface);
            return font.ContainsGlyph(letter);
        }
    }

    /// <summary>Reads all font files. Upright ones without serifs come first, because they match the game's fonts best.</summary>
    static IEnumerable<SKTypeface> ReadFiles() =>
        from folder in (string[])["/usr/share/fonts", "/usr/local/share/fonts", Environment.GetFolderPath(Environment.SpecialFolder.Fonts)]
        where Directory.Exists(folder)
        from file in Directory.EnumerateFiles(folder, "*.?t?", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true })
        let typeface = SKTypeface.FromFile(file)
        where typeface != null
        orderby typeface.FamilyName.Contains("Sans") descending, typeface.FontSlant
        select typeface;
}
