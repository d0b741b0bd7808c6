using System.Collections;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Converts objects to JSON and back. Includes public fields and writable properties, in the order of their declaration.
/// </summary>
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

    /// <summary>
    /// Options for reading. Null is only accepted where the type allows it, because it would otherwise cause an error much later.
    /// </summary>
    static readonly JsonSerializerOptions readOptions = new(options)
    {
        RespectNullableAnnotations = true,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepCollections } },
    };

    public static string ToJson(object? value) => JsonSerializer.Serialize(value, options);

    /// <summary>
    /// Parses a text as a tree; returns null if it is not valid JSON. If an object contains a key twice, the last value counts.
    /// </summary>
    public static JsonNode? ToObject(string text) => ToTree(ToObject<JsonElement>(text));

    /// <summary>
    /// Parses a text as an object; returns null if it is not valid JSON or does not fit the type. A byte order mark at the start
    /// is ignored.
    /// </summary>
    public static T? ToObject<T>(string text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return default;
        try
        {
            return JsonSerializer.Deserialize<T>(text.TrimStart('\uFEFF'), readOptions);
        }
        catch (JsonException error)
        {
            Log.Warning($"JSON -> {typeof(T).Name}: {error.Message}");
            return default;
        }
    }

    // Does not use ToObject<JsonNode>, because its objects throw an exception when they are used if they contain a key twice.
    static JsonNode? ToTree(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.Undefined => null,
        JsonValueKind.Object => new JsonObject(element.EnumerateObject()
            .GroupBy(static member => member.Name, static (key, members) => KeyValuePair.Create(key, ToTree(members.Last().Value)))),
        JsonValueKind.Array => new JsonArray([.. element.EnumerateArray().Select(ToTree)]),
        _ => JsonValue.Create(element),
    };

    /// <summary>
    /// If the text contains null instead of a collection, keeps the default collection, because the rest of the object is still
    /// useful.
    /// </summary>
    static void KeepCollections(JsonTypeInfo type)
    {
        foreach (var property in type.Properties)
        {
            var isCollection = property.PropertyType != typeof(string) && property.PropertyType.IsAssignableTo(typeof(IEnumerable));
            if (!isCollection || property is not { IsSetNullable: false, Set: { } set })
                continue;
            property.IsSetNullable = true;
            property.Set = (record, value) =>
            {
                if (value != null)
                    set(record, value);
            };
        }
    }
}
