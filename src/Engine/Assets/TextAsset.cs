using System.Text;

namespace Zoqa.Engine.Assets;

/// <summary>A text, a table or other plain data.</summary>
public sealed class TextAsset(string name, byte[] bytes)
{
    string? text;

    public string Name { get; } = name;

    public byte[] Bytes { get; } = bytes;

    /// <summary>The bytes decoded as UTF-8.</summary>
    public string Text => text ??= Encoding.UTF8.GetString(Bytes);
}
