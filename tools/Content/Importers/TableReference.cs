using System.Text.RegularExpressions;

namespace Zoqa.Content.Importers;

/// <summary>Describes what the values in some columns refer to.</summary>
/// <param name="Kind">The kind of thing that they refer to.</param>
/// <param name="Name">Its full name, with "{0}" for the value.</param>
/// <param name="Columns">The columns, as "Table.column". "Table.column[0]" is only the first value of a list.</param>
sealed record TableReference(NameKind Kind, string Name, params string[] Columns)
{
    /// <summary>Finds the references in a cell: the first group of each match is one. By default, it is the whole cell.</summary>
    public Regex Part { get; init; } = new("^(.*)$");

    /// <summary>Whether this applies to a row, given by its columns. By default, it applies to all.</summary>
    public Func<IReadOnlyDictionary<string, string>, bool> When { get; init; } = static _ => true;

    public IEnumerable<string> NamesIn(string cell) => Part.Matches(cell).Select(static match => match.Groups[1].Value)
        .Select(value => string.Format(Name, long.TryParse(value, out var number) ? number : value));
}
