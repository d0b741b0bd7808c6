using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Templates;

/// <summary>A component as a template describes it, before there is any object.</summary>
public sealed class TemplatePart
{
    readonly TemplateNode root, at;
    readonly ComponentPart part;

    internal TemplatePart(TemplateNode root, TemplateNode at, ComponentPart part) => (this.root, this.at, this.part) = (root, at, part);

    /// <summary>The name of the object that has it.</summary>
    public string Owner => at.Name;

    /// <summary>What the template writes for a property, or null.</summary>
    public object? this[string property] => part.Settings.Find(setting => setting.Member.Name == property).Value;

    /// <summary>Whether the template has such an object at all.</summary>
    public bool Knows(string name) => root.All.Any(node => node.Name == name);

    /// <summary>What a clip changes although it is not there.</summary>
    public IEnumerable<string> MissingFor(AnimationClip clip)
    {
        foreach (var track in clip.Tracks)
            if ((track.Path == "" ? at : at.Find(track.Path)) is not { } target)
                yield return $"no '{track.Path}' below '{Owner}'";
            else if (!Has(target, track.Property))
                yield return $"no '{track.Property}' of '{target.Name}'";
    }

    static bool Has(TemplateNode target, string property) => property switch
    {
        "at" or "turn" or "scale" or "active" or "move" or "tilt" or "stretch" => true,
        "size" when target.IsRect => true,
        "alpha" when target.Components.Exists(static part => part.Type.Type.IsAssignableTo(typeof(ITinted)) || part.Type.Type == typeof(CanvasGroup)) => true,
        _ => target.Components.Exists(part => part.Type.FindMember(property) != null),
    };
}
