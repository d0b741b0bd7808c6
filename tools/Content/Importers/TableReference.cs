using System.Text.RegularExpressions;

namespace Zoqa.Content.Importers;

/// <summary>What some columns name.</summary>
/// <param name="Name">Written in full, with "{0}" for the value.</param>
/// <param name="Columns">"Table.column"; "Table.column[0]" counts only the first of a list.</param>
sealed record TableReference(NameKind Kind, string Name, params string[] Columns)
{
    /// <summary>The value is the first group of it, as often as it is found; cells without any name nothing.</summary>
    public Regex Part { get; init; } = new("^(.*)$");

    /// <summary>Whether a row is meant, by its columns.</summary>
    public Func<IReadOnlyDictionary<string, string>, bool> When { get; init; } = static _ => true;

    public IEnumerable<string> NamesIn(string cell) => Part.Matches(cell).Select(static match => match.Groups[1].Value)
        .Select(value => string.Format(Name, long.TryParse(value, out var number) ? number : value));
}
