namespace GameFrame;

/// <summary>Storage format of a bundle in a package.</summary>
public enum BundleForm
{
    Plain,

    /// <summary>The file starts with as many zero bytes as the bundle's name has characters.</summary>
    FileOffset,

    /// <summary>The file is encrypted as a whole.</summary>
    Memory,

    /// <summary>Each byte is combined with <see cref="BundleStream.Key"/> by XOR.</summary>
    Stream,
}

/// <summary>Converts bundles to a storage format that cannot be read directly, when a package is created.</summary>
public interface IBundleEncryption
{
    (BundleForm Form, byte[] Bytes) Encrypt(string bundleName, string path);
}

/// <summary>Encrypts configuration and levels, and adds zero bytes at the start of all other bundles.</summary>
public sealed class JQZEncryption : IBundleEncryption
{
    public (BundleForm, byte[]) Encrypt(string bundleName, string path) =>
        bundleName.Contains("data_level", StringComparison.Ordinal) || bundleName.Contains("data_config", StringComparison.Ordinal)
            ? new MemoryEncryption().Encrypt(bundleName, path)
            : (BundleForm.FileOffset, [.. new byte[bundleName.Length], .. File.ReadAllBytes(path)]);
}

public sealed class FileStreamEncryption : IBundleEncryption
{
    public (BundleForm, byte[]) Encrypt(string bundleName, string path)
    {
        var bytes = File.ReadAllBytes(path);
        BundleStream.ApplyKey(bytes);
        return (BundleForm.Stream, bytes);
    }
}

public sealed class MemoryEncryption : IBundleEncryption
{
    public (BundleForm, byte[]) Encrypt(string bundleName, string path) =>
        (BundleForm.Memory, EncryptedFileStore.ReadFileEncryptedFixedKey(path));
}
