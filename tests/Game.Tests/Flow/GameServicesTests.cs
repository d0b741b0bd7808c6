/*
 * Checks the services that the running game offers its features: short messages, notifications,
 * questions, rewarded breaks and the language. The constructor opens the game and passes the
 * title, so each test begins on the board and goes to the start screen by leaving it. The tests
 * look for objects by name and read their texts, and wait with RunUntil because most texts appear
 * some frames later.
 */
using System.Text.RegularExpressions;
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.MainMenu;

namespace Zoqa.Tests.Flow;

public sealed partial class GameServicesTests : GameRun
{
    public GameServicesTests()
    {
        Open();
        Enter();
    }

    [Fact]
    public void Messages_are_shown_one_after_the_other()
    {
        foreach (var message in (string[])["one", "two", "one"])
            GlobalData.Device.ShowToast(message);
        // Each wait goes on from where the last one ended, so together they prove the order. The
        // last one shows that the text disappears when no message is left.
        RunUntil(static () => Shown("text") == "one");
        RunUntil(static () => Shown("text") == "two");
        RunUntil(static () => Shown("text") == null);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Message_at_the_title_is_shown_on_the_start_screen()
    {
        // The constructor has already started a game. Leaving the board before closing it makes
        // the next start lead to the start screen.
        LevelModelChangeCtrl.I.Current.Leave();
        RunUntil(static () => StartUICtrl.I.CheckComPop);
        Close();
        Open();
        RunUntil(static () => GameStartEntry.EnterGame);
        // The title still covers the game at this point, so the message has to be kept until the
        // player has entered.
        GlobalData.Device.ShowToast("no server");
        Enter();
        RunUntil(static () => Shown("text") == "no server");
    }

    [Fact]
    public void Notification_comes_at_its_time_unless_it_is_cancelled()
    {
        // The format "s" drops fractions of a second: 12:00:01.7 becomes 12:00:01, so a
        // notification may come up to a second early.
        foreach (var (id, seconds) in ((string, int)[])[("taken back", 1), ("tea is ready", 2)])
            SDKToolManager.CreateNotify(new(id, id, TimeUtil.LocalNow.AddSeconds(seconds).ToString("s")));
        SDKToolManager.ClearNotify("taken back");
        RunUntil(static () => Shown("text") != null);
        // The cancelled one was due first, so its text would have been found here.
        Assert.Equal("tea is ready", Shown("text"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Notification_calls_the_player_back_and_opens_a_feature()
    {
        var calls = 0;
        Platform.RequestAttention = () => calls++;
        LevelModelChangeCtrl.I.Current.Leave();
        RunUntil(static () => StartUICtrl.I.CheckComPop);
        // The first round runs without the consent of the player, the second with it. The text
        // appears in both, but attention is requested just once in all.
        foreach (var isAllowed in (bool[])[false, true])
        {
            SDKToolManager.CreateNotify(new("tea", "tea", TimeUtil.LocalNow.AddSeconds(1).ToString("s"))
            {
                mParams = """{"CM_ACTION": "PersonalizeSetItem"}""",
            });
            if (isAllowed)
            {
                GameFrameMono.EnterHomeUI();
                GameObject.Find("btnTrue")!.GetComponent<Button>()!.Click();
            }
            // The window loses the focus before the notification is due, and gets it back once the
            // text is shown.
            Platform.FocusChanged.Raise(false);
            RunUntil(static () => Shown("text") != null);
            Platform.FocusChanged.Raise(true);
            RunUntil(static () => Shown("text") == null);
        }
        Platform.RequestAttention = null;
        Assert.Equal(1, calls);
        // The start screen is no longer free, because the action in the parameters has opened a
        // feature.
        RunUntil(static () => !StartUICtrl.I.CheckComPop);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Escape_on_the_start_screen_asks_whether_to_leave()
    {
        Platform.QuitRequested = false;
        LevelModelChangeCtrl.I.Current.Leave();
        RunUntil(static () => StartUICtrl.I.CheckComPop);
        PressEscape();
        Assert.Equal("Close the shop and leave the game?", Shown("content"));
        PressEscape();
        Assert.Null(Shown("content"));

        // A question without a second way must not be dismissed with Escape, so its text stays.
        ConfirmTips.ShowConfirm("Only one way on", "ConfirmUI_again", null);
        PressEscape();
        Assert.Equal("Only one way on", Shown("content"));
        Assert.False(Platform.QuitRequested);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Short_break_is_rewarded_like_a_video()
    {
        // The value stays null until the callback runs, which tells a refusal from a break that
        // has not ended.
        bool? watched = null;
        AdsManager.ShowVide(VideFlag.Flag1, success => watched = success);
        RunUntil(() => watched != null);
        Assert.True(watched);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Change_of_language_applies_to_all_texts_immediately()
    {
        // English words must be on the screen first, or the check below would pass without any
        // change. No frame runs in between, so the texts have to change within the assignment.
        RunUntil(static () => Texts().Any(static text => Word().IsMatch(text)));
        GameFrameEntry.GetModule<LangModule>().LangType = ELangType.ZH_CN;
        Assert.DoesNotContain(Texts(), static text => Word().IsMatch(text));
    }

    static IEnumerable<string> Texts() => World.Current.Roots
        .SelectMany(static root => root.GetComponentsInChildren<Text>()).Select(static text => text.Value);

    static string? Shown(string name) => GameObject.Find(name)?.GetComponent<Text>()?.Value;

    /// <summary>
    /// Two Latin letters in a row count as a word, so "OK" is found but "x2" is not.
    /// </summary>
    [GeneratedRegex("[A-Za-z]{2}")]
    private static partial Regex Word();
}
