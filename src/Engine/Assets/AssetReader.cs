namespace Zoqa.Engine.Assets;

/// <summary>Creates objects from the stored bytes of one kind of asset.</summary>
public abstract class AssetReader(string kind, Type type)
{
    /// <summary>Name of this kind in the directories of bundles.</summary>
    public string Kind { get; } = kind;

    /// <summary>Type of the objects that this reader creates.</summary>
    public Type Type { get; } = type;

    /// <summary>Reads an asset. Must not use the scene, because it is called on any thread. Exceptions are logged.</summary>
    public abstract object Read(AssetData data);

    /// <summary>Creates the object that callers get instead of a missing or broken asset.</summary>
    public abstract object Placeholder(string name);
}
