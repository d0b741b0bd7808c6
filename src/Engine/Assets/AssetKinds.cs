using System.Collections.Concurrent;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;

namespace Zoqa.Engine.Assets;

/// <summary>All kinds of assets that bundles can hold.</summary>
public static class AssetKinds
{
    static readonly ConcurrentDictionary<string, AssetReader> readers = new();

    static AssetKinds()
    {
        Register(new TextureReader());
        Register(new SpriteReader());
        Register(new SpriteAtlasReader());
        Register(new TextAssetReader());
        Register(new FontReader());
        Register(new AudioClipReader());
        Register(new BundleManifestReader());
        Register(new MarkupAssets<Template>("template", static data => new TemplateReader(data.Name, path => data.Store.Load<Template>(AssetPath.Template(path))), Template.Placeholder));
        Register(new MarkupAssets<AnimationClip>("clip", static data => new ClipReader(data.Name), AnimationClip.Placeholder));
        Register(new MarkupAssets<ParticleEffect>("particle", static data => new ParticleReader(data.Name), ParticleEffect.Placeholder));
    }

    /// <summary>A later reader of the same kind takes the place of the earlier one.</summary>
    public static void Register(AssetReader reader) => readers[reader.Kind] = reader;

    public static AssetReader? Find(string kind) => readers.GetValueOrDefault(kind);

    /// <summary>The stand-in for a missing asset of this type.</summary>
    public static T Placeholder<T>(string name) where T : class =>
        readers.Values.FirstOrDefault(reader => reader.Type == typeof(T))?.Placeholder(name) as T
        ?? throw new ArgumentException($"No reader gives {typeof(T).Name}");
}
