using System.Text.Json;

namespace Zoqa.Content;

/// <summary>A finished bundle: the key of its inputs, the hash and size of its file, the paths of the bundles it refers to.</summary>
public sealed record BuiltBundle(string Key, string Hash, long Size, IReadOnlyList<string> Needs);

/// <summary>What the last build left behind, so that the next one knows what to do.</summary>
public sealed record BuildRecord(string Key, SortedDictionary<string, BuiltBundle> Bundles)
{
    public const string FileName = "build.json";

    /// <summary>Empty when there is none that can be read: then everything is made anew.</summary>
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
