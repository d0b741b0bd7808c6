using System.IO.Compression;
using System.Text;

namespace GameFrame;

/// <summary>
/// Compresses saved data to marked texts: GZip in Base64, followed by the mark. Texts without the mark are not compressed.
/// </summary>
public static class ZipHelper
{
    public const string GZipFlag = "proj_zoqa";

    /// <summary>
    /// Maximum size in bytes of a decompressed text. Saved data is much smaller, but a text from outside could otherwise fill the
    /// memory.
    /// </summary>
    const int MaxTextSize = 64 << 20;

    public static string GZipCompressString(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return "";
        using var packed = new MemoryStream();
        using (var zip = new GZipStream(packed, CompressionMode.Compress))
            zip.Write(Encoding.UTF8.GetBytes(text));
        return Convert.ToBase64String(packed.ToArray()) + GZipFlag;
    }

    public static string GZipDecompressString(string? stored)
    {
        if (string.IsNullOrEmpty(stored))
            return "";
        if (!stored.EndsWith(GZipFlag, StringComparison.Ordinal))
            return stored;
        using var packed = new MemoryStream(Convert.FromBase64String(stored[..^GZipFlag.Length]));
        using var zip = new GZipStream(packed, CompressionMode.Decompress);
        using var text = new MemoryStream();
        var part = new byte[1 << 16];
        for (int count; (count = zip.Read(part)) > 0;)
        {
            text.Write(part, 0, count);
            if (text.Length > MaxTextSize)
                throw new InvalidDataException("The text is too long.");
        }
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }
}
