using System.Text.RegularExpressions;
using GameFrame;

namespace Zoqa.Content.Importers;

/// <summary>Checks the texts: some languages must have all of them, and placeholders must be the same in each language.</summary>
static partial class TextChecks
{
    /// <summary>Languages that must have every text. The others use the English text if one is missing.</summary>
    static readonly string[] complete = ["en", "zh_cn"];

    /// <summary>Languages that the game knows: the fields of its class for texts.</summary>
    static readonly string[] known =
        [.. typeof(LangData).GetFields().Select(static field => field.Name).Where(static name => name != nameof(LangData.id))];

    /// <summary>Reports a file whose language the game does not know, because the game would ignore its texts.</summary>
    public static bool IsLanguage(ContentFile file, Problems problems)
    {
        var isKnown = known.Contains(file.Name);
        if (!isKnown)
            problems.Add(file.Path, 0, $"the game has no language '{file.Name}', only {string.Join(", ", known)}");
        return isKnown;
    }

    /// <param name="texts">The texts by key, then by language.</param>
    public static void Run(IReadOnlyDictionary<string, Dictionary<string, string>> texts, IReadOnlyList<ContentFile> languages, Problems problems)
    {
        // A file that cannot be read has no texts, and was reported already.
        var files = languages.Where(file => texts.Values.Any(row => row.ContainsKey(file.Name))).ToList();
        foreach (var (key, row) in texts)
        {
            var values = Values(row.Values.First());
            foreach (var file in files)
                if (!row.TryGetValue(file.Name, out var text))
                {
                    if (complete.Contains(file.Name))
                        problems.Add(file.Path, 0, $"there is no text '{key}'");
                }
                else if (!values.SetEquals(Values(text)))
                    problems.Add(file.Path, file.LineOf($"\"{key}\""), $"the text '{key}' shows other values than in '{row.Keys.First()}'");
            if (key.Contains("cityname") && !texts.ContainsKey(key.Replace("cityname", "mapname")))
                problems.Add(files[0].Path, files[0].LineOf($"\"{key}\""), $"the city '{key}' has no name for the map");
        }
    }

    static HashSet<string> Values(string text) => [.. Placeholder().Matches(text).Select(match => match.Value)];

    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex Placeholder();
}
