using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;

namespace Zoqa.Content.Importers;

/// <summary>Animations: clips/ui/pop.xml is found as "UI/Pop.anim".</summary>
public sealed class ClipImporter() : MarkupImporter<AnimationClip>(Root, "clip", ".anim")
{
    const string Root = "clips";

    protected override MarkupReader<AnimationClip> Open(ContentFile file, ContentTree content, ISet<string> needs) => new ClipReader(file.Name);

    protected override void Check(ContentFile file, AnimationClip asset, Catalogue catalogue, ISet<string> needs) =>
        catalogue.Add(NameKind.Clip, file.PathIn(Root));
}
