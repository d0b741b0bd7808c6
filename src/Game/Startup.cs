using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Templates;
using Zoqa.Engine.Typography;

namespace Zoqa;

/// <summary>What every host does before the first frame, whether it has a window or not.</summary>
public static class Startup
{
    public const string FirstScene = "Start";

    /// <summary>The names under which features sort their pictures, from back to front.</summary>
    static readonly string[] sortingLayers =
        ["Default", "UIMain", "UIWindow", "UIPopup", "UITip", "UIAlert", "UIStory", "UIMessage", "Top"];

    static bool hasTools;

    /// <summary>Sees which content is the newest, and reads the first scene with its pictures beside whatever the host does before it begins.</summary>
    public static void Prepare(string scene)
    {
        DefineElements();
        PatchManager.Install();
        BundleStore.Content.ReadAhead(AssetPath.Scene(scene));
    }

    /// <param name="language">Stands for the system's, such as "en" or "zh-CN".</param>
    /// <param name="withTools">For developers: the framework writes its log, and what only test builds have is there.</param>
    public static void Begin(string scene, string? language, bool withTools = false)
    {
        Platform.Language = language ?? Platform.Language;
        CLog.SetIsShowLog(withTools);
        GameFrameEntry.ChangeGame = LoginControl.BeginAnew;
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

    /// <summary>The game begins once more, between two frames. What the last start wanted to save is forgotten.</summary>
    /// <param name="prepare">Sees to the player's files.</param>
    /// <param name="scene">Another game of the program may begin in its place.</param>
    public static void Again(Action prepare, string scene = FirstScene)
    {
        // Nobody else tells the reports how long was played since the last one.
        if (GameStartEntry.EnterGame)
            MsgDispatcher.SendMessage(GlobalEventType.MineGameExitLogic);
        GameStartEntry.EnterGame = false;
        SaveQueue.Forget();
        DataManagerPool.SetSaveDisabled(true);
        Clear();
        AdsManager.Reset();
        GlobalData.PauseGame(false);
        GameFrameEntry.Shutdown();
        // Some have made a helper anew, only to take leave of it.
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

    /// <summary>The same behind a curtain, after the running frame.</summary>
    public static void AgainSoon(Action? prepare = null, string scene = FirstScene)
    {
        DataManagerPool.SetSaveDisabled(true);
        World.Current.Routines.Start(Restart());

        IEnumerator Restart()
        {
            var isDark = false;
            TransitionAnima.I.Hide(() => isDark = true);
            yield return Wait.For(() => isDark);
            yield return Wait.EndOfFrame;
            Again(prepare ?? (static () => { }), scene);
            TransitionAnima.I.Show();
        }
    }

    /// <summary>The game's own short words for templates: a screen or cell whose children code finds by name, and a text by its key.</summary>
    public static void DefineElements()
    {
        TemplateReader.Define("screen", "UIOutlet");
        TemplateReader.Define("words", "Text", "UILangText");
    }

    /// <summary>Chinese letters, which the Latin fonts lack, come from the one behind them.</summary>
    static void DefineFonts()
    {
        var (title, body, chinese) = (Font("Fredoka-SemiBold"), Font("Fredoka-Medium"), Font("ZCOOLKuaiLe"));
        TMPFontRecord.Define("Title", [title, chinese]);
        TMPFontRecord.Define("Body", [body, chinese], bold: [title, chinese]);
    }

    static Font Font(string name) => BundleStore.Content.Load<Font>("Font/" + name);
}
