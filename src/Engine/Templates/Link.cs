namespace Zoqa.Engine.Templates;

/// <summary>A property of a component points at an object of the same template.</summary>
/// <param name="Name">The object's name, or the end of its path.</param>
/// <param name="Template">Where that is written.</param>
public sealed record Reference(string Name, string Template, int Line)
{
    internal Member Member { get; init; } = null!;

    public override string ToString() => $"{Member.Name}: there is no {Member.Type.Name} '{Name}'";
}

/// <summary>What a reference means.</summary>
/// <param name="Target">The place of the object among all of the template; below 0 when there is none.</param>
readonly record struct Link(Reference Reference, int Target)
{
    /// <summary>In the order of the template.</summary>
    public static IReadOnlyList<Link> FindAll(TemplateNode root)
    {
        var places = root.All.Index().ToDictionary(static node => node.Item, static node => node.Index);
        var links = new List<Link>();
        Collect(root, []);
        return links;

        void Collect(TemplateNode node, TemplateNode[] around)
        {
            around = [node, .. around];
            foreach (var setting in node.Components.SelectMany(static part => part.Settings))
                if (setting.Value is Reference reference)
                    links.Add(new(reference, Find(reference, around) is { } target ? places[target] : -1));
            foreach (var child in node.Children)
                Collect(child, around);
        }
    }

    /// <summary>The nearest fitting object of that name: parts that are made alike each find their own.</summary>
    static TemplateNode? Find(Reference reference, TemplateNode[] around)
    {
        foreach (var node in around)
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
