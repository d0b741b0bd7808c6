/*
 * Groups the tables into sets and plans one bundle for each. Plan first reads the language files,
 * has TextChecks compare them and registers their keys, then runs TableChecks on each table. The
 * tables are stored as they are, but the language files are merged into one table, which is built
 * from them again when the bundle is made.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Zoqa.Engine.Assets;

namespace Zoqa.Content.Importers;

/// <summary>
/// Imports tables. Those directly in "tables" become the bundle "data/config", and those of each subfolder another bundle. The
/// first one also contains the texts of all languages, as the table "LanguageConfig".
/// </summary>
public sealed class TableImporter : Importer
{
    const string Tables = "tables";
    const string Languages = "lang";
    const string MainSet = "config";

    static readonly JsonSerializerOptions readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public override IEnumerable<BundlePlan> Plan(ContentTree content, Catalogue catalogue, Problems problems)
    {
        var languages = content.Below(Languages, ".json").Where(file => TextChecks.IsLanguage(file, problems)).ToList();
        var keys = Texts(languages, problems);
        TextChecks.Run(keys, languages, problems);
        foreach (var key in keys.Keys)
            catalogue.Add(NameKind.Text, key);
        foreach (var set in content.Below(Tables, ".json").GroupBy(SetOf))
        {
            var tables = set.ToList();
            foreach (var table in tables)
                new TableChecks(table, catalogue, problems).Run();
            // Only the main set gets the language files, both as inputs and as content; for other
            // sets the empty list leaves "LanguageConfig" out.
            var texts = set.Key == MainSet ? languages : [];
            yield return new($"data/{set.Key}", [.. tables, .. texts], problems =>
            [
                .. tables.Select(table => ("text", table.Name, table.Bytes)),
                .. texts.Count > 0 ? [("text", "LanguageConfig", LanguageTable(texts, problems))] : Array.Empty<StoredAsset>(),
            ]);
        }
    }

    /// <summary>
    /// Only the first folder counts: "tables/event/a/b.json" belongs to "event", and
    /// "tables/Goods.json" to "config".
    /// </summary>
    static string SetOf(ContentFile table)
    {
        var path = table.PathIn(Tables);
        return path.Contains('/') ? path[..path.IndexOf('/')] : MainSet;
    }

    /// <summary>
    /// Reads the texts of all languages. The result is sorted by key. Each key has the texts by language.
    /// </summary>
    static SortedDictionary<string, Dictionary<string, string>> Texts(IReadOnlyList<ContentFile> languages, Problems problems)
    {
        // Ordinal order does not depend on the culture of the machine, so the same texts give the
        // same order of rows.
        var texts = new SortedDictionary<string, Dictionary<string, string>>(StringComparer.Ordinal);
        foreach (var language in languages)
            foreach (var (key, text) in Json.Read<Dictionary<string, string>>(language, problems) ?? [])
            {
                // The first language with a key creates its row. A language without the key adds
                // nothing, so the row has no entry for it.
                if (!texts.TryGetValue(key, out var row))
                    texts.Add(key, row = []);
                row[language.Name] = text;
            }
        return texts;
    }

    static byte[] LanguageTable(IReadOnlyList<ContentFile> languages, Problems problems)
    {
        var rows = new JsonArray();
        foreach (var (key, texts) in Texts(languages, problems))
        {
            var row = new JsonObject { ["id"] = key };
            foreach (var (language, text) in texts)
                row.Add(language, text);
            rows.Add(row);
        }
        return JsonSerializer.SerializeToUtf8Bytes(new JsonObject { ["Datas"] = rows }, readable);
    }
}
