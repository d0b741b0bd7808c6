using System.Text;
using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>When newer content counts: from the next start on, or at once.</summary>
public enum PatchProcess { V1, V2 }

/// <summary>
/// Newer content from the server: pictures, templates, tables, sounds, never code. It is fetched beside the game, and counts
/// from the next start on, as a whole or not at all. A start that does not succeed with it goes on without it.
/// </summary>
public static class PatchManager
{
    const int LargestList = 4 << 20, MostStarts = 3;
    const ulong LargestPatch = 512 << 20;

    /// <summary>The one in use, and a newer one that waits for the next start.</summary>
    static Patch? installed, next;

    /// <summary>This start is the first with the one in use.</summary>
    static bool isCovered;

    /// <summary>What the search for newer content is at, in reports.</summary>
    static string step = "";

    /// <summary>Bundles of the one in use that the server brings when they are wanted.</summary>
    static Dictionary<string, BundleAssetInfo> away = [];

    /// <summary>What the server said last; null while it has said nothing.</summary>
    public static AppVersionInfo? Latest { get; private set; }

    static string StatePath => GamePath.PatchMainfestPath + "patch.json";

    static string Shipped => Path.Combine(BundleStore.Content.Folder, AppSetting.ABFiles);

    /// <summary>Puts the newer bundles in the place of those that came with the program. Call it before any is open.</summary>
    public static void Install()
    {
        var before = installed;
        next = null;
        try
        {
            installed = Read();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException)
        {
            Log.Warning($"The newer content cannot be used now: {error.Message}");
            installed = null;
        }
        away = FilesOf(installed).Where(static file => file.RemoteURL != "").ToDictionary(static file => file.BundleName, StringComparer.OrdinalIgnoreCase);
        KeywordEncryption.Load(BundleStore.Content.Folder);
        AssetPackage.Use(Path.Combine(BundleStore.Content.Folder, KeywordEncryption.GetValue(AssetPackage.FolderName)));
        if (FilesOf(installed).Count + FilesOf(before).Count > 0 || AppSetting.UseNewRes)
            BundleStore.Content = new(BundleStore.Content.Folder)
            {
                Package = AssetPackage.Current.Find,
                Repeatable = BundleStore.Content.Repeatable,
                Patches = FilesOf(installed).ToDictionary(static file => file.BundleName, static file => (Func<BundleFile>)(() => AssetBundleManager.FileAt(file))),
            };
    }

    /// <summary>Whether all that came with the program is as it was made.</summary>
    public static bool IsWhole()
    {
        if (AppSetting.UseNewRes)
            return AssetPackage.Current.IsWhole;
        if (!File.Exists(Shipped))
            return false;
        var list = File.ReadAllText(Shipped);
        var files = new CachePatchManifestReader(list);
        return new PatchManifest(list).DicPatchInfo.Keys.All(files.CheckContentIntegrity);
    }

    /// <summary>The game has started well.</summary>
    public static void Accept()
    {
        if (next != null || installed is not { isBad: false, starts: > 0 })
            return;
        foreach (var (kind, version) in ((string, int)[])[("CoreRes", installed.coreVersion), ("CommonRes", installed.commonVersion)])
            if (isCovered && version > 0)
                ReportManager.Send(GameFrame.Report.activity_success, new() { activity_name = "CoverPatch", activity_mode1 = kind });
        isCovered = false;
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

    /// <summary>Looks for newer content, and fetches what of it differs from the program's own, for the next start.</summary>
    public static async Task Fetch()
    {
        Latest = null;
        if (HttpManager.Files is not { } server || HttpManager.VersionFiles is not { } folder)
            return;
        step = "F_RemoteVersion";
        var bytes = await HttpManager.Load(new(folder, "AppVersionInfo.txt"), LargestList, HttpManager.Patience);
        Latest = bytes == null ? null : Json.ToObject<AppVersionInfo>(Encoding.UTF8.GetString(bytes));
        Report(true, Latest == null ? "HttpError" : $"F_RemoteVersion下载完成:{Latest.CoreResVersion}");
        if (Latest is not { } latest || latest.CoreResVersion <= (installed?.coreVersion ?? 0) && latest.CommonResVersion <= (installed?.commonVersion ?? 0))
            return;
        try
        {
            // Whoever plays meanwhile must not feel the disk.
            if (await Task.Run(() => Find(server, latest)) is { } patch)
            {
                Write(next = patch);
                CLog.Log(LogTAG.Patch, $"Version {patch.coreVersion} of the content is there for the next start");
            }
        }
        catch (Exception error) when (error is FormatException or OverflowException or ArgumentException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The server's content cannot be used: {error.Message}");
            Report(false, error.GetType().Name);
        }
    }

    /// <summary>Fetches a bundle that the server brings only when it is wanted. For all others there is nothing to wait for.</summary>
    public static Task Bring(string bundle)
    {
        if (!away.TryGetValue(bundle, out var file) || HttpManager.Files == null)
            return Task.CompletedTask;
        Downloads downloads = new();
        downloads.Add(bundle, new(file.RemoteURL), file.LocalPath, file.ObfuscatorName, LargestPatch);
        return downloads.Run();
    }

    static async Task<Patch?> Find(Uri server, AppVersionInfo latest)
    {
        var patch = new Patch { program = MD5Utils.MD5File(Shipped, out _), coreVersion = latest.CoreResVersion, commonVersion = latest.CommonResVersion };
        return (latest.CoreResVersion < 1 || await Add(patch, Below(server, $"{latest.CoreResURL}{latest.CoreResVersion}/"), isLibrary: false))
            && (latest.CommonResVersion < 1 || await Add(patch, Below(server, latest.CommonResURL), isLibrary: true)) ? patch : null;
    }

    /// <summary>What the program has in the same or in a newer version stays its own.</summary>
    /// <param name="isLibrary">What is new in it comes when it is wanted.</param>
    static async Task<bool> Add(Patch patch, Uri folder, bool isLibrary)
    {
        step = isLibrary ? "RemoteCommonPatch" : "RemoteCorePatch";
        if (await HttpManager.Load(new(folder, AppSetting.ABFiles), LargestList, HttpManager.Patience) is not { } bytes)
        {
            Report(false, "HttpError");
            return false;
        }
        var (own, list) = (new PatchManifest(File.ReadAllText(Shipped)), new PatchManifest(Encoding.UTF8.GetString(bytes)));
        Downloads downloads = new() { Progress = static state => MainThread.Post(() => MsgDispatcher.SendMessage(GlobalEventType.PatchEvent_DownOverUpdate, state)) };
        foreach (var file in list.DicPatchInfo.Values)
        {
            if (own.ContainsByMD5(file) || own.CheckVer(file) != 1 || patch.files.Exists(known => known.BundleName.Equals(file.EName, StringComparison.OrdinalIgnoreCase)))
                continue;
            var (address, path, isAway) = (Below(folder, file.ObfuscatorName), PathOf(file.MD5), isLibrary && !own.ContainsByBundleName(file.EName));
            patch.files.Add(new(file.EName.ToLowerInvariant(), "", isAway ? address.AbsoluteUri : "", file.Version, list.IsEncrypAB, file.MD5, list.RandomSeed, IsInAPP: false));
            if (isAway)
                continue;
            if ((patch.size += file.Size) > LargestPatch)
                throw new FormatException("It is too large");
            downloads.Add(file.EName, address, path, file.MD5, file.Size);
        }
        Report(true, "下载完成");
        return await Run(downloads);
    }

    static async Task<bool> Run(Downloads downloads)
    {
        step = "DownPatchRes";
        var total = downloads.State;
        if (total.TotalCount > 0)
            MainThread.Post(() => MsgDispatcher.SendMessage(GlobalEventType.PatchEvent_SendDownSumCount, total));
        Report(true, total.TotalCount > 0 ? $"{total.TotalCount}" : "不需要下载");
        var isThere = await downloads.Run();
        if (total.TotalCount > 0)
            Report(isThere, isThere ? "下载完成" : "重试次数超过3次");
        return isThere;
    }

    static void Report(bool isDone, string detail)
    {
        ReportRecord record = new() { activity_name = "DownPatch", activity_mode1 = step, activity_param1 = detail };
        MainThread.Post(() => ReportManager.Send(isDone ? GameFrame.Report.activity_success : GameFrame.Report.activity_fail, record));
    }

    /// <summary>Files are named by what is in them, so that none takes the place of one that is in use.</summary>
    static string PathOf(string digest) => digest.Length == 32 && digest.All(char.IsAsciiHexDigitLower)
        ? GamePath.PatchAseetsPath + digest
        : throw new FormatException("A file's digest makes no sense");

    /// <summary>The server's list may not send the game somewhere else.</summary>
    static Uri Below(Uri folder, string? path) =>
        new Uri(folder, path) is var address && folder.IsBaseOf(address) ? address : throw new FormatException($"'{path}' leads out of the server's folder");

    static List<BundleAssetInfo> FilesOf(Patch? patch) => patch is { isBad: false } ? patch.files : [];

    /// <summary>An update of the program brings newer content by itself, and what is not whole is fetched again.</summary>
    static Patch? Read()
    {
        if (Json.ToObject<Patch>(FileManager.ReadFileText(StatePath)) is not { } patch)
            return null;
        var isForOther = patch.program != MD5Utils.MD5File(Shipped, out _);
        if (isForOther)
            DeleteOthers(new());
        if (isForOther || !IsList(patch.files) || !FilesOf(patch).TrueForAll(static file => file.RemoteURL != "" || Downloads.IsWhole(PathOf(file.ObfuscatorName), file.ObfuscatorName)))
        {
            File.Delete(StatePath);
            return null;
        }
        if (patch.isNew)
            DeleteOthers(patch);
        (isCovered, patch.isNew) = (patch.isNew, false);
        patch.isBad |= patch.starts++ >= MostStarts;
        patch.files = [.. patch.files.Select(static file => file with { LocalPath = PathOf(file.ObfuscatorName) })];
        Write(patch);
        return patch;
    }

    /// <summary>A list from somebody else's folder may hold nothing in place of a bundle, or name one twice.</summary>
    static bool IsList(List<BundleAssetInfo> files) =>
        files.TrueForAll(static file => file?.BundleName != null) && files.DistinctBy(static file => file.BundleName, StringComparer.OrdinalIgnoreCase).Count() == files.Count;

    static void DeleteOthers(Patch patch) => Downloads.DeleteOthers(GamePath.PatchAseetsPath, patch.files.Select(static file => file.ObfuscatorName));

    static void Write(Patch patch) => AtomicFile.Write(StatePath, Encoding.UTF8.GetBytes(Json.ToJson(patch)));

    sealed class Patch
    {
        /// <summary>Of the list of files that came with the program.</summary>
        public string program = "";

        public int coreVersion, commonVersion;
        public ulong size;

        /// <summary>Since the last good one.</summary>
        public int starts;

        public bool isNew = true;

        /// <summary>Remembered, so that it is not fetched again.</summary>
        public bool isBad;

        public List<BundleAssetInfo> files = [];
    }
}

/// <summary>What the server says of its content, and of the newest program.</summary>
public sealed class AppVersionInfo
{
    public int CoreResVersion, CommonResVersion;
    public string? CoreResURL, CommonResURL;

    /// <summary>"1.2", and the page that has it.</summary>
    public string? AppVersion, AppDownloadURL;

    /// <summary>Of a newer program the player is told at every start, not only once a day.</summary>
    public bool IsForcedUpdate;
}
