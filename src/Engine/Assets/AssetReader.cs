namespace Zoqa.Engine.Assets;

/// <summary>Turns the stored form of one kind of asset into objects.</summary>
public abstract class AssetReader(string kind, Type type)
{
    /// <summary>The name under which bundles list this kind.</summary>
    public string Kind { get; } = kind;

    /// <summary>What callers ask for.</summary>
    public Type Type { get; } = type;

    /// <summary>May run on any thread, so it touches no scene. Whatever it throws is logged with the asset's name.</summary>
    public abstract object Read(AssetData data);

    /// <summary>What callers get in place of a missing or broken asset.</summary>
    public abstract object Placeholder(string name);
}
