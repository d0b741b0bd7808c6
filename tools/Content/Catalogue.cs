namespace Zoqa.Content;

/// <summary>The kinds of things that a content file can refer to by name.</summary>
public enum NameKind { Sprite, Texture, Text, Sound, Template, Clip, Effect, Look, Row }

/// <summary>Collects names and references, and reports references to unknown names. Ignores upper and lower case.</summary>
public sealed class Catalogue
{
    readonly HashSet<(NameKind, string)> names = [];
    readonly List<(NameKind Kind, string Name, ContentFile From, int Line)> references = [];

    public void Add(NameKind kind, string name) => names.Add((kind, name.ToLowerInvariant()));

    /// <summary>Adds a reference. It is checked later, when all names are known.</summary>
    public void Refer(NameKind kind, string name, ContentFile from, int line) => references.Add((kind, name, from, line));

    public void Check(Problems problems)
    {
        foreach (var (kind, name, from, line) in references)
            if (!names.Contains((kind, name.ToLowerInvariant())) && !IsOfAbsentTable(kind, name))
                problems.Add(from.Path, line, $"there is no {kind.ToString().ToLowerInvariant()} '{name}'");
    }

    /// <summary>
    /// Whether the reference is to a row, "table/key" or "table.column/key", of a table that does not exist. This is no error.
    /// </summary>
    bool IsOfAbsentTable(NameKind kind, string name) =>
        kind == NameKind.Row && !names.Contains((kind, name[..name.IndexOfAny(['.', '/'])].ToLowerInvariant() + "/"));
}
