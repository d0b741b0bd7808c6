using System.Numerics;
using SkiaSharp;
using Zoqa.Board;

namespace Zoqa.Content.Art;

/// <summary>
/// Draws the guests in all their moods, from the parts in kits/character and the descriptions in kits/customers.json. Each guest
/// is cut in two: the body, which never changes, and for each mood everything from the first changing part on.
/// </summary>
sealed class CustomerKit : PictureMaker
{
    const string Folder = "kits/character";
    const string Table = "kits/customers.json";

    /// <summary>The mood "idle" with closed eyes.</summary>
    const string Blink = "blink";

    /// <summary>
    /// Distance from the top of the frame to the guest's feet, in layout units. Hands on the counter may reach below the frame.
    /// </summary>
    const int Feet = 338;

    /// <summary>Size of the drawings, in layout units. The frame of the sprites leaves out the lowest 20 units.</summary>
    const int Width = 320, Height = 380;

    const int Middle = Width / 2;

    static readonly PictureLook look = new() { Frame = new(Width, 360), Pivot = new(0.5f, 22 / 360f) };

    /// <summary>Beginnings of the file names of everything on the head. The first is the head itself.</summary>
    static readonly string[] headParts = ["head-", "hair-", "extra-"];

    static readonly (string Mood, string Suffix)[] moods =
        [("idle", "_idle"), ("happy", "_hp"), ("impatient", "_angry"), ("surprised", "_sp1"), (Blink, "_blink")];

    static readonly (string Key, Func<Colours, string?> Of)[] keyColours =
    [
        ("#FFD0A8", colours => colours.Skin), ("#7A4630", colours => colours.Hair),
        ("#FF7FA3", colours => colours.Cloth), ("#59C7B9", colours => colours.Trim),
    ];

    public override IEnumerable<ContentFile> Inputs(ContentTree content) =>
        content.Below(Folder).Append(content.Find(Table)).OfType<ContentFile>();

    /// <summary>Measures in the drawings where the head of each guest is.</summary>
    public CharacterInfoSO Places(ContentTree content, Problems problems)
    {
        if (content.Find(Table) is not { } table || Json.Read<Dictionary<string, Figure>>(table, problems) is not { } figures)
            return new();
        var infos = figures.ToList()
            .SelectOnAllCores(figure => new CharacterInfoSO.Info { name = figure.Key, dic_layPos = PlacesOf(figure.Value) });
        return new() { infos = [.. infos] };

        Dictionary<string, Vector2> PlacesOf(Figure figure)
        {
            var head = AreaOf(figure, headParts[..1]);
            var headWithHair = AreaOf(figure, headParts);
            var x = (head.Left + head.Right) / 2f - Middle;
            return new()
            {
                [CharacterInfoSO.Top] = new(x, Feet - headWithHair.Top),
                [CharacterInfoSO.Head] = new(x, Feet - (head.Top + head.Bottom) / 2f),
                [CharacterInfoSO.Chin] = new(x, Feet - head.Bottom),
            };
        }

        SKRectI AreaOf(Figure figure, string[] kinds)
        {
            var parts = figure.Parts.Where(part => kinds.Any(kind => part.File.StartsWith(kind, StringComparison.Ordinal)));
            var svg = KitLayer.Document(Width, Height, Layers(figure, "idle", parts, content, table, problems));
            return Drawing.Of(svg, 1, trim: true).Content;
        }
    }

    public override IEnumerable<Picture> Pictures(ContentTree content, Problems problems)
    {
        if (content.Find(Table) is not { } table || Json.Read<Dictionary<string, Figure>>(table, problems) is not { } figures)
            yield break;
        foreach (var (name, figure) in figures)
        {
            var face = figure.Parts.FindIndex(part => part.Changes);
            var split = face < 0 ? figure.Parts.Count : face;
            yield return Compose(name, "idle", figure.Parts[..split]);
            foreach (var (mood, suffix) in moods)
                yield return Compose(name + suffix, mood, figure.Parts[split..]);

            Picture Compose(string picture, string mood, IEnumerable<Part> parts) => new(picture, table.Path, () =>
                KitLayer.Document(Width, Height, Layers(figure, mood, parts, content, table, problems))) { Look = look, Page = name };
        }
        foreach (var mark in content.Below(Folder, ".svg").Where(file => file.Name.StartsWith("mood-", StringComparison.Ordinal)))
            yield return Picture.Of(mark, look);
    }

    static IEnumerable<string> Layers(
        Figure figure, string mood, IEnumerable<Part> parts, ContentTree content, ContentFile table, Problems problems)
    {
        yield return FormattableString.Invariant(
            $"<g transform=\"translate({Middle} {Feet}) scale({figure.Size}) translate(-{Middle} -{Feet})\">");
        var moodOfParts = mood == Blink ? "idle" : mood;
        foreach (var (i, part) in parts.Where(part => part.Moods.Count == 0 || part.Moods.Contains(moodOfParts)).Index())
            if (FindPart(content, $"{Folder}/{part.File.Replace("{mood}", mood)}.svg", table, problems, part.File) is { } file)
                yield return KitLayer.Of(file, ColoursOf(part, figure), $"l{i}-");
        yield return "</g>";
    }

    static Dictionary<string, string> ColoursOf(Part part, Figure figure) =>
        keyColours.Select(key => (key.Key, Value: key.Of(part) ?? key.Of(figure)))
            .Where(colour => colour.Value != null).ToDictionary(colour => colour.Key, colour => colour.Value!);

    record Colours
    {
        public string? Skin { get; init; }
        public string? Hair { get; init; }
        public string? Cloth { get; init; }
        public string? Trim { get; init; }
    }

    /// <summary>A guest. The parts are listed from back to front.</summary>
    sealed record Figure : Colours
    {
        public float Size { get; init; } = 1;
        public List<Part> Parts { get; init; } = [];
    }

    /// <summary>
    /// A file of the kit, for the listed moods, or for all if none is listed. "{mood}" in its name is replaced.
    /// </summary>
    sealed record Part : Colours
    {
        public string File { get; init; } = "";
        public List<string> Moods { get; init; } = [];
        public bool Changes => Moods.Count > 0 || File.Contains("{mood}");
    }
}
