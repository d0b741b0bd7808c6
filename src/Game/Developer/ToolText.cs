using System.Globalization;
using System.Text.Json;
using Zoqa.Engine.Assets;

namespace Zoqa.Developer;

/// <summary>
/// Translates the texts of the developer tools. The code contains them in English, and a file has the Chinese ones.
/// </summary>
public static class ToolText
{
    const string Table = "Developer/Chinese";

    static readonly Lazy<Dictionary<string, string>> chinese = new(static () =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(BundleStore.Content.Load<TextAsset>(Table, "Chinese").Text)!);

    public static string Translate(string text) => LangModule.IsChinese ? chinese.Value.GetValueOrDefault(text, text) : text;

    public static string Translate(string format, params object?[] values) => string.Format(CultureInfo.InvariantCulture, Translate(format), values);
}
