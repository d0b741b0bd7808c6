using System.Text;
using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>
/// Downloads newer content from the server: pictures, templates, tables and sounds, but never code. It is used from the next
/// start on, completely or not at all. If the game fails to start with it several times, it is not used any longer.
/// </summary>
public static class PatchManager
{
    const int MaxListSize = 4 << 20, MaxStarts = 3;
    const ulong MaxPatchSize = 512 << 20;

    /// <summary>The patch in use, and a newer one for the next start.</summary>
    static Patch? installed, next;

    /// <summary>Whether this is the first start with the installed patch.</summary>
    static bool isFirstStart;

    /// <summary>Name of the current download step, for reports. An exception is reported with the step that threw it.</summary>
    static string step = "";

    /// <summary>Bundles of the installed patch that are only downloaded when they are needed, by name.</summary>
    static Dictionary<string, BundleAssetInfo> onDemand = [];

    /// <summary>The newest versions on the server; null until it has answered.</summary>
    public static AppVersionInfo? Latest { get; private set; }

    static string StatePath => GamePath.PatchMainfestPath + "patch.json";

    /// <summary>Path of the list of files that came with the program.</summary>
    static string ShippedList => Path.Combine(BundleStore.Content.Folder, AppSetting.ABFiles);

    /// <summary>Replaces the program's own bundles by the newer ones of the patch. Call it before any bundle is open.</summary>
    public static void Install()
    {
        var before = installed;
        next = null;
        try
        {
            installed = BeginStart();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException)
        {
            Log.Warning($"The newer content cannot be used now: {error.Message}");
            installed = null;
        }
        onDemand = FilesOf(installed).Where(static file => file.RemoteURL != "")
            .ToDictionary(static file => file.BundleName, StringComparer.OrdinalIgnoreCase);
        KeywordEncryption.Load(BundleStore.Content.Folder);
        AssetPackage.Use(Path.Combine(BundleStore.Content.Folder, KeywordEncryption.GetValue(AssetPackage.FolderName)));
        if (FilesOf(installed).Count + FilesOf(before).Count > 0 || AppSetting.UseNewRes)
            BundleStore.Content = new(BundleStore.Content.Folder)
            {
                Package = AssetPackage.Current.Find,
                IsDeterministic = BundleStore.Content.IsDeterministic,
                Patches = FilesOf(installed).ToDictionary(
                    static file => file.BundleName, static file => (Func<BundleFile>)(() => AssetBundleManager.FileAt(file))),
            };
    }

    /// <summary>Whether all content that came with the program is undamaged.</summary>
    public static bool IsWhole()
    {
        if (AppSetting.UseNewRes)
            return AssetPackage.Current.IsWhole;
        if (!File.Exists(ShippedList))
            return false;
        var list = File.ReadAllText(ShippedList);
        var files = new CachePatchManifestReader(list);
        return new PatchManifest(list).DicPatchInfo.Keys.All(files.CheckContentIntegrity);
    }

    /// <summary>Marks the installed patch as good. Call it when the game has started successfully.</summary>
    public static void Accept()
    {
        // If there is a newer patch, its state must not be overwritten.
        if (next != null || installed is not { isBad: false, starts: > 0 })
            return;
        foreach (var (kind, version) in ((string, int)[])[("CoreRes", installed.coreVersion), ("CommonRes", installed.commonVersion)])
            if (isFirstStart && version > 0)
                ReportManager.Send(Report.activity_success, new() { activity_name = "CoverPatch", activity_mode1 = kind });
        isFirstStart = false;
        installed.starts = 0;
        try
        {
            Write(installed);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A good start with newer content cannot be noted: {error.Message}");
        }
    }

    /// <summary>
    /// Looks for newer content and downloads it for the next start. Files that the program has already are skipped.
    /// </summary>
    public static async Task Fetch()
    {
        Latest = null;
        if (HttpManager.Files is not { } server || HttpManager.VersionFiles is not { } folder)
            return;
        step = "F_RemoteVersion";
        var bytes = await HttpManager.Load(new(folder, "AppVersionInfo.txt"), MaxListSize, HttpManager.Timeout);
        Latest = bytes == null ? null : Json.ToObject<AppVersionInfo>(Encoding.UTF8.GetString(bytes));
        ReportStep(true, Latest == null ? "HttpError" : $"F_RemoteVersion下载完成:{Latest.CoreResVersion}");
        if (Latest is not { } latest || !HasNewContent(latest))
            return;
        try
        {
            // Runs in the background, so that the disk does not slow down the game.
            if (await Task.Run(() => Download(server, latest)) is { } patch)
            {
                next = patch;
                Write(next);
                CLog.Log(LogTAG.Patch, $"Version {patch.coreVersion} of the content will be used from the next start on");
            }
        }
        catch (Exception error) when
            (error is FormatException or OverflowException or ArgumentException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The server's content cannot be used: {error.Message}");
            ReportStep(false, error.GetType().Name);
        }
    }

    /// <summary>Downloads a bundle if it belongs to those that are only downloaded when they are needed.</summary>
    public static Task DownloadOnDemand(string bundle)
    {
        if (!onDemand.TryGetValue(bundle, out var file) || HttpManager.Files == null)
            return Task.CompletedTask;
        Downloads downloads = new();
        downloads.Add(bundle, new(file.RemoteURL), file.LocalPath, file.ObfuscatorName, MaxPatchSize);
        return downloads.Run();
    }

    static bool HasNewContent(AppVersionInfo latest) =>
        latest.CoreResVersion > (installed?.coreVersion ?? 0) || latest.CommonResVersion > (installed?.commonVersion ?? 0);

    /// <returns>The complete patch; null if a download has failed.</returns>
    static async Task<Patch?> Download(Uri server, AppVersionInfo latest)
    {
        var patch = new Patch
        {
            program = MD5Utils.MD5File(ShippedList, out _),
            coreVersion = latest.CoreResVersion,
            commonVersion = latest.CommonResVersion,
        };
        // If the server names an older version than before, the installed one stays.
        if (installed is { isBad: false } && installed.coreVersion > latest.CoreResVersion)
        {
            patch.coreVersion = installed.coreVersion;
            patch.files.AddRange(installed.files.Take(installed.coreCount));
        }
        else if (latest.CoreResVersion >= 1
            && !await AddFolder(patch, AddressBelow(server, $"{latest.CoreResURL}{latest.CoreResVersion}/"), isLibrary: false))
            return null;
        patch.coreCount = patch.files.Count;
        if (latest.CommonResVersion >= 1 && !await AddFolder(patch, AddressBelow(server, latest.CommonResURL), isLibrary: true))
            return null;
        return patch;
    }

    /// <summary>
    /// Downloads the files of a server folder for a patch, except those that the program has in the same or a newer version.
    /// </summary>
    /// <param name="isLibrary">Whether bundles that the program does not have are only downloaded when they are needed.</param>
    static async Task<bool> AddFolder(Patch patch, Uri folder, bool isLibrary)
    {
        step = isLibrary ? "RemoteCommonPatch" : "RemoteCorePatch";
        if (await HttpManager.Load(new(folder, AppSetting.ABFiles), MaxListSize, HttpManager.Timeout) is not { } bytes)
        {
            ReportStep(false, "HttpError");
            return false;
        }
        var own = new PatchManifest(File.ReadAllText(ShippedList));
        var list = new PatchManifest(Encoding.UTF8.GetString(bytes));
        Downloads downloads = new()
        {
            Progress = static state => MainThread.Post(() => MsgDispatcher.SendMessage(GlobalEventType.PatchEvent_DownOverUpdate, state)),
        };
        foreach (var file in list.DicPatchInfo.Values)
        {
            var isInPatch = patch.files.Exists(known => known.BundleName.Equals(file.EName, StringComparison.OrdinalIgnoreCase));
            if (isInPatch || own.ContainsByMD5(file) || !own.IsOlderThan(file))
                continue;
            var address = AddressBelow(folder, file.ObfuscatorName);
            var path = PathOf(file.MD5);
            var isOnDemand = isLibrary && !own.ContainsByBundleName(file.EName);
            var remoteAddress = isOnDemand ? address.AbsoluteUri : "";
            // Downloaded files are named by their digest.
            patch.files.Add(new(
                file.EName.ToLowerInvariant(), LocalPath: "", remoteAddress, file.Version, list.IsEncrypAB, ObfuscatorName: file.MD5,
                list.RandomSeed, IsInAPP: false));
            if (isOnDemand)
                continue;
            patch.size += file.Size;
            if (patch.size > MaxPatchSize)
                throw new FormatException("It is too large");
            downloads.Add(file.EName, address, path, file.MD5, file.Size);
        }
        ReportStep(true, "下载完成");
        return await RunAndReport(downloads);
    }

    static async Task<bool> RunAndReport(Downloads downloads)
    {
        step = "DownPatchRes";
        var total = downloads.State;
        if (total.TotalCount > 0)
            MainThread.Post(() => MsgDispatcher.SendMessage(GlobalEventType.PatchEvent_SendDownSumCount, total));
        ReportStep(true, total.TotalCount > 0 ? $"{total.TotalCount}" : "不需要下载");
        var isComplete = await downloads.Run();
        if (total.TotalCount > 0)
            ReportStep(isComplete, isComplete ? "下载完成" : "重试次数超过3次");
        return isComplete;
    }

    static void ReportStep(bool isDone, string detail)
    {
        ReportRecord record = new() { activity_name = "DownPatch", activity_mode1 = step, activity_param1 = detail };
        MainThread.Post(() => ReportManager.Send(isDone ? Report.activity_success : Report.activity_fail, record));
    }

    /// <summary>
    /// Path of a downloaded file. Its name is the digest of its content, so that no download overwrites a file in use.
    /// </summary>
    static string PathOf(string digest) => digest.Length == 32 && digest.All(char.IsAsciiHexDigitLower)
        ? GamePath.PatchAseetsPath + digest
        : throw new FormatException("A file's digest is invalid");

    /// <summary>Address of a file in a folder of the server. Throws if the path leads out of the folder.</summary>
    static Uri AddressBelow(Uri folder, string? path)
    {
        var address = new Uri(folder, path);
        return folder.IsBaseOf(address) ? address : throw new FormatException($"'{path}' leads out of the server's folder");
    }

    static List<BundleAssetInfo> FilesOf(Patch? patch) => patch is { isBad: false } ? patch.files : [];

    /// <summary>
    /// Reads the installed patch and counts this start. After <see cref="MaxStarts"/> failed starts, the patch is marked as bad.
    /// It is deleted if it was made for another version of the program or if a file is damaged.
    /// </summary>
    static Patch? BeginStart()
    {
        if (Json.ToObject<Patch>(FileManager.ReadFileText(StatePath)) is not { } patch)
            return null;
        var isForOther = patch.program != MD5Utils.MD5File(ShippedList, out _);
        if (isForOther)
            DeleteOthers(new());
        if (isForOther || !IsValid(patch.files) || !FilesOf(patch).TrueForAll(IsInstalled))
        {
            File.Delete(StatePath);
            return null;
        }
        if (patch.isNew)
            DeleteOthers(patch);
        isFirstStart = patch.isNew;
        patch.isNew = false;
        if (patch.starts >= MaxStarts)
            patch.isBad = true;
        patch.starts++;
        patch.files = [.. patch.files.Select(static file => file with { LocalPath = PathOf(file.ObfuscatorName) })];
        Write(patch);
        return patch;
    }

    /// <summary>Whether every entry of a list has a name, and no name occurs twice.</summary>
    static bool IsValid(List<BundleAssetInfo> files) =>
        files.TrueForAll(static file => file?.BundleName != null)
        && files.DistinctBy(static file => file.BundleName, StringComparer.OrdinalIgnoreCase).Count() == files.Count;

    /// <summary>Whether a file is undamaged on the disk, or only downloaded when it is needed.</summary>
    static bool IsInstalled(BundleAssetInfo file) =>
        file.RemoteURL != "" || Downloads.IsWhole(PathOf(file.ObfuscatorName), file.ObfuscatorName);

    static void DeleteOthers(Patch patch) => Downloads.DeleteOthers(GamePath.PatchAseetsPath, patch.files.Select(static file => file.ObfuscatorName));

    static void Write(Patch patch) => AtomicFile.Write(StatePath, Encoding.UTF8.GetBytes(Json.ToJson(patch)));

    sealed class Patch
    {
        /// <summary>
        /// Digest of the list of files that came with the program, by which the program's version is recognised.
        /// </summary>
        public string program = "";

        public int coreVersion, commonVersion;
        public ulong size;

        /// <summary>Number of starts since the last successful one.</summary>
        public int starts;

        public bool isNew = true;

        /// <summary>
        /// Whether the game has failed to start with this patch. The patch stays listed, so that it is not downloaded again.
        /// </summary>
        public bool isBad;

        /// <summary>All files. Those of the core content come first, then those of the library.</summary>
        public List<BundleAssetInfo> files = [];

        /// <summary>Number of files that belong to the core content.</summary>
        public int coreCount;
    }
}

/// <summary>The newest versions of the content and of the program on the server.</summary>
public sealed class AppVersionInfo
{
    public int CoreResVersion, CommonResVersion;
    public string? CoreResURL, CommonResURL;

    /// <summary>Newest version of the program, such as "1.2", and the page where players can download it.</summary>
    public string? AppVersion, AppDownloadURL;

    /// <summary>Whether the player is told about a newer program at every start instead of once a day.</summary>
    public bool IsForcedUpdate;
}
