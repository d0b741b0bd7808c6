namespace Zoqa.Engine.Assets;

/// <summary>What the content build knows of a bundle without opening it.</summary>
public sealed record BundleInfo(string Name, string Hash, long Size, IReadOnlyList<string> Dependencies);

/// <summary>All bundles of a folder.</summary>
public sealed class BundleManifest(IReadOnlyList<BundleInfo> bundles)
{
    /// <summary>The bundle that holds the manifest, named after the game.</summary>
    public const string BundleName = "proj_zoqa";

    public const string AssetName = "AssetBundleManifest";

    readonly Dictionary<string, BundleInfo> byName = bundles.ToDictionary(bundle => bundle.Name, StringComparer.OrdinalIgnoreCase);

    public IReadOnlyList<BundleInfo> Bundles => bundles;

    public BundleInfo? Find(string name) => byName.GetValueOrDefault(name);

    /// <summary>Bundles that assets of this one refer to directly.</summary>
    public IReadOnlyList<string> DependenciesOf(string name) => Find(name)?.Dependencies ?? [];

    /// <summary>Also what those need in turn; never the bundle itself.</summary>
    public IReadOnlyList<string> AllDependenciesOf(string name)
    {
        var found = new List<string>();
        Collect(name);
        return found;

        void Collect(string from)
        {
            foreach (var dependency in DependenciesOf(from))
                if (!dependency.Equals(name, StringComparison.OrdinalIgnoreCase) && !found.Contains(dependency))
                {
                    found.Add(dependency);
                    Collect(dependency);
                }
        }
    }
}
