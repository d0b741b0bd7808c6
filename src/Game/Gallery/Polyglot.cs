using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Shows the same text in one language after the other.</summary>
public sealed class Polyglot : Component
{
    const double SecondsToRead = 1.6;

    double nextTime;
    int shown;

    /// <summary>Key of the text in the game's language tables.</summary>
    public string Key { get; set; } = "";

    protected override void Awake() => ShopTables.Open();

    protected override void Update()
    {
        if (Time.Now < nextTime)
            return;
        nextTime = Time.Now + SecondsToRead;
        var languages = GetComponent<LocalLangLibrary>()!.Languages.ToList();
        var language = languages[shown++ % languages.Count];
        GetComponent<Text>()!.Value = GameFrameEntry.GetModule<LangModule>().GetFormat(Key, language, BoardRules.GroupSize);
    }
}
