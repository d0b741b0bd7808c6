using System.Security.Cryptography;
using System.Text;

namespace Zoqa.Content;

/// <summary>A file of the content folder. It is read only once.</summary>
public sealed class ContentFile
{
    public ContentFile(string root, string path)
    {
        Path = path;
        Bytes = File.ReadAllBytes(System.IO.Path.Combine(root, path));
        Hash = Convert.ToHexStringLower(SHA256.HashData(Bytes));
    }

    /// <summary>The path relative to the content folder, with "/".</summary>
    public string Path { get; }

    public byte[] Bytes { get; }

    public string Hash { get; }

    /// <summary>The file name without its extension.</summary>
    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>The path relative to a folder, without its extension.</summary>
    public string PathIn(string folder) => System.IO.Path.ChangeExtension(Path, null)[(folder.Length + 1)..];

    /// <summary>The number of the line, from 1, that contains a byte.</summary>
    public int LineOf(long index) => Bytes.AsSpan(0, (int)index).Count((byte)'\n') + 1;

    /// <summary>The number of the first line, from 1, that contains a text; 0 if there is none.</summary>
    public int LineOf(string text) => Bytes.AsSpan().IndexOf(Encoding.UTF8.GetBytes(text)) is >= 0 and var index ? LineOf(index) : 0;

    public override string ToString() => Path;
}
