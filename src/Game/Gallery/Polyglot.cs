using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Says the same in one language after the other.</summary>
public sealed class Polyglot : Component
{
    const double SecondsToRead = 1.6;

    double nextTime;
    int said;

    /// <summary>Of the shop's texts.</summary>
    public string Key { get; set; } = "";

    protected override void Awake() => ShopTables.Open();

    protected override void Update()
    {
        if (Time.Now < nextTime)
            return;
        nextTime = Time.Now + SecondsToRead;
        var languages = GetComponent<LocalLangLibrary>()!.Languages.ToList();
        GetComponent<Text>()!.Value = GameFrameEntry.GetModule<LangModule>().GetFormat(Key, languages[said++ % languages.Count], BoardRules.GroupSize);
    }
}
