using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Templates;

/// <summary>Describes a tree of objects, and creates any number of copies of it.</summary>
public sealed class Template
{
    readonly TemplateNode root;

    /// <summary>All references to objects, in the order in which <see cref="Make"/> collects them.</summary>
    readonly Lazy<IReadOnlyList<Link>> links;

    internal Template(string name, TemplateNode root)
    {
        Name = name;
        this.root = root;
        links = new(() => Link.FindAll(root));
    }

    /// <summary>Creates a placeholder with two images: one is visible in the world, the other on a canvas.</summary>
    public static Template Placeholder(string name) => new(name, new()
    {
        Name = name, IsRect = true, Components = [PlaceholderPart<SpriteRenderer>(name), PlaceholderPart<Image>(name)],
    });

    public string Name { get; }

    internal TemplateNode Root => root;

    /// <summary>The assets that the template refers to.</summary>
    public IEnumerable<AssetName> Assets => root.All.SelectMany(node => node.Components).SelectMany(part => part.Settings)
        .Select(setting => setting.Value).OfType<AssetName>();

    /// <summary>All components of a type, including derived types.</summary>
    public IEnumerable<TemplatePart> Parts<T>() where T : class =>
        from node in root.All
        from part in node.Components
        where part.Type.Type.IsAssignableTo(typeof(T))
        select new TemplatePart(root, node, part);

    /// <summary>References to objects that the template does not have. A template that includes this one may have them.</summary>
    public IEnumerable<Reference> MissingReferences => links.Value.Where(static link => link.Target < 0).Select(static link => link.Reference);

    /// <summary>Creates the objects. <see cref="Component.Awake"/> is called after all of them have been set up.</summary>
    /// <param name="active">Whether to activate the objects. If not, they wait until the caller does so.</param>
    public GameObject Instantiate(Transform? parent = null, bool active = true)
    {
        var objects = new List<GameObject>();
        var references = new List<(Component, Member)>();
        var made = Make(root, parent, active: false, objects, references);
        foreach (var ((component, member), link) in references.Zip(links.Value))
        {
            if (link.Target < 0)
                Log.Error($"Template '{Name}', line {link.Reference.Line}: {link.Reference}");
            var target = link.Target < 0 ? null : objects[link.Target];
            member.Set(component, member.Type == typeof(GameObject) ? target : target?.GetComponent(member.Type));
        }
        made.SetActive(root.Active && active);
        return made;
    }

    static ComponentPart PlaceholderPart<T>(string name) where T : Visual
    {
        var type = ComponentType.Of(typeof(T));
        return new(type, [new(type.FindMember(nameof(Sprite))!, AssetKinds.Placeholder<Sprite>(name))]);
    }

    /// <summary>Creates an object with its children. Their references to objects are collected, to be set later.</summary>
    static GameObject Make(TemplateNode node, Transform? parent, bool active, List<GameObject> objects, List<(Component, Member)> references)
    {
        var made = GameObject.Create(node.Name, node.IsRect, parent, active);
        objects.Add(made);
        made.Tag = node.Tag;
        made.Layer = node.Layer;
        Apply(node.Placement, made.Transform, references);
        if (node.SizeOf is { } sprite)
            made.RectTransform.SizeDelta = ((Sprite)sprite.Load()).Size;
        foreach (var part in node.Components)
        {
            var component = part.Type.Create();
            made.AddComponent(component);
            Apply(part.Settings, component, references);
        }
        foreach (var child in node.Children)
            Make(child, made.Transform, child.Active, objects, references);
        return made;
    }

    static void Apply(List<Setting> settings, Component component, List<(Component, Member)> references)
    {
        foreach (var setting in settings)
            if (setting.Member.IsReference)
                references.Add((component, setting.Member));
            else
                setting.Member.Set(component, setting.Value is AssetName asset ? asset.Load() : setting.Value);
    }
}

/// <summary>An asset that a template refers to. It is loaded when the first object needs it.</summary>
public sealed record AssetName(Type Type, string Name)
{
    object? asset;

    internal object Load() => asset ??= Values.LoadAsset(Type, Name);
}
