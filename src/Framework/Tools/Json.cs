using System.Collections;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Records to JSON and back: public fields and writable properties, in the order they are declared.</summary>
public static class Json
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        IgnoreReadOnlyFields = true,
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        NumberHandling = JsonNumberHandling.AllowReadingFromString | JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>What may not be null is not read as null either: whoever counts on it would fail much later.</summary>
    static readonly JsonSerializerOptions reading = new(options)
    {
        RespectNullableAnnotations = true,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepCollections } },
    };

    public static string ToJson(object? value) => JsonSerializer.Serialize(value, options);

    /// <summary>The text as a tree; null when it is no JSON.</summary>
    public static JsonNode? ToObject(string text) => ToObject<JsonNode>(text);

    /// <summary>The text as a record; null when it is no JSON or does not fit. Some editors begin a file with a mark that is no part of it.</summary>
    public static T? ToObject<T>(string text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return default;
        try
        {
            return JsonSerializer.Deserialize<T>(text.TrimStart('\uFEFF'), reading);
        }
        catch (JsonException error)
        {
            Log.Warning($"JSON -> {typeof(T).Name}: {error.Message}");
            return default;
        }
    }

    /// <summary>For a list that is null the record keeps its own: the rest of it is worth too much.</summary>
    static void KeepCollections(JsonTypeInfo type)
    {
        foreach (var property in type.Properties)
            if (property is { IsSetNullable: false, Set: { } set } && property.PropertyType != typeof(string) && property.PropertyType.IsAssignableTo(typeof(IEnumerable)))
            {
                property.IsSetNullable = true;
                property.Set = (record, value) =>
                {
                    if (value != null)
                        set(record, value);
                };
            }
    }
}
