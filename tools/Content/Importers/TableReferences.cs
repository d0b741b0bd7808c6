using System.Text.Json;
using GameFrame;
using Zoqa.Config;

namespace Zoqa.Content.Importers;

/// <summary>Finds what the rows of a table refer to, and columns that the game would not read. A new table adds its references here.</summary>
static class TableReferences
{
    /// <summary>Field, what it names, and how that is written in full; "{0}" is the field's value.</summary>
    static readonly ILookup<string, (string Field, NameKind Kind, string Name)> known = new (string Table, string Field, NameKind Kind, string Name)[]
    {
        ("AreaConfig", "areaName", NameKind.Text, "{0}"),
        ("AudioConfig", "ResPath", NameKind.Sound, "{0}"),
        ("BoxStateConfig", "name", NameKind.Text, "{0}"),
        ("BoxStateConfig", "newCharacter", NameKind.Row, "CharacterImgConfig/{0}"),
        ("BoxStateConfig", "newMilkTea", NameKind.Row, "MilkTeaConfig/{0}"),
        ("CharacterImgConfig", "name", NameKind.Text, "{0}"),
        ("CharacterImgConfig", "Body", NameKind.Sprite, "Character/{0}"),
        ("CharacterInfoConfig", "id", NameKind.Row, "CharacterImgConfig/{0}"),
        ("CityConfig", "name", NameKind.Text, "{0}"),
        ("CityConfig", "cityDescript", NameKind.Text, "{0}"),
        ("CityConfig", "imageName", NameKind.Sprite, "cityIcon/{0}"),
        ("CityConfig", "cityBg", NameKind.Texture, "CityBg/{0}"),
        ("CityConfig", "replayShowName", NameKind.Text, "{0}"),
        ("CityConfig", "milkTeaId", NameKind.Row, "MilkTeaConfig/{0}"),
        ("FormulationConfig", "name", NameKind.Text, "{0}"),
        ("FormulationConfig", "imgName", NameKind.Sprite, "formulationIcon/{0}"),
        ("GamePackageConfig", "packageId", NameKind.Row, "GameItemConfig/{0}"),
        ("GameProductConfig", "itemId", NameKind.Row, "GameItemConfig/{0}"),
        ("GameProductConfig", "storeID", NameKind.Row, "PubStoreConfig/{0}"),
        ("GameRewardConfig", "itemId", NameKind.Row, "GameItemConfig/{0}"),
        ("GradesConfig", "nc_reward", NameKind.Row, "MilkTeaConfig/{0}"),
        ("GradesConfig", "pass_reward", NameKind.Row, "CityConfig/{0}"),
        ("MilkTeaConfig", "name", NameKind.Text, "{0}"),
        ("MilkTeaConfig", "introContent", NameKind.Text, "{0}"),
        ("MilkTeaConfig", "imgName", NameKind.Texture, "MilkTeaRes/{0}"),
        ("MilkTeaConfig", "formulationIDs", NameKind.Row, "FormulationConfig/{0}"),
        ("PubStoreConfig", "icon", NameKind.Sprite, "ItemIcon/{0}"),
        ("PubStoreConfig", "id", NameKind.Row, "PubActivityConfig/{0}"),
    }.ToLookup(entry => entry.Table, entry => (entry.Field, entry.Kind, entry.Name));

    /// <summary>Enters the rows of the table into the catalogue, by their first field, and what they refer to.</summary>
    public static void Find(ContentFile table, Catalogue catalogue, Problems problems)
    {
        var fields = known[table.Name].ToDictionary(entry => entry.Field);
        var record = typeof(BaseConfig).Assembly.GetType($"{typeof(CityConfig).Namespace}.{table.Name}");
        var reader = new Utf8JsonReader(table.Bytes);
        var (field, isRowStart, columnDepth) = ("", false, 1);
        try
        {
            while (reader.Read())
                switch (reader.TokenType)
                {
                    case JsonTokenType.StartObject:
                        isRowStart = reader.CurrentDepth == 2;
                        break;
                    case JsonTokenType.PropertyName:
                        field = reader.GetString()!;
                        if (field == "Datas" && reader.CurrentDepth == 1)
                            columnDepth = 3;
                        else if (reader.CurrentDepth == columnDepth && record != null && record.GetField(field) == null)
                            problems.Add(table.Path, table.LineOf(reader.TokenStartIndex), $"{table.Name} has no column '{field}'");
                        break;
                    case JsonTokenType.String or JsonTokenType.Number:
                        var value = reader.TokenType == JsonTokenType.String ? reader.GetString()! : System.Text.Encoding.UTF8.GetString(reader.ValueSpan);
                        if (isRowStart)
                            catalogue.Add(NameKind.Row, $"{table.Name}/{value}");
                        isRowStart = false;
                        if (field == nameof(Lang.key))
                            catalogue.Refer(NameKind.Text, value, table, table.LineOf(reader.TokenStartIndex));
                        else if (value.Length > 0 && fields.TryGetValue(field, out var known))
                            catalogue.Refer(known.Kind, string.Format(known.Name, value), table, table.LineOf(reader.TokenStartIndex));
                        break;
                }
        }
        catch (JsonException error)
        {
            problems.Add(table.Path, (int)(error.LineNumber ?? -1) + 1, error.Message);
        }
    }
}
