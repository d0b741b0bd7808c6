namespace Zoqa.Engine.Templates;

/// <summary>One object of a template.</summary>
sealed class TemplateNode
{
    public string Name { get; set; } = "";
    public string Tag { get; set; } = "";
    public int Layer { get; set; }
    public bool Active { get; set; } = true;
    public bool IsRect { get; init; }

    /// <summary>Sprite whose size the object gets, if the template does not set a size.</summary>
    public AssetName? SizeOf { get; set; }

    public List<Setting> Placement { get; init; } = [];
    public List<ComponentPart> Components { get; init; } = [];
    public List<TemplateNode> Children { get; init; } = [];

    /// <summary>This object and all objects below it.</summary>
    public IEnumerable<TemplateNode> All => Children.SelectMany(child => child.All).Prepend(this);

    public TemplateNode? Find(string path)
    {
        var parts = path.Split('/', 2);
        var child = Children.Find(node => node.Name == parts[0]);
        return parts.Length == 1 ? child : child?.Find(parts[1]);
    }

    /// <summary>Copies the node with its children, for a template that includes them and may change them.</summary>
    public TemplateNode Copy() => new()
    {
        Name = Name, Tag = Tag, Layer = Layer, Active = Active, IsRect = IsRect, SizeOf = SizeOf,
        Placement = [.. Placement],
        Components = [.. Components.Select(part => part with { Settings = [.. part.Settings] })],
        Children = [.. Children.Select(child => child.Copy())],
    };
}

sealed record ComponentPart(ComponentType Type, List<Setting> Settings);

readonly record struct Setting(Member Member, object Value);
