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

    /// <summary>It stands in for an atlas that is missing, and so do all its sprites.</summary>
    internal bool IsPlaceholder { get; init; }

    public Sprite? Find(string name) => byName.GetValueOrDefault(name) ?? (IsPlaceholder ? Placeholder.Sprite(name) : null);
}
