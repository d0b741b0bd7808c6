using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>The framework's own texts, which are available before the game's configuration is loaded.</summary>
public static class GameFrameLang
{
    const string Table = "GFLanguageConfig";

    static readonly ContentCache<Dictionary<string, LangData>> texts = new(Load);

    /// <summary>Returns the text in the current language, or the key if there is no text.</summary>
    public static string Get(string? key) => LangModule.BreakLines(Get(key, LangModule.LangTypeStatic));

    public static string Get(string? key, ELangType language) =>
        string.IsNullOrEmpty(key) ? "" : texts.Value.TryGetValue(key, out var text) ? text.Get(language) ?? "" : key;

    public static string Get(GameFrameLangKey key) => Get(key.ToString());

    static Dictionary<string, LangData> Load()
    {
        var rows = new Dictionary<string, LangData>();
        if (BundleStore.Content.Open(AssetPath.Bundle("Config/" + Table))?.Load<TextAsset>(Table) is { } table)
            ConfigRead.LoadTableFromText(rows, table.Text);
        else
            CLog.Error("GFLanguageConfig配置文件不存在");
        return rows;
    }
}

/// <summary>Keys of the texts in the framework's own messages.</summary>
public enum GameFrameLangKey
{
    VideoNoReady, AntiAddictionTips, True, Fasle, Evaluate_Title, Evaluate_unLike, Evaluate_wait, Evaluate_GoEvaluate,
    Login_Reconnect, Login_GoLogin, Login_LoginTimeOut,
}

/// <summary>Keys of the texts for the device's services.</summary>
public static class GFLangKey
{
    public const string Sdk_UserProtocol = nameof(Sdk_UserProtocol);
    public const string Sdk_Policy = nameof(Sdk_Policy);
    public const string Sdk_And = nameof(Sdk_And);
}
