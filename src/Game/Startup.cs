using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Templates;
using Zoqa.Engine.Typography;

namespace Zoqa;

/// <summary>Starts and restarts the game, for all programs that run it with or without a window.</summary>
public static class Startup
{
    public const string FirstScene = "Start";

    /// <summary>The sorting layers of the game, from back to front.</summary>
    static readonly string[] sortingLayers =
        ["Default", "UIMain", "UIWindow", "UIPopup", "UITip", "UIAlert", "UIStory", "UIMessage", "Top"];

    static bool hasTools;

    /// <summary>
    /// Installs downloaded content and starts to load a scene in the background. Call this as early as possible, before
    /// <see cref="Begin"/>.
    /// </summary>
    public static void Prepare(string scene)
    {
        DefineElements();
        Downloads.DeleteUnfinished(GamePath.PatchMainfestPath);
        PatchManager.Install();
        BundleStore.Content.Preload(AssetPath.Scene(scene));
    }

    /// <summary>Starts the game with a scene.</summary>
    /// <param name="language">
    /// A language for this run, such as "en" or "zh-CN". If it is null, the game uses the player's choice, or otherwise the
    /// language of the system.
    /// </param>
    /// <param name="withTools">Whether to run as a test build, with developer tools and the log of the framework.</param>
    public static void Begin(string scene, string? language, bool withTools = false)
    {
        Platform.Language = language ?? Platform.Language;
        LangModule.IgnoresSavedChoice = language != null;
        CLog.SetIsShowLog(withTools);
        GameFrameEntry.ChangeGame = LoginControl.Restart;
        SdkBridge.Services = new GameServices { IsTestBuild = withTools };
        GlobalData.Device = new DeviceServices();
        SortingLayers.Define(sortingLayers);
        DefineElements();
        DefineFonts();
        TextLayout.FindSprite = static name => BundleStore.Content.Sprite(name.Contains('/') ? name : "CommonAlt/" + name);
        Scenes.LoadNow(scene);
        if (Scenes.Current != scene)
            throw new FileNotFoundException($"The scene '{scene}' is missing. Zoqa has to be installed again.");
        hasTools = withTools;
        if (hasTools)
            ToolBox.Open();
    }

    /// <summary>Restarts the game. Call this between two frames. Data that has not been written to disk is lost.</summary>
    /// <param name="prepare">Called after everything has ended. It can change the files of the player.</param>
    /// <param name="scene">The first scene. The program can contain several games.</param>
    public static void Restart(Action prepare, string scene = FirstScene)
    {
        // Complete the reports of the playing time, as a normal exit does.
        if (GameStartEntry.EnterGame)
            MsgDispatcher.SendMessage(GlobalEventType.MineGameExitLogic);
        GameStartEntry.EnterGame = false;
        SaveQueue.Discard();
        DataManagerPool.SetSaveDisabled(true);
        Clear();
        AdsManager.Reset();
        GlobalData.PauseGame(false);
        GameFrameEntry.Shutdown();
        // Some modules create objects again while they shut down.
        Clear();
        World.Current.Routines.StopAll();
        World.Current.Tweens.StopAll();
        MsgDispatcher.ClearEvent();
        UserDataPrefs.Reset();
        Safely.Call(prepare, static prepare => prepare());
        PatchManager.Install();
        Scenes.LoadNow(scene);
        if (hasTools)
            ToolBox.Open();

        static void Clear()
        {
            foreach (var root in World.Current.Roots.ToArray())
                root.Destroy();
        }
    }

    /// <summary>Restarts the game after the current frame, behind a dark transition. See <see cref="Restart"/>.</summary>
    public static void RestartSoon(Action? prepare = null, string scene = FirstScene)
    {
        DataManagerPool.SetSaveDisabled(true);
        World.Current.Routines.Start(Restart());

        IEnumerator Restart()
        {
            var isDark = false;
            TransitionAnima.I.Hide(() => isDark = true);
            yield return Wait.For(() => isDark);
            yield return Wait.EndOfFrame;
            Startup.Restart(prepare ?? (static () => { }), scene);
            TransitionAnima.I.Show();
        }
    }

    /// <summary>
    /// Defines two short names for templates: <c>screen</c> for a screen or cell whose children code finds by name, and
    /// <c>words</c> for a text from the language files.
    /// </summary>
    public static void DefineElements()
    {
        TemplateReader.Define("screen", "UIOutlet");
        TemplateReader.Define("words", "Text", "UILangText");
    }

    /// <summary>Defines the fonts. Chinese characters come from a second font, because the Latin fonts lack them.</summary>
    static void DefineFonts()
    {
        var title = Font("Fredoka-SemiBold");
        var body = Font("Fredoka-Medium");
        var chinese = Font("ZCOOLKuaiLe");
        TMPFontRecord.Define("Title", [title, chinese]);
        TMPFontRecord.Define("Body", [body, chinese], bold: [title, chinese]);
    }

    static Font Font(string name) => BundleStore.Content.Load<Font>("Font/" + name);
}
