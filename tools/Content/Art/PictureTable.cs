using System.IO.Enumeration;
using System.Numerics;
using Zoqa.Engine.Assets;

namespace Zoqa.Content.Art;

/// <summary>
/// The file "atlas.json" in the folder of an atlas. Names may contain "*"; the first matching entry is used.
/// </summary>
public sealed class PictureTable
{
    public const string FileName = "atlas.json";

    /// <summary>
    /// Margins that are not stretched, in layout units: [all], [sides, top and bottom] or [left, bottom, right, top].
    /// </summary>
    public Dictionary<string, float[]> Borders { get; init; } = [];

    /// <summary>The point by which a sprite is placed and turned, as a share of its size from the lower left corner.</summary>
    public Dictionary<string, float[]> Pivots { get; init; } = [];

    /// <summary>Number of pixels per layout unit, for pictures that are shown enlarged.</summary>
    public Dictionary<string, float> Scales { get; init; } = [];

    /// <summary>
    /// Pictures of other atlases that are also found in this one, under the same names, such as "scene/mark-*".
    /// </summary>
    public List<string> Borrow { get; init; } = [];

    /// <summary>
    /// Pictures of other atlases that are found in this one under a new name, such as "game_img_ad": "icon/state-break".
    /// </summary>
    public Dictionary<string, string> Names { get; init; } = [];

    public static PictureTable Read(ContentFile? file, Problems problems)
    {
        if (file == null || Json.Read<PictureTable>(file, problems) is not { } table)
            return new();
        foreach (var (name, border) in table.Borders)
            if (border.Length is not (1 or 2 or 4))
                problems.Add(file.Path, file.LineOf($"\"{name}\""), $"the border of '{name}' needs 1, 2 or 4 numbers");
        return table;
    }

    public PictureLook LookOf(string picture) => new()
    {
        Border = Find(Borders, picture) switch
        {
            [var all] => new(all, all, all, all),
            [var sides, var ends] => new(sides, ends, sides, ends),
            [var left, var bottom, var right, var top] => new(left, bottom, right, top),
            _ => default,
        },
        Pivot = Find(Pivots, picture) is [var x, var y] ? new Vector2(x, y) : new(0.5f, 0.5f),
        Scale = Find(Scales, picture) is > 0 and var scale ? scale : 1,
    };

    static T? Find<T>(Dictionary<string, T> entries, string picture) =>
        entries.FirstOrDefault(entry => FileSystemName.MatchesSimpleExpression(entry.Key, picture)).Value;
}
