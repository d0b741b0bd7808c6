/*
 * Follows a new player through many visits to the start screen, and checks that entries appear one
 * at a time and are explained without getting in the way. Begin starts the game as a new player,
 * raises him to level 2 and notes the entries he already has in known. Come makes a visit and Look
 * waits for the explanation, closing what opens by itself. New then returns the entries that have
 * appeared since its last call and adds them to known, so asking twice gives nothing the second
 * time.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.Guide;
using Zoqa.MainMenu;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Menu;

public sealed class FirstVisitsTests : GameRun
{
    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    static StartUICtrl Control => StartUICtrl.I;

    static readonly DateTime evening = new(2027, 3, 3, 18, 0, 0, DateTimeKind.Utc);

    readonly HashSet<DynamicBtn> known = [];

    /// <summary>
    /// Counts the red dots a player would see: the entry is shown, has a value above zero and may
    /// call for attention now.
    /// </summary>
    static int Dots => Control.Entries.Count(static entry => Control.IsShown(entry) && RedDotSystem.I.GetValue(RedDotPath.Of(entry.Id)) > 0 && Control.MayCall(entry));

    static HashSet<DynamicBtn> Shown => [.. Control.Entries.Where(Control.IsShown).Select(static entry => entry.Id)];

    [Fact]
    public void New_players_find_one_entry_after_the_other_and_each_says_what_it_is_for()
    {
        Begin();
        Come(StartOpenReason.PassLevelBack);
        var first = Assert.Single(New());
        Assert.NotEqual("", Hello());

        // Nobody is kept from going on: the next one waits until he has looked behind the first, or has played for a while.
        Come(StartOpenReason.LevelBack);
        Assert.Empty(New());
        // Visiting the first entry allows the next one, but not during this visit: New stays empty
        // until Come is called again.
        Control.Enter(Control.Find(first)!);
        Screens.CloseAllExclude<StartUI>();
        Frames(static () => Control.CheckComPop);
        Look();
        Assert.Empty(New());
        Come(StartOpenReason.LevelBack);
        Assert.NotEqual(first, Assert.Single(New()));

        for (var visit = 0; visit < 24; visit++)
        {
            // Two visits are made each evening, ten minutes apart. Visit 4 is at minute 0 of
            // evening 2, visit 5 at minute 10 of the same evening.
            var (minutes, evenings) = (10 * (visit % 2), visit / 2);
            Platform.Calendar = () => evening.AddDays(evenings).AddMinutes(minutes);
            MsgDispatcher.SendMessage(GlobalEventType.GamePause, false);
            Come(StartOpenReason.LoginEnter);
            // The result is kept because a second call would return an empty list. From the fifth
            // visit on, the later visit of an evening may bring nothing but CityEventItem.
            var news = New();
            Assert.InRange(news.Count, 0, 1);
            // In the beginning every visit brings one, later every evening.
            Assert.True(visit < 4 || minutes == 0 || news is [] or [DynamicBtn.CityEventItem]);
            Assert.InRange(Dots, 0, 3);
        }
        // After 24 visits no open entry may be left that the player has not met.
        Assert.Equal(Control.Entries.Count(static entry => entry.IsOpen()), known.Count);

        // When there is news everywhere he hears first of what he can collect.
        foreach (var entry in Control.Entries.Where(static entry => entry.HasNews != null))
            RedDotSystem.I.ChangeValue(RedDotPath.Of(entry.Id), 1);
        // Every entry that can have news has a dot now, yet of these three just the sign-in entry
        // may call.
        Assert.Equal([DynamicBtn.SignEntryItem], ((DynamicBtn[])[DynamicBtn.SignEntryItem, DynamicBtn.EmailItem, DynamicBtn.CityIllustrateItem])
            .Where(static id => Control.MayCall(Control.Find(id)!)));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_an_entry_says_never_lies_over_another_place_and_comes_when_the_player_is_back(bool hasBegun)
    {
        Begin();
        Control.Show(StartOpenReason.PassLevelBack);
        // The condition uses up the new entry, so it is true a single time and the wait has to end
        // right there.
        Frames(() => New().Count == 1);
        // With true, the explanation is already on the screen when the button is clicked; with
        // false, it is still to come.
        if (hasBegun)
            Frames(static () => Screens.GetUI<ForceGuideUI>() != null);
        // The finger was already on the button when the words came.
        Screens.GetUI<StartUI>()!.Get<Button>("setBtn").Click();
        Assert.NotNull(Screens.GetUI<NewSettingUI>());
        for (var end = Time.RealNow + 3; Time.RealNow < end;)
        {
            Frame();
            Assert.Null(Screens.GetUI<ForceGuideUI>());
        }

        Screens.Close<NewSettingUI>();
        // The explanation was held back, not lost. Once Escape has dismissed it, it must stay away
        // for three seconds, and no other entry may take its place.
        Frames(static () => Hello() != "");
        PressEscape();
        for (var end = Time.RealNow + 3; Time.RealNow < end; Frame())
            Assert.Equal("", Hello());
        Assert.Empty(New());
        Assert.Empty(Errors);
    }

    [Fact]
    public void New_players_hear_of_one_thing_at_a_visit()
    {
        Begin();
        var told = new List<StartUIPopType>();
        StartUIPopType[] news = [StartUIPopType.OnlineRewardUI, StartUIPopType.BackPackageUI];
        foreach (var type in news)
        {
            Control.AddStartUIDoor(type, _ =>
            {
                // The door notes its type when it is opened, so told holds the order in which the
                // player saw the news.
                told.Add(type);
                return Screens.Show<Notice>();
            });
            Control.AddStartUIPopType(type);
        }
        for (var visit = 1; visit <= news.Length; visit++)
        {
            Control.Show(StartOpenReason.LoginEnter);
            Frames(static () => Screens.GetUI<Notice>() is { isInstance: true });
            Screens.Close<Notice>();
            Frames(static () => Control.CheckComPop);
            // Both were waiting from the start, but the first visit opens just OnlineRewardUI and
            // the second adds BackPackageUI.
            Assert.Equal(news[..visit], told);
        }
        Assert.Empty(Errors);
    }

    void Begin()
    {
        // Set before the game is opened, so that it already applies to the first screen.
        GuideControl.TeachesNewPlayers = true;
        Open();
        Enter();
        while (CharacterInfoControl.I.ChaLevel < 2)
            CharacterInfoControl.I.UpGrade(100);
        // What is there from the beginning does not count as new.
        known.UnionWith(Shown);
    }

    /// <summary>To the start screen, until it has said what it has to say. Whatever opens by itself is closed.</summary>
    void Come(StartOpenReason reason)
    {
        // An old explanation has to go first, because Look stops as soon as it finds any text.
        if (Hello() != "")
            PressEscape();
        Control.Show(reason);
        Look();
    }

    /// <summary>Closes what lies over the start screen, and waits for what it says then.</summary>
    void Look()
    {
        // Waits at most eight seconds. Running out of time is no failure here, as a visit may have
        // nothing to say; the callers check the result.
        for (var end = Time.RealNow + 8; Time.RealNow < end && Hello() == ""; Frame())
            if (Screens.GetUI<StartUI>() is { isInstance: true } && !Control.CheckComPop)
                PressEscape();
    }

    /// <summary>Those that were not there the last time.</summary>
    List<DynamicBtn> New() => [.. Shown.Where(known.Add)];

    /// <summary>
    /// Gives an empty string if the guide is missing, still loading or without its speech bubble,
    /// so callers can compare the text without a null check.
    /// </summary>
    static string Hello() => Screens.GetUI<ForceGuideUI>() is { isInstance: true } guide && guide.Get("tech_entry").ActiveSelf ? guide.Get<Text>("entryText").Value : "";

    /// <summary>
    /// A plain screen that takes the place of a real pop-up, using an existing layout.
    /// </summary>
    sealed class Notice : BaseUI
    {
        public override string UIPath => "MainMenu/TipUI";
    }
}
