/*
 * Plays the fairs from the title screen on and checks both what the player sees and what is saved.
 * The constructor starts a game through Come, and FairVisitor then opens a fair's map or plays it
 * up to a given stop or grade. Tests reach into the live records through Record, either to prepare
 * a situation or to compare the state before and after. Player's steps return null on success and
 * otherwise the reason, so they can be chained with ??. Dispose closes the game and then expects
 * that no errors were reported.
 */
using Zoqa.Album;
using Zoqa.Engine;
using Zoqa.Fairs;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Play.People;
using Zoqa.Profile;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Fairs;

/// <summary>Visits the fairs in the whole game, through taps.</summary>
public sealed class FairPlayTests : GameRun
{
    Player player;

    public FairPlayTests() => player = Come();

    static CityEventControl Control => CityEventControl.I;

    static long Stickers => ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi);

    /// <summary>
    /// A snapshot of the main game as text, used to show that a fair leaves it alone. The data is
    /// saved first so that the records are up to date, and the exit time is set to 0 because it
    /// would differ between two snapshots.
    /// </summary>
    static string Main
    {
        get
        {
            DataManagerPool.Instance.SaveData();
            Record<LevelManager>().data.exitTime = 0;
            return string.Join('\n',
                Json.ToJson(Record<LevelManager>().data), Json.ToJson(Record<BoxManager>().data), Json.ToJson(Record<CharacterInfoManager>().data));
        }
    }

    /// <summary>
    /// The live dictionary by event ID, not a copy: OpenQuests writes to it to set the progress.
    /// </summary>
    static Dictionary<string, QuestRecordData> QuestProgress => Record<CityEventDataManager>().data.questRecordDataDic;

    /// <summary>
    /// What a player would recognise of the open fair, as one text: standing, waiting cards, the
    /// cards in each box and the orders. Two boards are equal when their texts are.
    /// </summary>
    static string Board => string.Join(' ', Control.Current.Level.Standing, Control.Current.Level.Supply.WaitCardNum,
        string.Join('|', Control.Current.Level.Boxes.Select(static box => $"{box.IsUnlock}:{string.Join(',', box.CardIDs)}")),
        string.Join('|', Control.Current.Level.Orders.Select(static order =>
            $"{order.id}:{order.characterID}:{order.needForNum}:{string.Join(',', order.comFormulationIDs)}")));

    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
        // Checked last, so that errors reported while the game closes fail the test too.
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Completed_fair_brings_a_new_guest(int number)
    {
        // Fairs are numbered from 1 for the player, but the list begins at 0.
        var fair = Control.Fairs[number - 1];
        LevelControl.I.CheckCurStartUIShowSlideState();
        var before = Main;
        Assert.False(GuestBook.IsKnown(fair.Friend));

        Assert.Null(new FairVisitor(player).PlayFair(number));
        Assert.True(GuestBook.IsKnown(fair.Friend));
        Assert.Equal(before, Main);
        Assert.Equal(6, Stickers);
        Assert.Contains("_1_4_4_1_7", Record<CityEventLevelManager>().data.gradeInfoData.Single());
        Assert.All(fair.Menu, drink => Assert.True(ConfigMgr.Instance.Modes[MilkType.CityEvent].IsDrinkUnlocked(drink.id)));
        // Routes lie between stops, so there is one fewer than stops: four stops have route1 to
        // route3. Each step on them must be lit once the fair is complete.
        for (var stop = 1; stop < fair.Stops.Count; stop++)
        {
            var route = GameObject.Find("route" + stop)!;
            Assert.All(Enumerable.Range(1, route.Transform.ChildCount),
                step => Assert.True(route.FindDeep($"line{step}")!.FindChild("lightNode")!.ActiveSelf));
        }
    }

    [Fact]
    public void Special_guests_do_not_come_to_fairs()
    {
        // One guest becomes known through an invitation item, the other through having entered the
        // Christmas level.
        var (withWish, ofFestival) = (1039, 2201);
        var invitation = ConfigMgr.Instance.dicGameItem.Keys
            .First(item => ItemhControl.I.GetItemType(item) == ItemhType.Role && ItemhControl.I.GetContentId(item) == withWish);
        ItemhControl.I.AddItem(invitation, 1);
        IllustrateControl.I.HaveEnterChristmasLevel = true;
        // Both must be known to the main game first; otherwise their absence from the fair would
        // prove nothing.
        Assert.True(GuestBook.IsKnown(withWish) && GuestBook.IsKnown(ofFestival));
        Assert.Null(new FairVisitor(player).Play(1, 1));

        var (shop, guests) = (Control.Current.Level, new HashSet<int>());
        for (var order = 0; order < 300; order++)
        {
            shop.RandomOrderInfo(0, manual: false);
            guests.UnionWith(shop.Orders.Select(static order => order.characterID));
        }
        // The guests of this stop must all have come within the 300 rounds. This shows that the
        // sample is large enough for the absence of the other two to mean something.
        Assert.Subset(guests, new HashSet<int>([1001, .. shop.Stop.newUnlockCharacter]));
        Assert.DoesNotContain(withWish, guests);
        Assert.DoesNotContain(ofFestival, guests);
    }

    [Fact]
    public void Tap_opens_a_free_slot_after_a_new_grade()
    {
        Assert.Null(new FairVisitor(player).Play(1, 3));
        player.Command("RaiseGrade", "1");
        // Each step runs only if the one before it returned null, and the first failure becomes
        // the message of the assertion.
        Assert.Null(player.Wait("GetCoinMul", 10) ?? player.RunFor(1) ?? player.Tap("GetCoinMul") ?? player.RunFor(8));
        var free = GameControl.I!.Boxes.Where(static box => box is { GameObject.ActiveSelf: true, boxInfo: { IsForSale: true, Price: 0 } });
        // Copied first, because a tap unlocks a tray and so changes what the lazy filter would
        // find.
        foreach (var tray in free.ToArray())
        {
            Assert.Null(player.Tap(tray.GameObject) ?? player.RunFor(3));
            Assert.True(tray.boxInfo.IsUnlock);
            Assert.Equal(1, tray.noCanAnim.Transform.LocalScale.X, 0.01f);
        }
    }

    [Fact]
    public void Fair_is_the_same_after_leaving_or_a_crash()
    {
        Assert.Null(new FairVisitor(player).Play(2, 100));
        player.RunFor(3);
        // Taken while the fair is still open, to be compared after both the way back to the map
        // and the new start of the game.
        var (before, progress) = (Board, Json.ToJson(QuestProgress));
        Assert.Null(player.Tap("setBtn"));
        player.RunFor(1);
        Assert.Null(player.Tap("backToMain"));
        player.RunFor(3);
        Assert.NotNull(GameFrameEntry.GetModule<UIModule>().GetUI<CityEventLevelUI>());

        // The old game is closed completely before the new one starts, so what the new one shows
        // can come only from the saved data in the user folder.
        player.Dispose();
        Close();
        player = Come();
        Assert.Null(new FairVisitor(player).OpenMap(2));
        player.RunFor(1);
        Assert.Null(player.Tap("StartBtn"));
        player.RunFor(5);
        Assert.Equal((before, progress), (Board, Json.ToJson(QuestProgress)));
    }

    /// <summary>In the new tables, the first stop ends at a grade that the player has already passed.</summary>
    [Fact]
    public void Stop_that_new_tables_end_earlier_gives_its_gift()
    {
        // Written straight into the record, as if an earlier game had saved this grade; opening
        // the map must then notice that the stop is over.
        Record<CityEventLevelManager>().RecordOf(Control.Fairs[0].Id).curLevelIndex = 2;
        Assert.Null(new FairVisitor(player).OpenMap(1));
        player.RunFor(1);
        Assert.True(ItemhControl.IsShowing);
        Assert.Equal((2, "1"), (Stickers, Record<CityEventDataManager>().data.passLevelDic[Control.Current.Row.EventID].Single()));
    }

    /// <summary>The player gets grades again, but no second gift.</summary>
    [Fact]
    public void Restarted_last_stop_begins_with_its_first_grade()
    {
        var fair = Control.Fairs[0];
        // One more than the number of stops means that the last one is done; the final assertion
        // finds the same value again.
        player.Command("SetFairStop", $"{fair.Stops.Count + 1}");
        Assert.Null(new FairVisitor(player).Play(1, 1));
        var (stickers, last) = (Stickers, fair.Stops[^1].passLevelGrade);
        player.Command("RaiseGrade", "1");
        Assert.Equal((true, last, 0f), (fair.Level.IsComplete, fair.Level.Bar.Grade, fair.Level.Bar.Fill));

        LevelModelChangeCtrl.I.RestartLevel();
        player.RunFor(2);
        // The last stop begins where the one before it ends, so a restart returns to that stop's
        // final grade with an empty bar.
        Assert.Equal((fair.Stops[^2].passLevelGrade, 0f, false), (fair.Level.Bar.Grade, fair.Level.Bar.Fill, fair.Level.IsComplete));
        player.Command("RaiseGrade", "3");
        // The stickers were counted before the stop was finished for the first time here, so
        // neither that nor the repetition may add one.
        Assert.Equal((last, stickers, fair.Stops.Count + 1, false), (fair.Level.Bar.Grade, Stickers, fair.Stop, fair.Level.IsEnding));
    }

    [Fact]
    public void Quest_gives_its_reward_once()
    {
        OpenQuests();
        var reward = Control.Current.Quests[0].Reward;
        var before = ItemhControl.I.GetItemCount(reward.itemId);
        Assert.Null(player.Tap("claimedBtn"));
        // Claims directly, past the button, so the reward itself has to refuse the second time.
        Control.Current.Quests[0].Claim();
        Assert.Equal(before + reward.itemCount, ItemhControl.I.GetItemCount(reward.itemId));
        player.RunFor(3);
    }

    [Fact]
    public void Tap_is_ignored_just_after_the_quests_have_moved()
    {
        OpenQuests();
        Assert.Null(player.Tap("claimedBtn"));
        player.RunFor(1);
        Assert.Null(player.TapAt(new(540, 960)));
        while (ItemhControl.IsShowing)
            player.RunFor(0.1f);
        player.RunFor(0.7f);
        // The tap does hit the button, yet the screen must stay open because the list has just
        // moved. The same tap a second later closes it.
        Assert.Null(player.Tap("gotoBtn"));
        player.RunFor(1);
        Assert.NotNull(GameFrameEntry.GetModule<UIModule>().GetUI<CityEventQuestUI>());
        Assert.Null(player.Tap("gotoBtn"));
        player.RunFor(1);
        Assert.Null(GameFrameEntry.GetModule<UIModule>().GetUI<CityEventQuestUI>());
    }

    /// <summary>Opens the quests of the first fair, where the player can collect one reward.</summary>
    void OpenQuests()
    {
        Assert.Null(new FairVisitor(player).OpenMap(1));
        QuestProgress[Control.Current.Row.EventID] = new() { completedOrderCount = 5 };
        player.RunFor(2);
        // The result is not checked, so it does not matter whether there is a story to skip.
        player.Tap("texSkipBtn");
        player.RunFor(1);
        Assert.Null(player.Tap("TaskBtn"));
        player.RunFor(1);
    }

    static T Record<T>() where T : DataManagerBase => DataManagerPool.Instance.GetModel<T>()!;

    static Player Come()
    {
        var player = new Player(new() { Data = Platform.UserFolder, Width = 54, Height = 96 });
        Assert.Null(player.LeaveTitle());
        player.RunFor(1);
        return player;
    }
}
