using Zoqa.Engine.Assets;
using Zoqa.Engine.Typography;

namespace GameFrame;

/// <summary>
/// Uses a special font for the player's language, such as "Font/ja", if the content has one. Letters that this font lacks come
/// from the fonts for all languages.
/// </summary>
public static class TMPFontRecord
{
    static readonly Dictionary<string, (Font[] Files, Font[]? Bold)> fonts = [];

    /// <summary>The content from which the fonts for all languages come.</summary>
    static BundleStore content = BundleStore.Content;

    /// <inheritdoc cref="Fonts.Define"/>
    public static void Define(string name, Font[] files, Font[]? bold = null)
    {
        fonts[name] = (files, bold);
        content = BundleStore.Content;
        Update(name);
    }

    /// <summary>Called when the language has changed. Texts that are set from now on use its font.</summary>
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
        {
            files = [content.Load<Font>(path), .. files];
            bold = null;
        }
        Fonts.Define(name, files, bold);
    }
}
