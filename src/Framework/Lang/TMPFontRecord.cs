using Zoqa.Engine.Assets;
using Zoqa.Engine.Typography;

namespace GameFrame;

/// <summary>
/// Sets texts in the font of the player's language: "Font/ja" and the like, where the content has one. What it
/// lacks comes from the fonts for all languages.
/// </summary>
public static class TMPFontRecord
{
    static readonly Dictionary<string, (Font[] Files, Font[]? Bold)> fonts = [];

    /// <summary>Where the others came from.</summary>
    static BundleStore content = BundleStore.Content;

    /// <inheritdoc cref="Fonts.Define"/>
    public static void Define(string name, Font[] files, Font[]? bold = null)
    {
        (fonts[name], content) = ((files, bold), BundleStore.Content);
        Update(name);
    }

    /// <summary>Another language is spoken: texts that are written from now on get its font.</summary>
    internal static void Update()
    {
        foreach (var name in fonts.Keys)
            Update(name);
    }

    static void Update(string name)
    {
        var (files, bold) = fonts[name];
        var path = $"Font/{LangModule.LangTypeStatic}".ToLowerInvariant();
        if (content.Manifest.Find(AssetPath.Bundle(path)) != null)
            (files, bold) = ([content.Load<Font>(path), .. files], null);
        Fonts.Define(name, files, bold);
    }
}
