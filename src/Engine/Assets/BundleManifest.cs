namespace Zoqa.Engine.Assets;

/// <summary>Name, hash and size in bytes of a bundle, and the names of the bundles that it refers to.</summary>
public sealed record BundleInfo(string Name, string Hash, long Size, IReadOnlyList<string> Dependencies);

/// <summary>The list of all bundles in a content folder, with their dependencies.</summary>
public sealed class BundleManifest(IReadOnlyList<BundleInfo> bundles)
{
    /// <summary>Name of the bundle that contains the manifest.</summary>
    public const string BundleName = "proj_zoqa";

    public const string AssetName = "AssetBundleManifest";

    readonly Dictionary<string, BundleInfo> byName = bundles.ToDictionary(bundle => bundle.Name, StringComparer.OrdinalIgnoreCase);

    public IReadOnlyList<BundleInfo> Bundles => bundles;

    public BundleInfo? Find(string name) => byName.GetValueOrDefault(name);

    /// <summary>Names of the bundles that this one refers to directly.</summary>
    public IReadOnlyList<string> DependenciesOf(string name) => Find(name)?.Dependencies ?? [];

    /// <summary>Names of all bundles that this one refers to, directly or through others, without the bundle itself.</summary>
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
