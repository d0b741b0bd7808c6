using System.Text.Json;

namespace Zoqa.Engine;

/// <summary>Small settings of this machine, such as the window's place: kept by name in one readable file.</summary>
public static class Prefs
{
    static readonly JsonSerializerOptions readable = new() { WriteIndented = true };
    static Dictionary<string, string>? values;
    static bool changed;

    static string FilePath => Path.Combine(Platform.UserFolder, "prefs.json");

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
        if (!changed)
            return;
        try
        {
            AtomicFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(Values, readable));
            changed = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"'{FilePath}' could not be written: {error.Message}");
        }
    }

    static Dictionary<string, string> Load()
    {
        try
        {
            if (File.Exists(FilePath))
                return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(FilePath)) ?? [];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"'{FilePath}' could not be read and starts afresh: {error.Message}");
        }
        return [];
    }
}
