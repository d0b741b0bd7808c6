using System.IO.Compression;
using System.Text;

namespace GameFrame;

/// <summary>Saved records as short marked strings: Base64 of GZip, then the mark. Unmarked strings are plain text.</summary>
public static class ZipHelper
{
    public const string GZipFlag = "proj_zoqa";

    /// <summary>No record comes near it. Texts from elsewhere may be packed so that they fill the memory.</summary>
    const int LargestText = 64 << 20;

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
            if (text.Length > LargestText)
                throw new InvalidDataException("The text is too long.");
        }
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }
}
