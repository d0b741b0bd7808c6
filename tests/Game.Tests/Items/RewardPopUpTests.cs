/*
 * Plays the reward pop-ups through a simulated player who taps named buttons while the game runs
 * on. Rewards are requested through ItemhControl or the main screen's queue, RunFor gives the
 * screens time to open or close, and the tests then read the open screen's arguments or the stock.
 * The constructor starts a player and waits until the main button can be found, so the tests begin
 * on a running game. Tap, Press and Wait return null on success, which is why their results are
 * compared with null.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.LevelUI;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Profile;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Items;

public sealed class RewardPopUpTests : GameRun
{
    /// <summary>
    /// Not readonly, because the chest test replaces the player after a restart. Dispose then
    /// closes the new one.
    /// </summary>
    Player player;

    public RewardPopUpTests() => player = StartPlayer();

    static Player StartPlayer(string until = "foodTransportBtn")
    {
        var player = new Player(new() { Data = Platform.UserFolder, Width = 54, Height = 96 });
        Assert.Null(player.Wait(until, 30));
        return player;
    }

    /// <summary>
    /// Errors are checked last, so that those raised while the player and the game close count too.
    /// </summary>
    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
        Assert.Empty(Errors);
    }

    [Fact]
    public void Rewards_are_shown_in_turn_and_one_tap_continues()
    {
        var (ends, steps) = (0, new List<string>());
        MsgDispatcher.AddEventListener(GlobalEventType.AfterDisplayGetItem, _ => ends++);
        ItemhControl.I.DisplayGetItem([new(1000, 5), new(3001, 1), new(2000, 1), new(1002, 1), new(2001, 1), new(2002, 1)]);
        ItemhControl.I.DisplayGetItem(2003, 1, showVideo: true);
        // Nine steps are the limit, so a pop-up that never closes fails the comparison below
        // instead of hanging the test.
        for (; ends == 0 && steps.Count < 9; player.RunFor(2))
        {
            player.RunFor(1);
            var normal = Screens.GetUI<GetNormalItemUI>();
            // If neither pop-up is open, this adds an empty text, which matches none of the
            // expected steps.
            steps.Add(normal != null
                ? string.Join(' ', normal.GetArg<List<RewardData>>(0)!.Select(static reward => reward.itemId))
                : $"{Screens.GetUI<GetSpecialItemUI>()?.GetArg<RewardData>(0)?.itemId}");
            var button = normal?.GetArg<bool>(1) == true ? "btn_sure" : "panel";
            Assert.Null(player.Tap(button));
            // The result of this second tap is ignored, since the first may have closed the
            // pop-up. If it skipped the next one, a step would be missing below.
            player.Tap(button);
        }
        // The seven rewards of both calls take four steps: ordinary items together by falling id,
        // 1000 alone, the one with a video offer alone, and 3001 last. The end is still announced
        // once.
        Assert.Equal(["2002 2001 2000 1002", "1000", "2003", "3001"], steps);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void Titles_share_a_pop_up_and_the_chosen_one_is_worn()
    {
        ItemhControl.I.AddRewards([new(300000, 1), new(300001, 1)], display: true);
        player.RunFor(2);
        var titles = Screens.GetUI<NewTitleUI>()!;
        // The last button belongs to title 300000, although that title was added first.
        titles.Get("titles").GetComponentsInChildren<Button>().Last().Click();
        Assert.Null(player.Tap("btnWear"));
        player.RunFor(2);
        Assert.Equal((300000, null), (PersonalInfoControl.I.TitleNameId, Screens.GetUI<NewTitleUI>()));
    }

    [Fact]
    public void Rewards_that_arrive_behind_the_settings_can_be_closed()
    {
        player.RunFor(3);
        var queue = MainLevelPlayUICtrl.I.popUITool;
        queue.AddStartUIPopType(MainFunUIPopType.GetItemUI, new List<RewardData> { new(2000, 1), new(3001, 1) }, "");
        Assert.Null(player.Press(Key.Escape));
        var steps = new List<string>();
        // The first round runs unconditionally, so the screens are recorded at least once. Nine
        // rounds mean that Escape no longer gets the player out, and the message then lists what
        // was open.
        do
        {
            player.RunFor(3);
            steps.Add(string.Join(' ', Screens.UIList.Keys));
            player.Press(Key.Escape);
            player.RunFor(3);
        }
        while ((!MainLevelPlayUICtrl.I.IsFree || ItemhControl.IsShowing) && steps.Count < 9);
        Assert.True(steps.Count < 9, string.Join(", ", steps));
        Assert.DoesNotContain(Screens.UIList.Values, static screen => screen is GetItemPopUI or NewSettingUI);
    }

    [Fact]
    public void A_tap_beside_the_panel_continues()
    {
        ItemhControl.I.DisplayGetItem(ItemHConst.Item_Magnet, 1);
        player.RunFor(2);
        player.TapAt(new(540, 80));
        player.RunFor(4);
        Assert.Null(Screens.GetUI<GetNormalItemUI>());
    }

    [Fact]
    public void The_board_can_be_tapped_while_the_last_items_fly()
    {
        ItemhControl.I.DisplayGetItem(ItemHConst.Item_Magnet, 1);
        ItemhControl.I.DisplayGetItem(ItemHConst.Item_Sort, 1, showVideo: true);
        // The first pop-up leaves another one waiting, so the main button must stay blocked. After
        // the second it is clickable although IsShowing is still true.
        foreach (var (button, isLast) in (ReadOnlySpan<(string, bool)>)[("panel", false), ("btn_sure", true)])
        {
            player.RunFor(2);
            Assert.Null(player.Tap(button));
            player.RunFor(0.35f);
            Assert.Equal((true, isLast), (ItemhControl.IsShowing, Player.IsClickable("foodTransportBtn")));
        }
    }

    /// <summary>The reward can also be tickets. None of them is used to pay for the short break.</summary>
    [Theory]
    [InlineData(ItemHConst.Item_Magnet)]
    [InlineData(ItemHConst.Item_SkipAD)]
    public void A_short_break_doubles_a_reward_once(int item)
    {
        var before = ItemhControl.I.GetItemCount(item);
        ItemhControl.I.AddItem(item, 3);
        ItemhControl.I.DisplayGetItem(item, 3, showVideo: true);
        player.RunFor(1);
        Assert.Null(player.Tap("btn_adget"));
        player.RunFor(8);
        // AddItem stores the first 3 and the break adds 3 more. A ticket spent on the break would
        // leave only 5.
        Assert.Equal(before + 6, ItemhControl.I.GetItemCount(item));
        Assert.Null(Screens.GetUI<GetNormalItemUI>());
    }

    [Fact]
    public void A_chest_stays_closed_until_the_player_has_seen_it()
    {
        const int Chest = 5007;
        ItemhControl.I.AddItem(Chest, 2);
        player.Dispose();
        Close();
        player = StartPlayer("panel");
        // After the restart both chests are still in stock while their pop-up is open, so stopping
        // the game at this point loses nothing.
        Assert.Equal([new(Chest, 2)], Screens.GetUI<GetNormalItemUI>()!.GetArg<List<RewardData>>(0));
        Assert.Equal(2, ItemhControl.I.GetItemCount(Chest));

        player.Tap("panel");
        player.Tap("panel");
        player.RunFor(2);
        Assert.Equal(0, ItemhControl.I.GetItemCount(Chest));
        var content = Screens.GetUI<GetNormalItemUI>()!.GetArg<List<RewardData>>(0)!;
        // The content must already be in stock when it is shown, and no chest may be left in it.
        Assert.All(content, static thing => Assert.True(thing.itemId != Chest && ItemhControl.I.CheckItemCount(thing.itemId, thing.itemCount)));
    }
}
