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
    public void It_runs_from_its_first_picture_into_the_level_and_knows_it_again_the_next_time()
    {
        Open();
        Assert.NotNull(WXStartUI.instance);
        Enter();
        Assert.Equal(LevelControl.LevelSceneName, Scenes.Current);
        Frames(static () => Cards().Exists(static card => card > 0));
        var cards = Cards();

        Close();
        Open();
        Enter();
        Assert.Equal(cards, Cards());
        Assert.Empty(Errors);
    }

    /// <summary>In a full screen there is no other way out.</summary>
    [Fact]
    public void Escape_at_the_title_asks_before_the_game_ends_and_opens_nothing_behind_it()
    {
        Platform.QuitRequested = false;
        Open();
        Frames(static () => WXStartUI.instance!.Open.GameObject.ActiveInHierarchy);
        foreach (var isAsked in (bool[])[true, false, true])
        {
            PressEscape();
            Assert.Equal((isAsked, false), (GameObject.Find("troubleGoOn") != null, Platform.QuitRequested));
        }
        GameObject.Find("troubleGoOn")!.GetComponent<Button>()!.Click();
        Frame();
        Assert.True(Platform.QuitRequested);
        Platform.QuitRequested = false;
        Enter();
        Frames(static () => MainLevelPlayUICtrl.I.IsFree);
        Assert.Null(GameFrameEntry.GetModule<UIModule>().GetUI<NewSettingUI>());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Leaving_it_takes_everything_down()
    {
        Open();
        Frames(() => GameStartEntry.EnterGame);
        MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        Frame();
        Assert.Null(GameObject.FindObjectOfType<GameStartEntry>());
        Assert.False(GameStartEntry.EnterGame);
        Assert.Empty(Errors);
    }

    /// <summary>Reports come every half minute, and what was played since the last one would be missing.</summary>
    [Fact]
    public void Whoever_leaves_for_another_game_has_told_how_long_he_played()
    {
        OpenLevel();
        var (reports, end) = (((OfflineServices)SdkBridge.Services).Reports, Time.RealNow + 2);
        Frames(() => Time.RealNow > end);
        Assert.DoesNotContain(reports.Latest, static report => report.Name == "gaming");
        Startup.Again(static () => { });
        Assert.Contains(reports.Latest, static report => report.Name == "gaming");
        Assert.False(GameStartEntry.EnterGame);
    }

    [Fact]
    public void What_was_on_its_way_when_it_begins_anew_never_arrives()
    {
        OpenLevel();
        var screens = GameFrameEntry.GetModule<UIModule>();
        var shop = screens.Show<TabStore2UI>();
        Frames(() => shop.isInstance);
        bool? watched = null;
        var isLate = false;
        AdsManager.ShowVide(VideFlag.Flag1, success => watched = success);
        Frames(() => screens.GetUI<VideoBreakUI>() != null);
        shop.CloseSelf();
        screens.Show<MulCollectionUI>(ConfigMgr.Instance.dicGrades[1]);
        Tween.Call(0.1f, () => isLate = true);
        Startup.Again(static () => { });
        Frames(static () => GameStartEntry.EnterGame);
        Enter();
        Assert.Null(watched);
        Assert.False(isLate);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Whoever_leaves_during_a_break_leaves_the_pop_up_behind_it_too()
    {
        OpenLevel();
        var screens = GameFrameEntry.GetModule<UIModule>();
        var popUp = screens.Show<MulCollectionUI>(ConfigMgr.Instance.dicGrades[1]);
        Frames(() => popUp.isInstance);
        AdsManager.ShowVide(VideFlag.Flag1, static _ => { });
        Frames(() => screens.GetUI<VideoBreakUI>() is { isInstance: true });
        Startup.Again(static () => { });
        Assert.Empty(Errors);
    }

    [Fact]
    public void Settings_that_are_open_when_it_begins_anew_are_forgotten()
    {
        OpenLevel();
        var settings = GameFrameEntry.GetModule<UIModule>().Show<NewSettingUI>();
        Frames(() => settings.isInstance);
        Startup.Again(static () => { });
        Screen.Resized.Raise();
        Assert.Empty(Errors);
    }

    /// <summary>Newer content may have come meanwhile, with other tables.</summary>
    [Fact]
    public void A_game_that_begins_anew_reads_its_tables_anew()
    {
        OpenLevel();
        ConfigMgr.Instance.dicLargeNum.Clear();
        Startup.Again(static () => { });
        Enter();
        Assert.NotEmpty(ConfigMgr.Instance.dicLargeNum);
        Assert.Empty(Errors);
    }

    static List<int> Cards() => [.. BoxControl.I.boxInfos.SelectMany(static box => box.CardIDs)];
}
