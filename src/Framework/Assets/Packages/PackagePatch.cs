using System.Text;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>When a newer version of the package is used: from the next start on, or as soon as it is there.</summary>
public enum PatchProcess { V1, V2 }

/// <summary>Fetches from the server what a package leaves out until it is wanted, and newer versions of the package.</summary>
public sealed class PackagePatch(AssetPackage package)
{
    const int LargestList = 4 << 20;

    /// <summary>Told after each file how many are there, and of how many.</summary>
    public Action<int, int>? Progress { get; set; }

    internal static string ListPath => GamePath.PatchMainfestPath + AssetPackage.ListName;

    static Uri? Host => HttpManager.Server is { } server ? new(server, $"zoqa/{AppInfoManager.GetVersionName()}/package/") : null;

    /// <summary>Fetches all bundles that one of these words belongs to, unless they are here.</summary>
    /// <returns>Whether they are here now.</returns>
    public Task<bool> Fetch(params string[] tags) =>
        Fetch(package.List.files.Where(file => file.Value.tags.Intersect(tags).Any() && package.PathOf(file.Key, file.Value) == null));

    /// <summary>Fetches what a newer version has in another form than this one. What is left out here stays out.</summary>
    /// <returns>Whether there is a newer version now.</returns>
    public async Task<bool> Update(PatchProcess process)
    {
        if (Host is not { } host || await HttpManager.Load(new(host, AssetPackage.ListName), LargestList, HttpManager.Patience) is not { } bytes
            || Json.ToObject<PackageList>(Encoding.UTF8.GetString(bytes)) is not { } latest || latest.version <= package.List.version)
            return false;
        var own = package.List.files;
        if (!await Fetch(latest.files.Where(file => own.GetValueOrDefault(file.Key) is not { } known || (known.digest != file.Value.digest && package.PathOf(file.Key, known) != null))))
            return false;
        AtomicFile.Write(ListPath, bytes);
        if (process == PatchProcess.V2)
            package.List = latest;
        return true;
    }

    /// <summary>Where a fetched file lies, by what is in it.</summary>
    internal static string PathOf(string digest) => digest.Length == 32 && digest.All(char.IsAsciiHexDigitLower)
        ? $"{GamePath.PatchMainfestPath}Package/{digest}"
        : throw new FormatException("A file's digest makes no sense");

    Task<bool> Fetch(IEnumerable<KeyValuePair<string, PackageFile>> files)
    {
        Downloads downloads = new() { Progress = Progress };
        if (Host is { } host)
            foreach (var (name, file) in files)
                downloads.Add(new(host, Uri.EscapeDataString(name)), PathOf(file.digest), file.digest, file.size);
        return Host == null ? Task.FromResult(!files.Any()) : downloads.Run();
    }
}
