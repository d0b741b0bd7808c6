using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace GameFrame;

/// <summary>
/// List of files with their versions. The first line contains the version and a note. Each further line contains the name of a
/// bundle, its file, MD5 and size, and its version if that differs from the first line. The fields are separated by "|".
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
        ResourceVersion = Number(header[0]);
        ResourceVersionData = header[1];
        if (header.Length > 3)
        {
            IsEncrypAB = true;
            RandomSeed = header[3];
        }
        foreach (var line in lines.Skip(1).Select(static line => line.Split('|')).Where(static fields => fields.Length >= 4))
            elements.Add(line[0], Read(line));
    }

    /// <summary>Whether the bundles are obfuscated.</summary>
    public bool IsEncrypAB { get; }

    /// <summary>Key for encrypted configuration.</summary>
    public string RandomSeed { get; } = "";

    public int ResourceVersion { get; }

    public string ResourceVersionData { get; } = "";

    public IReadOnlyDictionary<string, PatchElement> DicPatchInfo => elements;

    public bool TryGetValue(string name, [MaybeNullWhen(false)] out PatchElement element) =>
        elements.TryGetValue(name, out element);

    public bool ContainsByBundleName(string name) => elements.ContainsKey(name);

    /// <summary>Whether this list contains the same bundle with the same content.</summary>
    public bool ContainsByMD5(PatchElement other) => TryGetValue(other.EName, out var own) && own.MD5 == other.MD5;

    /// <returns>1 if the other file is newer or missing in this list, 0 if the versions are equal, 2 if the file in this list is
    /// newer.</returns>
    public int CheckVer(PatchElement other)
    {
        if (!TryGetValue(other.EName, out var own) || other.Version > own.Version)
            return 1;
        return other.Version == own.Version ? 0 : 2;
    }

    /// <summary>Whether the file is missing in this list, or older there than the other one.</summary>
    public bool IsOlderThan(PatchElement other) => CheckVer(other) == 1;

    PatchElement Read(string[] fields) => new()
    {
        EName = fields[0],
        ObfuscatorName = StaysInFolder(fields[1])
            ? fields[1]
            : throw new FormatException($"'{fields[1]}' leads out of the folder"),
        MD5 = fields[2],
        Size = ulong.Parse(fields[3], CultureInfo.InvariantCulture),
        Version = fields.Length == 5 ? Number(fields[4]) : ResourceVersion,
    };

    /// <summary>
    /// Whether a path stays within its folder. This matters because the lists come from a server, and files are written to these
    /// paths.
    /// </summary>
    static bool StaysInFolder(string path) => !Path.IsPathRooted(path) && !path.Contains(':') && !path.Split('/', '\\').Contains("..");

    static int Number(string field) => int.Parse(field, CultureInfo.InvariantCulture);
}
