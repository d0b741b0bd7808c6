using System.Text;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>The last state of a record that the server and this computer had in common.</summary>
public sealed class GameDataVersionEntry
{
    public string dataKey = "";

    /// <summary>The server's version number of the record; -1 if unknown.</summary>
    public int versionNumber = -1;

    /// <summary>Digest of the record in this state; empty if there is none.</summary>
    public string digest = "";

    /// <summary>Digest of a later upload that the server has not confirmed; empty if there is none.</summary>
    public string sent = "";
}

/// <summary>The file with a <see cref="GameDataVersionEntry"/> for each of a player's records.</summary>
sealed class GameDataVersions
{
    readonly Dictionary<string, GameDataVersionEntry> entries = [];

    public GameDataVersions(string folder)
    {
        FilePath = folder + "GameDataVer.json";
        IsBusy = SaveFile.IsBusy(FilePath);
        if (!IsBusy && Json.ToObject<Content>(FileManager.ReadFileText(FilePath)) is { } content && content.server == Server)
            foreach (var entry in content.entries)
                entries[entry.dataKey] = entry;
    }

    /// <summary>
    /// Address of the server. Entries of another server are ignored, because the same number can mean another player there.
    /// </summary>
    static string Server => $"{HttpManager.Server}";

    public string FilePath { get; }

    /// <summary>Whether the file cannot be read now, because another program locks it.</summary>
    public bool IsBusy { get; }

    public IEnumerable<GameDataVersionEntry> All => entries.Values;

    public GameDataVersionEntry this[string key] =>
        entries.TryGetValue(key, out var entry) ? entry : entries[key] = new() { dataKey = key };

    /// <summary>Digest of the text of a record. It does not depend on the compression.</summary>
    public static string DigestOf(string text) => text == "" ? "" : MD5Utils.MD5(ZipHelper.GZipDecompressString(text));

    public byte[] ToBytes() => Encoding.UTF8.GetBytes(Json.ToJson(new Content { server = Server, entries = [.. entries.Values] }));

    /// <summary>Writes the file. If that fails, the next login may have to ask the player which records to keep.</summary>
    public void Save()
    {
        try
        {
            AtomicFile.Write(FilePath, ToBytes());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"'{FilePath}' cannot be written: {error.Message}");
        }
    }

    sealed class Content
    {
        public string server = "";
        public List<GameDataVersionEntry> entries = [];
    }
}
