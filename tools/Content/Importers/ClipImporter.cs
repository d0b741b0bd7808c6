/*
 * Supplies what MarkupImporter.Plan needs for clips: Open creates the reader that checks each XML
 * file, and AssetsOf yields the references that become needs of its bundle.
 */
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;

namespace Zoqa.Content.Importers;

/// <summary>Imports animations. The game loads clips/ui/pop.xml as "UI/Pop.anim".</summary>
public sealed class ClipImporter() : MarkupImporter<AnimationClip>(Root, "clip", ".anim", NameKind.Clip)
{
    public const string Root = "clips";

    protected override MarkupReader<AnimationClip> Open(ContentFile file, ContentTree content, ISet<string> needs) =>
        new ClipReader(file.Name);

    protected override IEnumerable<AssetName> AssetsOf(AnimationClip clip) => clip.Assets;
}
