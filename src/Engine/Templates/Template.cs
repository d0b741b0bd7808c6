using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Templates;

/// <summary>A tree of objects written in a file, of which any number can be made.</summary>
public sealed class Template
{
    readonly TemplateNode root;

    internal Template(string name, TemplateNode root) => (Name, this.root) = (name, root);

    /// <summary>Stands in for a template that is missing. Of its two pictures one is seen in the world, one on a canvas.</summary>
    public static Template Placeholder(string name) => new(name, new()
    {
        Name = name, IsRect = true, Components = [Showing<SpriteRenderer>(name), Showing<Image>(name)],
    });

    public string Name { get; }

    internal TemplateNode Root => root;

    /// <summary>Everything that the template names outside itself.</summary>
    public IEnumerable<AssetName> Assets => root.All.SelectMany(node => node.Components).SelectMany(part => part.Settings)
        .Select(setting => setting.Value).OfType<AssetName>();

    /// <summary>What the components of a type, and those derived from it, get for one of their properties.</summary>
    public IEnumerable<object> ValuesOf<T>(string property) where T : class => root.All.SelectMany(node => node.Components)
        .Where(part => part.Type.Type.IsAssignableTo(typeof(T))).SelectMany(part => part.Settings)
        .Where(setting => setting.Member.Name == property).Select(setting => setting.Value);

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

    static ComponentPart Showing<T>(string name) where T : Visual
    {
        var type = ComponentType.Of(typeof(T));
        return new(type, [new(type.FindMember(nameof(Sprite))!, AssetKinds.Placeholder<Sprite>(name))]);
    }

    static GameObject Make(TemplateNode node, Transform? parent, bool active, List<Link> links)
    {
        var made = GameObject.Born(node.Name, node.IsRect, parent, active);
        made.Tag = node.Tag;
        made.Layer = node.Layer;
        Apply(node.Placement, made.Transform, links);
        if (node.SizeOf is { } picture)
            made.RectTransform.SizeDelta = ((Sprite)picture.Load()).Size;
        foreach (var part in node.Components)
        {
            var component = part.Type.Create();
            made.AddComponent(component);
            Apply(part.Settings, component, links);
        }
        foreach (var child in node.Children)
            Make(child, made.Transform, child.Active, links);
        return made;
    }

    static void Apply(List<Setting> settings, Component component, List<Link> links)
    {
        foreach (var setting in settings)
            if (setting.Member.IsReference)
                links.Add(new(component, setting.Member, (string)setting.Value));
            else
                setting.Member.Set(component, setting.Value is AssetName asset ? asset.Load() : setting.Value);
    }

    readonly record struct Link(Component From, Member Member, string Path)
    {
        /// <summary>The nearest fitting object of that name is meant: parts that are made alike each find their own.</summary>
        public void Tie(GameObject root, string template)
        {
            object? value = null;
            for (var around = From.Transform; value == null && around != root.Transform.Parent; around = around.Parent!)
                value = FindBelow(around) ?? (around.Name == Path ? As(around) : null);
            if (value == null)
                Log.Error($"Template '{template}': {Member.Name} of '{From.Name}' finds no {Member.Type.Name} '{Path}'");
            Member.Set(From, value);
        }

        object? FindBelow(Transform around)
        {
            var found = around.Find(Path) is { } child ? As(child) : null;
            for (var i = 0; found == null && i < around.ChildCount; i++)
                found = FindBelow(around.GetChild(i));
            return found;
        }

        object? As(Transform target) => Member.Type == typeof(GameObject) ? target.GameObject : target.GameObject.GetComponent(Member.Type);
    }
}

/// <summary>An asset that a template refers to; looked up when the first object needs it.</summary>
public sealed record AssetName(Type Type, string Name)
{
    object? asset;

    internal object Load() => asset ??= Values.LoadAsset(Type, Name);
}
