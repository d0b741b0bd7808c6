using System.Text.Json;

namespace Zoqa.Content;

/// <summary>A finished bundle.</summary>
/// <param name="Key">A hash of everything that the bundle depends on.</param>
/// <param name="Hash">The MD5 hash of the file.</param>
/// <param name="Needs">Paths of the bundles that its assets refer to.</param>
public sealed record BuiltBundle(string Key, string Hash, long Size, IReadOnlyList<string> Needs);

/// <summary>The result of the last build, by which the next one finds out what has changed.</summary>
public sealed record BuildRecord(string Key, SortedDictionary<string, BuiltBundle> Bundles)
{
    public const string FileName = "build.json";

    /// <summary>Reads the record of the last build. If this fails, returns an empty one, so that everything is rebuilt.</summary>
    public static BuildRecord Read(string folder)
    {
        try
        {
            if (JsonSerializer.Deserialize<BuildRecord>(File.ReadAllBytes(Path.Combine(folder, FileName))) is { } record)
                return record;
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
        }
        return new("", []);
    }

    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(this);
}
