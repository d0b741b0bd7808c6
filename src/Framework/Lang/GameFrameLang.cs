using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>Texts that the framework shows by itself, also before the game's configuration is there.</summary>
public static class GameFrameLang
{
    const string Table = "GFLanguageConfig";

    static Dictionary<string, LangData>? texts;

    /// <summary>The text in the language of the moment, or the key itself when there is none.</summary>
    public static string Get(string? key) => LangModule.BreakLines(Get(key, LangModule.LangTypeStatic));

    public static string Get(string? key, ELangType language) =>
        string.IsNullOrEmpty(key) ? "" : (texts ??= Load()).TryGetValue(key, out var text) ? text.Get(language) ?? "" : key;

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

/// <summary>Texts of the framework's own messages.</summary>
public enum GameFrameLangKey
{
    VideoNoReady, AntiAddictionTips, True, Fasle, Evaluate_Title, Evaluate_unLike, Evaluate_wait, Evaluate_GoEvaluate,
    Login_Reconnect, Login_GoLogin, Login_LoginTimeOut,
}

/// <summary>Texts that belong to the services of the device.</summary>
public static class GFLangKey
{
    public const string Sdk_UserProtocol = nameof(Sdk_UserProtocol);
    public const string Sdk_Policy = nameof(Sdk_Policy);
    public const string Sdk_And = nameof(Sdk_And);
}
