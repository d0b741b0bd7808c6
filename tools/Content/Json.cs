/*
 * Turns the bytes of a file into an object under strict options: unknown members or missing
 * constructor parameters raise a JsonException, which Read records as a problem before it returns
 * null.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zoqa.Content;

/// <summary>Reads the JSON files that only the content build uses. Errors are reported with their line.</summary>
static class Json
{
    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        Converters = { new JsonStringEnumConverter() },
    };

    public static T? Read<T>(ContentFile file, Problems problems) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(file.Bytes, options) ?? throw new JsonException("the file is empty");
        }
        catch (JsonException error)
        {
            // LineNumber counts from 0, so 4 becomes 5; without one, -1 becomes 0, which means the
            // whole file.
            problems.Add(file.Path, (int)(error.LineNumber ?? -1) + 1, error.Message);
            return null;
        }
    }
}
