using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Templates;

/// <summary>A tree of objects written in a file, of which any number can be made.</summary>
public sealed class Template
{
    readonly TemplateNode root;
    readonly Lazy<IReadOnlyList<Link>> links;

    internal Template(string name, TemplateNode root) => (Name, this.root, links) = (name, root, new(() => Link.FindAll(root)));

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

    /// <summary>All components of a type, and of those derived from it.</summary>
    public IEnumerable<TemplatePart> Parts<T>() where T : class =>
        from node in root.All from part in node.Components where part.Type.Type.IsAssignableTo(typeof(T)) select new TemplatePart(root, node, part);

    /// <summary>References to objects that the template does not have. One that others include may mean objects around it.</summary>
    public IEnumerable<Reference> LostReferences => links.Value.Where(static link => link.Target < 0).Select(static link => link.Reference);

    /// <summary>Makes the objects; components wake when all of them are there and set.</summary>
    /// <param name="active">False to keep them asleep for now.</param>
    public GameObject Instantiate(Transform? parent = null, bool active = true)
    {
        var (objects, pointing) = (new List<GameObject>(), new List<(Component, Member)>());
        var made = Make(root, parent, active: false, objects, pointing);
        foreach (var ((component, member), link) in pointing.Zip(links.Value))
        {
            if (link.Target < 0)
                Log.Error($"Template '{Name}', line {link.Reference.Line}: {link.Reference}");
            var target = link.Target < 0 ? null : objects[link.Target];
            member.Set(component, member.Type == typeof(GameObject) ? target : target?.GetComponent(member.Type));
        }
        made.SetActive(root.Active && active);
        return made;
    }

    static ComponentPart Showing<T>(string name) where T : Visual
    {
        var type = ComponentType.Of(typeof(T));
        return new(type, [new(type.FindMember(nameof(Sprite))!, AssetKinds.Placeholder<Sprite>(name))]);
    }

    static GameObject Make(TemplateNode node, Transform? parent, bool active, List<GameObject> objects, List<(Component, Member)> pointing)
    {
        var made = GameObject.Born(node.Name, node.IsRect, parent, active);
        objects.Add(made);
        made.Tag = node.Tag;
        made.Layer = node.Layer;
        Apply(node.Placement, made.Transform, pointing);
        if (node.SizeOf is { } picture)
            made.RectTransform.SizeDelta = ((Sprite)picture.Load()).Size;
        foreach (var part in node.Components)
        {
            var component = part.Type.Create();
            made.AddComponent(component);
            Apply(part.Settings, component, pointing);
        }
        foreach (var child in node.Children)
            Make(child, made.Transform, child.Active, objects, pointing);
        return made;
    }

    static void Apply(List<Setting> settings, Component component, List<(Component, Member)> pointing)
    {
        foreach (var setting in settings)
            if (setting.Member.IsReference)
                pointing.Add((component, setting.Member));
            else
                setting.Member.Set(component, setting.Value is AssetName asset ? asset.Load() : setting.Value);
    }
}

/// <summary>An asset that a template refers to; looked up when the first object needs it.</summary>
public sealed record AssetName(Type Type, string Name)
{
    object? asset;

    internal object Load() => asset ??= Values.LoadAsset(Type, Name);
}
