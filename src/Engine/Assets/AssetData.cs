namespace Zoqa.Engine.Assets;

/// <summary>An asset as its reader sees it. Stays readable after the bundle was unloaded.</summary>
public sealed class AssetData
{
    readonly Func<int, int, byte[]> read;
    readonly int length;

    internal AssetData(string name, Bundle bundle, int length, Func<int, int, byte[]> read)
    {
        (Name, Bundle, this.length, this.read) = (name, bundle, length, read);
    }

    public string Name { get; }

    public Bundle Bundle { get; }

    /// <summary>For readers that refer to assets of other bundles.</summary>
    public BundleStore Store => Bundle.Store;

    public byte[] ReadAll() => read(0, length);

    public byte[] ReadFrom(int start) => read(start, length - start);

    public byte[] Read(int start, int count) => read(start, count);
}
