using System.Text.Json;

namespace Zoqa.Engine;

/// <summary>Small settings of this machine, such as the window's place: kept by name in one readable file.</summary>
public static class Prefs
{
    static readonly JsonSerializerOptions readable = new() { WriteIndented = true };
    static Dictionary<string, string>? values;
    static bool changed, isUnread;

    static string FilePath => Path.Combine(Platform.UserFolder, "prefs.json");

    static string Older => FilePath + ".old";

    static Dictionary<string, string> Values => values ??= Load();

    public static string Get(string name, string otherwise = "") => Values.GetValueOrDefault(name, otherwise);

    public static void Set(string name, string value)
    {
        if (Values.TryGetValue(name, out var old) && old == value)
            return;
        Values[name] = value;
        changed = true;
    }

    /// <summary>Writes what changed; hosts call it on focus loss and at the end.</summary>
    public static void Save()
    {
        if (!changed || isUnread)
            return;
        try
        {
            if (File.Exists(FilePath))
                AtomicFile.Patiently(static () => File.Copy(FilePath, Older, overwrite: true));
            AtomicFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(Values, readable));
            changed = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"'{FilePath}' could not be written: {error.Message}");
        }
    }

    static Dictionary<string, string> Load() => Read(FilePath) ?? Read(Older) ?? [];

    /// <summary>What makes no sense is put aside. What cannot be read now is not written over either.</summary>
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
            Log.Warning($"'{path}' makes no sense and is put aside: {error.Message}");
            isUnread = !IsPutAside(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"'{path}' cannot be read now: {error.Message}");
            isUnread = true;
        }
        return null;
    }

    static bool IsPutAside(string path)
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
