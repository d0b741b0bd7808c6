using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;

namespace Zoqa.Content.Importers;

/// <summary>Finds the other assets to which templates, clips and particle effects refer.</summary>
static class AssetReferences
{
    static readonly Dictionary<Type, (NameKind Kind, Func<string, string> Path)> kinds = new()
    {
        [typeof(Sprite)] = (NameKind.Sprite, AssetPath.OfSprite),
        [typeof(Texture)] = (NameKind.Texture, AssetPath.Picture),
        [typeof(AudioClip)] = (NameKind.Sound, AssetPath.Sound),
        [typeof(Look)] = (NameKind.Look, AssetPath.Look),
        [typeof(ParticleEffect)] = (NameKind.Effect, AssetPath.Particles),
        [typeof(AnimationClip[])] = (NameKind.Clip, AssetPath.Clip),
    };

    /// <summary>Adds references from a file to assets.</summary>
    /// <param name="catalogue">Receives the names of the assets, and checks them later.</param>
    /// <param name="needs">Receives the paths of the bundles that contain the assets.</param>
    public static void Add(IEnumerable<AssetName> assets, ContentFile from, Catalogue catalogue, ISet<string> needs)
    {
        foreach (var asset in assets)
            if (kinds.TryGetValue(asset.Type, out var reference))
                foreach (var name in asset.Type.IsArray ? asset.Name.Split(' ') : [asset.Name])
                {
                    // A name that is not in the file comes from an included template, and is checked there.
                    if (from.LineOf(name) is > 0 and var line)
                        catalogue.Refer(reference.Kind, name, from, line);
                    needs.Add(reference.Path(name));
                }
    }
}
