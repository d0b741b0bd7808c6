/*
 * Checks what shaking does, from single sensor readings to cards that reach a guest. Apart from
 * the sensor test, a Player operates the running game with taps, keys and drags, and the tests
 * then read the outcome from the game's static controls. The constructor waits for the start
 * button, so each test begins on a loaded screen. Several tests run both in the shop and on the
 * roof.
 */
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Profile;
using Zoqa.Rooftop;
using Zoqa.Shake;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Shake;

public sealed class ShakeTests : GameRun
{
    readonly Player player;

    public ShakeTests()
    {
        player = new(new() { Data = Platform.UserFolder, Width = 54, Height = 96 });
        // Wait and Tap return null on success, so a failed assertion shows what they returned
        // instead.
        Assert.Null(player.Wait("foodTransportBtn", 30));
        player.RunFor(1);
    }

    static int Cards => LevelModelChangeCtrl.I.GetWaitCardNumInGame();

    public override void Dispose()
    {
        // The player works in the user folder of the base class, so it has to stop before the base
        // cleans up.
        player.Dispose();
        base.Dispose();
    }

    /// <summary>Gravity is measured even when the device is at rest.</summary>
    [Fact]
    public void A_push_of_the_device_counts_once()
    {
        var sensor = new ShakeSensor();
        // The reading 16 is 6.2 away from rest and counts, while 20 belongs to the same push. At
        // 12 the device is almost at rest again, so the fall to 3 counts as a new push.
        float[] felt = [9.8f, 11, 16, 20, 12, 3, 9.8f];
        Assert.Equal([false, false, true, false, false, true, false], felt.Select(pull => sensor.IsPushed(new(0, pull, 0))));
    }

    /// <summary>
    /// The player shakes with the mouse and the space bar. Two strokes or presses drop an ingredient, which becomes ten cards.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Shaking_the_tree_brings_cards(bool isOnRoof)
    {
        if (isOnRoof)
            EnterRoof();
        // With no cards waiting, the total at the end comes from shaking alone.
        LevelModelChangeCtrl.I.Current.Supply.WaitCardNum = 0;
        player.Command("Show", nameof(foodRemindUI));
        player.RunFor(1);
        Tap("AddFoodShakeBtn");
        Tap("btn_shakeStart");
        player.RunFor(3);
        player.Press(Key.Escape);
        // Escape must not bring up the question about leaving while the tree is being shaken.
        Assert.False(ConfirmTips.IsAsking);
        // Ten presses drop five ingredients, which are 50 cards. The ten strokes below,
        // alternating between left and right, add another 50 and make up the expected 100. All of
        // it counts as one use in this level.
        for (var tap = 0; tap < 10; tap++)
        {
            player.Press(Key.Space);
            player.RunFor(0.2f);
        }
        // The game is paused, but the tree moves.
        Assert.True(GameFrameEntry.GetModule<UIModule>().GetUI<ShakeUI>()!.Get<Animation>("zoqa_yyy_act").Position > 0);
        for (var stroke = 0; stroke < 10; stroke++)
            player.Drag(new(stroke % 2 == 0 ? 200 : 800, 900), new(stroke % 2 == 0 ? 800 : 200, 900), 0.2f);
        player.RunFor(20);
        Tap("btn_sure");
        Assert.Equal((100, 1), (Cards, ShakeControl.I.CurLevelShakeAddFoodCount));
        Assert.Empty(Errors);
    }

    /// <summary>Otherwise there is silence until the tree plays its own music.</summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1034)]
    public void The_chosen_tune_continues_under_the_tree(bool hasChosen, int heard)
    {
        var tune = ConfigMgr.Instance.dicPersonalize[3007];
        // Recording unlockParam video shows unlocks the tune. Without them the selection below has
        // no effect, and 0 is heard.
        for (var pause = 0; hasChosen && pause < tune.unlockParam; pause++)
            CustomizationControl.I.RecordVideoShow(tune);
        CustomizationControl.I.Select(tune);
        player.Command("Show", nameof(ShakeUI));
        player.RunFor(1);
        Tap("btn_shakeStart");
        player.RunFor(4);
        Assert.Equal(heard, AudioMonoCtl.I.Playing);
    }

    /// <summary>On the roof the shop's board must not change.</summary>
    [Theory]
    [InlineData(false, 5)]
    [InlineData(true, 4)]
    public void Shaking_the_board_moves_one_card_to_a_guest(bool isOnRoof, int served)
    {
        // The board is taken before the roof is entered, so it stays the one of the shop.
        var (rules, board) = (ShakeControl.I.zoqaShakeControlData, GameControl.I!);
        (rules.isOpen, rules.shakeAdsorbSwitch, rules.ShakeAdsorb_time, rules.ShakeAdsorb_count) = (true, true, 2, 5);
        // Box 10 gets one card 1204 and then three cards 1305, and the guest already has four
        // cards 1204. Shaking must find the 1204 despite the later cards, which makes five; on the
        // roof the guest keeps four.
        foreach (var (box, card, count) in ((int, int, int)[])[(10, 1204, 1), (10, 1305, 3), (BoxControl.FirstcommitBoxIndex, 1204, 4)])
            board.AddCard_GM(box, card, count);
        if (isOnRoof)
            EnterRoof();
        // Five presses match ShakeAdsorb_count, and the short pauses between them keep the series
        // within ShakeAdsorb_time.
        for (var tap = 0; tap < 5; tap++)
        {
            player.Press(Key.Space);
            player.RunFor(0.1f);
        }
        player.RunFor(4);
        var (pile, seat) = (board.Boxes[10], board.Boxes[BoxControl.FirstcommitBoxIndex]);
        // The stored numbers and the card objects must agree, otherwise the screen would show
        // something other than the saved board.
        Assert.Equal((served, served), (seat.boxInfo.CardIDs.Count, seat.cards.Count));
        Assert.Equal(pile.boxInfo.CardIDs, pile.cards.Select(static card => card.funID));
        Assert.Empty(Errors);
    }

    void EnterRoof()
    {
        StackActivityControl.I.CompletedGuide();
        StackActivityControl.I.Level.Enter();
        player.RunFor(3);
    }

    void Tap(string name)
    {
        Assert.Null(player.Tap(name));
        player.RunFor(1);
    }
}
