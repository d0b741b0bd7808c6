namespace Zoqa.Engine.Assets;

/// <summary>Many sprites on few textures, found by name; letter case does not matter.</summary>
public sealed class SpriteAtlas
{
    readonly Dictionary<string, Sprite> byName;

    public SpriteAtlas(string name, IReadOnlyList<Texture> pages, IReadOnlyList<Sprite> sprites)
    {
        (Name, Pages, Sprites) = (name, pages, sprites);
        byName = sprites.ToDictionary(sprite => sprite.Name, StringComparer.OrdinalIgnoreCase);
    }

    public string Name { get; }

    public IReadOnlyList<Texture> Pages { get; }

    public IReadOnlyList<Sprite> Sprites { get; }

    public Sprite? Find(string name) => byName.GetValueOrDefault(name);
}
