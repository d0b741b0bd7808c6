using SkiaSharp;

namespace Zoqa.Engine.Typography;

/// <summary>The machine's fonts, for letters that the game's own lack: players write their names in all scripts.</summary>
static class SystemFonts
{
    static readonly Dictionary<int, FontFace?> faces = [];

    /// <summary>Skia's own search finds nothing on Linux.</summary>
    static readonly Lazy<List<SKTypeface>> files = new(static () => OperatingSystem.IsLinux() ? [.. ReadFiles()] : []);

    /// <summary>Null when no font has the letter.</summary>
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

    /// <summary>Upright ones without serifs first: they go best with the game's own.</summary>
    static IEnumerable<SKTypeface> ReadFiles() =>
        from folder in (string[])["/usr/share/fonts", "/usr/local/share/fonts", Environment.GetFolderPath(Environment.SpecialFolder.Fonts)]
        where Directory.Exists(folder)
        from file in Directory.EnumerateFiles(folder, "*.?t?", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true })
        let typeface = SKTypeface.FromFile(file)
        where typeface != null
        orderby typeface.FamilyName.Contains("Sans") descending, typeface.FontSlant
        select typeface;
}
