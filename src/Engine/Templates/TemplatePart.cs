using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Templates;

/// <summary>A component in a template. The content build uses it to check templates without creating their objects.</summary>
public sealed class TemplatePart
{
    readonly TemplateNode root, owner;
    readonly ComponentPart part;

    internal TemplatePart(TemplateNode root, TemplateNode owner, ComponentPart part)
    {
        this.root = root;
        this.owner = owner;
        this.part = part;
    }

    /// <summary>Name of the object that has the component.</summary>
    public string Owner => owner.Name;

    /// <summary>Value that the template sets for a property; null if it sets none.</summary>
    public object? this[string property] => part.Settings.Find(setting => setting.Member.Name == property).Value;

    /// <summary>Whether the template has an object of this name.</summary>
    public bool HasObject(string name) => root.All.Any(node => node.Name == name);

    /// <summary>Describes each object and property that a clip animates but the template does not have.</summary>
    public IEnumerable<string> MissingFor(AnimationClip clip)
    {
        foreach (var track in clip.Tracks)
            if ((track.Path == "" ? owner : owner.Find(track.Path)) is not { } target)
                yield return $"no '{track.Path}' below '{Owner}'";
            else if (!Has(target, track.Property))
                yield return $"no '{track.Property}' of '{target.Name}'";
    }

    static bool Has(TemplateNode target, string property) => property switch
    {
        "at" or "turn" or "scale" or "active" or "move" or "tilt" or "stretch" => true,
        "size" when target.IsRect => true,
        "alpha" when target.Components.Exists(HasAlpha) => true,
        _ => target.Components.Exists(part => part.Type.FindMember(property) != null),
    };

    static bool HasAlpha(ComponentPart part) =>
        part.Type.Type.IsAssignableTo(typeof(ITinted)) || part.Type.Type == typeof(CanvasGroup);
}
