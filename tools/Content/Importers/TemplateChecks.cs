/*
 * Reports names in a template that lead to no object. Run makes three passes: over the references
 * that the template itself lists as missing, the names in its states, and the targets of the clips
 * that its Animation parts play. Find reads those clips and keeps them for later runs of the same
 * instance.
 */
using GameFrame;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;

namespace Zoqa.Content.Importers;

/// <summary>Checks that a template has all objects that its components, states and clips refer to by name.</summary>
sealed class TemplateChecks(ContentTree content, Problems problems)
{
    readonly Dictionary<string, AnimationClip?> clips = [];

    public void Run(ContentFile file, Template template)
    {
        foreach (var reference in template.MissingReferences)
            problems.Add(reference.Template, reference.Line, reference + (reference.Template == file.Path ? "" : $" in {file}"));
        foreach (var states in template.Parts<StateComponent>())
            foreach (var name in StateComponent.ObjectsOf(states[nameof(StateComponent.States)] as string ?? ""))
                if (!states.HasObject(name))
                    problems.Add(file.Path, file.LineOf(name), $"the states of '{states.Owner}' find no '{name}'");
        // A name for which Find has no clip is skipped here without a report.
        foreach (var player in template.Parts<Animation>())
            foreach (var name in (player[nameof(Animation.Clips)] as AssetName)?.Name.Split(' ') ?? [])
                foreach (var missing in Find(name) is { } clip ? player.MissingFor(clip) : [])
                    problems.Add(file.Path, file.LineOf(name), $"the clip '{name}' finds {missing}");
    }

    AnimationClip? Find(string name)
    {
        // Null is stored too, so a name without a file is searched only once.
        if (!clips.TryGetValue(name, out var clip))
            clips.Add(name, clip = content.Find($"{ClipImporter.Root}/{name}.xml") is { } file ? new ClipReader(name).Read(file.Text) : null);
        return clip;
    }
}
