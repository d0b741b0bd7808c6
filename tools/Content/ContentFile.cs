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

    /// <summary>
    /// The number of the first line, from 1, that contains a text; 0 if there is none. Ignores longer names that contain the
    /// text.
    /// </summary>
    public int LineOf(string text)
    {
        var searched = Encoding.UTF8.GetBytes(text);
        for (var start = 0; Bytes.AsSpan(start).IndexOf(searched) is >= 0 and var distance; start++)
        {
            start += distance;
            if (!IsPartOfName(start - 1, '/') && !IsPartOfName(start + searched.Length, '-'))
                return LineOf((long)start);
        }
        return 0;
    }

    public override string ToString() => Path;

    /// <param name="separator">A character that names can contain at this end.</param>
    bool IsPartOfName(int index, char separator) => index >= 0 && index < Bytes.Length && (char)Bytes[index] is var character
        && (char.IsAsciiLetterOrDigit(character) || character == '_' || character == separator);
}
