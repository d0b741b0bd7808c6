/*
 * Reads the state of the game, the computer and the loaded assets into rows of names and values
 * for the developer tools. Pages ties the path of a page to the method that reads its rows, so a
 * new page needs a method and an entry there. Methods that return a query do their work when the
 * rows are enumerated, while those that build a list take their values during the call. The memory
 * pages share SizeOf for measuring assets and Size for writing the result, and the pages about the
 * scene share Roots, which leaves out the tools.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Zoqa.Container;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <summary>The names and values on the pages of the developer tools.</summary>
static partial class Facts
{
    /// <summary>
    /// Limits the rows of Largest, where a row can stand for several equal assets. The row about
    /// duplicates still counts the assets beyond the limit.
    /// </summary>
    const int MaxAssets = 300;

    /// <summary>All pages with names and values. A page that is not live is only read when it opens.</summary>
    public static readonly (string Path, Func<IEnumerable<Fact>> Read, bool IsLive)[] Pages =
    [
        ("Lists/Screens", Screens, false), ("Lists/Items", Items, false), ("Lists/Ingredients", Ingredients, false),
        ("Lists/Guests", Guests, false), ("Lists/Cities", Cities, false), ("Lists/Drinks", Drinks, false),
        ("Info/Game", Game, true), ("Info/Framework", Framework, true), ("Info/System", System, true), ("Info/Screen", ScreenInfo, true),
        ("Info/Time", Times, true), ("Info/Input", Touches, true), ("Info/Scene", Scene, true), ("Info/Paths", Paths, false),
        ("Info/Parameters", Parameters, false), ("Info/Server", Server, true), ("Info/Reports", Reports, true),
        ("Info/Dots", Dots, true), ("Info/Counts", Counts, true),
        ("Memory/Total", Memory, true), ("Memory/Assets", Assets, false), ("Memory/Bundles", Bundles, false),
        ("Memory/Pictures", Largest<Texture>, false), ("Memory/Sounds", Largest<AudioClip>, false), ("Memory/Fonts", Largest<Font>, false),
        ("Memory/Texts", Largest<TextAsset>, false), ("Memory/Animations", Animations, false), ("Memory/Components", Components, false),
    ];

    /// <summary>The root objects of the game, without the developer tools themselves.</summary>
    static IEnumerable<GameObject> Roots => World.Current.Roots
        .Where(static root => !root.Components.Any(static component => component.GetType().IsDefined(typeof(DontProfileAttribute), false)));

    /// <summary>All screens of the game. A tap opens one.</summary>
    static IEnumerable<Fact> Screens() => UIModule.Kinds.Values.OrderBy(static type => type.Name)
        .Select(static type => new Fact(type.Name, type.Namespace!, () => StartCommands.Show(type.Name)));

    /// <summary>
    /// The number in brackets is the count that ItemhControl reports when the row is read, so it
    /// stays as it was until the page is read again.
    /// </summary>
    static IEnumerable<Fact> Items() =>
        Tables.dicGameItem.Values.Select(static item => new Fact($"{item.id}", $"{item.name.Value}  ({ItemhControl.I.GetItemCount(item.id)})"));

    static IEnumerable<Fact> Ingredients() => Tables.dicFormulation.Values.Select(static row => new Fact($"{row.id}", row.imgName));

    static IEnumerable<Fact> Guests() => Tables.dicCharacterImg.Values.Select(static row => new Fact($"{row.id}", Lang.Text(row.name)));

    /// <summary>
    /// Takes two lookups: the value in cityDic is the key of the row in dicCity that holds the
    /// name. The label shows the key of cityDic, not that of the row.
    /// </summary>
    static IEnumerable<Fact> Cities() => Tables.cityDic.Select(static city => new Fact($"{city.Key}", Lang.Text(Tables.dicCity[city.Value].name)));

    /// <summary>
    /// Puts the ids of the formulation after the translated name, separated by blanks: the ids 4
    /// and 7 appear as "4 7".
    /// </summary>
    static IEnumerable<Fact> Drinks() =>
        Tables.dicMilkTea.Values.Select(static row => new Fact($"{row.id}", $"{Lang.Text(row.name)}  {string.Join(' ', row.formulationIDs)}"));

    /// <summary>
    /// The casts to object? hand over the texts from the bridge like the numbers and flags, so a
    /// missing text is allowed there. Without a current activity, its row stays but is empty. The
    /// experience in the row for the grade is rounded to whole numbers.
    /// </summary>
    static IEnumerable<Fact> Game() =>
    [
        new("Version", AppInfoManager.GetVersionName()),
        new("First version", SDKExtension.IsOpen(SDKOpenFunction.InstallVersion)),
        new("Previous version", (object?)SdkBridge.Call<string>("getPreviousVersion")),
        new("First start of this version", SDKExtension.IsOpen(SDKOpenFunction.FirstStartVer)),
        new("Starts", SdkBridge.Call<int>("getStartNum")),
        new("Previous start", (object?)SdkBridge.Call<string>("getAppLastLaunchTimeStatic")),
        new("Shop", AppInfoManager.GetAppChannel()),
        new("Test build", !GlobalData.IsReleaseVersion),
        new("Test group", SdkBridge.Call<int>("getAppChannelId")),
        new("Player", AppInfoManager.GetDeviceId()),
        new("Language", LangModule.LangTypeStatic),
        new("Language of the system", Platform.Language),
        new("City", CharacterInfoControl.I.ChaLevel),
        new("Grade", $"{CharacterInfoControl.I.ChaGrade}  ({CharacterInfoControl.I.ChaEx:0} / {CharacterInfoControl.I.needExp:0})"),
        new("Level", LevelModelChangeCtrl.I.Current.GetType().Name),
        new("Activity", AdControl.I.Activities.Current is { } activity
            ? $"{activity.label1} {activity.label2}  {activity.progress1} {activity.progress2}" : ""),
        new("Waiting cards", LevelModelChangeCtrl.I.GetWaitCardNumInGame()),
        new("Days played", SignInActivityControl.I.SignInDayNum),
        new("Starts today", SignInActivityControl.I.CurDayLoginNum),
    ];

    /// <summary>
    /// CPU time adds up all cores, so four busy threads add about four seconds in each second.
    /// Threads counts those of the thread pool only. Inside this class, System in an expression
    /// means this method, so a call such as System.IO.File.Exists does not compile here; import the
    /// namespace instead.
    /// </summary>
    static IEnumerable<Fact> System() =>
    [
        new("Name of the computer", Environment.MachineName),
        new("Operating system", RuntimeInformation.OSDescription),
        new("Runtime", RuntimeInformation.FrameworkDescription),
        new("CPU", $"{RuntimeInformation.ProcessArchitecture}, {Environment.ProcessorCount} cores"),
        new("Memory of the computer", Size(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes)),
        new("CPU time", $"{Environment.CpuUsage.TotalTime.TotalSeconds:0.0} s"),
        new("Threads", ThreadPool.ThreadCount),
        new("Network", AppInfoManager.GetNetworkTypeStatic()),
        new("Country", AppInfoManager.GetOsCountryCode()),
        new("Administrator", SDKExtension.IsOpen(SDKOpenFunction.isRootSystem)),
        new("Free disk space", $"{SdkBridge.Call<int>("getSDAvailableSizeStatic")} MB"),
    ];

    /// <summary>
    /// Without a current window, only the first two rows appear. A method called Screen would hide
    /// the class that these rows read, so keep the names apart.
    /// </summary>
    static IEnumerable<Fact> ScreenInfo() =>
    [
        new("Area", $"{Screen.Width} x {Screen.Height}"),
        new("Pixels per layout unit", Screen.UnitPixels),
        .. (Window.Current?.Facts ?? []).Select(static fact => new Fact(fact.Name, fact.Value)),
    ];

    /// <summary>
    /// The time until midnight is a difference in whole seconds, so 3600 stands for one hour. The
    /// last frame is measured in seconds and multiplied for display: 0.0167 becomes 16.7 ms.
    /// </summary>
    static IEnumerable<Fact> Times() =>
    [
        new("Date of the player", TimeUtil.LocalNow),
        new("UTC", Platform.UtcNow),
        new("Time zone", Platform.TimeZone),
        new("Until midnight", TimeHelper.ToHHMMSS(TimeModule.GetToDayZeroTime() - Timers.GetNowTimeInt())),
        new("Since the start", TimeHelper.MSecondToString((int)Timers.RealtimeSinceStartup())),
        new("Speed of the game", Time.TimeScale),
        new("Game time", $"{Time.Now:0.00} s"),
        new("Unscaled time", $"{Time.UnscaledNow:0.00} s"),
        new("Real time", $"{Time.RealNow:0.00} s"),
        new("Last frame", $"{Time.UnscaledDeltaTime * 1000:0.0} ms"),
        new("Frames", Time.FrameCount),
    ];

    /// <summary>
    /// On a device without Handheld, the motors count as absent and both sensor rows get null. The
    /// recorded touches follow in the order of their list, and only the first has a label, so that
    /// the others read as its continuation.
    /// </summary>
    static IEnumerable<Fact> Touches() =>
    [
        new("Mouse", Input.MousePosition),
        new("Wheel", Input.Wheel),
        new("Typed", Input.TypedText),
        new("Several fingers", Input.MultiTouchEnabled),
        new("Chosen", EventSystem.Selected?.Name ?? ""),
        new("Fingers", InputManager.Instance.MulTouchLen),
        new("Motors", Platform.Handheld is { CanVibrate: true }),
        new("Acceleration", Platform.Handheld?.Acceleration),
        new("Turning", Platform.Handheld?.AngularVelocity),
        .. touches.Select(static (touch, i) => new Fact(i == 0 ? "Touches, the latest first" : "", touch)),
    ];

    /// <summary>
    /// Lists inactive roots too and marks them, as in "12 components, off".
    /// </summary>
    static IEnumerable<Fact> Scene() =>
    [
        new("Scene", Scenes.Current),
        .. Roots.Select(static root => new Fact(root.Name, $"{CountComponents(root)} components{(root.ActiveInHierarchy ? "" : ", off")}")),
    ];

    /// <summary>
    /// Counts components on inactive objects as well, so switching off a part of the scene does not
    /// lower the number.
    /// </summary>
    static int CountComponents(GameObject root) => root.GetComponentsInChildren<Component>(includeInactive: true).Count;

    /// <summary>
    /// The log named here is log.txt. LogBook.Save writes a different file, logs.txt, into the same
    /// folder.
    /// </summary>
    static IEnumerable<Fact> Paths() =>
    [
        new("Player", Platform.UserFolder), new("Content", BundleStore.Content.Folder), new("Pictures", Platform.PicturesFolder),
        new("Program", AppContext.BaseDirectory), new("Log", Path.Combine(Platform.UserFolder, "log.txt")),
    ];

    /// <summary>The online parameters. Those that are set in parameters.json come first.</summary>
    static IEnumerable<Fact> Parameters() =>
        from row in Tables.dicOnlineValue.Values
        let set = AppInfoManager.GetOnlineConfigParams(row.OnlineKey)
        orderby set == ""
        select new Fact(row.OnlineKey, set != "" ? set : BuiltInValue(row));

    /// <summary>The value of a parameter that no server and no file has set.</summary>
    static string BuiltInValue(OnlineValueConfig row)
    {
        // Both sources of a built-in value need the process, so without it the parameter is shown
        // as empty.
        if (Tables.Process is not { } process)
            return "";
        // A local value wins only if it has text; null and an empty text both lead to the default.
        return row.LocalValue(process) is { Length: > 0 } local ? local : row.DefaultValue(process);
    }

    /// <summary>
    /// The speed is cut to whole bytes before it is formatted: 1536.7 gives "1.5 KB/s", with ",
    /// waiting" added while downloads are paused. The row for the newest content is empty as long
    /// as PatchManager has no Latest.
    /// </summary>
    static IEnumerable<Fact> Server() =>
    [
        new("Server", HttpManager.Server),
        new("Large files", HttpManager.Files),
        new("Wireless", SDKExtension.IsOpen(SDKOpenFunction.IsWifi)),
        new("Waits for an answer", HttpManager.HasOpenRequests),
        new("Login", LoginControl.I.State),
        new("Number of the player", LoginControl.I.Uid),
        new("User name for letters", EmailControl.I.UserID),
        new("Text with the player's records", LoginControl.I.UserExt),
        new("Newest content", PatchManager.Latest is { } latest ? $"{latest.CoreResVersion}, {latest.CommonResVersion}" : ""),
        new("Downloads", $"{Size((long)Downloads.Counter.CurrentSpeed)}/s{(Downloads.Paused ? ", waiting" : "")}"),
    ];

    /// <summary>The last reports, the newest first.</summary>
    static IEnumerable<Fact> Reports()
    {
        // Only OfflineServices keeps reports. With other services the cast gives null, and the
        // page is empty instead of failing.
        var services = SdkBridge.Services as OfflineServices;
        return services?.Reports.Latest.Reverse().Select(static line => new Fact(line.Name, line.Text)) ?? [];
    }

    /// <summary>The red dots, with their paths.</summary>
    static IEnumerable<Fact> Dots()
    {
        var root = App.Make<IRedDotSystem>().Root;
        return [new("Places", root.ChildrenCount), .. Below(root).Select(static node => new Fact(node.FullPath, node.Value))];
    }

    /// <summary>The player's statistics, by the ids of the table of activities.</summary>
    static IEnumerable<Fact> Counts() =>
        from count in GameStatisticsControl.I.Manager.data.datas
        orderby count.StatisticsEvent
        let parts = count.items.Select(static part => $"{part.eventId}: {part.count}")
        select new Fact($"{count.StatisticsEvent}", string.Join("  ", parts.Prepend($"{count.count}")));

    /// <summary>
    /// Walks the tree in depth and puts each node before its own descendants; the starting node is
    /// left out. If A has the children B and C, and D follows A, the order is A, B, C, D. A node
    /// without children ends the recursion.
    /// </summary>
    static IEnumerable<TreeNode> Below(TreeNode node) => node.Children.SelectMany(static child => Below(child).Prepend(child));

    /// <summary>
    /// The used heap includes garbage that is not collected yet, because false asks for no
    /// collection first. A collection of a higher generation also counts for the lower ones: 10 / 4
    /// / 1 means that six collections stopped at generation 0.
    /// </summary>
    static IEnumerable<Fact> Memory()
    {
        // Read once, so that the reserved heap and the pause time describe the same collection.
        var collector = GC.GetGCMemoryInfo();
        return
        [
            new("Whole program", Size(Environment.WorkingSet)),
            new("Used heap", Size(GC.GetTotalMemory(false))),
            new("Reserved heap", Size(collector.TotalCommittedBytes)),
            new("Allocated since the start", Size(GC.GetTotalAllocatedBytes())),
            new("Collections", $"{GC.CollectionCount(0)} / {GC.CollectionCount(1)} / {GC.CollectionCount(2)}"),
            new("Paused", $"{collector.PauseTimePercentage} %"),
            new("Decoded pictures", Size(DecodedPictures().Sum(SizeOf))),
        ];
    }

    /// <summary>The number of loaded assets and their memory, by type. The largest come first.</summary>
    static IEnumerable<Fact> Assets() =>
        from kind in BundleStore.Content.LoadedAssets().GroupBy(static asset => asset.GetType().Name)
        let size = kind.Sum(SizeOf)
        orderby size descending, kind.Count() descending
        select new Fact(kind.Key, size > 0 ? $"{kind.Count()}  ({Size(size)})" : kind.Count());

    /// <summary>The number of users for each loaded bundle, the highest first.</summary>
    static IEnumerable<Fact> Bundles() => AssetBundleManager.GetDebugReport().ProviderInfos.OrderByDescending(static bundle => bundle.RefCount)
        .Select(static bundle => new Fact(bundle.BundleName, bundle.RefCount));

    /// <summary>
    /// Leaves out the components of the developer tools, because Roots skips their root objects.
    /// </summary>
    static IEnumerable<Fact> Components() =>
        CountByType(Roots.SelectMany(static root => root.GetComponentsInChildren<Component>(includeInactive: true)));

    /// <summary>
    /// Sorted by tracks instead of bytes, because SizeOf has no case for clips and returns 0 for
    /// them.
    /// </summary>
    static IEnumerable<Fact> Animations() =>
        BundleStore.Content.LoadedAssets().OfType<AnimationClip>().Distinct().OrderByDescending(static clip => clip.Tracks.Count)
            .Select(static clip => new Fact(clip.Name, $"{clip.Length:0.##} s, {clip.Tracks.Count} tracks"));

    /// <summary>The largest loaded assets of a type. The first row estimates the memory for duplicates.</summary>
    static IEnumerable<Fact> Largest<T>() where T : class
    {
        // Textures take their own way because some are only reachable through a sprite. Either
        // way, Distinct has removed repeated references, so equal entries further down are
        // separate assets.
        IEnumerable<object> loaded = typeof(T) == typeof(Texture) ? DecodedPictures() : BundleStore.Content.LoadedAssets().OfType<T>().Distinct();
        // Compares name and size but not the content, so a match is only a hint. The list is
        // stored because it is read three times.
        var alike = loaded.GroupBy(static asset => (Name: NameOf(asset), Bytes: SizeOf(asset))).ToList();
        // One asset of each group is needed and the rest are surplus: a group of three adds 2 here
        // and twice its size to the wasted bytes.
        var duplicates = alike.Sum(static group => group.Count() - 1);
        var wasted = alike.Sum(static group => (group.Count() - 1) * group.Key.Bytes);
        return
        [
            new("Possible duplicates", $"{duplicates}  ({Size(wasted)})"),
            .. alike.OrderByDescending(static group => group.Key.Bytes).Take(MaxAssets)
                .Select(static group => new Fact(group.Key.Name, Describe(group.First(), group.Key.Bytes, group.Count()))),
        ];
    }

    /// <summary>Returns the size of an asset, and the number of equal ones. Pictures also have a width and a height.</summary>
    static string Describe(object asset, long bytes, int count)
    {
        // The size is that of one asset, not the sum of the group. Two equal pictures of 2097152
        // bytes each give "2 MB  1024 x 512  x 2"; a single one has no count at the end.
        var area = asset is Texture picture ? $"  {picture.Width} x {picture.Height}" : "";
        return $"{Size(bytes)}{area}{(count > 1 ? $"  x {count}" : "")}";
    }

    /// <summary>
    /// Largest groups by this name, so a type without a case would merge its assets of equal size
    /// into one row. A new type for Largest needs a case here and in SizeOf.
    /// </summary>
    static string NameOf(object asset) => asset switch
    {
        Texture picture => picture.Name,
        AudioClip sound => sound.Name,
        Font font => font.Name,
        TextAsset text => text.Name,
        _ => asset.GetType().Name,
    };

    /// <summary>
    /// Uses the exact type of each object, not its base class. The name has no namespace, so types
    /// that share a name are counted together.
    /// </summary>
    static IEnumerable<Fact> CountByType(IEnumerable<object> things) =>
        things.GroupBy(static thing => thing.GetType().Name).OrderByDescending(static kind => kind.Count())
            .Select(static kind => new Fact(kind.Key, kind.Count()));

    /// <summary>
    /// Replaces each sprite by its texture, and drops assets that have neither. Three sprites on
    /// one texture give one picture, so its memory is not counted three times.
    /// </summary>
    static IEnumerable<Texture> DecodedPictures() => BundleStore.Content.LoadedAssets()
        .Select(static asset => asset as Texture ?? (asset as Sprite)?.Texture).OfType<Texture>().Distinct()
        .Where(static picture => picture.IsDecoded);

    /// <summary>
    /// Returns 0 for types without a known size, and Assets then shows only their number. Takes are
    /// added as long, because a sum of int values throws when it overflows.
    /// </summary>
    static long SizeOf(object asset)
    {
        switch (asset)
        {
            case Texture picture:
                return picture.Bytes;
            case AudioClip sound:
                return sound.Takes.Sum(static take => (long)take.Length);
            case TextAsset text:
                return text.Bytes.Length;
            case Font font:
                // Measures the font file, not the memory that the font uses. The stream is closed
                // at once, and a missing one counts as 0.
                using (var file = font.Typeface.OpenStream())
                    return file?.Length ?? 0;
            default:
                return 0;
        }
    }

    static string Size(long bytes)
    {
        string[] units = ["bytes", "KB", "MB", "GB", "TB"];
        var size = (double)bytes;
        var unit = 0;
        // Divides until the number is below 1024: 1536 becomes 1.5 KB, while 1023 stays in bytes.
        // The second condition keeps the index inside the array, so even 2048 TB is still written
        // in TB.
        for (; size >= 1024 && unit < units.Length - 1; unit++)
            size /= 1024;
        // The invariant culture gives a decimal point in every language. Up to two decimals are
        // shown, and zeros at the end are left out.
        return string.Create(CultureInfo.InvariantCulture, $"{size:0.##} {units[unit]}");
    }
}
