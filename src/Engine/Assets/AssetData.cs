namespace Zoqa.Engine.Assets;

/// <summary>The stored bytes of an asset. They can still be read after its bundle has been unloaded.</summary>
public sealed class AssetData
{
    readonly Func<int, int, byte[]> read;
    readonly int length;

    internal AssetData(string name, Bundle bundle, int length, Func<int, int, byte[]> read)
    {
        Name = name;
        Bundle = bundle;
        this.length = length;
        this.read = read;
    }

    public string Name { get; }

    public Bundle Bundle { get; }

    /// <summary>The store from which a reader can load other assets that this one refers to.</summary>
    public BundleStore Store => Bundle.Store;

    public byte[] ReadAll() => read(0, length);

    public byte[] ReadFrom(int start) => read(start, length - start);

    public byte[] Read(int start, int count) => read(start, count);
}
