namespace GameFrame;

/// <summary>Where a bundle lies and how it is stored.</summary>
/// <param name="LocalPath">Empty when no list of files has the bundle.</param>
/// <param name="IsEncrypAB">It is disguised, and configuration is enciphered with <paramref name="RandomSeed"/>.</param>
/// <param name="IsInAPP">It came with the program.</param>
public sealed record BundleAssetInfo(
    string BundleName, string LocalPath, string RemoteURL = "", int Version = 0, bool IsEncrypAB = false,
    string ObfuscatorName = "", string RandomSeed = "", bool IsInAPP = true);

/// <summary>Where a file lies that is no bundle.</summary>
/// <param name="LocalPath">Empty when no list of files has it.</param>
public sealed record RawAssetInfo(string AssetName, string LocalPath, string RemoteURL = "", int Version = 0, bool IsInAPP = true);
