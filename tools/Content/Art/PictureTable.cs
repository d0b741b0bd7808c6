using System.IO.Enumeration;
using System.Numerics;
using System.Text.Json;
using Zoqa.Engine.Assets;

namespace Zoqa.Content.Art;

/// <summary>
/// "atlas.json" beside the drawings of an atlas. Names may hold "*"; the first entry that fits counts.
/// </summary>
public sealed class PictureTable
{
    public const string FileName = "atlas.json";

    /// <summary>Margins of nine slices: [all], [sides, top and bottom] or [left, bottom, right, top], in layout units.</summary>
    public Dictionary<string, float[]> Borders { get; init; } = [];

    /// <summary>The point to place and turn a sprite by, as a share of its size from the lower left.</summary>
    public Dictionary<string, float[]> Pivots { get; init; } = [];

    /// <summary>Pixels a layout unit, for what is shown enlarged.</summary>
    public Dictionary<string, float> Scales { get; init; } = [];

    /// <summary>Pictures of other atlases that are also found here, under their own names: "scene/mark-*".</summary>
    public List<string> Borrow { get; init; } = [];

    /// <summary>The same under another name: "game_img_ad": "icon/state-video".</summary>
    public Dictionary<string, string> Names { get; init; } = [];

    public static PictureTable Read(ContentFile? file, Problems problems) =>
        file == null ? new() : Json.Read<PictureTable>(file, problems) ?? new();

    public PictureLook LookOf(string picture) => new()
    {
        Border = Find(Borders, picture) switch
        {
            null => default,
            [var all] => new(all, all, all, all),
            [var sides, var ends] => new(sides, ends, sides, ends),
            [var left, var bottom, var right, var top] => new(left, bottom, right, top),
            _ => throw new JsonException($"a border has 1, 2 or 4 numbers, not those of '{picture}'"),
        },
        Pivot = Find(Pivots, picture) is [var x, var y] ? new Vector2(x, y) : new(0.5f, 0.5f),
        Scale = Find(Scales, picture) is > 0 and var scale ? scale : 1,
    };

    static T? Find<T>(Dictionary<string, T> entries, string picture) =>
        entries.FirstOrDefault(entry => FileSystemName.MatchesSimpleExpression(entry.Key, picture)).Value;
}
