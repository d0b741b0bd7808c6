namespace GameFrame;

/// <summary>Describes where a bundle is and how it is stored.</summary>
/// <param name="LocalPath">Empty if no list of files contains the bundle.</param>
/// <param name="IsEncrypAB">Whether the bundle is obfuscated. If it contains configuration, it is encrypted with <paramref
/// name="RandomSeed"/>.</param>
/// <param name="IsInAPP">Whether the bundle was installed with the program.</param>
public sealed record BundleAssetInfo(
    string BundleName, string LocalPath, string RemoteURL = "", int Version = 0, bool IsEncrypAB = false,
    string ObfuscatorName = "", string RandomSeed = "", bool IsInAPP = true);

/// <summary>Describes where a file is that is not a bundle.</summary>
/// <param name="LocalPath">Empty if no list of files contains the file.</param>
public sealed record RawAssetInfo(string AssetName, string LocalPath, string RemoteURL = "", int Version = 0, bool IsInAPP = true);
