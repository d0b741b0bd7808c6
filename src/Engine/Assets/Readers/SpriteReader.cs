/*
 * Stores a sprite as its name, the name of its texture, four integers for the source area and
 * twelve floats for the layout. The overloads that take a writer or reader handle one record in a
 * longer stream, so SpriteAtlasReader can put many in a row; the others wrap a single record. No
 * field is tagged, so writing and reading must agree on the order.
 */
using System.Numerics;
using System.Text;
using SkiaSharp;

namespace Zoqa.Engine.Assets;

/// <summary>Reads and writes a single sprite, whose texture is another asset in the same bundle.</summary>
public sealed class SpriteReader() : AssetReader("sprite", typeof(Sprite))
{
    public static void Write(BinaryWriter writer, Sprite sprite)
    {
        writer.Write(sprite.Name);
        writer.Write(sprite.Texture.Name);
        // The cast drops fractions: an edge at 12.7 is stored as 12.
        foreach (var side in (ReadOnlySpan<float>)[sprite.Source.Left, sprite.Source.Top, sprite.Source.Right, sprite.Source.Bottom])
            writer.Write((int)side);
        // The border goes left, bottom, right, top, as its constructor expects.
        foreach (var value in (ReadOnlySpan<float>)
            [
                sprite.Size.X, sprite.Size.Y, sprite.Pivot.X, sprite.Pivot.Y,
                sprite.Content.X, sprite.Content.Y, sprite.Content.Width, sprite.Content.Height,
                sprite.Border.Left, sprite.Border.Bottom, sprite.Border.Right, sprite.Border.Top,
            ])
            writer.Write(value);
    }

    public static byte[] Write(Sprite sprite)
    {
        using var stream = new MemoryStream();
        using (var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true))
            Write(writer, sprite);
        return stream.ToArray();
    }

    public override object Read(AssetData data) => Read(new BinaryReader(new MemoryStream(data.ReadAll())), data.Bundle);

    /// <summary>
    /// The prefix is needed because this method hides the class of the same name.
    /// </summary>
    public override object Placeholder(string name) => Assets.Placeholder.Sprite(name);

    internal static Sprite Read(BinaryReader reader, Bundle bundle)
    {
        var name = reader.ReadString();
        var page = reader.ReadString();
        // Only the name of the page is stored, so the texture must be found in the bundle passed
        // in.
        var texture = bundle.Load<Texture>(page) ?? throw new InvalidDataException($"texture '{page}' is missing");
        var source = new SKRectI(reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32());
        // These values replace the defaults that the constructor derives from the source area, and
        // are read in the order written here.
        return new(texture, source)
        {
            Name = name,
            Size = ReadVector(reader),
            Pivot = ReadVector(reader),
            Content = new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()),
            Border = new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()),
        };
    }

    static Vector2 ReadVector(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle());
}
