using System.Collections;
using System.Reflection;
using System.Text.Json;

namespace GameFrame;

/// <summary>
/// Reads tables into records by the names of their fields. The general JSON serialiser prepares a plan for every type
/// before it reads; for sixty tables of a few rows that took ten times as long as reading them like this.
/// </summary>
static class TableReader
{
    static readonly JsonReaderOptions options = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    /// <summary>The rows of {"Datas":[...]} or of a plain list; null when there is no list.</summary>
    public static List<T>? Rows<T>(ReadOnlySpan<byte> json)
    {
        var reader = Open(json);
        while (reader.TokenType != JsonTokenType.StartArray)
        {
            if (!reader.Read() || reader.TokenType != JsonTokenType.PropertyName)
                return null;
            var isRows = reader.ValueTextEquals("Datas"u8);
            reader.Read();
            if (!isRows)
                reader.Skip();
            else if (reader.TokenType != JsonTokenType.StartArray)
                return null;
        }
        return (List<T>?)Read(ref reader, typeof(List<T>));
    }

    /// <summary>A lone record, or the first of a list.</summary>
    public static T? One<T>(ReadOnlySpan<byte> json) where T : class
    {
        var reader = Open(json);
        return reader.TokenType == JsonTokenType.StartArray
            ? ((List<T>)Read(ref reader, typeof(List<T>))!).FirstOrDefault()
            : (T?)Read(ref reader, typeof(T));
    }

    /// <summary>Begins at the first bracket, whatever stands before it.</summary>
    static Utf8JsonReader Open(ReadOnlySpan<byte> json)
    {
        var reader = new Utf8JsonReader(json[Math.Max(0, json.IndexOfAny((byte)'{', (byte)'['))..], options);
        reader.Read();
        return reader;
    }

    static object? Read(ref Utf8JsonReader reader, Type type) => reader.TokenType switch
    {
        JsonTokenType.Null => null,
        JsonTokenType.True => true,
        JsonTokenType.False => false,
        JsonTokenType.String => reader.GetString(),
        JsonTokenType.Number when type == typeof(int) => reader.GetInt32(),
        JsonTokenType.Number when type == typeof(long) => reader.GetInt64(),
        JsonTokenType.Number when type == typeof(float) => reader.GetSingle(),
        JsonTokenType.Number when type.IsEnum => Enum.ToObject(type, reader.GetInt32()),
        JsonTokenType.Number => reader.GetDouble(),
        JsonTokenType.StartArray => ReadList(ref reader, type),
        _ => ReadRecord(ref reader, type),
    };

    /// <summary>What is null counts as nothing here too: no row and no item.</summary>
    static IList ReadList(ref Utf8JsonReader reader, Type type)
    {
        var element = type.GetElementType() ?? type.GetGenericArguments()[0];
        var items = type.IsArray ? new ArrayList() : (IList)Activator.CreateInstance(type)!;
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            if (Read(ref reader, element) is { } item)
                items.Add(item);
        return items is ArrayList list ? list.ToArray(element) : items;
    }

    /// <summary>Columns without a field are passed over; fields without a column keep their initial value.</summary>
    static object ReadRecord(ref Utf8JsonReader reader, Type type)
    {
        var record = Activator.CreateInstance(type)!;
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var field = type.GetField(reader.GetString()!, BindingFlags.Instance | BindingFlags.Public);
            reader.Read();
            if (field == null)
                reader.Skip();
            else if (Read(ref reader, field.FieldType) is { } value)
                field.SetValue(record, value);
        }
        return record;
    }
}
