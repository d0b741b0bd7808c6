namespace GameFrame;

/// <summary>A text by its key, shown in the language of the moment.</summary>
public sealed class Lang
{
    public string key = "";

    public string Value => GameFrameEntry.GetModule<LangModule>().Get(key);

    /// <summary>The text of a key, with its places filled in.</summary>
    public static string Text(string key, params object?[] args) =>
        GameFrameEntry.GetModule<LangModule>() is var texts && args.Length > 0 ? texts.GetFormat(key, args) : texts.Get(key);

    /// <summary>In a place of another text it speaks the same language.</summary>
    public override string ToString() => Value;

    public string GetValue(ELangType language) => GameFrameEntry.GetModule<LangModule>().Get(key, language);
}
