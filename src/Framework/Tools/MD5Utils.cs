using System.Text;

namespace GameFrame;

/// <summary>Calculates MD5 hashes as 32 lower-case hexadecimal digits, to find out whether content has changed.</summary>
public static class MD5Utils
{
    public static string MD5(string text) => MD5ByteFile(Encoding.UTF8.GetBytes(text));

    public static string MD5ByteFile(byte[] bytes) => Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(bytes));

    public static string MD5File(string path, out long size)
    {
        using var file = File.OpenRead(path);
        size = file.Length;
        return Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(file));
    }
}
