using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;

namespace Zoqa.Bench;

/// <summary>A scene that both sides draw: pictures and texts.</summary>
/// <param name="Moving">Number of pictures that move in each frame, counted from the first.</param>
sealed record Scene(string Name, IReadOnlyList<PlacedSprite> Pictures, IReadOnlyList<Label> Labels, int Moving)
{
    public const int Width = 540, Height = 960;

    public static IReadOnlyList<Scene> All { get; } = Make();

    static IReadOnlyList<Scene> Make()
    {
        var cards = Atlas("formulationIcon").Where(static sprite => sprite.Name.EndsWith("_di", StringComparison.Ordinal)).ToList();
        var icons = Atlas("ingredient");
        var button = Atlas("ui").First(static sprite => sprite.Name == "button-go");
        var hand = Scatter(300, cards, 1);
        var page = Enumerable.Range(0, 40).SelectMany(i =>
            (PlacedSprite[])[new(button, Cell(i), 0, 0.7f), new(icons[i], Cell(i) - new Vector2(90, 0), 0, 0.6f)]);
        var captions = Enumerable.Range(0, 40).Select(static i => new Label($"{i * 50} coins", Cell(i) + new Vector2(20, 0))).ToList();
        return
        [
            new("300 cards turn, 60 texts", hand, [.. Enumerable.Range(0, 60).Select(static i => new Label($"Card {i * 7}", Spread(i * 5)))], 300),
            new("2000 sprites move", Scatter(2000, icons, 0.4f), [], 2000),
            new("300 cards and a page rest", [.. hand, .. page], captions, 0),
            new("the same, one card flies", [.. hand, .. page], captions, 1),
        ];
    }

    static IReadOnlyList<Sprite> Atlas(string name) => BundleStore.Content.Load<SpriteAtlas>($"UIAtlas/{name}.spriteatlas").Sprites;

    static List<PlacedSprite> Scatter(int count, IReadOnlyList<Sprite> sprites, float scale) =>
        [.. Enumerable.Range(0, count).Select(i => new PlacedSprite(sprites[i % sprites.Count], Spread(i), i * 21, scale))];

    static Vector2 Spread(int i) => new(i * 97 % 1080 - 540, i * 61 % 1920 - 960);

    static Vector2 Cell(int i) => new(i % 4 * 262 - 393, i / 4 * 180 - 810);
}

/// <summary>A picture on the screen.</summary>
/// <param name="Place">Its centre in layout units, measured from the middle of the screen, with y upwards.</param>
/// <param name="Turn">Its rotation in degrees.</param>
sealed record PlacedSprite(Sprite Sprite, Vector2 Place, float Turn, float Scale)
{
    /// <summary>Area of the texture that holds the picture, in whole pixels as MonoGame needs them.</summary>
    public SKRectI Source { get; } = SKRectI.Round(Sprite.Source);

    public Vector2 PlaceAt(int frame) => Place + new Vector2(frame % 60, frame % 45);

    public float TurnAt(int frame) => Turn + frame * 0.6f;
}

sealed record Label(string Text, Vector2 Place)
{
    public const float Size = 36;
}
