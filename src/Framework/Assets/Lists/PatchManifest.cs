using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace GameFrame;

/// <summary>
/// A list of files with their versions. The first line holds the version and a word about it; every other names a bundle,
/// its file, the file's MD5, its size and, when it differs from the list's, its version, with "|" between them.
/// </summary>
public sealed class PatchManifest
{
    readonly Dictionary<string, PatchElement> elements = [];

    public PatchManifest(string? text)
    {
        if (string.IsNullOrEmpty(text))
        {
            CLog.AssetBundleLog("清单文件为空");
            return;
        }
        var lines = text.Split('\n');
        var header = lines[0].Split('|');
        if (header.Length < 2)
            throw new FormatException($"A list of files cannot begin with '{lines[0]}'");
        (ResourceVersion, ResourceVersionData) = (Number(header[0]), header[1]);
        if (header.Length > 3)
            (IsEncrypAB, RandomSeed) = (true, header[3]);
        foreach (var line in lines.Skip(1).Select(static line => line.Split('|')).Where(static fields => fields.Length >= 4))
            elements.Add(line[0], Read(line));
    }

    /// <summary>The bundles are disguised.</summary>
    public bool IsEncrypAB { get; }

    /// <summary>The key of enciphered configuration.</summary>
    public string RandomSeed { get; } = "";

    public int ResourceVersion { get; }

    public string ResourceVersionData { get; } = "";

    public IReadOnlyDictionary<string, PatchElement> DicPatchInfo => elements;

    public bool TryGetValue(string name, [MaybeNullWhen(false)] out PatchElement element) =>
        elements.TryGetValue(name, out element);

    public bool ContainsByBundleName(string name) => elements.ContainsKey(name);

    /// <summary>Whether this list has the same content under the same name.</summary>
    public bool ContainsByMD5(PatchElement other) => TryGetValue(other.EName, out var own) && own.MD5 == other.MD5;

    /// <returns>1 when the other is newer or not in this list, 0 when both are of one version, 2 when this list's is newer.</returns>
    public int CheckVer(PatchElement other) =>
        !TryGetValue(other.EName, out var own) || other.Version > own.Version ? 1 : other.Version == own.Version ? 0 : 2;

    PatchElement Read(string[] fields) => new()
    {
        EName = fields[0],
        ObfuscatorName = IsBelow(fields[1]) ? fields[1] : throw new FormatException($"'{fields[1]}' leads out of the folder"),
        MD5 = fields[2],
        Size = ulong.Parse(fields[3], CultureInfo.InvariantCulture),
        Version = fields.Length == 5 ? Number(fields[4]) : ResourceVersion,
    };

    /// <summary>Lists come from outside, and their files are written and read by these names.</summary>
    static bool IsBelow(string path) => !Path.IsPathRooted(path) && !path.Contains(':') && !path.Split('/', '\\').Contains("..");

    static int Number(string field) => int.Parse(field, CultureInfo.InvariantCulture);
}
