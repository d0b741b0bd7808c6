/*
 * Lets a developer open screens, try texts and test groups, fetch parts of packages, schedule
 * notifications, report level events and restart or switch the game. Each command is a static
 * method with a Command attribute, and its default arguments make it usable without input.
 * Commands that can refuse return the reason as a text and null otherwise; the others return
 * nothing. They keep no state here but pass their work on to the game's modules.
 */
using System.Globalization;
using Zoqa.Engine;

namespace Zoqa.Flow;

/// <summary>Developer commands that change the start and the course of the game.</summary>
static class StartCommands
{
    /// <summary>
    /// ScreenSamples supplies the arguments for the screen, since a screen opened by its name alone
    /// has no caller to provide them.
    /// </summary>
    [Command(CommandGroup.Start, "Open a screen", ShowsGame = true)]
    internal static string? Show(string screen = "NewSettingUI") =>
        Screens.ShowForName(screen, ScreenSamples.Of(screen)) == null ? ToolText.Translate("There is no screen '{0}'", screen) : null;

    [Command(CommandGroup.Start, "Skip the tutorial", ShowsGame = true)]
    static void SkipTutorial() => GuideControl.I.ForceComGuide_GM();

    /// <summary>
    /// The value -1 has all bits set, so it includes the bit of every tag.
    /// </summary>
    [Command(CommandGroup.Start, "Log the lines of all tags")]
    static void ShowAllLogs() => CLog.ActiveLogTag((LogTAG)(-1));

    [Command(CommandGroup.Start, "Next start: test group (0 the player's own, 1 A, 2 B)")]
    static string? SetTestGroup(int group = 0)
    {
        if (group is < 0 or > 2)
            return ToolText.Translate("There is no group {0}", group);
        // Saved at once, because the choice has to outlast this run to take effect at the next
        // start.
        UserDataPrefs.SetInt(ProcessControl.GMForceABSelection, group);
        UserDataPrefs.OnSave();
        return null;
    }

    /// <summary>For translators who want to see their texts in the game.</summary>
    [Command(CommandGroup.Start, "Try the texts of texts.json in the data folder", ShowsGame = true)]
    static string? TryTexts()
    {
        // A null result ends the command before ReplaceTexts, so the current texts stay as they
        // are.
        if (Json.ToObject<OtherWords>(FileManager.ReadFileText(Path.Combine(Platform.UserFolder, "texts.json"))) is not { } words)
            return ToolText.Translate("The file texts.json is missing or invalid");
        GameFrameEntry.GetModule<LangModule>().ReplaceTexts(words.texts, words.pictures);
        return null;
    }

    [Command(CommandGroup.Server, "Download parts of a package (a word in their paths)")]
    static string? FetchParts(string word = "christmas")
    {
        // The Refused handler writes to this variable. The command returns what it holds when
        // Fetch returns, so null means only that no refusal had come by then. Everything else
        // about the download appears in the log.
        string? refusal = null;
        _ = new PackagePatch(AssetPackage.Current)
        {
            Started = static (file, size) => Log.Info($"{Path.GetFileName(file)} begins: {size} bytes"),
            Progress = static state =>
                Log.Info($"{state.DownCount} of {state.TotalCount} files are there, {state.DownSize} of {state.TotalSize} bytes"),
            Refused = _ => refusal = ToolText.Translate("There is no server"),
        }.Fetch(word);
        return refusal;
    }

    [Command(CommandGroup.Start, "Close all bundles until they are needed again")]
    static void CloseBundles() => GameFrameEntry.GetModule<ResourcesModule>().UnloadAllAssetBundle();

    [Command(CommandGroup.Server, "Pause downloads (true or false)")]
    static void PauseDownloads(bool isOn = true) => Downloads.Paused = isOn;

    /// <summary>
    /// The feature travels as JSON in mParams, apart from the visible text, which serves as both
    /// title and content.
    /// </summary>
    [Command(CommandGroup.Start, "Schedule a notification (seconds, the feature that it opens, text)", ShowsGame = true)]
    static void Notify(int seconds = 5, string about = nameof(DynamicBtn.EmailItem), string text = "Hello!")
    {
        // Format "s" with the invariant culture gives a sortable time such as 2000-01-31T18:00:00,
        // whatever the language of the computer.
        SDKToolManager.CreateNotify(new(text, text, TimeUtil.LocalNow.AddSeconds(seconds).ToString("s", CultureInfo.InvariantCulture))
        {
            mParams = Json.ToJson(new NotifyParams(null, about, null)),
        });
        // Asks for the permission only if it is missing, and after the notification has been
        // handed over.
        if (!PermissionMgr.UserNotificationPermission)
            PermissionMgr.ActivelyRequestPermission(PermissionType.Push);
    }

    /// <summary>
    /// The word selects a method of the current level's report, which then gets an empty record:
    /// "foul" calls level.Foul. Any other word selects null and is refused before anything is
    /// reported.
    /// </summary>
    [Command(CommandGroup.Board, "Report an event of the level (progress, foul, draw or skip)")]
    static string? ReportLevel(string what = "progress")
    {
        var level = ReportManager.Level;
        Action<ReportRecord>? report = what switch
        {
            "progress" => level.Progress,
            "foul" => level.Foul,
            "draw" => level.Draw,
            "skip" => level.Skip,
            _ => null,
        };
        if (report == null)
            return ToolText.Translate("'{0}' makes no sense here", what);
        report(new());
        return null;
    }

    [Command(CommandGroup.Start, "Schedule a notification (minutes, text)", ShowsGame = true)]
    static void NotifyLater(float minutes = 1, string text = "Hello!") =>
        SDKToolManager.CreateNotify(new(text, text, TimeHelper.ToSDKNotificationData(0, 0, minutes, 0)));

    [Command(CommandGroup.Start, "Schedule a notification for a time (days from today, hour, text)", ShowsGame = true)]
    static string? NotifyAt(int days = 0, int hour = 18, string text = "Tea!")
    {
        // Accepts hours from 0 to 23 and no past days: days 1 and hour 18 mean tomorrow at 18:00,
        // while hour 24 is refused.
        if (days < 0 || hour is < 0 or > 23)
            return ToolText.Translate("'{0}' makes no sense here", $"{days} {hour}");
        SDKToolManager.CreateNotify(new(text, text, TimeHelper.ToSDKNotificationFixedData(days, hour, 0, 0)));
        return null;
    }

    [Command(CommandGroup.Start, "Go to the gallery; its sign leads back", ShowsGame = true)]
    static void OpenGallery() => GameFrameEntry.StartGame("Gallery", "");

    [Command(CommandGroup.Start, "Start another program (its folder below Games)")]
    static string? OpenProgram(string game = "Marbles") =>
        GameFrameEntry.StartOtherEngineGame(0, game) ? null : ToolText.Translate("There is no game '{0}'", game);

    [Command(CommandGroup.Start, "Restart the game", ShowsGame = true)]
    static void StartAgain() => LoginControl.Restart();

    /// <summary>
    /// Shape of texts.json: the JSON keys are the names of these fields. A list that the file
    /// leaves out stays empty instead of null.
    /// </summary>
    sealed class OtherWords
    {
        public List<LangServerConfig> texts = [];
        public List<LangImageServerConfig> pictures = [];
    }
}
