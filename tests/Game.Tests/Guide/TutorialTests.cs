using Zoqa.Engine;
using Zoqa.Guide;
using Zoqa.LevelUI;
using Zoqa.MainMenu;
using Zoqa.Play;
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
    void Begin(int seed)
    {
        RandomHelper.Seed(seed);
        player = new(new() { Data = Path.Combine(folder, $"{seed}"), Width = 54, Height = 96, Tutorial = true });
        Assert.Null(player.Enter());
    }

    [Fact]
    public void Whoever_touches_what_the_finger_shows_serves_a_guest_and_has_cards_to_go_on()
    {
        Begin(1);
        for (var end = Time.RealNow + Longest; !Tutorial.GuideIsOver && Time.RealNow < end; player!.Live(0.5f))
            player!.Tap("Finger");
        Assert.True(Tutorial.GuideIsOver);
        Assert.Equal((8, 1), (Tutorial.CurGuideStep, (int)CharacterInfoControl.I.ChaEx));
        Assert.Contains(BoxControl.I.boxInfos, static box => box.CardIDs.Count > 0);
        player!.Live(5);
        Assert.Null(GameFrameEntry.GetModule<UIModule>().GetUI<ForceGuideUI>());
    }

    [Fact]
    public void Nobody_gets_stuck_whatever_he_touches()
    {
        for (var seed = 0; seed < 50; seed++)
        {
            var random = new Random(seed);
            Begin(seed);
            if (seed % 5 == 0)
            {
                for (var touches = random.Next(30); touches > 0; touches--)
                    Fumble(random);
                End();
                Begin(seed);
            }
            for (var end = Time.RealNow + 900; !Tutorial.GuideIsOver; Fumble(random))
                Assert.True(Time.RealNow < end, $"seed {seed} is stuck at step {Tutorial.CurGuideStep}");
            Assert.True(MoveAdvice.Best() != null || LevelModelChangeCtrl.I.Current.HasRoom());
            End();
        }
    }

    void Fumble(Random random)
    {
        _ = random.Next(8) switch
        {
            // The second one takes the question back whether to leave.
            0 => player!.Press(Key.Escape) ?? player.Press(Key.Escape),
            1 => player!.Drag(Anywhere(), Anywhere(), 0.2f),
            < 4 => player!.Tap("Finger"),
            _ => player!.TapAt(Anywhere()),
        };
        player!.Live(random.NextSingle());

        System.Numerics.Vector2 Anywhere() => new(random.Next(1080), random.Next(1920));
    }
}
