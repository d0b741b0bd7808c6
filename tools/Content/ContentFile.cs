using System.Security.Cryptography;
using System.Text;

namespace Zoqa.Content;

/// <summary>A file below the content folder, read once.</summary>
public sealed class ContentFile
{
    public ContentFile(string root, string path)
    {
        Path = path;
        Bytes = File.ReadAllBytes(System.IO.Path.Combine(root, path));
        Hash = Convert.ToHexStringLower(SHA256.HashData(Bytes));
    }

    /// <summary>From the content folder on, with "/".</summary>
    public string Path { get; }

    public byte[] Bytes { get; }

    public string Hash { get; }

    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>The path below a folder, without its extension.</summary>
    public string PathIn(string folder) => System.IO.Path.ChangeExtension(Path, null)[(folder.Length + 1)..];

    /// <summary>The line, from 1, on which a byte stands.</summary>
    public int LineOf(long index) => Bytes.AsSpan(0, (int)index).Count((byte)'\n') + 1;

    /// <summary>The line on which a text first occurs; 0 when it does not.</summary>
    public int LineOf(string text) => Bytes.AsSpan().IndexOf(Encoding.UTF8.GetBytes(text)) is >= 0 and var index ? LineOf(index) : 0;

    public override string ToString() => Path;
}
