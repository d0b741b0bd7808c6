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
            yield return new(name, table.Path, () => Draw(drink)) { Look = look };

        string Draw(Drink drink) => KitLayer.Document(200, 280, drink.Picture.Select((layer, i) => DrawLayer(layer, drink, i)));

        string DrawLayer(Layer layer, Drink drink, int index)
        {
            var path = layer.Part.Contains('/') ? $"art/{layer.Part}.svg" : $"{Folder}/{layer.Part}.svg";
            if (FindPart(content, path, table, problems) is not { } file)
                return "";
            var text = KitLayer.Of(file, layer.Colours, $"l{index}-");
            // Liquids and toppings are clipped to the inside of the standard cup. For other cups, this shape is replaced.
            if (drink.Cup != StandardCup)
                text = text.Replace(menu.Cups[StandardCup], menu.Cups[drink.Cup]);
            if (layer.Place is not [var x, var y, var size, var turn])
                return text;
            return FormattableString.Invariant(
                $"<g transform=\"translate({x + size / 2} {y + size / 2}) rotate({turn}) scale({size / 128}) translate(-64 -64)\">{text}</g>");
        }
    }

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
