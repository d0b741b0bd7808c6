namespace Zoqa.Content.Art;

/// <summary>Draws the drinks, from the parts in kits/drink and the list in kits/drinks.json.</summary>
sealed class DrinkKit : PictureMaker
{
    const string Folder = "kits/drink";
    const string Table = "kits/drinks.json";
    const string StandardCup = "standard";

    /// <summary>Drinks have more pixels than their size needs, because they are enlarged when they are new.</summary>
    static readonly PictureLook look = new() { Scale = 1.5f };

    public override IEnumerable<ContentFile> Inputs(ContentTree content) =>
        content.Below(Folder).Concat(content.Below("art/ingredient")).Append(content.Find(Table)).OfType<ContentFile>();

    public override IEnumerable<Picture> Pictures(ContentTree content, Problems problems)
    {
        if (content.Find(Table) is not { } table || Json.Read<Menu>(table, problems) is not { } menu)
            yield break;
        foreach (var (name, drink) in menu.Drinks)
        {
            // Errors are reported here, because a drink is only drawn if something has changed since the last build.
            if (!menu.Cups.ContainsKey(drink.Cup))
                problems.Add(table.Path, table.LineOf($"\"{drink.Cup}\""), $"there is no cup '{drink.Cup}'");
            var files = drink.Picture.ConvertAll(layer => FindPart(content, PathOf(layer), table, problems, layer.Part));
            yield return new(name, table.Path, () => Draw(drink, files)) { Look = look };
        }

        string Draw(Drink drink, List<ContentFile?> files) =>
            KitLayer.Document(200, 280, drink.Picture.Select((layer, i) => DrawLayer(layer, files[i], drink, i)));

        string DrawLayer(Layer layer, ContentFile? file, Drink drink, int index)
        {
            if (file == null)
                return "";
            var text = KitLayer.Of(file, layer.Colours, $"l{index}-");
            // Liquids and toppings are clipped to the inside of the standard cup. For other cups, this shape is replaced.
            if (menu.Cups.TryGetValue(StandardCup, out var standard) && menu.Cups.TryGetValue(drink.Cup, out var inside))
                text = text.Replace(standard, inside);
            if (layer.Place is not [var x, var y, var size, var turn])
                return text;
            return FormattableString.Invariant(
                $"<g transform=\"translate({x + size / 2} {y + size / 2}) rotate({turn}) scale({size / 128}) translate(-64 -64)\">{text}</g>");
        }
    }

    static string PathOf(Layer layer) => layer.Part.Contains('/') ? $"art/{layer.Part}.svg" : $"{Folder}/{layer.Part}.svg";

    sealed record Menu(Dictionary<string, string> Cups, Dictionary<string, Drink> Drinks);

    sealed record Drink(List<Layer> Picture)
    {
        public string Cup { get; init; } = StandardCup;
    }

    /// <summary>A part of a drink. It fills the whole frame, or a square at Place: x, y, size and rotation in degrees.</summary>
    sealed record Layer(string Part)
    {
        public Dictionary<string, string> Colours { get; init; } = [];
        public float[]? Place { get; init; }
    }
}
