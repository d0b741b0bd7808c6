/*
 * Turns the XML of a template into a tree of TemplateNode objects. Read hands the root element to
 * ReadObject, which builds a node, applies its attributes and passes each child element to
 * ReadChild; nested objects lead back to ReadObject, so the tree grows depth first. Component
 * properties end in Set, which stores a parsed value, an asset name or an unresolved reference.
 * Unknown elements, components and paths are reported and left out.
 */
using System.Xml;
using System.Xml.Linq;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Templates;

/// <summary>
/// Reads templates. An element in lower case is an object, one with a capital letter is a component of the object around it.
/// Attributes place the object or set properties of its components.
/// </summary>
public sealed class TemplateReader(string name, Func<string, Template?> include) : MarkupReader<Template>(name)
{
    /// <summary>
    /// The elements that create objects, with the components that each object gets. The dictionary is replaced and never changed,
    /// because templates are read on other threads too.
    /// </summary>
    static Dictionary<string, string[]> elements = new()
    {
        ["object"] = [],
        ["sprite"] = ["SpriteRenderer"],
        ["label"] = ["TextRenderer"],
        ["particles"] = ["ParticleSystem"],
        ["rect"] = [],
        ["image"] = ["Image"],
        ["text"] = ["Text"],
        ["button"] = ["Image", "Button"],
        ["mask"] = ["RectMask"],
        ["row"] = ["HorizontalLayoutGroup"],
        ["column"] = ["VerticalLayoutGroup"],
        ["grid"] = ["GridLayoutGroup"],
    };

    /// <summary>
    /// An element that is not listed here becomes a rect, and that includes new ones added through
    /// Define.
    /// </summary>
    static readonly HashSet<string> worldElements = ["object", "sprite", "label", "particles"];

    /// <summary>Adds an element that creates a user-interface object with certain components.</summary>
    public static void Define(string element, params string[] components) => elements = new(elements) { [element] = components };

    protected override Template Placeholder => Template.Placeholder(Name);

    protected override Template? Read(XElement root) => ReadObject(root) is { } node ? new(Name, node) : null;

    /// <summary>
    /// Returns null, with the problem reported and the subtree skipped, if the element is unknown
    /// or its include fails. Attributes are read before child elements, so they reach only
    /// components that the element or the included root brings along.
    /// </summary>
    TemplateNode? ReadObject(XElement element)
    {
        var node = element.Name.LocalName == "include" ? ReadInclude(element) : Create(element);
        if (node == null)
            return null;
        foreach (var attribute in element.Attributes())
            if (attribute.Name != "template")
                Guard(attribute, () => ReadAttribute(node, attribute));
        foreach (var child in element.Elements())
            ReadChild(node, child);
        // Has to wait for the children, as a component element may supply the sprite. The first
        // sprite in component order counts; without one SizeOf stays null.
        if (node.IsRect && element.Name != "include" && !Placements.HasSize(node))
            node.SizeOf = node.Components.SelectMany(part => part.Settings).Select(setting => setting.Value)
                .OfType<AssetName>().FirstOrDefault(asset => asset.Type == typeof(Sprite));
        return node;
    }

    TemplateNode? Create(XElement element)
    {
        var word = element.Name.LocalName;
        if (!elements.TryGetValue(word, out var components))
        {
            Report(element, $"<{word}> is no object; there are {string.Join(", ", elements.Keys.Order())} and include");
            return null;
        }
        // Without a name attribute the object is called after its element, so a path can reach an
        // unnamed image as 'image'.
        var node = new TemplateNode { Name = element.Attribute("name")?.Value ?? word, IsRect = !worldElements.Contains(word) };
        foreach (var component in components)
            AddComponent(node, component, element);
        return node;
    }

    TemplateNode? ReadInclude(XElement element)
    {
        var path = element.Attribute("template")?.Value ?? "";
        // Attributes and set elements go on to change this node; the copy keeps those changes out
        // of the included template.
        if (include(path) is { } template)
            return template.Root.Copy();
        Report(element, $"there is no template '{path}'");
        return null;
    }

    void ReadChild(TemplateNode node, XElement child)
    {
        var word = child.Name.LocalName;
        if (word == "set")
            ReadChange(node, child);
        else if (char.IsUpper(word[0]))
            ReadComponent(node, child);
        else if (ReadObject(child) is { } read)
            node.Children.Add(read);
    }

    /// <summary>Changes an object of an included template.</summary>
    void ReadChange(TemplateNode node, XElement change)
    {
        var path = change.Attribute("path")?.Value ?? "";
        // Find follows child names from this node: 'panel/title' is the child title of the child
        // panel. Only children read so far are found, and an empty path does not stand for the
        // node itself.
        if (node.Find(path) is not { } target)
        {
            Report(change, $"the included template has no '{path}'");
            return;
        }
        foreach (var attribute in change.Attributes())
            if (attribute.Name != "path")
                Guard(attribute, () => ReadAttribute(target, attribute));
        foreach (var child in change.Elements())
            ReadChild(target, child);
    }

    void ReadComponent(TemplateNode node, XElement element)
    {
        // Reuses a component of that type: an Image element inside a button adjusts the Image that
        // the button already has instead of adding a second one.
        var part = node.Components.Find(c => c.Type.Type.Name == element.Name.LocalName) ?? AddComponent(node, element.Name.LocalName, element);
        if (part == null)
            return;
        foreach (var attribute in element.Attributes())
            Guard(attribute, () => Set(part, attribute));
    }

    ComponentPart? AddComponent(TemplateNode node, string type, XElement element)
    {
        if (ComponentType.Find(type) is not { } known)
        {
            Report(element, $"there is no component {type}");
            return null;
        }
        var part = new ComponentPart(known, []);
        node.Components.Add(part);
        return part;
    }

    void ReadAttribute(TemplateNode node, XAttribute attribute)
    {
        var name = attribute.Name.LocalName;
        var value = attribute.Value;
        switch (name)
        {
            case "name":
                node.Name = value;
                break;
            case "tag":
                node.Tag = value;
                break;
            case "layer":
                node.Layer = int.Parse(value);
                break;
            case "active":
                node.Active = (bool)Values.Read(typeof(bool), value);
                break;
            default:
                if (Placements.Read(node, name, value))
                    break;
                // The first component with such a member gets the value; on a button, Image comes
                // before Button. A member named like a case above or a placement can only be set
                // through a component element.
                var part = node.Components.Find(c => c.Type.FindMember(name) != null)
                    ?? throw new FormatException($"'{name}' belongs to none of its components");
                Set(part, attribute);
                break;
        }
    }

    void Set(ComponentPart part, XAttribute attribute)
    {
        var name = attribute.Name.LocalName;
        var value = attribute.Value;
        var member = part.Type.FindMember(name) ?? throw new FormatException(
            $"{part.Type.Type.Name} has no {name}; there are {string.Join(", ", part.Type.Members.Select(m => m.Name))}");
        // References stay text with their line number, as their targets exist only once
        // Instantiate has made the objects. Plain values are parsed now, so bad text throws before
        // an earlier setting is removed.
        var read = member.IsReference ? new Reference(value, Name, ((IXmlLineInfo)attribute).LineNumber) { Member = member }
            : Values.IsAsset(member.Type, value) ? new AssetName(member.Type, value)
            : Values.Read(member.Type, value);
        // Keeps one setting per member, so the last one written wins, as when an including
        // template overrides a sprite.
        part.Settings.RemoveAll(setting => setting.Member == member);
        part.Settings.Add(new(member, read));
    }
}
