/*
 * Checks that a player without cards can shake ingredients out of a tree, in the normal level and
 * on the roof. The cards are set to zero, the reminder window leads to the shaking game, and keys
 * and mouse strokes do the shaking. Cards reads the level that is current, so both cases share the
 * same steps and the same result.
 */
using Zoqa.Engine;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Rooftop;
using Zoqa.Shake;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Daily;

public sealed class ShakeTests : GameRun
{
    readonly Player player;

    public ShakeTests()
    {
        player = new(new() { Data = Platform.UserFolder, Width = 54, Height = 96 });
        Assert.Null(player.Wait("foodTransportBtn", 30));
        player.Live(1);
    }

    static int Cards => LevelModelChangeCtrl.I.GetWaitCardNumInGame();

    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
    }

    /// <summary>By mouse and by space bar. Two strokes or taps bring an ingredient, and each is worth ten cards.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_no_cards_left_shakes_some_out_of_a_tree(bool isOnRoof)
    {
        if (isOnRoof)
        {
            StackActivityControl.I.CompletedGuide();
            StackActivityControl.I.Level.Enter();
            player.Live(3);
        }
        // Starting from zero, all cards counted at the end come from the shaking.
        LevelModelChangeCtrl.I.Current.Supply.WaitCardNum = 0;
        player.Command("Show", nameof(foodRemindUI));
        player.Live(1);
        Tap("AddFoodShakeBtn");
        Tap("btn_shakeStart");
        player.Live(3);
        player.Press(Key.Escape);
        // Escape must not ask for confirmation while the shaking is under way.
        Assert.False(ConfirmTips.IsAsking);
        for (var tap = 0; tap < 10; tap++)
        {
            player.Press(Key.Space);
            player.Live(0.2f);
        }
        // Ten strokes follow the ten taps, each starting where the last one ended. Twenty
        // movements bring ten ingredients, which are the 100 cards expected below.
        for (var stroke = 0; stroke < 10; stroke++)
            player.Drag(new(stroke % 2 == 0 ? 200 : 800, 900), new(stroke % 2 == 0 ? 800 : 200, 900), 0.2f);
        player.Live(20);
        Tap("btn_sure");
        Assert.Equal((100, 1), (Cards, ShakeControl.I.CurLevelShakeAddFoodCount));
        Assert.Empty(Errors);
    }

    void Tap(string name)
    {
        Assert.Null(player.Tap(name));
        player.Live(1);
    }
}
