namespace GameFrame;

/// <summary>Reads a file in which each byte was combined with the same key by XOR.</summary>
public sealed class BundleStream(string path) : FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read)
{
    public const byte Key = 0x5A;

    /// <summary>Encrypts or decrypts bytes in place.</summary>
    public static void ApplyKey(Span<byte> bytes)
    {
        foreach (ref var value in bytes)
            value ^= Key;
    }

    // All other methods that read several bytes call this one, except CopyTo.
    public override int Read(byte[] buffer, int offset, int count)
    {
        var read = base.Read(buffer, offset, count);
        ApplyKey(buffer.AsSpan(offset, read));
        return read;
    }

    public override int ReadByte() => base.ReadByte() is >= 0 and var value ? value ^ Key : -1;

    public override void CopyTo(Stream destination, int bufferSize)
    {
        var buffer = new byte[bufferSize];
        while (Read(buffer, 0, bufferSize) is > 0 and var read)
            destination.Write(buffer, 0, read);
    }
}
