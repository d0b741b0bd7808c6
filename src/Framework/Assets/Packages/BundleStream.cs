namespace GameFrame;

/// <summary>Reads a file whose every byte was changed by the same key.</summary>
public sealed class BundleStream(string path) : FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read)
{
    public const byte Key = 0x5A;

    /// <summary>There and back again.</summary>
    public static void Turn(Span<byte> bytes)
    {
        foreach (ref var value in bytes)
            value ^= Key;
    }

    /// <summary>All other ways of reading several bytes lead here.</summary>
    public override int Read(byte[] buffer, int offset, int count)
    {
        var read = base.Read(buffer, offset, count);
        Turn(buffer.AsSpan(offset, read));
        return read;
    }

    public override int ReadByte() => base.ReadByte() is >= 0 and var value ? value ^ Key : -1;
}
