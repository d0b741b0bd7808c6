using System.Text;

namespace GameFrame;

/// <summary>The words by which a release calls its folders, so that their names don't tell what is in them.</summary>
public static class KeywordEncryption
{
    const string FileName = "buildpackege";

    static Dictionary<string, string> keywords = [];

    /// <summary>The keyword, or the name itself where it has none.</summary>
    public static string GetValue(string name) => keywords.GetValueOrDefault(name, name);

    public static void Save(string folder, params (string Name, string Keyword)[] words) =>
        EncryptedFileStore.SaveTextFixedKey(Path.Combine(folder, FileName), string.Join('\n', words.Select(static word => $"{word.Name}|{word.Keyword}")));

    /// <summary>A folder without the file calls everything by its name.</summary>
    internal static void Load(string folder)
    {
        keywords = [];
        try
        {
            foreach (var line in EncryptedFileStore.ReadTextFixedKey(Path.Combine(folder, FileName)).Split('\n'))
                if (line.Split('|') is [var name, var keyword])
                    keywords.TryAdd(name, keyword.Trim());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or DecoderFallbackException)
        {
            CLog.Error("关键字：" + error.Message);
        }
    }
}
