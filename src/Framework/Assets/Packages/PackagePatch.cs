using System.Text;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>When newer content is used: from the next start on (V1) or immediately (V2).</summary>
public enum PatchProcess { V1, V2 }

/// <summary>Downloads bundles that are not installed, and newer versions of the package.</summary>
public sealed class PackagePatch(AssetPackage package)
{
    const int MaxListSize = 4 << 20;

    /// <summary>Called whenever data has arrived.</summary>
    public Action<DownPatchInfo>? Progress { get; init; }

    /// <summary>Called before each file is downloaded, with its path and size.</summary>
    public Action<string, long>? Started { get; init; }

    /// <summary>Called with the reason if nothing can be downloaded.</summary>
    public Action<string>? Refused { get; init; }

    internal static string ListPath => GamePath.PatchMainfestPath + AssetPackage.ListName;

    static string Folder => GamePath.PatchMainfestPath + "Package/";

    static Uri? Host => HttpManager.VersionFiles is { } folder ? new(folder, "package/") : null;

    /// <summary>Downloads all missing bundles with at least one of these tags.</summary>
    /// <returns>Whether all of them are available now.</returns>
    public Task<bool> Fetch(params string[] tags)
    {
        return Fetch([.. package.List.files.Where(file => IsWanted(file.Value) && package.PathOf(file.Key, file.Value) == null)]);

        bool IsWanted(PackageFile file) => file.tags.Intersect(tags).Any();
    }

    /// <summary>Downloads a single bundle.</summary>
    /// <inheritdoc cref="Fetch(string[])"/>
    public Task<bool> DownloadAsset(string bundle) =>
        Fetch([.. package.List.files.Where(file => file.Key == AssetPackage.NameOf(bundle) && package.IsMissing(bundle))]);

    /// <summary>
    /// Updates the package to a newer version: downloads new bundles, and those that have changed. Bundles that were missing
    /// before are not downloaded.
    /// </summary>
    /// <returns>Whether a newer version has been downloaded.</returns>
    public async Task<bool> Update(PatchProcess process)
    {
        if (Host is not { } host || await HttpManager.Load(new(host, AssetPackage.ListName), MaxListSize, HttpManager.Timeout) is not { } bytes)
            return false;
        var latest = Json.ToObject<PackageList>(Encoding.UTF8.GetString(bytes));
        if (latest is not { files.Count: > 0 } || latest.version <= package.List.version)
            return false;
        // Throws an exception for an invalid digest, even if nothing has to be downloaded. Once in use, such a list would make
        // every further update fail.
        foreach (var file in latest.files.Values)
            PathOf(file.digest);
        if (!await Fetch([.. latest.files.Where(file => IsNewOrChanged(file.Key, file.Value))]))
            return false;
        AtomicFile.Write(ListPath, bytes);
        if (process == PatchProcess.V2)
            package.List = latest;
        return true;

        bool IsNewOrChanged(string name, PackageFile file)
        {
            if (package.List.files.GetValueOrDefault(name) is not { } known)
                return true;
            return known.digest != file.digest && package.PathOf(name, known) != null;
        }
    }

    /// <summary>Path of a downloaded file, whose name is its digest.</summary>
    internal static string PathOf(string digest) => digest.Length == 32 && digest.All(char.IsAsciiHexDigitLower)
        ? Folder + digest
        : throw new FormatException("A file's digest is invalid");

    /// <summary>Deletes downloaded files that are not part of the current version.</summary>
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
