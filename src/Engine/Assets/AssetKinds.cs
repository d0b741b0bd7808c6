/*
 * Links each asset kind to its reader: Bundle looks readers up by the kind name in its directory,
 * and BundleStore by exact result type when it needs a placeholder.
 */
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;

namespace Zoqa.Engine.Assets;

/// <summary>The readers for all kinds of assets that bundles can contain.</summary>
static class AssetKinds
{
    /// <summary>
    /// Both lookups take the first match. A type without an entry here makes Placeholder throw
    /// instead of returning a substitute.
    /// </summary>
    static readonly AssetReader[] readers =
    [
        new TextureReader(),
        new SpriteReader(),
        new SpriteAtlasReader(),
        new TextAssetReader(),
        new FontReader(),
        new AudioClipReader(),
        new BundleManifestReader(),
        new LookReader(),
        new MarkupAssets<Template>("template", OpenTemplate, Template.Placeholder),
        new MarkupAssets<AnimationClip>("clip", static data => new ClipReader(data.Name), AnimationClip.Placeholder),
        new MarkupAssets<ParticleEffect>("particle", static data => new ParticleReader(data.Name), ParticleEffect.Placeholder),
    ];

    /// <summary>
    /// Case-sensitive. On null, Bundle still lists the asset under any requested type, but reading
    /// it logs an error and gives null.
    /// </summary>
    public static AssetReader? Find(string kind) => Array.Find(readers, reader => reader.Kind == kind);

    /// <summary>
    /// Includes come from the store that holds the including template, so "UI/Row" loads
    /// "UI/Row.prefab" there, or a placeholder if it is missing.
    /// </summary>
    static TemplateReader OpenTemplate(AssetData data) =>
        new(data.Name, include: path => data.Store.Load<Template>(AssetPath.Template(path)));

    /// <summary>Creates the placeholder for a missing asset of this type.</summary>
    public static T Placeholder<T>(string name) where T : class =>
        Array.Find(readers, static reader => reader.Type == typeof(T))?.Placeholder(name) as T
        ?? throw new ArgumentException($"There is no reader for {typeof(T).Name}");
}
