using System.Text;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Fetches from the server what a package leaves out until it is wanted, and newer versions of the package.</summary>
public sealed class PackagePatch(AssetPackage package)
{
    const int LargestList = 4 << 20;

    /// <summary>Told whenever something has come.</summary>
    public Action<DownPatchInfo>? Progress { get; init; }

    /// <summary>Told the path and the size of each file that begins.</summary>
    public Action<string, long>? Started { get; init; }

    /// <summary>Told why nothing can come.</summary>
    public Action<string>? Refused { get; init; }

    internal static string ListPath => GamePath.PatchMainfestPath + AssetPackage.ListName;

    static string Folder => GamePath.PatchMainfestPath + "Package/";

    static Uri? Host => HttpManager.VersionFiles is { } folder ? new(folder, "package/") : null;

    /// <summary>Fetches all bundles that one of these words belongs to, unless they are here.</summary>
    /// <returns>Whether they are here now.</returns>
    public Task<bool> Fetch(params string[] tags) =>
        Fetch([.. package.List.files.Where(file => file.Value.tags.Intersect(tags).Any() && package.PathOf(file.Key, file.Value) == null)]);

    /// <summary>Fetches a single bundle.</summary>
    /// <inheritdoc cref="Fetch(string[])"/>
    public Task<bool> DownloadAsset(string bundle) => Fetch([.. package.List.files.Where(file => file.Key == AssetPackage.NameOf(bundle) && package.Lacks(bundle))]);

    /// <summary>Fetches what a newer version has in another form than this one. What is left out here stays out.</summary>
    /// <returns>Whether there is a newer version now.</returns>
    public async Task<bool> Update(PatchProcess process)
    {
        if (Host is not { } host || await HttpManager.Load(new(host, AssetPackage.ListName), LargestList, HttpManager.Patience) is not { } bytes
            || Json.ToObject<PackageList>(Encoding.UTF8.GetString(bytes)) is not { files.Count: > 0 } latest || latest.version <= package.List.version)
            return false;
        // Refuses a list with a mistake, also where nothing of it is fetched now: in use, it would stand in the way of every better one.
        foreach (var file in latest.files.Values)
            PathOf(file.digest);
        var own = package.List.files;
        if (!await Fetch([.. latest.files.Where(file => own.GetValueOrDefault(file.Key) is not { } known || (known.digest != file.Value.digest && package.PathOf(file.Key, known) != null))]))
            return false;
        AtomicFile.Write(ListPath, bytes);
        if (process == PatchProcess.V2)
            package.List = latest;
        return true;
    }

    /// <summary>Where a fetched file lies, by what is in it.</summary>
    internal static string PathOf(string digest) => digest.Length == 32 && digest.All(char.IsAsciiHexDigitLower)
        ? Folder + digest
        : throw new FormatException("A file's digest makes no sense");

    /// <summary>Deletes what was fetched for a version that is no longer in use.</summary>
    internal static void DeleteOthers(PackageList list) => Downloads.DeleteOthers(Folder, list.files.Values.Select(static file => file.digest));

    async Task<bool> Fetch(List<KeyValuePair<string, PackageFile>> files)
    {
        if (files.Count == 0)
            return true;
        if (Host is not { } host)
        {
            const string refusal = "当前为单机模式 无法使用下载功能";
            CLog.Error(refusal);
            Refused?.Invoke(refusal);
            return false;
        }
        Downloads downloads = new() { Progress = Progress, Started = Started };
        foreach (var (name, file) in files)
            downloads.Add(name, new(host, Uri.EscapeDataString(name)), PathOf(file.digest), file.digest, file.size);
        return await downloads.Run();
    }
}
