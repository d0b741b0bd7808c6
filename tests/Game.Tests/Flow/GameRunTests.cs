/*
 * Runs the whole game through start, title, exit and restart, and checks that nothing of the old
 * run reaches the new one. The helpers of GameRun open the game and run frames until a condition
 * holds. Many tests end by checking that no error was logged, as an object left over from before a
 * restart would show itself mainly in that way.
 */
using Zoqa.Ads;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;
using Zoqa.LevelUI;
using Zoqa.MainMenu;

namespace Zoqa.Tests.Flow;

public sealed class GameRunTests : GameRun
{
    [Fact]
    public void Next_start_shows_the_same_cards()
    {
        Open();
        Assert.NotNull(WXStartUI.instance);
        Enter();
        // Without a saved game, the title leads straight to the board.
        Assert.Equal(LevelControl.LevelSceneName, Scenes.Current);
        // The boxes may not be filled yet, and two empty lists would be equal without proving
        // anything.
        RunUntil(static () => Cards().Exists(static card => card > 0));
        var cards = Cards();

        Close();
        Open();
        Enter();
        Assert.Equal(cards, Cards());
        Assert.Empty(Errors);
    }

    /// <summary>In full screen, there is no other way to leave the game.</summary>
    [Fact]
    public void Escape_at_the_title_asks_whether_to_leave()
    {
        Platform.QuitRequested = false;
        Open();
        RunUntil(static () => WXStartUI.instance!.Open.GameObject.ActiveInHierarchy);
        // Escape opens the question, closes it and opens it again, and none of this leaves the
        // game.
        foreach (var isAsked in (bool[])[true, false, true])
        {
            PressEscape();
            Assert.Equal((isAsked, false), (GameObject.Find("troubleGoOn") != null, Platform.QuitRequested));
        }
        GameObject.Find("troubleGoOn")!.GetComponent<Button>()!.Click();
        RunFrame();
        Assert.True(Platform.QuitRequested);
        // The request is static. It is withdrawn to go on with the same game and to keep it from
        // later tests.
        Platform.QuitRequested = false;
        Enter();
        RunUntil(static () => MainLevelPlayUICtrl.I.IsFree);
        // The earlier presses of Escape must not take effect on the board, where Escape opens the
        // settings.
        Assert.Null(GameFrameEntry.GetModule<UIModule>().GetUI<NewSettingUI>());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Leaving_the_game_removes_all_its_objects()
    {
        Open();
        RunUntil(() => GameStartEntry.EnterGame);
        MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        RunFrame();
        Assert.Null(GameObject.FindObjectOfType<GameStartEntry>());
        Assert.False(GameStartEntry.EnterGame);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Playing time is reported every half minute, so the time since the last report would be missing without another one.
    /// </summary>
    [Fact]
    public void Playing_time_is_reported_before_another_game_starts()
    {
        OpenLevel();
        // The list of reports is fetched before the restart, so that both checks look at the same
        // one.
        var (reports, end) = (((OfflineServices)SdkBridge.Services).Reports, Time.RealNow + 2);
        RunUntil(() => Time.RealNow > end);
        Assert.DoesNotContain(reports.Latest, static report => report.Name == "gaming");
        Startup.Restart(static () => { });
        // No frame runs after the restart, so the report has to be sent within the call itself.
        Assert.Contains(reports.Latest, static report => report.Name == "gaming");
        Assert.False(GameStartEntry.EnterGame);
    }

    [Fact]
    public void Restart_cancels_everything_in_progress()
    {
        OpenLevel();
        var screens = GameFrameEntry.GetModule<UIModule>();
        var shop = screens.Show<TabStore2UI>();
        RunUntil(() => shop.isInstance);
        // Null means that the callback has not run at all, neither with success nor with failure.
        bool? watched = null;
        var isLate = false;
        AdsManager.ShowVide(VideFlag.Flag1, success => watched = success);
        RunUntil(() => screens.GetUI<VideoBreakUI>() != null);
        shop.CloseSelf();
        // At the restart, a video break is running, this screen has just been requested and a
        // delayed call is waiting. None of them may finish in the new game.
        screens.Show<MulCollectionUI>(ConfigMgr.Instance.dicGrades[1]);
        Tween.Call(0.1f, () => isLate = true);
        Startup.Restart(static () => { });
        RunUntil(static () => GameStartEntry.EnterGame);
        Enter();
        Assert.Null(watched);
        Assert.False(isLate);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Restart_during_a_break_closes_the_pop_up_behind_it()
    {
        OpenLevel();
        var screens = GameFrameEntry.GetModule<UIModule>();
        var popUp = screens.Show<MulCollectionUI>(ConfigMgr.Instance.dicGrades[1]);
        RunUntil(() => popUp.isInstance);
        AdsManager.ShowVide(VideFlag.Flag1, static _ => { });
        // Here both screens are fully loaded, with the break in front of the pop-up, so the
        // restart has to close one that is covered.
        RunUntil(() => screens.GetUI<VideoBreakUI>() is { isInstance: true });
        Startup.Restart(static () => { });
        Assert.Empty(Errors);
    }

    [Fact]
    public void Restart_closes_open_settings()
    {
        OpenLevel();
        var settings = GameFrameEntry.GetModule<UIModule>().Show<NewSettingUI>();
        RunUntil(() => settings.isInstance);
        Startup.Restart(static () => { });
        // Settings that still listened to the size of the screen would now act on destroyed
        // objects and log an error.
        Screen.Resized.Raise();
        Assert.Empty(Errors);
    }

    /// <summary>Newer content with other tables may have been downloaded since the start.</summary>
    [Fact]
    public void Restart_reads_the_tables_again()
    {
        OpenLevel();
        // The emptied table serves as a mark: it has rows again only if the restart really reads
        // the tables.
        ConfigMgr.Instance.dicLargeNum.Clear();
        Startup.Restart(static () => { });
        Enter();
        Assert.NotEmpty(ConfigMgr.Instance.dicLargeNum);
        Assert.Empty(Errors);
    }

    static List<int> Cards() => [.. BoxControl.I.boxInfos.SelectMany(static box => box.CardIDs)];
}
