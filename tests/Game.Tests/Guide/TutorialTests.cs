/*
 * Plays the tutorial in the running game, with and without the part where the player makes a
 * drink, and checks that it can be finished, left, resumed and not blocked. Begin starts a game in
 * a folder of its own for each seed, and End quits it, so that Begin with the same seed continues
 * from its files. Between them, Follow makes one sensible step and Fumble a random one. Loops
 * repeat these until the tutorial reaches a state or time runs out, and the assertions after them
 * tell the two apart.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;
using Zoqa.Guide;
using Zoqa.LevelUI;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Play.People;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Guide;

public sealed class TutorialTests : GameRun
{
    const float Timeout = 60;

    /// <summary>
    /// Dispose sets the user folder back to this one, because each game uses a folder below it.
    /// </summary>
    readonly string folder;
    Player? player;

    public TutorialTests() => folder = Platform.UserFolder;

    static GuideControl Tutorial => GuideControl.I;

    public override void Dispose()
    {
        End();
        Platform.UserFolder = folder;
        base.Dispose();
        // Comes last, so that errors while the game closes count too.
        Assert.Empty(Errors);
    }

    /// <summary>
    /// May be called again after a test has ended the game itself, since player is null by then.
    /// </summary>
    void End()
    {
        player?.Dispose();
        player = null;
        Close();
    }

    /// <summary>Starts the game. The player is new, unless the same seed was used before.</summary>
    void Begin(int seed, bool makesOwnDrink)
    {
        var data = Path.Combine(folder, $"{seed}");
        Directory.CreateDirectory(data);
        // Has to exist before the game starts, because it decides which of the two tutorials is
        // played.
        File.WriteAllText(Path.Combine(data, "parameters.json"), $$"""{"ZoqaDIYGuideParam": "{{(makesOwnDrink ? 1 : 0)}}"}""");
        RandomHelper.Seed(seed);
        player = new(new() { Data = data, Width = 54, Height = 96, Tutorial = true });
        // Methods of Player return null on success. Chains with ?? in the tests therefore go on
        // only while each step succeeds.
        Assert.Null(player.LeaveTitle());
    }

    [Theory]
    [InlineData(true, 13)]
    [InlineData(false, 8)]
    public void Following_the_finger_completes_the_tutorial(bool makesOwnDrink, int steps)
    {
        Begin(1, makesOwnDrink);
        for (var end = Time.RealNow + Timeout; !Tutorial.GuideIsOver && Time.RealNow < end; player!.RunFor(0.5f))
            Follow();
        Assert.True(Tutorial.GuideIsOver);
        Assert.Equal(steps, Tutorial.CurGuideStep);
        // The player must have cards to go on with after the tutorial.
        Assert.Contains(BoxControl.I.boxInfos, static box => box.CardIDs.Count > 0);
        player!.RunFor(5);
        Assert.Null(GameFrameEntry.GetModule<UIModule>().GetUI<ForceGuideUI>());
    }

    [Fact]
    public void Cards_can_be_dragged_only_where_the_finger_points()
    {
        Begin(1, makesOwnDrink: false);
        Assert.Null(player!.Wait("Finger", Timeout) ?? player.Tap("Finger") ?? player.RunFor(2));
        // Each entry has the box to drag from, the box to drag to and the step that follows. The
        // last one takes the cards to the guest.
        foreach (var (from, to, step) in ((int, int, int)[])[(11, 13, 2), (11, 12, 3), (12, 10, 4), (12, BoxControl.FirstcommitBoxIndex, 5)])
        {
            player.Drag(GameControl.I!.Boxes[from].cards[^1].GameObject, GameControl.I.Boxes[to].GameObject);
            player.RunFor(2);
            Assert.Equal(step, Tutorial.CurGuideStep);
        }
    }

    [Fact]
    public void Cards_can_be_dragged_into_the_cup_without_the_finger()
    {
        Begin(1, makesOwnDrink: true);
        Assert.Null(player!.Wait("Finger", Timeout) ?? player.Tap("Finger") ?? player.RunFor(3));
        var boxes = GameControl.I!.Boxes;
        var glass = GameObject.Find("zoqa_diy_yindao_initial")!;
        // Each pair brings cards together in the second box, from where they go into the glass.
        foreach (var (from, to) in ((int, int)[])[(11, 12), (10, 11), (10, 13), (12, 14)])
        {
            player.Drag(boxes[from].cards[^1].GameObject, boxes[to].GameObject);
            player.RunFor(2);
            player.Drag(boxes[to].cards[^1].GameObject, glass);
            player.RunFor(4);
        }
        // The boxes before FirstcommitBoxIndex form the board, which must be empty once all four
        // drinks are mixed.
        Assert.All(boxes.Take(BoxControl.FirstcommitBoxIndex), static box => Assert.Empty(box.cards));
    }

    [Fact]
    public void Dragged_cards_return_despite_a_second_touch()
    {
        Begin(1, makesOwnDrink: false);
        Assert.Null(player!.Wait("Finger", Timeout) ?? player.Tap("Finger") ?? player.RunFor(2));
        var pile = GameControl.I!.Boxes[11];
        var place = Camera.Main!.WorldToScreen(pile.cards[^1].Transform.Position);
        var away = place - new Vector2(0, 10);
        // The second finger goes down on the same pile while the first still drags it, and goes up
        // last. The pile must not stay pulled out after that.
        Action[] steps =
        [
            () => Input.Press(0, place), () => Input.Move(0, away), () => Input.Press(1, place),
            () => Input.Release(0, away), () => Input.Release(1, place),
        ];
        foreach (var step in steps)
        {
            step();
            player.RunFor(0.2f);
        }
        Assert.False(pile.IsPulled);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void Leaving_before_the_first_drink_restarts_the_tutorial(int step)
    {
        Begin(1, makesOwnDrink: true);
        // With step 0 the loop does not run, and the game is left at the very beginning.
        for (var end = Time.RealNow + Timeout; Tutorial.CurGuideStep < step && Time.RealNow < end; player!.RunFor(0.5f))
            Follow();
        player!.RunFor(3);
        // Escape opens the window that has the button "backToMain".
        player.Press(Key.Escape);
        player.RunFor(1);
        Assert.Null(player.Tap("backToMain"));
        player.RunFor(2);
        Assert.Null(GameFrameEntry.GetModule<UIModule>().GetUI<ForceGuideUI>());
        Assert.Null(player.Tap("StartGameBtn") ?? player.Wait("Finger", Timeout));
        Assert.Equal(0, Tutorial.CurGuideStep);
    }

    [Fact]
    public void Leaving_after_the_first_drink_continues_the_tutorial()
    {
        Begin(1, makesOwnDrink: true);
        for (var end = Time.RealNow + Timeout; !Tutorial.ShowsShop && Time.RealNow < end; player!.RunFor(0.5f))
            Follow();
        // The guest has got the drink before the shop appears.
        Assert.True(GameControl.I!.customers.At(0)!.held.ActiveSelf);
        LevelModelChangeCtrl.I.Current.Leave();
        player!.RunFor(2);
        Assert.Null(player.Tap("StartGameBtn") ?? player.RunFor(3));
        // From here a simulated person who plays by the hints has to finish, without Follow.
        Assert.Null(new Person(player, "hints").Play(2 * Timeout));
        Assert.True(Tutorial.GuideIsOver);
    }

    [Fact]
    public void Step_for_new_cards_is_skipped_on_a_full_board()
    {
        Begin(1, makesOwnDrink: true);
        for (var end = Time.RealNow + Timeout; !Tutorial.ShowsShop && Time.RealNow < end; player!.RunFor(0.5f))
            Follow();
        var (card, capacity) = (ConfigMgr.Instance.dicFormulation.Keys.First(), ConfigMgr.Instance.settingConfig.putMaxNum);
        // Fills each open box to its capacity. card++ runs once per box, so a box gets cards of
        // one kind and the next box another kind.
        foreach (var box in BoxControl.I.boxInfos.Take(BoxControl.FirstcommitBoxIndex).Where(static box => box.IsUnlock))
            box.CardIDs.AddRange(Enumerable.Repeat(card++, capacity - box.CardIDs.Count));
        // The cards were added to the data only, so the visible board has to be built again.
        GameControl.I!.Build(LevelModelChangeCtrl.I.Current);
        for (var end = Time.RealNow + Timeout; !Tutorial.GuideIsOver && Time.RealNow < end; player!.RunFor(0.5f))
            Follow();
        Assert.True(Tutorial.GuideIsOver);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Tap_on_new_cards_or_anywhere_continues(bool usesCards)
    {
        Begin(1, makesOwnDrink: false);
        for (var end = Time.RealNow + Timeout; Tutorial.CurGuideStep < 6 && Time.RealNow < end; player!.RunFor(0.5f))
            Follow();
        player!.RunFor(3);
        Assert.Equal(6, Tutorial.CurGuideStep);
        if (usesCards)
        {
            var tip = GameFrameEntry.GetModule<UIModule>().GetUI<ForceGuideUI>()!.Get("finger").RectTransform.LocalToScreen(default);
            Input.Press(0, tip);
            player.RunFor(0.1f);
            Input.Release(0, tip);
            player.RunFor(0.1f);
            // The tap goes through to the cards under the finger: it continues the tutorial and
            // also raises the pile of the suggested move.
            Assert.Equal(FingerMove.Find(GameControl.I!.Level)!.Value.From, GameControl.I.Raised?.index);
        }
        else
            player.TapAt(new(540, 700));
        Assert.True(Tutorial.CurGuideStep > 6);
        Assert.Equal(usesCards, GameControl.I!.Raised != null);
    }

    [Fact]
    public void Quitting_restarts_the_tutorial_but_keeps_the_coins()
    {
        Begin(1, makesOwnDrink: false);
        for (var end = Time.RealNow + Timeout; Tutorial.CurGuideStep < 5 && Time.RealNow < end; player!.RunFor(0.5f))
            Follow();
        var coins = CharacterInfoControl.I.ChaCoin;
        // Without coins, the comparison after the restart would prove nothing.
        Assert.True(coins > 0);
        End();
        // The same seed means the same folder, so this game finds the files of the last one.
        Begin(1, makesOwnDrink: false);
        Assert.Equal((false, 0, coins), (Tutorial.GuideIsOver, CharacterInfoControl.I.ChaEx, CharacterInfoControl.I.ChaCoin));
    }

    [Fact]
    public void Random_taps_never_block_the_tutorial()
    {
        // Even seeds make their own drink. Each fifth seed also quits after 0 to 59 touches and
        // starts again, to cover a tutorial that is interrupted anywhere.
        for (var seed = 0; seed < 50; seed++)
        {
            // Seeded, so that the touches of a failed run can be repeated with the seed from the
            // message.
            var random = new Random(seed);
            Begin(seed, seed % 2 == 0);
            if (seed % 5 == 0)
            {
                for (var touches = random.Next(60); touches > 0; touches--)
                    Fumble(random);
                End();
                Begin(seed, seed % 2 == 0);
            }
            for (var end = Time.RealNow + 900; !Tutorial.GuideIsOver; Fumble(random))
                Assert.True(Time.RealNow < end, $"seed {seed} is stuck at step {Tutorial.CurGuideStep}");
            // A finished tutorial must leave a board on which a move is possible or new cards have
            // room.
            Assert.True(MoveAdvice.Best() != null || LevelModelChangeCtrl.I.Current.HasRoom());
            End();
        }
    }

    /// <summary>
    /// Makes at most one step, so callers repeat it. A window for a new helper is closed first.
    /// After that the coins are collected if their button is there, and the finger is tapped if
    /// that worked or the tutorial leads. Otherwise the best move is played in two calls: the first
    /// selects the pile while curSelectBoxIndex is negative, the second clicks the target. Without
    /// a board or a move, nothing happens.
    /// </summary>
    void Follow()
    {
        if (GameFrameEntry.GetModule<UIModule>().GetUI<PropUnlockUI>() is { isInstance: true } helper)
            player!.Tap(helper.Get("mask"));
        else if (player!.Tap("GetCoinNormal") == null || Tutorial.LeadsPlayer)
            player.Tap("Finger");
        else if (GameControl.I is { } board && MoveAdvice.Best() is var (from, to))
            board.ClickBox(board.curSelectBoxIndex < 0 ? from : to);
    }

    void Fumble(Random random)
    {
        // Of eight equally likely numbers, 2 and 3 follow the finger. This quarter lets the
        // tutorial advance among the random touches.
        switch (random.Next(8))
        {
            case 0:
                // The first press may ask whether to quit, and the second one cancels that.
                player!.Press(Key.Escape);
                player.Press(Key.Escape);
                break;
            case 1:
                player!.Drag(Anywhere(), Anywhere(), 0.2f);
                break;
            case < 4:
                Follow();
                break;
            default:
                player!.TapAt(Anywhere());
                break;
        }
        // Waits up to a second, so that touches also fall into running animations.
        player!.RunFor(random.NextSingle());

        Vector2 Anywhere() => new(random.Next(1080), random.Next(1920));
    }
}
