namespace Zoqa.Engine.Templates;

/// <summary>A value in a template that refers to another object by its name.</summary>
/// <param name="Name">Name of the object, or the end of its path.</param>
/// <param name="Template">Name of the template that contains the reference.</param>
public sealed record Reference(string Name, string Template, int Line)
{
    internal Member Member { get; init; } = null!;

    public override string ToString() => $"{Member.Name}: there is no {Member.Type.Name} '{Name}'";
}

/// <summary>A reference together with the object that it refers to.</summary>
/// <param name="Target">Index of the object among all objects of the template; -1 if there is no such object.</param>
readonly record struct Link(Reference Reference, int Target)
{
    /// <summary>Finds the objects for all references, in the order of the template.</summary>
    public static IReadOnlyList<Link> FindAll(TemplateNode root)
    {
        var indexes = root.All.Index().ToDictionary(static node => node.Item, static node => node.Index);
        var links = new List<Link>();
        Collect(root, []);
        return links;

        void Collect(TemplateNode node, TemplateNode[] ancestors)
        {
            ancestors = [node, .. ancestors];
            foreach (var setting in node.Components.SelectMany(static part => part.Settings))
                if (setting.Value is Reference reference)
                    links.Add(new(reference, Find(reference, ancestors) is { } target ? indexes[target] : -1));
            foreach (var child in node.Children)
                Collect(child, ancestors);
        }
    }

    /// <summary>Finds the nearest object with that name and type, so that each of several equal parts finds its own.</summary>
    /// <param name="ancestors">The object with the reference and all its parents, starting with the object itself.</param>
    static TemplateNode? Find(Reference reference, TemplateNode[] ancestors)
    {
        foreach (var node in ancestors)
            if ((FindBelow(node) ?? (node.Name == reference.Name && Fits(node) ? node : null)) is { } found)
                return found;
        return null;

        TemplateNode? FindBelow(TemplateNode node) =>
            node.Find(reference.Name) is { } child && Fits(child) ? child
            : node.Children.Select(FindBelow).FirstOrDefault(static found => found != null);

        bool Fits(TemplateNode node) => reference.Member.Type == typeof(GameObject)
            || (node.IsRect ? typeof(RectTransform) : typeof(Transform)).IsAssignableTo(reference.Member.Type)
            || node.Components.Exists(part => part.Type.Type.IsAssignableTo(reference.Member.Type));
    }
}
