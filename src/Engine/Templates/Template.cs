using System.Numerics;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Templates;

/// <summary>A tree of objects written in a file, of which any number can be made.</summary>
public sealed class Template
{
    readonly TemplateNode root;

    internal Template(string name, TemplateNode root) => (Name, this.root) = (name, root);

    /// <summary>Stands in for a template that is missing: an object with nothing on it.</summary>
    public static Template Empty(string name) => new(name, new() { Name = name, IsRect = true });

    public string Name { get; }

    internal TemplateNode Root => root;

    /// <summary>Everything that the template names outside itself.</summary>
    public IEnumerable<AssetName> Assets => root.All.SelectMany(node => node.Components).SelectMany(part => part.Settings)
        .Select(setting => setting.Value).OfType<AssetName>();

    /// <summary>Makes the objects; components wake when all of them are there and set.</summary>
    /// <param name="active">False to keep them asleep for now.</param>
    public GameObject Instantiate(Transform? parent = null, bool active = true)
    {
        var links = new List<Link>();
        var made = Make(root, parent, active: false, links);
        foreach (var link in links)
            link.Tie(made, Name);
        made.SetActive(root.Active && active);
        return made;
    }

    static GameObject Make(TemplateNode node, Transform? parent, bool active, List<Link> links, GameObject? scope = null)
    {
        var made = GameObject.Born(node.Name, node.IsRect, parent, active);
        if (scope == null || node.IsIncluded)
            scope = made;
        made.Tag = node.Tag;
        made.Layer = node.Layer;
        Apply(node.Placement, made.Transform, links, scope);
        if (node.SizeOf is { } picture)
            made.RectTransform.SizeDelta = ((Sprite)picture.Load()).Size;
        foreach (var part in node.Components)
        {
            var component = part.Type.Create();
            made.AddComponent(component);
            Apply(part.Settings, component, links, scope);
        }
        foreach (var child in node.Children)
            Make(child, made.Transform, child.Active, links, scope);
        return made;
    }

    static void Apply(List<Setting> settings, Component component, List<Link> links, GameObject scope)
    {
        foreach (var setting in settings)
            if (setting.Member.IsReference)
                links.Add(new(component, setting.Member, (string)setting.Value, scope));
            else
                setting.Member.Set(component, setting.Value is AssetName asset ? asset.Load() : setting.Value);
    }

    /// <param name="Scope">The root of the template in which it is written.</param>
    readonly record struct Link(Component From, Member Member, string Path, GameObject Scope)
    {
        public void Tie(GameObject root, string template)
        {
            var target = Find(Scope) ?? Find(root);
            object? value = Member.Type == typeof(GameObject) ? target : target?.GetComponent(Member.Type);
            if (value == null)
                Log.Error($"Template '{template}': {Member.Name} of '{From.Name}' finds no {Member.Type.Name} '{Path}'");
            Member.Set(From, value);
        }

        GameObject? Find(GameObject from) => from.FindChild(Path) ?? from.FindDeep(Path) ?? (from.Name == Path ? from : null);
    }
}

/// <summary>An asset that a template refers to; looked up when the first object needs it.</summary>
public sealed record AssetName(Type Type, string Name)
{
    object? asset;

    internal object Load() => asset ??= Values.LoadAsset(Type, Name);
}
