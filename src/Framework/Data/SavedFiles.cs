using System.Text;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Backs up and restores all saved files of the player together.</summary>
public static class SavedFiles
{
    /// <summary>Path of the backup, which is made at each successful start.</summary>
    static string BackupPath => GamePath.RootPath + "kept.json";

    /// <summary>
    /// File that remembers damage until the player has decided what to do, because they may close the game before.
    /// </summary>
    static string DamageNotePath => GamePath.RootPath + "damaged.txt";

    static IEnumerable<string> Paths => ((string[])[GamePath.UserDataPath, GamePath.MineGameDataBasePath])
        .Where(Directory.Exists)
        .SelectMany(static folder => Directory.EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories))
        .Select(StringTools.ChangePathFormat);

    /// <summary>Worst result of reading a file since the last successful start.</summary>
    public static SaveReading WorstReading { get; private set; }

    /// <summary>Whether there is a valid backup.</summary>
    public static bool HasBackup => ReadBackup() != null;

    /// <summary>Remembers the result of reading a file. Damage is also remembered after a restart.</summary>
    public static void Note(SaveReading reading)
    {
        if (reading <= WorstReading)
            return;
        WorstReading = reading;
        if (reading is SaveReading.OlderCopy or SaveReading.Damaged)
            FileManager.SaveFile(DamageNotePath, reading.ToString());
    }

    /// <summary>
    /// Resets <see cref="WorstReading"/> before the game starts again. Damage that the player has not decided on stays noted.
    /// </summary>
    public static void ResetWorstReading()
    {
        WorstReading = SaveReading.Missing;
        SaveFile.Read(DamageNotePath, static bytes =>
        {
            var isUnderstood = Enum.TryParse<SaveReading>(Encoding.UTF8.GetString(bytes), out var reading);
            WorstReading = reading;
            return isUnderstood;
        });
    }

    /// <summary>
    /// Remembers damage if a record of the backup no longer exists, for example because the folder was copied incompletely. Those
    /// of an account do not count, because the server restores them.
    /// </summary>
    public static void NoteMissing()
    {
        var folder = Path.GetDirectoryName(GamePath.MineGameDataBasePath);
        if (ReadBackup() is { } backup && Unpack(backup).Any(file => file.Value.Length > 0
            && Path.GetDirectoryName(file.Key) == folder && !Path.Exists(file.Key) && !Path.Exists(file.Key + ".old")))
            Note(SaveReading.Damaged);
    }

    /// <summary>
    /// Path of a file that cannot be read now, or of the whole data folder; null if everything can be read.
    /// </summary>
    public static string? FindBusy() =>
        Paths.Prepend(Platform.UserFolder).Append(SaveQueue.Journal).FirstOrDefault(SaveFile.IsBusy);

    /// <summary>Backs up the files. Called when the game has started successfully with them.</summary>
    public static void BackUp()
    {
        SaveFile.Delete(DamageNotePath);
        UserDataPrefs.OnSave();
        DataManagerPool.Instance.SaveChanges();
        try
        {
            // The player has continued despite the damage, but may regret that later.
            if (WorstReading is SaveReading.OlderCopy or SaveReading.Damaged && ReadBackup() is { } before)
                WriteJournal(NewAside(), before);
            var files = SaveQueue.AllPendingContent();
            foreach (var path in Paths)
                if (!files.ContainsKey(path))
                    files.Add(path, File.ReadAllBytes(path));
            files.Remove(BackupPath);
            SaveQueue.Add(BackupPath, Pack(files));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The saved files cannot be backed up: {error.Message}");
        }
    }

    /// <summary>Replaces the files by the backup, which the next start loads. If that fails, throws and keeps them.</summary>
    public static void Restore()
    {
        // If there is no backup or the disk is full, this throws before the current files are moved.
        var backup = ReadBackup() ?? throw new IOException("There is no valid backup of the saved files");
        var next = GamePath.RootPath.TrimEnd('/') + ".next";
        WriteJournal(next, backup);
        var current = MoveAside();
        try
        {
            Move(next, GamePath.RootPath);
        }
        catch
        {
            Move(current, GamePath.RootPath);
            throw;
        }
    }

    /// <summary>Renames the folder of the files, so that the next start begins with a new player. Nothing is deleted.</summary>
    public static void PutAside() => MoveAside();

    /// <returns>The new path of the folder.</returns>
    static string MoveAside()
    {
        SaveQueue.Discard();
        var aside = NewAside();
        Move(GamePath.RootPath, aside);
        return aside;
    }

    /// <summary>Path of a new folder beside the current one. If it is renamed to "LocalFile", the next start uses it.</summary>
    static string NewAside() => $"{GamePath.RootPath.TrimEnd('/')}.kept-{DateTime.UtcNow:yyyyMMddHHmmssfff}";

    /// <summary>Writes a backup into a folder in such a way that a start with this folder restores it.</summary>
    static void WriteJournal(string folder, byte[] backup) =>
        AtomicFile.Write(Path.Combine(folder, Path.GetFileName(SaveQueue.Journal)), backup);

    static void Move(string from, string to) => AtomicFile.Retry(() => Directory.Move(from, to));

    /// <summary>Reads the newest valid copy of the backup. Returns null if there is none.</summary>
    static byte[]? ReadBackup()
    {
        byte[]? backup = null;
        SaveFile.Read(BackupPath, bytes =>
        {
            Unpack(bytes);
            backup = bytes;
            return true;
        });
        return backup;
    }

    /// <summary>Converts files to JSON, by their paths within the player's folder.</summary>
    internal static byte[] Pack(Dictionary<string, byte[]> files)
    {
        var byName = files.ToDictionary(
            static file => Path.GetRelativePath(GamePath.RootPath, file.Key),
            static file => file.Value);
        return Encoding.UTF8.GetBytes(Json.ToJson(byName));
    }

    /// <summary>Converts the JSON of <see cref="Pack"/> to files by their full paths.</summary>
    internal static Dictionary<string, byte[]> Unpack(byte[] bytes)
    {
        var byName = Json.ToObject<Dictionary<string, byte[]>>(Encoding.UTF8.GetString(bytes))
            ?? throw new GameFrameException("These are no saved files");
        return byName.ToDictionary(static file => PathOf(file.Key), static file => file.Value);
    }

    /// <summary>
    /// Converts a stored name to a path. Throws if it leads out of the player's folder, as in a manipulated file.
    /// </summary>
    static string PathOf(string name)
    {
        var path = GamePath.RootPath + StringTools.ChangePathFormat(name);
        return Path.GetFullPath(path).StartsWith(Path.GetFullPath(GamePath.RootPath), StringComparison.Ordinal)
            ? path
            : throw new GameFrameException($"'{name}' is no saved file of this player");
    }
}
