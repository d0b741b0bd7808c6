namespace GameFrame;

/// <summary>How a bundle is stored in a package.</summary>
public enum BundleForm
{
    Plain,

    /// <summary>Behind as many zeros as its name has characters.</summary>
    FileOffset,

    /// <summary>Enciphered as a whole.</summary>
    Memory,

    /// <summary>Every byte changed by <see cref="BundleStream.Key"/>.</summary>
    Stream,
}

/// <summary>Disguises bundles on their way into a package.</summary>
public interface IBundleEncryption
{
    (BundleForm Form, byte[] Bytes) Encrypt(string bundleName, string path);
}

/// <summary>Enciphers configuration and levels, and puts a head before everything else.</summary>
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
        BundleStream.Turn(bytes);
        return (BundleForm.Stream, bytes);
    }
}

public sealed class MemoryEncryption : IBundleEncryption
{
    public (BundleForm, byte[]) Encrypt(string bundleName, string path) =>
        (BundleForm.Memory, EncryptedFileStore.ReadFileEncryptedFixedKey(path));
}
