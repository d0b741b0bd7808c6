namespace GameFrame;

/// <summary>A text of the game, identified by its key.</summary>
public sealed class Lang
{
    public string key = "";

    /// <summary>The text in the current language.</summary>
    public string Value => GameFrameEntry.GetModule<LangModule>().Get(key);

    /// <summary>Returns the text for a key in the current language, with the arguments inserted.</summary>
    public static string Text(string key, params object?[] args)
    {
        var texts = GameFrameEntry.GetModule<LangModule>();
        return args.Length > 0 ? texts.GetFormat(key, args) : texts.Get(key);
    }

    // So that it can be an argument of another text.
    public override string ToString() => Value;

    public string GetValue(ELangType language) => GameFrameEntry.GetModule<LangModule>().Get(key, language);
}
