/*
 * Packs text for storage and unpacks it again, with the mark at the end alone deciding whether a
 * string gets unpacked; null and empty give an empty string both ways.
 */
using System.IO.Compression;
using System.Text;

namespace GameFrame;

/// <summary>Saved records as short marked strings: Base64 of GZip, then the mark. Unmarked strings are plain text.</summary>
public static class ZipHelper
{
    public const string GZipFlag = "proj_zoqa";

    public static string GZipCompressString(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return "";
        using var packed = new MemoryStream();
        // Closing the GZip stream writes its last block and trailer, so this has to end before the
        // bytes are taken.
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
        zip.CopyTo(text);
        // The buffer can be longer than its content, so the length limits what is decoded.
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }
}
