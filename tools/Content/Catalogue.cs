namespace Zoqa.Content;

/// <summary>What one piece of content can name of another.</summary>
public enum NameKind { Sprite, Texture, Text, Sound, Template, Clip, Effect, Look, Row }

/// <summary>Everything that has a name, and every place that refers to one. Letter case does not matter.</summary>
public sealed class Catalogue
{
    readonly HashSet<(NameKind, string)> names = [];
    readonly List<(NameKind Kind, string Name, ContentFile From, int Line)> references = [];

    public void Add(NameKind kind, string name) => names.Add((kind, name.ToLowerInvariant()));

    /// <summary>To be looked up once everything is known.</summary>
    public void Refer(NameKind kind, string name, ContentFile from, int line) => references.Add((kind, name, from, line));

    public void Check(Problems problems)
    {
        foreach (var (kind, name, from, line) in references)
            if (!names.Contains((kind, name.ToLowerInvariant())) && !IsOfAbsentTable(kind, name))
                problems.Add(from.Path, line, $"there is no {kind.ToString().ToLowerInvariant()} '{name}'");
    }

    /// <summary>A row of a table, named "table/key" or "table.column/key", that nobody has written yet.</summary>
    bool IsOfAbsentTable(NameKind kind, string name) =>
        kind == NameKind.Row && !names.Contains((kind, name[..name.IndexOfAny(['.', '/'])].ToLowerInvariant() + "/"));
}
