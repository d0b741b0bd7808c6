using GameFrame;
using Zoqa.Config;

namespace Zoqa.Content.Art;

/// <summary>Draws the card and the order chip of each ingredient in its colour, such as "milk_di" and "milk_chip".</summary>
sealed class CardKit : PictureMaker
{
    const string Table = "tables/FormulationConfig.json";
    const string Card = "art/card/card.svg", DarkCard = "art/card/card-dark.svg", Chip = "art/card/chip.svg";

    /// <summary>The colour in the drawings that is replaced by the colour of the ingredient.</summary>
    const string KeyColour = "#F4294E";

    /// <summary>If red, green and blue are all below this, the card is drawn with a light edge.</summary>
    const int DarkBelow = 190;

    public override IEnumerable<ContentFile> Inputs(ContentTree content) =>
        new[] { Card, DarkCard, Chip, Table }.Select(content.Find).OfType<ContentFile>();

    public override IEnumerable<Picture> Pictures(ContentTree content, Problems problems)
    {
        if (content.Find(Table) is not { } table)
            yield break;
        var ingredients = new Dictionary<int, FormulationConfig>();
        ConfigRead.LoadTableFromText(ingredients, table.Text);
        foreach (var ingredient in ingredients.Values)
        {
            var name = ingredient.imgName;
            var channels = ingredient.boardColor;
            if (channels.Length != 3)
                problems.Add(table.Path, table.LineOf($"\"{name}\""), $"'{name}' needs a 'boardColor' of three numbers");
            var colour = "#" + string.Concat(channels.Select(channel => channel.ToString("X2")));
            var card = channels.All(channel => channel < DarkBelow) ? DarkCard : Card;
            foreach (var (path, suffix) in new[] { (card, "_di"), (Chip, "_chip") })
                if (FindPart(content, path, table, problems) is { } shape)
                    yield return new(name + suffix, shape.Path, () => shape.Text.Replace(KeyColour, colour));
        }
    }
}
