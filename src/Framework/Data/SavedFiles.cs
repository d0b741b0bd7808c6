using System.Text;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Everything that is saved of the player, as one whole.</summary>
public static class SavedFiles
{
    /// <summary>As the player last found the game in order.</summary>
    static string Kept => GamePath.RootPath + "kept.json";

    /// <summary>Says what was damaged until the player has decided how to go on: he may close the game before.</summary>
    static string Undecided => GamePath.RootPath + "damaged.txt";

    static IEnumerable<string> Paths => ((string[])[GamePath.UserDataPath, GamePath.MineGameDataBasePath])
        .Where(Directory.Exists).SelectMany(static folder => Directory.EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories))
        .Select(StringTools.ChangePathFormat);

    /// <summary>The least that came of reading a file since the player last found the game in order.</summary>
    public static SaveReading WorstReading { get; private set; }

    /// <summary>Whether there is a copy from a time when the game started well, and it makes sense.</summary>
    public static bool HasOlder => ReadKept() != null;

    public static void Note(SaveReading reading)
    {
        if (reading <= WorstReading)
            return;
        WorstReading = reading;
        if (reading is SaveReading.OlderCopy or SaveReading.Damaged)
            FileManager.SaveFile(Undecided, reading.ToString());
    }

    /// <summary>Another start reads the files.</summary>
    public static void ForgetReadings()
    {
        WorstReading = SaveReading.Missing;
        SaveFile.Read(Undecided, static bytes =>
        {
            var isUnderstood = Enum.TryParse<SaveReading>(Encoding.UTF8.GetString(bytes), out var reading);
            WorstReading = reading;
            return isUnderstood;
        });
    }

    /// <summary>A file that cannot be read at this moment, if there is one.</summary>
    public static string? FindBusy() => Paths.Append(SaveQueue.Together).FirstOrDefault(SaveFile.IsBusy);

    /// <summary>The game has started well with these files: a copy stays for worse days.</summary>
    public static void Keep()
    {
        SaveFile.Delete(Undecided);
        UserDataPrefs.OnSave();
        DataManagerPool.Instance.SaveChanges();
        try
        {
            var files = SaveQueue.AllWaiting();
            foreach (var path in Paths)
                if (!files.ContainsKey(path))
                    files.Add(path, File.ReadAllBytes(path));
            files.Remove(Kept);
            SaveQueue.Add(Kept, Pack(files));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"This time no copy of the saved files is kept: {error.Message}");
        }
    }

    /// <summary>The next start goes on with the copy that <see cref="Keep"/> made.</summary>
    public static void GoBack()
    {
        // Without a copy, or on a full disk, the player stays where he is, and finds no empty shop.
        var kept = ReadKept() ?? throw new IOException("No copy of the saved files makes sense");
        var next = GamePath.RootPath.TrimEnd('/') + ".next";
        AtomicFile.Write(Path.Combine(next, Path.GetFileName(SaveQueue.Together)), kept);
        PutAside();
        Directory.Move(next, GamePath.RootPath);
    }

    /// <summary>The next start finds a new player. Nothing is deleted.</summary>
    public static void PutAside()
    {
        SaveQueue.Forget();
        Directory.Move(GamePath.RootPath, $"{GamePath.RootPath.TrimEnd('/')}.kept-{DateTime.UtcNow:yyyyMMddHHmmssfff}");
    }

    /// <summary>What damages the player's files may have damaged the newest copy as well.</summary>
    static byte[]? ReadKept()
    {
        byte[]? kept = null;
        SaveFile.Read(Kept, bytes =>
        {
            Unpack(bytes);
            kept = bytes;
            return true;
        });
        return kept;
    }

    internal static byte[] Pack(Dictionary<string, byte[]> files) =>
        Encoding.UTF8.GetBytes(Json.ToJson(files.ToDictionary(static file => Path.GetRelativePath(GamePath.RootPath, file.Key), static file => file.Value)));

    internal static Dictionary<string, byte[]> Unpack(byte[] bytes) =>
        (Json.ToObject<Dictionary<string, byte[]>>(Encoding.UTF8.GetString(bytes)) ?? throw new GameFrameException("These are no saved files"))
            .ToDictionary(static file => PathOf(file.Key), static file => file.Value);

    /// <summary>Players exchange their shops: a file from a stranger may write nowhere else.</summary>
    static string PathOf(string name)
    {
        var path = GamePath.RootPath + StringTools.ChangePathFormat(name);
        return Path.GetFullPath(path).StartsWith(Path.GetFullPath(GamePath.RootPath), StringComparison.Ordinal)
            ? path : throw new GameFrameException($"'{name}' is no saved file of this player");
    }
}
