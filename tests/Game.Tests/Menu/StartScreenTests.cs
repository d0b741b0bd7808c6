/*
 * Runs the start screen frame by frame and checks its queue of pop-ups, its entry buttons, the map
 * with the van, the explanations for new players and the transitions to and from a level. The
 * constructor opens a level, so a test first prepares levels, pop-ups or table rows and then calls
 * Control.Show to get to the start screen. AddStartUIDoor says how a type of pop-up is opened, and
 * AddStartUIPopType puts one in the queue. RunUntil lets frames pass until a condition holds;
 * Control.CheckComPop is true when no pop-up is open or waiting. Clicks without a frame in between
 * test the moment before the screen can react.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;
using Zoqa.Guide;
using Zoqa.Letters;
using Zoqa.MainMenu;
using Zoqa.Map;
using Zoqa.Play;
using Zoqa.Profile;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Menu;

public sealed class StartScreenTests : GameRun
{
    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    static StartUICtrl Control => StartUICtrl.I;

    public StartScreenTests() => OpenLevel();

    [Fact]
    public void Waiting_pop_ups_open_one_after_another()
    {
        var seen = new List<StartUIPopType>();
        StartUIPopType[] added = [StartUIPopType.HangUpProfitUI, StartUIPopType.OnlineRewardUI, StartUIPopType.LoginRewardUI, StartUIPopType.EmailUI];
        foreach (var type in added)
        {
            Control.AddStartUIDoor(type, _ =>
            {
                seen.Add(type);
                return Screens.Show<Notice>();
            });
            Control.AddStartUIPopType(type);
        }
        // Queuing opens nothing as long as the start screen is not shown.
        Assert.Empty(seen);

        Control.Show(StartOpenReason.LevelBack);
        for (var i = 0; i < 4; i++)
        {
            RunUntil(() => Screens.GetUI<Notice>() is { isInstance: true });
            // While a pop-up is open, the start button must not begin a transition. The same click
            // after the loop must begin one.
            Screens.GetUI<StartUI>()!.Get<Button>("StartGameBtn").Click();
            Assert.Null(Screens.GetUI<TransitionUI>());
            Screens.Close<Notice>();
            // Lets the closing take effect before the next turn looks for a notice.
            RunFrame();
            RunFrame();
        }
        // The pop-ups open in an order of their own, not in the order of adding: HangUpProfitUI
        // was added first but comes second.
        Assert.Equal([StartUIPopType.OnlineRewardUI, StartUIPopType.HangUpProfitUI, StartUIPopType.LoginRewardUI, StartUIPopType.EmailUI], seen);
        RunUntil(static () => Control.CheckComPop);
        Screens.GetUI<StartUI>()!.Get<Button>("StartGameBtn").Click();
        Assert.NotNull(Screens.GetUI<TransitionUI>());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Every_open_feature_has_a_button_after_the_first_city()
    {
        while (CharacterInfoControl.I.ChaLevel < 2)
            CharacterInfoControl.I.UpGrade(100);
        Control.Show(StartOpenReason.PassLevelBack);
        RunUntil(static () => Control.CheckComPop);
        RunFrame();
        var (home, rows) = (Screens.GetUI<StartUI>()!.gameObject, ConfigMgr.Instance.dicHomeUIDyBtn);
        // A button is active exactly when its entry is open, so closed entries are checked as
        // well.
        Assert.All(Control.Entries, entry => Assert.Equal(entry.IsOpen(), home.FindDeep(rows[(int)entry.Id].btnPath)!.ActiveSelf));
        // At this stage no shown button may sit in a scrolling list, where it could be out of
        // sight.
        Assert.All(Control.Entries.Where(Control.IsShown), entry =>
            Assert.Null(home.FindDeep(rows[(int)entry.Id].btnPath)!.GetComponentInParent<ScrollRect_Rej>()));
        // A fixed list, because the comparison above would also hold if every entry were closed.
        DynamicBtn[] expected =
        [
            DynamicBtn.StickerShopItem, DynamicBtn.EmailItem, DynamicBtn.CityIllustrateItem, DynamicBtn.IllustratedItem,
            DynamicBtn.PosistionItem, DynamicBtn.SignEntryItem, DynamicBtn.OnlineItem, DynamicBtn.PersonalizeSetItem,
            DynamicBtn.ArchieveItem, DynamicBtn.StackEntryItem, DynamicBtn.HangUpProfitItem,
        ];
        Assert.All(expected, static id => Assert.True(Control.IsShown(Control.Find(id))));
    }

    [Fact]
    public void A_missing_desktop_shortcut_is_offered_and_pays_once()
    {
        // On other systems, a shortcut cannot lead to a test build.
        if (!OperatingSystem.IsLinux())
            return;
        static long Stickers() => ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi);
        var before = Stickers();
        // Without a desktop folder there is no place for a shortcut, so none is missing. Creating
        // the folder changes that.
        Assert.False(DesktopShortcut.IsMissing);
        var desktop = Directory.CreateDirectory(Platform.DesktopFolder);
        // In the second round the link exists but leads elsewhere, so it counts as missing again.
        // The total must still be 10 above the start, so the second shortcut pays nothing.
        for (var i = 0; i < 2; i++)
        {
            Assert.True(DesktopShortcut.IsMissing);
            var panel = Screens.Show<DYSlideUI>();
            RunUntil(() => panel.isInstance);
            panel.Get<Button>("btn_jump").Click();
            Assert.False(DesktopShortcut.IsMissing);
            Assert.Equal(before + 10, Stickers());
            // The broken link is replaced, not joined by a second one.
            var link = Assert.Single(desktop.GetFiles());
            Assert.Contains("Exec=\"" + Environment.ProcessPath, File.ReadAllText(link.FullName));
            // Make the shortcut invalid, as if the player had moved the program.
            File.WriteAllText(link.FullName, "[Desktop Entry]\nExec=\"/elsewhere/Zoqa\"\n");
            // The next round must get a new panel, not the one that is just closing.
            RunUntil(static () => Screens.GetUI<DYSlideUI>() == null);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void No_pop_up_opens_after_the_player_has_started_a_level()
    {
        Control.AddStartUIDoor(StartUIPopType.EmailUI, static _ => Screens.Show<Notice>());
        Control.Show(StartOpenReason.LevelBack);
        // The active NextTipBg is the sign that the start screen is ready for the click.
        RunUntil(static () => Screens.GetUI<StartUI>() is { isInstance: true } home && home.Get("NextTipBg").ActiveSelf);
        Screens.GetUI<StartUI>()!.Get<Button>("StartGameBtn").Click();
        // Queued after the click, while the start screen still exists. It must not open before
        // that screen is gone.
        Control.AddStartUIPopType(StartUIPopType.EmailUI);
        RunUntil(static () => Screens.GetUI<StartUI>() == null);
        Assert.Null(Screens.GetUI<Notice>());
    }

    [Fact]
    public void No_pop_up_opens_after_an_interrupted_drive()
    {
        Control.AddStartUIDoor<Notice>(StartUIPopType.EmailUI);
        Control.AddStartUIPopType(StartUIPopType.EmailUI);
        DriveTo(2);
        // Hiding the screen during the drive must not let the end of the drive open the waiting
        // pop-up.
        Control.Hide();
        RunUntil(static () => MapControl.Instance is { CarMoving: false });
        Assert.Null(Screens.GetUI<Notice>());
    }

    [Fact]
    public void Pop_ups_wait_while_the_start_screen_is_hidden()
    {
        Control.AddStartUIDoor<Notice>(StartUIPopType.LoginRewardUI);
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Control.CheckComPop);
        // Some quiet frames, so that the pop-up is not merely delayed by the opening of the
        // screen.
        for (var frame = 0; frame < 10; frame++)
            RunFrame();
        Screens.SetActive<StartUI>(false);
        Control.AddStartUIPopType(StartUIPopType.LoginRewardUI);
        Assert.Null(Screens.GetUI<Notice>());

        Screens.SetActive<StartUI>(true);
        // The request was kept while the screen was hidden. Showing the screen opens it within the
        // same call, without a frame in between.
        Assert.NotNull(Screens.GetUI<Notice>());
    }

    [Fact]
    public void Pop_ups_wait_until_a_question_is_answered()
    {
        Control.AddStartUIDoor(StartUIPopType.EmailUI, static _ => Screens.Show<Notice>());
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Control.CheckComPop);
        // An open question blocks the queue although the start screen is ready. Closing it is
        // enough for the pop-up to follow by itself.
        ConfirmTips.ShowConfirm("", null);
        Control.AddStartUIPopType(StartUIPopType.EmailUI);
        RunFrame();
        Assert.Null(Screens.GetUI<Notice>());

        ConfirmTips.CloseConfirm();
        RunUntil(static () => Screens.GetUI<Notice>() is { isInstance: true });
    }

    [Fact]
    public void Pop_ups_wait_while_the_player_looks_at_a_reward()
    {
        Control.AddStartUIDoor<Notice>(StartUIPopType.EmailUI);
        Control.AddStartUIPopType(StartUIPopType.EmailUI);
        Control.Show(StartOpenReason.LevelBack);
        // The reward lies over the start screen before the queue gets its turn. Ten frames with
        // both present show that the pop-up really waits.
        Screens.ShowForName(nameof(GetSpecialItemUI), new RewardData(6102, 1));
        RunUntil(static () => Screens.GetUI<StartUI>() is { isInstance: true });
        for (var frame = 0; frame < 10; frame++)
            RunFrame();
        Assert.Null(Screens.GetUI<Notice>());
        Screens.Close<GetSpecialItemUI>();
        RunUntil(static () => Screens.GetUI<Notice>() != null);
    }

    [Theory]
    [InlineData("setBtn", nameof(NewSettingUI))]
    [InlineData("jumpBtn", nameof(PersonalInfoUI))]
    public void Buttons_do_nothing_while_a_pop_up_opens(string button, string screen)
    {
        Control.AddStartUIDoor(StartUIPopType.EmailUI, static _ => Screens.Show<Notice>());
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Control.CheckComPop);
        // No frame passes between this and the click, so the button is pressed before the pop-up
        // has finished opening.
        Control.Open(StartUIPopType.EmailUI);
        Screens.GetUI<StartUI>()!.Get<Button>(button).Click();
        Assert.Null(Screens.GetUI(screen));

        Screens.Close<Notice>();
        RunUntil(static () => Control.CheckComPop);
        // The same button has to work afterwards, which shows that the pop-up was what held it
        // back.
        Screens.GetUI<StartUI>()!.Get<Button>(button).Click();
        Assert.NotNull(Screens.GetUI(screen));
    }

    [Fact]
    public void The_map_stays_visible_when_the_start_screen_opens_again()
    {
        // The second visit matters: it replaces a start screen that already had the map, and the
        // map must not disappear with the old one.
        for (var visit = 0; visit < 2; visit++)
        {
            Control.Show(StartOpenReason.LevelBack);
            for (var frame = 0; frame < 30; frame++)
                RunFrame();
        }
        Assert.True(MapControl.Instance!.GameObject.ActiveInHierarchy);
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(4, false)]
    [InlineData(4, true)]
    [InlineData(15, false)]
    public void The_van_always_arrives(int city, bool isHiddenDuringDrive)
    {
        DriveTo(city);
        if (isHiddenDuringDrive)
        {
            Assert.True(MapControl.Instance!.CarMoving);
            // Hiding and showing within one frame interrupts the drive halfway. The van must still
            // reach the city.
            Screens.SetActive<StartUI>(false);
            Screens.SetActive<StartUI>(true);
        }
        RunUntil(static () => !MapControl.Instance!.CarMoving);
        // The sound of the drive has to end with it, otherwise it would go on over the start
        // screen.
        Assert.DoesNotContain(GameObject.FindObjectsOfType<AudioSource>(), static source => source is { IsPlaying: true, Clip.Name: "cardrive" });
        Assert.Equal(MapCityState.Current, MapControl.Instance!.GameObject.FindDeep($"city-{city}")!.GetComponent<MapCity>()!.State);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_map_moves_back_to_the_van_gradually()
    {
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Control.CheckComPop);
        var (map, seen) = (MapControl.Instance!, new HashSet<float>());
        // Moves the view away from the van, so that there is a way back to animate.
        map.View.LookAt(map.GameObject.FindDeep("city-5")!.Transform);
        map.ResetCameraPosAnim();
        RunUntil(() =>
        {
            // Collects the different heights of the camera until it follows the van again. A jump
            // would leave one or two, a gradual movement leaves many.
            seen.Add(map.View.Eye.Transform.Position.Y);
            return map.View.Followed != null;
        });
        Assert.True(seen.Count > 5);
    }

    [Theory]
    [InlineData(2, "line-1")]
    [InlineData(4, "line-3")]
    [InlineData(4, "area-2")]
    public void Missing_parts_of_the_map_do_not_block_the_game(int city, string missing)
    {
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Control.CheckComPop);
        // The part is removed before the level rises, so the drive to the new city finds it
        // missing.
        MapControl.Instance!.GameObject.FindDeep(missing)!.Destroy();
        RunFrame();
        while (CharacterInfoControl.I.ChaLevel < city)
            CharacterInfoControl.I.UpGrade(100);
        Control.Show(StartOpenReason.PassLevelBack);
        // The start screen must become ready and log no error, even though the drive lacks a part
        // of its way.
        RunUntil(static () => Screens.GetUI<StartUI>() is { isInstance: true } start && start.Get("NextTipBg").ActiveSelf);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Postcards_show_the_new_city_as_soon_as_the_drive_begins()
    {
        while (CharacterInfoControl.I.ChaLevel < 2)
            CharacterInfoControl.I.UpGrade(100);
        // The player has reached level 2, but until the drive begins the postcard still names the
        // first city.
        Assert.Equal(Lang.Text("cityname_1"), CityOfPostcard());

        Control.Show(StartOpenReason.PassLevelBack);
        // No frame is run after Show, so the name must change when the drive starts, not when the
        // van arrives.
        Assert.Equal(Lang.Text("cityname_2"), CityOfPostcard());

        string CityOfPostcard()
        {
            var postcard = Screens.Show<ShareUI>();
            RunUntil(() => postcard.isInstance);
            var city = postcard.Get<Text>("cityName").Value;
            Screens.Close<ShareUI>();
            // Waits until the postcard is gone, so that the next call opens a new one instead of
            // finding this one.
            RunUntil(static () => Screens.GetUI<ShareUI>() == null);
            return city;
        }
    }

    [Fact]
    public void City_names_are_hidden_under_buttons()
    {
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Control.CheckComPop);
        var name = MapControl.Instance!.GameObject.FindDeep("city-1")!.FindDeep("plate")!;
        RunUntil(() => name.GetComponent<SpriteRenderer>()!.Color.A == 1);

        var (eye, button) = (MapControl.Instance.View.Eye, Screens.GetUI<StartUI>()!.Get("StartGameBtn").Transform);
        // The camera must stop following the van, which would pull it away from the place set
        // below.
        MapControl.Instance.View.Followed = null;
        // The way from the button to the name, measured in the world. If the button lies over x =
        // 2 and the name is at x = 5, the camera moves by 3 and the button then covers the name. Z
        // is left out, so the distance of the camera stays the same.
        var way = name.Transform.Position - eye.View.ToWorld(button.LocalToScreen(default));
        eye.Transform.Position += way with { Z = 0 };
        RunUntil(() => name.GetComponent<SpriteRenderer>()!.Color.A == 0);
        // Going back the same way uncovers the name, which must become fully visible again.
        eye.Transform.Position -= way with { Z = 0 };
        RunUntil(() => name.GetComponent<SpriteRenderer>()!.Color.A == 1);
    }

    [Theory]
    [InlineData(14)]
    [InlineData(15)]
    public void Buttons_do_not_cover_the_next_stop(int city)
    {
        while (CharacterInfoControl.I.ChaLevel < city)
            CharacterInfoControl.I.UpGrade(100);
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Control.CheckComPop);
        // Gives the camera a second to come to rest, as the position is measured just once.
        for (var end = Time.RealNow + 1; Time.RealNow < end; RunFrame()) { }
        var (map, home) = (MapControl.Instance!, Screens.GetUI<StartUI>()!);
        var stop = map.GameObject.FindDeep($"city-{city + 1}")!.GetComponent<MapCity>()!.Point;
        // Brings the stop from the map to the screen and then into the coordinates of the start
        // screen, where it can be compared with the button columns.
        var place = home.rectTransform.ScreenToLocal(map.View.Eye.WorldToScreen(stop.Position)).X;
        var (left, right) = (home.Get("objLeftup").RectTransform, home.Get("objRightup").RectTransform);
        // Half the width added to the middle of the left column gives its inner edge, and 60 units
        // are kept free beside it. With a middle of -480 and a width of 120, the edge is at -420
        // and the stop must not lie left of -360. The right side mirrors this.
        Assert.InRange(place, left.LocalPosition.X + left.Size.X / 2 + 60, right.LocalPosition.X - right.Size.X / 2 - 60);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_second_tap_on_a_closed_city_closes_its_speech_bubble(bool isAtEnd)
    {
        var last = ConfigMgr.Instance.cityDic.Count;
        // Runs just for the case at the end, once for every city but the last. Otherwise the level
        // stays as it is and city 3 is tapped.
        for (var city = 1; isAtEnd && city < last; city++)
            CharacterInfoControl.I.UpGrade(1000);
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Control.CheckComPop);
        var map = MapControl.Instance!.GameObject;
        var waiting = map.FindDeep($"city-{(isAtEnd ? last : 3)}")!.GetComponent<MapCity>()!;
        // Kept to check at the end that two quick taps do not leave the point larger or smaller
        // than before.
        var size = waiting.Point.LocalScale;
        for (var taps = 1; taps <= 2; taps++)
        {
            waiting.OnPointerClick(null!);
            RunFrame();
            // The first tap must open the bubble, the second must remove it.
            Assert.Equal(taps == 1, map.FindDeep("cityTipTex") != null);
        }
        for (var frame = 0; frame < 30; frame++)
            RunFrame();
        Assert.Equal(size, waiting.Point.LocalScale);
    }

    [Theory]
    [InlineData("1;17;25/13", "FuncEntryTravelFundItem", "FuncEntrySignItem")]
    [InlineData("0;17;25/13", "FuncEntryChristmasItem", "FuncEntryMidAutumnItem")]
    public void A_parameter_sets_the_side_and_order_of_buttons(string folding, string first, string second)
    {
        // Set before the screen is shown, so that the buttons are arranged by it.
        ConfigMgr.Instance.dicOnlineValue[1031].defaultValueA = folding;
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Control.CheckComPop);
        var row = Screens.GetUI<StartUI>()!.Get("objRightup").Transform;
        // The children are read in their order within the row. The slider is no entry and is left
        // out, so the first two names are those of buttons.
        var names = Enumerable.Range(0, row.ChildCount).Select(place => row.GetChild(place).GameObject.Name);
        Assert.Equal([first, second], names.Where(static name => name != "StartUSliderItem").Take(2));
    }

    [Fact]
    public void Buttons_of_one_group_share_a_carousel()
    {
        (int Id, string Name)[] group = [(2, "FuncEntryWeekChallItem"), (12, "FuncEntryCityEventItem"), (25, "FuncEntryTravelFundItem")];
        var rows = ConfigMgr.Instance.dicHomeUIDyBtn;
        // The entries get 101, 102 and 103, which differ but must still count as one group.
        foreach (var (i, (id, _)) in group.Index())
            rows[id].groupIndex = 101 + i;
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Control.CheckComPop);
        // All tests share the tables.
        foreach (var (id, _) in group)
            rows[id].groupIndex = 0;
        var home = Screens.GetUI<StartUI>()!.gameObject;
        // Distinct leaves one element if the three have the same parent list, but also if none of
        // them has one. The check for null rules out the second case.
        Assert.NotNull(Assert.Single(group.Select(entry => home.FindDeep(entry.Name)!.GetComponentInParent<ScrollRect_Rej>()).Distinct()));
    }

    [Fact]
    public void Every_button_can_be_tapped_even_if_there_are_many()
    {
        var rows = ConfigMgr.Instance.dicHomeUIDyBtn;
        // Six more entries with the ids 1000 to 1005, enough to fill more than the visible places.
        var (more, hasCome) = (Enumerable.Range(1000, 6).ToArray(), false);
        foreach (var id in more)
        {
            // The even ids get area 1 and the odd ones area 2, so both sides receive three more
            // buttons.
            rows.Add(id, new()
            {
                id = id, areaType = 1 + id % 2, rankIndex = 15,
                btnPath = $"entry-{id}", icon = "entry-mail", text = "StartEntry_Email",
            });
            // Entry 1000 stays closed until hasCome is set, which makes it appear while the screen
            // is already open.
            Control.AddFuncEntry(new((DynamicBtn)id, static () => { }) { IsOpen = () => id != more[0] || hasCome });
        }
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Control.CheckComPop);
        // The carousel keeps its place when another button appears.
        var height = PlaceOf($"entry-{more[^1]}").Y;
        hasCome = true;
        RunUntil(() => Player.IsClickable($"entry-{more[0]}"));
        Assert.Equal(height, PlaceOf($"entry-{more[^1]}").Y, 0.1f);
        // The names are gathered into a set now, because the rows they are read from are removed
        // just below.
        var unreached = Control.Entries.Where(Control.IsShown).Select(entry => rows[(int)entry.Id].btnPath).ToHashSet();
        // All tests share the tables.
        foreach (var id in more)
            rows.Remove(id);
        // Makes sure that the new buttons were among those shown; otherwise the wait below could
        // succeed without them.
        Assert.All(more, id => Assert.Contains($"entry-{id}", unreached));
        RunUntil(() =>
        {
            // Crosses off what can be tapped in this frame. The buttons need not be reachable all
            // at once, but each must have its turn while the carousels move.
            unreached.RemoveWhere(Player.IsClickable);
            return unreached.Count == 0;
        });
        Assert.Empty(Errors);

        static Vector2 PlaceOf(string name) => Screens.GetUI<StartUI>()!.gameObject.FindDeep(name)!.Transform.LocalToScreen(default);
    }

    [Fact]
    public void Each_visit_explains_one_feature_to_new_players()
    {
        var visits = DataManagerPool.Instance.GetModel<FirstVisitsManager>()!;
        // The level was opened without the treatment for new players, so the flag is set here,
        // before the first visit.
        visits.Save(ref visits.data.isNewPlayer, true);
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Player.IsClickable("Finger"));
        // Calls the handler of the guide directly, as a tap on the finger would.
        Screens.GetUI<ForceGuideUI>()!.Get("Finger").GetComponent<GuideTarget>()!.Tapped!();
        RunUntil(static () => Screens.GetUI<HangUpProfitUI>() is { isInstance: true });
        Screens.Close<HangUpProfitUI>();
        // This visit already led the player to a feature, so it does not explain another.
        Assert.Equal("", ReadExplanation());

        var heard = new HashSet<string>();
        for (var visit = 0; visit < 3; visit++)
        {
            Control.Show(StartOpenReason.LevelBack);
            // Add returns false for a text that was heard before, so three visits must bring three
            // different ones. An empty text would pass here once, which is why it is ruled out
            // below.
            Assert.True(heard.Add(ReadExplanation()));
        }
        Assert.DoesNotContain("", heard);

        Control.Hide();
        // A visit that opens a pop-up explains nothing. The explanation is put off until the next
        // visit, where it must come again.
        Control.AddStartUIDoor<Notice>(StartUIPopType.EmailUI);
        Control.AddStartUIPopType(StartUIPopType.EmailUI);
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Screens.GetUI<Notice>() is { isInstance: true });
        Screens.Close<Notice>();
        Assert.Equal("", ReadExplanation());

        Control.Show(StartOpenReason.LevelBack);
        Assert.NotEqual("", ReadExplanation());
        // An explanation must not cover the start button, so the player can go on without reading
        // it.
        Assert.True(Player.IsClickable("StartGameBtn"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Mail_is_explained_only_when_there_is_a_letter()
    {
        var visits = DataManagerPool.Instance.GetModel<FirstVisitsManager>()!;
        visits.data.isNewPlayer = true;
        // Every entry but the mail is marked as met, so the mail is the one left to explain.
        // Without a letter the visit must stay silent.
        visits.Save(ref visits.data.met, [.. ConfigMgr.Instance.dicHomeUIDyBtn.Keys.Where(static id => id != (int)DynamicBtn.EmailItem)]);
        Control.Show(StartOpenReason.LevelBack);
        Assert.Equal("", ReadExplanation());

        DataManagerPool.Instance.GetModel<EmailManager>()!.Add([new() { id = 1 }]);
        Control.Show(StartOpenReason.LevelBack);
        // With a letter in the box the same kind of visit explains the mail, so the letter made
        // the difference.
        Assert.Equal(Lang.Text("StartEntry_Email_hello"), ReadExplanation());
    }

    [Fact]
    public void Buttons_do_nothing_until_the_van_has_arrived()
    {
        DriveTo(2);
        var home = Screens.GetUI<StartUI>()!;
        foreach (var button in (string[])["StartGameBtn", "setBtn"])
            home.Get<Button>(button).Click();
        // Clicked during the drive like the other buttons, and must open nothing either.
        home.Get("funcEntryAssistant").GetComponentInChildren<Button>()!.Click();
        // The start screen is the sole open screen, and the mail button has not been created yet.
        Assert.True(MapControl.Instance!.CarMoving && Screens.UIList.Count == 1 && home.gameObject.FindDeep("FuncEntryEmailItem") == null);
        RunUntil(static () => !MapControl.Instance!.CarMoving);
        RunFrame();
        // The assistant is not there in the first frame after the arrival. It comes up a little
        // later without another click.
        Assert.Null(Screens.GetUI<AssistantUI>());
        RunUntil(static () => Screens.GetUI<AssistantUI>() is { isInstance: true });
        // While the assistant is open, the mail button is shown but the one for the idle profit is
        // held back. It appears when the assistant is closed.
        Assert.True(home.gameObject.FindDeep("FuncEntryEmailItem")!.ActiveSelf && !home.gameObject.FindDeep("FuncEntryHangUpProfitItem")!.ActiveSelf);
        Screens.Close<AssistantUI>();
        RunUntil(() => home.gameObject.FindDeep("FuncEntryHangUpProfitItem")!.ActiveSelf);

        Control.Hide();
        // The same must hold on a later visit without a drive, when the assistant comes from the
        // queue.
        Control.AddStartUIPopType(StartUIPopType.AssistantUI);
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Screens.GetUI<AssistantUI>() is { isInstance: true });
        Assert.False(Screens.GetUI<StartUI>()!.gameObject.FindDeep("FuncEntryHangUpProfitItem")!.ActiveSelf);
    }

    [Fact]
    public void Escape_is_ignored_during_a_transition()
    {
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Control.CheckComPop);
        Screens.GetUI<StartUI>()!.Get<Button>("StartGameBtn").Click();
        RunUntil(static () => Screens.GetUI<TransitionUI>() is { isInstance: true });
        PressEscape();
        // Escape would otherwise ask the player a question in the middle of the change of screens.
        Assert.False(ConfirmTips.IsAsking);
    }

    [Fact]
    public void A_transition_ends_after_the_old_screens_are_removed()
    {
        var box = Screens.Show<EmailUI>();
        RunUntil(() => box.isInstance);
        // The transition itself does nothing, so what is tested is the removal of the screens that
        // were open before it.
        TransitionUI.Show(static () => { });
        // The mask is switched off when the cover opens. By then the object of the mail screen
        // must be gone, or the player would see it again.
        RunUntil(static () => Screens.GetUI<TransitionUI>() is { isInstance: true } cover && !cover.Get("imgMask").ActiveSelf);
        Assert.Null(GameObject.Find(nameof(EmailUI)));
    }

    [Fact]
    public void The_background_of_the_mail_stays_dark_after_closing_a_letter()
    {
        var box = Screens.Show<EmailUI>();
        // Waits for the opening animation, so that it cannot change the background during the
        // test.
        RunUntil(() => box.isInstance && !box.gameObject.GetComponent<Animation>()!.IsPlaying);
        // Opens a letter by message, without needing one in the list.
        MsgDispatcher.SendMessage(GlobalEventType.EmailClickDetail, new EmailData { title = "News", body = "None" });
        RunUntil(() => box.Get("detail").ActiveSelf && !box.Get<Animation>("detail").IsPlaying);
        box.Get<Button>("btn_ok").Click();
        RunUntil(() => box.Get("mask_main").ActiveSelf);
        // An active background could still be transparent, so its opacity is checked as well.
        RunUntil(() => box.Get<Image>("mask_main").Color.A > 0.5f);
    }

    [Fact]
    public void A_failed_transition_leads_back_to_the_start_screen()
    {
        // The exception is thrown where a level would be loaded. The cover must disappear and the
        // start screen must be ready again.
        TransitionUI.Show(static () => throw new InvalidOperationException("no board"));
        RunUntil(static () => Screens.GetUI<TransitionUI>() == null && Control.CheckComPop);
        // The failure is reported once, neither swallowed nor repeated.
        Assert.Single(Errors);
    }

    [Fact]
    public void A_pop_up_without_a_screen_does_not_block_the_next_one()
    {
        // No door belongs to None, so opening it fails with one error. The queue must go on to the
        // fund after that.
        Control.AddStartUIPopType(StartUIPopType.None);
        Control.AddStartUIPopType(StartUIPopType.TravelFundUI);
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Screens.UIList.Values.Any(static screen => screen is TravelFundUI));
        Assert.Single(Errors);
    }

    [Fact]
    public void After_the_last_city_the_player_is_asked_whether_to_continue()
    {
        // Asks for the state instead of counting, so the test holds for any number of cities.
        while (!LevelControl.I.IsPassAllLevel)
            CharacterInfoControl.I.UpGrade(1000);
        Control.Show(StartOpenReason.LevelBack);
        RunUntil(static () => Control.CheckComPop);
        Press<StartUI>("StartGameBtn");
        RunUntil(static () => Screens.GetUI<LevelTipsUI>() is { isInstance: true });
        // Choosing to go on must lead to a level even though the last city has been passed.
        Press<LevelTipsUI>("goOn");
        RunUntil(static () => Screens.GetUI<NewMainLevelPlayUI>() is { isInstance: true });
        Assert.Empty(Errors);

        static void Press<T>(string button) where T : BaseUI => Screens.GetUI<T>()!.Get<Button>(button).Click();
    }

    /// <summary>
    /// Waits for a second and returns the text of the speech bubble that explains a feature; empty if there is none.
    /// </summary>
    string ReadExplanation()
    {
        // Runs frames for a second of real time, because an explanation appears with some delay.
        for (var end = Time.RealNow + 1; Time.RealNow < end; RunFrame()) { }
        // The text counts just when no pop-up is open or waiting, so callers have to close theirs
        // first.
        Assert.True(Control.CheckComPop);
        return Screens.GetUI<StartUI>()!.Get("tech_entry") is { ActiveSelf: true } ? Screens.GetUI<StartUI>()!.Get<Text>("entryText").Value : "";
    }

    /// <summary>
    /// Raises the player to the level of the city, opens the start screen and returns as soon as
    /// the van moves. Callers that need the arrival have to wait for it themselves.
    /// </summary>
    void DriveTo(int city)
    {
        while (CharacterInfoControl.I.ChaLevel < city)
            CharacterInfoControl.I.UpGrade(100);
        Control.Show(StartOpenReason.PassLevelBack);
        RunUntil(static () => MapControl.Instance is { CarMoving: true });
    }

    /// <summary>
    /// An empty pop-up for the queue, so that the tests do not depend on the content of a real one.
    /// </summary>
    sealed class Notice : BaseUI
    {
        public override string UIPath => "MainMenu/TipUI";
    }
}
