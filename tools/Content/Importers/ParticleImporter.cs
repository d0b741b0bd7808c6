/*
 * Plugs particle effects into MarkupImporter, whose Plan reads each XML file through Open and
 * turns what AssetsOf returns into catalogue references and needs of the bundle.
 */
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;

namespace Zoqa.Content.Importers;

/// <summary>Imports particle effects. The game loads particles/stars.xml as "Stars.particle".</summary>
public sealed class ParticleImporter() : MarkupImporter<ParticleEffect>("particles", "particle", ".particle", NameKind.Effect)
{
    protected override MarkupReader<ParticleEffect> Open(ContentFile file, ContentTree content, ISet<string> needs) =>
        new ParticleReader(file.Name);

    protected override IEnumerable<AssetName> AssetsOf(ParticleEffect effect) => effect.Assets;
}
