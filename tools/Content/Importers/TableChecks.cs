using System.Text;
using System.Text.Json;
using GameFrame;

namespace Zoqa.Content.Importers;

/// <summary>Checks a table against the class of its rows. Reports unknown columns and values of the wrong type.</summary>
sealed class TableChecks(ContentFile table, Catalogue catalogue, Problems problems)
{
    /// <summary>The row class of each table.</summary>
    static readonly Dictionary<string, Type> records = new(Utility.AssemblyUtility.Types
        .Where(static type => type.IsSubclassOf(typeof(BaseConfig))).Select(static type => KeyValuePair.Create(type.Name, type)))
    {
        // These tables are not named after their row classes.
        ["AudioConfig"] = typeof(AudioData),
        ["EffectConfig"] = typeof(EffectData),
        ["MLanguageImageConfig"] = typeof(ImageData),
        ["VideoBtnConfig"] = typeof(VideoBtnData),
    };

    /// <summary>A value that may refer to something.</summary>
    /// <param name="Index">The index in the list that contains the value; 0 outside a list.</param>
    readonly record struct Cell(string Column, int Index, string Value, int Line);

    readonly List<Cell> cells = [];
    readonly Dictionary<string, string> row = [];
    readonly HashSet<string> keys = [];
    string column = "";

    /// <summary>
    /// Checks the table, and adds its rows and references to the catalogue. The first column of a row is its name.
    /// </summary>
    public void Run()
    {
        var reader = new Utf8JsonReader(table.Bytes, new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
        try
        {
            reader.Read();
            catalogue.Add(NameKind.Row, table.Name + "/");
            var record = records.GetValueOrDefault(table.Name);
            if (IsListOfRows(reader))
                while (reader.Read())
                {
                    if (reader is { TokenType: JsonTokenType.StartObject, CurrentDepth: 2 })
                        ReadRow(ref reader, record);
                }
            else
                ReadRow(ref reader, record);
        }
        catch (JsonException error)
        {
            problems.Add(table.Path, (int)(error.LineNumber ?? -1) + 1, error.Message);
        }
    }

    static bool IsListOfRows(Utf8JsonReader reader) =>
        reader.Read() && reader.TokenType == JsonTokenType.PropertyName && reader.ValueTextEquals("Datas"u8);

    void ReadRow(ref Utf8JsonReader reader, Type? record)
    {
        cells.Clear();
        row.Clear();
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            column = reader.GetString()!;
            var field = record?.GetField(column);
            if (record != null && field == null)
                Report(reader, $"{table.Name} has no column '{column}'");
            reader.Read();
            ReadValue(ref reader, field?.FieldType, 0);
        }
        if (cells is [var key, ..])
        {
            catalogue.Add(NameKind.Row, $"{table.Name}/{key.Value}");
            if (!keys.Add(key.Value))
                problems.Add(table.Path, key.Line, $"there is a row '{key.Value}' already");
        }
        foreach (var cell in cells)
            AddReferences(cell);
    }

    /// <param name="type">The type of the field in the game's class; null if it is unknown.</param>
    /// <param name="index">The index in the list that contains the value; 0 outside a list.</param>
    void ReadValue(ref Utf8JsonReader reader, Type? type, int index)
    {
        if (type != null && !Fits(reader, type))
        {
            Report(reader, $"'{column}' should be {Describe(type)}");
            type = null;
        }
        switch (reader.TokenType)
        {
            case JsonTokenType.StartArray:
                for (var i = 0; reader.Read() && reader.TokenType != JsonTokenType.EndArray; i++)
                    ReadValue(ref reader, type?.GetElementType() ?? type?.GetGenericArguments()[0], i);
                break;
            case JsonTokenType.StartObject:
                while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
                {
                    var name = reader.GetString()!;
                    reader.Read();
                    if (name == nameof(Lang.key) && reader is { TokenType: JsonTokenType.String, ValueSpan.Length: > 0 })
                        catalogue.Refer(NameKind.Text, reader.GetString()!, table, table.LineOf(reader.TokenStartIndex));
                    else
                        ReadValue(ref reader, type?.GetField(name)?.FieldType, index);
                }
                break;
            case JsonTokenType.String or JsonTokenType.Number:
                var value = reader.TokenType == JsonTokenType.String ? reader.GetString()! : Encoding.UTF8.GetString(reader.ValueSpan);
                row.TryAdd(column, value);
                cells.Add(new(column, index, value, table.LineOf(reader.TokenStartIndex)));
                break;
        }
    }

    /// <summary>Whether <see cref="TableReader"/> can read a value as this type. Otherwise, it rejects the whole table.</summary>
    static bool Fits(Utf8JsonReader reader, Type type) => reader.TokenType switch
    {
        JsonTokenType.Null => true,
        JsonTokenType.True or JsonTokenType.False => type == typeof(bool),
        JsonTokenType.String => type == typeof(string),
        JsonTokenType.Number when type == typeof(int) || type.IsEnum => reader.TryGetInt32(out _),
        JsonTokenType.Number when type == typeof(long) => reader.TryGetInt64(out _),
        JsonTokenType.Number => type == typeof(float) || type == typeof(double),
        JsonTokenType.StartArray => type.IsArray || type.IsGenericType,
        _ => type is { IsClass: true, IsArray: false, IsGenericType: false } && type != typeof(string),
    };

    static string Describe(Type type) =>
        type == typeof(string) ? "a text"
        : type == typeof(bool) ? "true or false"
        : type == typeof(int) || type == typeof(long) || type.IsEnum ? "a whole number"
        : type == typeof(float) || type == typeof(double) ? "a number"
        : type.IsArray || type.IsGenericType ? "a list"
        : $"a {type.Name}";

    /// <summary>Adds everything that a value refers to, and the value itself if other tables refer to it.</summary>
    void AddReferences(Cell cell)
    {
        var name = $"{table.Name}.{cell.Column}";
        if (TableReferences.OtherKeys.Contains(name))
            catalogue.Add(NameKind.Row, $"{name}/{cell.Value}");
        // An empty value, 0 and negative numbers mean that the row refers to nothing.
        if (cell.Value is "" or "0" or ['-', ..])
            return;
        foreach (var reference in TableReferences.Of(name).Concat(TableReferences.Of($"{name}[{cell.Index}]")))
            if (reference.When(row))
                foreach (var found in reference.NamesIn(cell.Value))
                    catalogue.Refer(reference.Kind, found, table, cell.Line);
    }

    void Report(Utf8JsonReader reader, string message) => problems.Add(table.Path, table.LineOf(reader.TokenStartIndex), message);
}
