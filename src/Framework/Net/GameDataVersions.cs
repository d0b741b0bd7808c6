using System.Text;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>What the server and this computer last had in common of a record.</summary>
public sealed class GameDataVersionEntry
{
    public string dataKey = "";

    /// <summary>The server's number for it.</summary>
    public int versionNumber = -1;

    /// <summary>Of what both had then.</summary>
    public string digest = "";

    /// <summary>Of what was sent since: nobody knows whether it has arrived.</summary>
    public string sent = "";
}

/// <summary>The list of <see cref="GameDataVersionEntry"/> beside a player's records.</summary>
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

    /// <summary>Another server may have another player by the same number.</summary>
    static string Server => $"{HttpManager.Server}";

    public string FilePath { get; }

    /// <summary>Another program holds the list: nobody knows what is in it.</summary>
    public bool IsBusy { get; }

    public IEnumerable<GameDataVersionEntry> All => entries.Values;

    public GameDataVersionEntry this[string key] =>
        entries.TryGetValue(key, out var entry) ? entry : entries[key] = new() { dataKey = key };

    /// <summary>Equal for equal records, however they are packed.</summary>
    public static string DigestOf(string text) => text == "" ? "" : MD5Utils.MD5(ZipHelper.GZipDecompressString(text));

    public byte[] ToBytes() => Encoding.UTF8.GetBytes(Json.ToJson(new Content { server = Server, entries = [.. entries.Values] }));

    /// <summary>Without it the next login may have to ask the player.</summary>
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
