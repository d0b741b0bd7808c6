using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace GameFrame;

/// <summary>
/// Gives parts of a screen other places, sizes or letters in languages that need it. Each variant is a clip of the
/// animation on the same object, whose first moment is the layout.
/// </summary>
public sealed class UIAdjuster : Component, IUILang
{
    /// <summary>The first that names the language of the moment counts: "JA, KO: narrow; RU: small".</summary>
    public string rule { get; set; } = "";

    public void Refresh()
    {
        if (VariantFor(LangModule.LangTypeStatic) is { } variant)
            GetComponent<Animation>()?.Sample(variant, 0);
    }

    protected override void Awake() => Refresh();

    string? VariantFor(ELangType language)
    {
        foreach (var part in rule.Split(';', StringSplitOptions.RemoveEmptyEntries))
            if (part.Split(':', StringSplitOptions.TrimEntries) is [var languages, var variant]
                && Enum.Parse<LocalELangLibrary>(languages, ignoreCase: true).HasFlag((LocalELangLibrary)(1 << (int)language)))
                return variant;
        return null;
    }
}
