namespace Zoqa.Engine.Assets;

/// <summary>Sprites that share a few textures. They are found by name; upper and lower case do not matter.</summary>
public sealed class SpriteAtlas
{
    readonly Dictionary<string, Sprite> byName;

    public SpriteAtlas(string name, IReadOnlyList<Texture> pages, IReadOnlyList<Sprite> sprites)
    {
        Name = name;
        Pages = pages;
        Sprites = sprites;
        byName = sprites.ToDictionary(sprite => sprite.Name, StringComparer.OrdinalIgnoreCase);
    }

    public string Name { get; }

    public IReadOnlyList<Texture> Pages { get; }

    public IReadOnlyList<Sprite> Sprites { get; }

    /// <summary>Whether this replaces a missing atlas. <see cref="Find"/> then returns a placeholder for every name.</summary>
    internal bool IsPlaceholder { get; init; }

    public Sprite? Find(string name) => byName.GetValueOrDefault(name) ?? (IsPlaceholder ? Placeholder.Sprite(name) : null);
}
