using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;
using Zoqa.Guide;
using Zoqa.MainMenu;
using Zoqa.Play;

namespace Zoqa.Tests.Flow;

/// <summary>Runs the whole game with its real content.</summary>
public abstract class GameRun : SavedDataTest
{
    /// <summary>Loaded once for all tests.</summary>
    static readonly BundleStore content = new(ContentFolder.Find()) { IsDeterministic = true };

    /// <summary>A Wednesday without special events, so that no test depends on the real date.</summary>
    static readonly DateTime now = new(2027, 3, 3, 12, 0, 0, DateTimeKind.Utc);

    readonly BundleStore contentBefore = BundleStore.Content;
    readonly SynchronizationContext? contextBefore = SynchronizationContext.Current;
    readonly ForgottenSaves saves = new();
    Offscreen? host;

    protected List<string> Errors { get; } = [];

    protected GameRun()
    {
        BundleStore.Content = content;
        Platform.Calendar = static () => now;
        Log.Written += Note;
        RandomHelper.Seed(1);
        GuideControl.TeachesNewPlayers = false;
    }

    public override void Dispose()
    {
        Close();
        Platform.Calendar = null;
        Log.Written -= Note;
        BundleStore.Content = contentBefore;
        SynchronizationContext.SetSynchronizationContext(contextBefore);
        TestLanguage.Use(ELangType.EN);
        base.Dispose();
    }

    protected void Open()
    {
        _ = new World();
        host = new(54, 96);
        Startup.Begin(Startup.FirstScene, "en");
    }

    /// <summary>Opens the game and the board. Players who have played before first see the start screen.</summary>
    protected void OpenLevel()
    {
        Open();
        Enter();
        if (GameFrameEntry.GetModule<UIModule>().GetUI<StartUI>() is { } home)
        {
            home.StartLevel();
            RunUntil(static () => GameFrameEntry.GetModule<UIModule>().GetUI<NewMainLevelPlayUI>() is { isInstance: true });
        }
        RunUntil(static () => GameControl.I?.Boxes is [{ boxInfo: not null }, ..]);
    }

    protected void Close()
    {
        host?.Dispose();
        host = null;
        GameObject.FindObjectOfType<GameStartEntry>()?.GameObject.Destroy();
        GameFrameEntry.Shutdown();
        MsgDispatcher.ClearEvent();
        UserDataPrefs.Reset();
        ConfigRead.Source = null;
        GameStartEntry.EnterGame = false;
        // Developer tools that are still open would react to the next Escape.
        DeviceServices.CloseFrontmost = null;
    }

    /// <summary>Opens the shop as soon as the title allows it.</summary>
    protected void Enter() => RunUntil(static () =>
    {
        if (WXStartUI.instance is { Open: { GameObject.ActiveInHierarchy: true } open })
            open.Click();
        return WXStartUI.instance == null;
    });

    protected void RunUntil(Func<bool> until)
    {
        for (var end = Time.RealNow + 30; !until();)
        {
            Assert.True(Time.RealNow < end, "The condition was not met in time");
            RunFrame();
        }
    }

    protected void RunFrame()
    {
        host!.Frame();
        if (saves.Find() is { } forgotten)
            Assert.Fail(forgotten);
    }

    protected void PressEscape()
    {
        Input.KeyDown(Key.Escape);
        Input.KeyUp(Key.Escape);
        RunFrame();
        RunFrame();
    }

    void Note(LogLevel level, string message)
    {
        if (level == LogLevel.Error)
            Errors.Add(message);
    }
}
