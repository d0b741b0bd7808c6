using System.Globalization;
using Zoqa.Engine;

namespace Zoqa.Flow;

/// <summary>What developers may change about the start and the course of the game.</summary>
static class StartCommands
{
    const string TestGroup = "GMForceABSelection";

    [Command(CommandGroup.Start, "Open a screen", ShowsGame = true)]
    internal static string? Show(string screen = "NewSettingUI") =>
        GameFrameEntry.GetModule<UIModule>().ShowForName(screen, ScreenSamples.Of(screen)) == null ? ToolText.Say("There is no screen '{0}'", screen) : null;

    [Command(CommandGroup.Start, "Skip the first steps", ShowsGame = true)]
    static void SkipTutorial() => GuideControl.I.ForceComGuide_GM();

    [Command(CommandGroup.Start, "Write every line of the log")]
    static void ShowAllLogs() => CLog.ActiveLogTag((LogTAG)(-1));

    [Command(CommandGroup.Start, "Next start: test group (0 its own, 1 A, 2 B)")]
    static string? SetTestGroup(int group = 0)
    {
        if (group is < 0 or > 2)
            return ToolText.Say("There is no group {0}", group);
        UserDataPrefs.SetInt(TestGroup, group);
        UserDataPrefs.OnSave();
        return null;
    }

    [Command(CommandGroup.Start, "Fetch parts of a package (a word of their paths)")]
    static string? FetchParts(string word = "christmas")
    {
        if (HttpManager.Server == null)
            return ToolText.Say("There is no server");
        _ = new PackagePatch(AssetPackage.Current) { Progress = static (done, all) => Log.Info($"{done} of {all} files are there") }.Fetch(word);
        return null;
    }

    [Command(CommandGroup.Start, "Close all bundles: what is wanted is read anew")]
    static void CloseBundles() => GameFrameEntry.GetModule<ResourcesModule>().UnloadAllAssetBundle();

    [Command(CommandGroup.Start, "Tell me something in some seconds", ShowsGame = true)]
    static void Notify(int seconds = 5, string text = "Hello!") =>
        SDKToolManager.CreateNotify(new(text, text, TimeHelper.Now.AddSeconds(seconds).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture)));

    [Command(CommandGroup.Start, "Begin the program again", ShowsGame = true)]
    static void StartAgain() => LoginControl.BeginAnew();
}
