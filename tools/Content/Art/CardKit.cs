using System.Text.Json.Nodes;

namespace Zoqa.Content.Art;

/// <summary>Draws the card and the order chip of each ingredient in its colour, such as "milk_di" and "milk_chip".</summary>
sealed class CardKit : PictureMaker
{
    const string Table = "tables/FormulationConfig.json";

    static readonly (string File, string Suffix)[] shapes = [("art/card/card.svg", "_di"), ("art/card/chip.svg", "_chip")];

    /// <summary>The colour in the drawings that is replaced by the colour of the ingredient.</summary>
    const string KeyColour = "#F4294E";

    public override IEnumerable<ContentFile> Inputs(ContentTree content) =>
        shapes.Select(shape => content.Find(shape.File)).Append(content.Find("art/card/card-dark.svg")).Append(content.Find(Table)).OfType<ContentFile>();

    public override IEnumerable<Picture> Pictures(ContentTree content, Problems problems)
    {
        if (content.Find(Table) is not { } table || Json.Read<JsonObject>(table, problems)?["Datas"] is not JsonArray ingredients)
            yield break;
        foreach (var row in ingredients)
        {
            var name = (string?)row!["imgName"];
            var colour = string.Concat(row["boardColor"]!.AsArray().Select(part => ((int)part!).ToString("X2")));
            foreach (var (path, suffix) in shapes)
                if (FindPart(content, suffix == "_di" && row["boardColor"]!.AsArray().Max(part => (int)part!) < 190 ? "art/card/card-dark.svg" : path, table, problems) is { } shape)
                    yield return new(name + suffix, shape.Path, () => shape.Text.Replace(KeyColour, "#" + colour));
        }
    }
}
