using System.Text;

namespace GameFrame;

/// <summary>Keywords that a release uses instead of the names of its folders, to hide what they contain.</summary>
public static class KeywordEncryption
{
    const string FileName = "buildpackege";

    static Dictionary<string, string> keywords = [];

    /// <summary>Returns the keyword for a name, or the name itself if it has none.</summary>
    public static string GetValue(string name) => keywords.GetValueOrDefault(name, name);

    public static void Save(string folder, params (string Name, string Keyword)[] words)
    {
        var lines = words.Select(static word => $"{word.Name}|{word.Keyword}");
        EncryptedFileStore.SaveTextFixedKey(Path.Combine(folder, FileName), string.Join('\n', lines));
    }

    /// <summary>Loads the keywords from a file in a folder. If it is missing or damaged, all names remain as they are.</summary>
    internal static void Load(string folder)
    {
        keywords = [];
        try
        {
            foreach (var line in EncryptedFileStore.ReadTextFixedKey(Path.Combine(folder, FileName)).Split('\n'))
                if (line.Split('|') is [var name, var keyword])
                    keywords.TryAdd(name, keyword.Trim());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException or DecoderFallbackException)
        {
            CLog.Error("关键字：" + error.Message);
        }
    }
}
