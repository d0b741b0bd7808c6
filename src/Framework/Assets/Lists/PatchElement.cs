namespace GameFrame;

/// <summary>File in a <see cref="PatchManifest"/>.</summary>
public sealed class PatchElement
{
    /// <summary>Name of the bundle.</summary>
    public required string EName { get; init; }

    /// <summary>Name of the file, both in its folder and on the server.</summary>
    public required string ObfuscatorName { get; init; }

    public required string MD5 { get; init; }

    public ulong Size { get; init; }

    public int Version { get; init; }

    public bool IsEncrypAB { get; set; }

    /// <summary>Returns the line for this file in the list.</summary>
    public string GetFileString() => FormattableString.Invariant($"{EName}|{ObfuscatorName}|{MD5}|{Size}|{Version}");
}
