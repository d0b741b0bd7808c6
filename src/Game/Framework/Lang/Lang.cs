namespace GameFrame;

/// <summary>A text by its key, shown in the language of the moment.</summary>
public sealed class Lang
{
    public string key = "";

    public string Value => GameFrameEntry.GetModule<LangModule>().Get(key);

    public string GetValue(ELangType language) => GameFrameEntry.GetModule<LangModule>().Get(key, language);
}
