using System.Text;

namespace Zoqa.Engine.Assets;

/// <summary>
/// Reads and writes atlases. Their pages are textures in the same bundle. An atlas can also list sprites of other atlases.
/// </summary>
public sealed class SpriteAtlasReader() : AssetReader("spriteatlas", typeof(SpriteAtlas))
{
    /// <param name="borrowed">Sprites of other atlases: the name in this atlas, and the reference "atlas/sprite".</param>
    public static byte[] Write(IReadOnlyList<Sprite> sprites, IReadOnlyDictionary<string, string> borrowed)
    {
        using var stream = new MemoryStream();
        using (var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true))
        {
            writer.Write(sprites.Count);
            foreach (var sprite in sprites)
                SpriteReader.Write(writer, sprite);
            writer.Write(borrowed.Count);
            foreach (var (name, reference) in borrowed)
            {
                writer.Write(name);
                writer.Write(reference);
            }
        }
        return stream.ToArray();
    }

    public override object Read(AssetData data)
    {
        using var reader = new BinaryReader(new MemoryStream(data.ReadAll()));
        var sprites = new List<Sprite>();
        for (var count = reader.ReadInt32(); count > 0; count--)
            sprites.Add(SpriteReader.Read(reader, data.Bundle));
        for (var count = reader.ReadInt32(); count > 0; count--)
        {
            var name = reader.ReadString();
            sprites.Add(data.Store.Sprite(reader.ReadString()).Named(name));
        }
        return new SpriteAtlas(data.Name, [.. sprites.Select(sprite => sprite.Texture).Distinct()], sprites);
    }

    public override object Placeholder(string name) => new SpriteAtlas(name, [], []) { IsPlaceholder = true };
}
