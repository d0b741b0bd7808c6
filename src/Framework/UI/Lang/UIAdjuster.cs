using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace GameFrame;

/// <summary>
/// Changes positions, sizes or fonts on a screen for languages that need it. Each variant is a clip of the animation on the same
/// object, of which only the start is used.
/// </summary>
public sealed class UIAdjuster : Component, IUILang
{
    /// <summary>
    /// Languages and the clips for them, such as "JA, KO: narrow; -1: normal". The first match is used. End with -1, which stands
    /// for all other languages, because otherwise the last variant stays when the language changes.
    /// </summary>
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
