using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Tests.Data;

namespace Zoqa.Tests.Flow;

/// <summary>Runs the whole game with its real content, as hosts do.</summary>
public sealed class GameRunTests : SavedDataTest
{
    readonly BundleStore contentBefore = BundleStore.Content;
    readonly SynchronizationContext? contextBefore = SynchronizationContext.Current;
    readonly List<string> errors = [];
    Offscreen? host;

    public GameRunTests()
    {
        BundleStore.Content = new(ContentFolder.Find()) { Repeatable = true };
        Log.Written += Note;
    }

    public override void Dispose()
    {
        Close();
        Log.Written -= Note;
        BundleStore.Content = contentBefore;
        SynchronizationContext.SetSynchronizationContext(contextBefore);
        LangModule.GetAPPLangType(LocalELangLibrary.EN, ELangType.EN);
        base.Dispose();
    }

    [Fact]
    public void It_runs_from_its_first_picture_into_the_level_and_knows_it_again_the_next_time()
    {
        Open();
        Assert.NotNull(WXStartUI.instance);
        Frames(() => WXStartUI.instance == null);
        Assert.Equal(LevelControl.LevelSceneName, Scenes.Current);
        var cards = Cards();
        Assert.Contains(cards, static card => card > 0);

        Close();
        Open();
        Frames(() => WXStartUI.instance == null);
        Assert.Equal(cards, Cards());
        Assert.Empty(errors);
    }

    [Fact]
    public void Leaving_it_takes_everything_down()
    {
        Open();
        Frames(() => GameStartEntry.EnterGame);
        MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        host!.Frame();
        Assert.Null(GameObject.FindObjectOfType<GameStartEntry>());
        Assert.False(GameStartEntry.EnterGame);
        Assert.Empty(errors);
    }

    static List<int> Cards() => [.. BoxControl.I.boxInfos.SelectMany(static box => box.CardIDs)];

    void Open()
    {
        _ = new World();
        host = new(54, 96);
        Startup.Begin(Startup.FirstScene, "en");
    }

    void Close()
    {
        host?.Dispose();
        host = null;
        GameObject.FindObjectOfType<GameStartEntry>()?.GameObject.Destroy();
        GameFrameEntry.Shutdown();
        MsgDispatcher.ClearEvent();
        UserDataPrefs.Reset();
        GameStartEntry.EnterGame = false;
    }

    void Frames(Func<bool> until)
    {
        for (var end = Time.RealNow + 30; !until();)
        {
            Assert.True(Time.RealNow < end, "it never came");
            host!.Frame();
        }
    }

    void Note(LogLevel level, string message)
    {
        if (level == LogLevel.Error)
            errors.Add(message);
    }
}
