using System.Text.Json;

namespace Zoqa.Engine;

/// <summary>Settings that belong to this computer, such as the position of the window. Stored by name in a JSON file.</summary>
public static class Prefs
{
    static readonly JsonSerializerOptions readable = new() { WriteIndented = true };
    static Dictionary<string, string>? values;
    static bool hasChanged, mustNotOverwrite;

    static string FilePath => Path.Combine(Platform.UserFolder, "prefs.json");

    static string BackupPath => FilePath + ".old";

    static Dictionary<string, string> Values => values ??= Load();

    public static string Get(string name, string otherwise = "") => Values.GetValueOrDefault(name, otherwise);

    public static void Set(string name, string value)
    {
        if (Values.TryGetValue(name, out var old) && old == value)
            return;
        Values[name] = value;
        hasChanged = true;
    }

    /// <summary>Writes the file if a setting has changed. Called when the window loses the focus, and at the end.</summary>
    public static void Save()
    {
        if (!hasChanged || mustNotOverwrite)
            return;
        try
        {
            if (File.Exists(FilePath))
                AtomicFile.Retry(static () => File.Copy(FilePath, BackupPath, overwrite: true));
            AtomicFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(Values, readable));
            hasChanged = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"'{FilePath}' could not be written: {error.Message}");
        }
    }

    static Dictionary<string, string> Load() => Read(FilePath) ?? Read(BackupPath) ?? [];

    /// <summary>
    /// Reads the settings from a file. Returns null if that fails. A damaged file is renamed and kept, so that it can be
    /// examined. If a file cannot be read at the moment, nothing is saved until the next start, so that it is not overwritten.
    /// </summary>
    static Dictionary<string, string>? Read(string path)
    {
        try
        {
            if (!File.Exists(path))
                return null;
            var read = JsonSerializer.Deserialize<Dictionary<string, string?>>(File.ReadAllBytes(path)) ?? throw new JsonException("It is empty");
            return read.Where(static pair => pair.Value != null).ToDictionary(static pair => pair.Key, static pair => pair.Value!);
        }
        catch (JsonException error)
        {
            Log.Warning($"'{path}' is invalid and is put aside: {error.Message}");
            mustNotOverwrite = !TryPutAside(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"'{path}' cannot be read now: {error.Message}");
            mustNotOverwrite = true;
        }
        return null;
    }

    static bool TryPutAside(string path)
    {
        try
        {
            File.Move(path, path + ".bad", overwrite: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
