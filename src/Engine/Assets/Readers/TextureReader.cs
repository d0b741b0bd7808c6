/*
 * Splits a texture asset into a small little-endian header, read at once, and an encoded picture,
 * read only when the texture calls its decoder. Sizes are thus known without decoding.
 */
using System.Buffers.Binary;
using SkiaSharp;

namespace Zoqa.Engine.Assets;

/// <summary>
/// Reads and writes textures: width, height and scale, then an encoded picture that stays in its file until it is drawn.
/// </summary>
public sealed class TextureReader() : AssetReader("texture", typeof(Texture))
{
    /// <summary>
    /// Two integers and a float of 4 bytes each, at offsets 0, 4 and 8.
    /// </summary>
    const int HeaderLength = 12;

    public static byte[] Write(int width, int height, float scale, ReadOnlySpan<byte> encoded)
    {
        var bytes = new byte[HeaderLength + encoded.Length];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, width);
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(4), height);
        BinaryPrimitives.WriteSingleLittleEndian(bytes.AsSpan(8), scale);
        encoded.CopyTo(bytes.AsSpan(HeaderLength));
        return bytes;
    }

    public override object Read(AssetData data)
    {
        var header = data.Read(0, HeaderLength);
        var width = BinaryPrimitives.ReadInt32LittleEndian(header);
        var height = BinaryPrimitives.ReadInt32LittleEndian(header.AsSpan(4));
        var scale = BinaryPrimitives.ReadSingleLittleEndian(header.AsSpan(8));
        // The lambda holds on to the asset data and may run more than once, as a texture kept in
        // half size decodes again for the full size.
        return new Texture(data.Name, width, height, () => Decode(data.ReadFrom(HeaderLength))) { Scale = scale };
    }

    public override object Placeholder(string name) => Assets.Placeholder.Texture(name);

    static SKImage Decode(byte[] encoded)
    {
        // Texture catches this exception, logs it and shows a placeholder.
        using var bitmap = SKBitmap.Decode(encoded) ?? throw new InvalidDataException("unknown or broken format");
        // Skia can share the pixels of an immutable bitmap with the image instead of copying them.
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }
}
