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
    const float Longest = 60;

    readonly string folder;
    Player? player;

    public TutorialTests() => folder = Platform.UserFolder;

    static GuideControl Tutorial => GuideControl.I;

    public override void Dispose()
    {
        End();
        Platform.UserFolder = folder;
        base.Dispose();
        Assert.Empty(Errors);
    }

    void End()
    {
        player?.Dispose();
        player = null;
        Close();
    }

    /// <summary>Somebody new comes, or one who was here before.</summary>
    void Begin(int seed, bool makesOwnDrink)
    {
        var data = Path.Combine(folder, $"{seed}");
        Directory.CreateDirectory(data);
        File.WriteAllText(Path.Combine(data, "parameters.json"), $$"""{"ZoqaDIYGuideParam": "{{(makesOwnDrink ? 1 : 0)}}"}""");
        RandomHelper.Seed(seed);
        player = new(new() { Data = data, Width = 54, Height = 96, Tutorial = true });
        Assert.Null(player.Enter());
    }

    [Theory]
    [InlineData(true, 13)]
    [InlineData(false, 8)]
    public void Whoever_touches_what_the_finger_shows_serves_a_guest_and_has_cards_to_go_on(bool makesOwnDrink, int steps)
    {
        Begin(1, makesOwnDrink);
        for (var end = Time.RealNow + Longest; !Tutorial.GuideIsOver && Time.RealNow < end; player!.Live(0.5f))
            Follow();
        Assert.True(Tutorial.GuideIsOver);
        Assert.Equal(steps, Tutorial.CurGuideStep);
        Assert.Contains(BoxControl.I.boxInfos, static box => box.CardIDs.Count > 0);
        player!.Live(5);
        Assert.Null(GameFrameEntry.GetModule<UIModule>().GetUI<ForceGuideUI>());
    }

    [Fact]
    public void Whoever_drags_cards_to_where_the_finger_points_is_led_on_and_can_put_them_nowhere_else()
    {
        Begin(1, makesOwnDrink: false);
        Assert.Null(player!.Wait("Finger", Longest) ?? player.Tap("Finger") ?? player.Live(2));
        foreach (var (from, to, step) in ((int, int, int)[])[(11, 13, 2), (11, 12, 3), (12, 10, 4), (12, BoxControl.FirstcommitBoxIndex, 5)])
        {
            player.Drag(GameControl.I!.Boxes[from].cards[^1].GameObject, GameControl.I.Boxes[to].GameObject);
            player.Live(2);
            Assert.Equal(step, Tutorial.CurGuideStep);
        }
    }

    [Fact]
    public void The_first_drink_can_be_dragged_into_its_glass_also_without_the_finger()
    {
        Begin(1, makesOwnDrink: true);
        Assert.Null(player!.Wait("Finger", Longest) ?? player.Tap("Finger") ?? player.Live(3));
        var boxes = GameControl.I!.Boxes;
        var glass = GameObject.Find("zoqa_diy_yindao_initial")!;
        foreach (var (from, to) in ((int, int)[])[(11, 12), (10, 11), (10, 13), (12, 14)])
        {
            player.Drag(boxes[from].cards[^1].GameObject, boxes[to].GameObject);
            player.Live(2);
            player.Drag(boxes[to].cards[^1].GameObject, glass);
            player.Live(4);
        }
        Assert.All(boxes.Take(BoxControl.FirstcommitBoxIndex), static box => Assert.Empty(box.cards));
    }

    [Fact]
    public void Dragged_cards_come_back_also_when_a_second_finger_touches_their_place()
    {
        Begin(1, makesOwnDrink: false);
        Assert.Null(player!.Wait("Finger", Longest) ?? player.Tap("Finger") ?? player.Live(2));
        var pile = GameControl.I!.Boxes[11];
        var place = Camera.Main!.WorldToScreen(pile.cards[^1].Transform.Position);
        var away = place - new Vector2(0, 10);
        foreach (var step in (Action[])[() => Input.Press(0, place), () => Input.Move(0, away), () => Input.Press(1, place), () => Input.Release(0, away), () => Input.Release(1, place)])
        {
            step();
            player.Live(0.2f);
        }
        Assert.False(pile.IsPulled);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void Whoever_looks_around_before_his_first_guest_is_served_makes_the_drink_from_its_beginning(int step)
    {
        Begin(1, makesOwnDrink: true);
        for (var end = Time.RealNow + Longest; Tutorial.CurGuideStep < step && Time.RealNow < end; player!.Live(0.5f))
            Follow();
        player!.Live(3);
        player.Press(Key.Escape);
        player.Live(1);
        Assert.Null(player.Tap("backToMain"));
        player.Live(2);
        Assert.Null(GameFrameEntry.GetModule<UIModule>().GetUI<ForceGuideUI>());
        Assert.Null(player.Tap("StartGameBtn") ?? player.Wait("Finger", Longest));
        Assert.Equal(0, Tutorial.CurGuideStep);
    }

    [Fact]
    public void Whoever_looks_around_after_his_first_guest_is_led_to_the_end_all_the_same()
    {
        Begin(1, makesOwnDrink: true);
        for (var end = Time.RealNow + Longest; !Tutorial.ShowsShop && Time.RealNow < end; player!.Live(0.5f))
            Follow();
        // She has waited for her drink.
        Assert.True(GameControl.I!.customers.At(0)!.held.ActiveSelf);
        LevelModelChangeCtrl.I.Current.Leave();
        player!.Live(2);
        Assert.Null(player.Tap("StartGameBtn") ?? player.Live(3));
        Assert.Null(new Person(player, "hints").Play(2 * Longest));
        Assert.True(Tutorial.GuideIsOver);
    }

    [Fact]
    public void Nobody_has_to_take_new_cards_for_which_there_is_no_room()
    {
        Begin(1, makesOwnDrink: true);
        for (var end = Time.RealNow + Longest; !Tutorial.ShowsShop && Time.RealNow < end; player!.Live(0.5f))
            Follow();
        var (card, capacity) = (ConfigMgr.Instance.dicFormulation.Keys.First(), ConfigMgr.Instance.settingConfig.putMaxNum);
        foreach (var box in BoxControl.I.boxInfos.Take(BoxControl.FirstcommitBoxIndex).Where(static box => box.IsUnlock))
            box.CardIDs.AddRange(Enumerable.Repeat(card++, capacity - box.CardIDs.Count));
        GameControl.I!.Build(LevelModelChangeCtrl.I.Current);
        for (var end = Time.RealNow + Longest; !Tutorial.GuideIsOver && Time.RealNow < end; player!.Live(0.5f))
            Follow();
        Assert.True(Tutorial.GuideIsOver);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void New_cards_can_be_used_at_once_and_a_tap_anywhere_goes_on(bool usesCards)
    {
        Begin(1, makesOwnDrink: false);
        for (var end = Time.RealNow + Longest; Tutorial.CurGuideStep < 6 && Time.RealNow < end; player!.Live(0.5f))
            Follow();
        player!.Live(3);
        Assert.Equal(6, Tutorial.CurGuideStep);
        if (usesCards)
        {
            var tip = GameFrameEntry.GetModule<UIModule>().GetUI<ForceGuideUI>()!.Get("finger").RectTransform.LocalToScreen(default);
            Input.Press(0, tip);
            player.Live(0.1f);
            Input.Release(0, tip);
            player.Live(0.1f);
            Assert.Equal(FingerMove.Find(GameControl.I!.Level)!.Value.From, GameControl.I.Raised?.index);
        }
        else
            player.TapAt(new(540, 700));
        Assert.True(Tutorial.CurGuideStep > 6);
        Assert.Equal(usesCards, GameControl.I!.Raised != null);
    }

    [Fact]
    public void Whoever_quits_after_his_first_guest_begins_anew_and_keeps_his_coins()
    {
        Begin(1, makesOwnDrink: false);
        for (var end = Time.RealNow + Longest; Tutorial.CurGuideStep < 5 && Time.RealNow < end; player!.Live(0.5f))
            Follow();
        var coins = CharacterInfoControl.I.ChaCoin;
        Assert.True(coins > 0);
        End();
        Begin(1, makesOwnDrink: false);
        Assert.Equal((false, 0, coins), (Tutorial.GuideIsOver, CharacterInfoControl.I.ChaEx, CharacterInfoControl.I.ChaCoin));
    }

    [Fact]
    public void Nobody_gets_stuck_whatever_he_touches()
    {
        for (var seed = 0; seed < 50; seed++)
        {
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
            Assert.True(MoveAdvice.Best() != null || LevelModelChangeCtrl.I.Current.HasRoom());
            End();
        }
    }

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
        switch (random.Next(8))
        {
            case 0:
                // The second one takes the question back whether to leave.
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
        player!.Live(random.NextSingle());

        Vector2 Anywhere() => new(random.Next(1080), random.Next(1920));
    }
}
