namespace GameFrame;

/// <summary>A file of a <see cref="PatchManifest"/>.</summary>
public sealed class PatchElement
{
    /// <summary>The bundle's name.</summary>
    public required string EName { get; init; }

    /// <summary>The file's name in its folder and on the server.</summary>
    public required string ObfuscatorName { get; init; }

    public required string MD5 { get; init; }

    public ulong Size { get; init; }

    public int Version { get; init; }

    public bool IsEncrypAB { get; set; }

    /// <summary>The line of the list.</summary>
    public string GetFileString() => FormattableString.Invariant($"{EName}|{ObfuscatorName}|{MD5}|{Size}|{Version}");
}
