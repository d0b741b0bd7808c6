/*
 * Runs particle effects in a small world and checks their pixels, bounds and playing state, both
 * in the world and on a canvas. Tests adapt the effect from Still, attach it with Add, advance
 * time with Play and then read the picture. With 100 effect units to one world unit, a particle
 * from Still covers half a unit to each side of its centre.
 */
using SkiaSharp;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Tests.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.Motion;

public sealed class ParticleTests : IDisposable
{
    /// <summary>
    /// Initialisers run in this order, so the picture's world exists before the object below is
    /// created.
    /// </summary>
    readonly Picture picture = new();
    readonly Transform source = new GameObject("effect").Transform;

    public void Dispose() => picture.Dispose();

    /// <summary>An effect of white particles that do not move. Each is one world unit wide.</summary>
    static ParticleEffect Still(int burst) => new()
    {
        Pictures = [Picture.Plain(SKColors.White)],
        Size = new(100, 100),
        Bursts = Curve.Parse($"0: {burst}"),
        Duration = 0.1f,
    };

    /// <summary>
    /// The system starts by itself: tests that use this helper step the world without calling Play
    /// on the system first.
    /// </summary>
    ParticleSystem Add(ParticleEffect effect)
    {
        var system = source.GameObject.AddComponent<ParticleSystem>();
        system.Effect = effect;
        return system;
    }

    void Play(double seconds)
    {
        for (var frames = (int)Math.Round(seconds / 0.05); frames > 0; frames--)
        {
            picture.World.Step(0.05);
            picture.World.EndFrame();
        }
    }

    [Fact]
    public void Particles_move_change_colour_and_disappear()
    {
        var effect = Still(1);
        effect.Speed = new(200, 200);
        effect.Angle = new(90, 90);
        effect.Colors = [Color.Parse("#FF0000")];
        effect.Color = Curve.Parse("0: #FFFFFF; 0.6: #FFFFFF00 leap");
        var system = Add(effect);
        // At 2 units per second upwards, the particle is now about 1 unit above its source and no
        // longer reaches the points below it.
        Play(0.55);
        Assert.Equal(SKColors.Red, picture[0, 1]);
        Assert.Equal(0, picture[0, -1].Alpha);
        // The colour curve leaps to transparent at 0.6, so the particle is invisible although the
        // system has not finished. The system stops only later, when the particle's life is over.
        Play(0.2);
        Assert.Equal(0, picture[0, 1.4f].Alpha);
        Play(0.4);
        Assert.False(system.IsPlaying);

        // Switching the object off and on starts the effect afresh.
        system.GameObject.SetActive(false);
        system.GameObject.SetActive(true);
        system.Color = Color.Parse("#0000FF");
        Play(0.05);
        Assert.True(system.IsPlaying);
        // The particle's red times the system's blue leaves no channel, which makes black.
        Assert.Equal(SKColors.Black, picture[0, 0]);
    }

    [Fact]
    public void Playing_again_keeps_the_existing_particles()
    {
        var effect = Still(1);
        effect.Speed = new(300, 300);
        effect.Angle = new(90, 90);
        var system = Add(effect);
        Play(0.5);
        system.Play();
        Play(0.05);
        // The first particle has risen about 1.5 units and still covers 1.4, while the new one is
        // at the source.
        Assert.Equal([SKColors.White, SKColors.White], [picture[0, 0], picture[0, 1.4f]]);
    }

    [Fact]
    public void Only_trails_stay_behind_when_the_object_moves()
    {
        var effect = Still(1);
        Add(effect);
        Play(0.05);
        source.Position = new(3, 0, 0);
        Play(0.05);
        Assert.Equal((0, 255), (picture[0, 0].Alpha, picture[3, 0].Alpha));
        // From now on the particle keeps its place in the world. The source returns to 0, but the
        // particle stays at 3.
        effect.Trail = true;
        source.Position = default;
        Play(0.05);
        Assert.Equal((0, 255), (picture[0, 0].Alpha, picture[3, 0].Alpha));
    }

    [Fact]
    public void On_a_canvas_particles_are_sorted_alone_or_among_the_graphics()
    {
        var canvas = GameObject.Rect("canvas");
        canvas.AddComponent<Canvas>();
        var effect = GameObject.Rect("effect", canvas.Transform);
        GameObject.Rect("cover", canvas.Transform).AddComponent<Image>().Color = Color.Parse("#00FF00");
        var system = effect.AddComponent<ParticleSystem>();
        system.Effect = Still(1);
        Play(0.1);
        // Without a ParticleGraphic, the effect appears above the cover, although the cover is the
        // later sibling.
        Assert.Equal(SKColors.White, picture[0, 0]);

        // An effect from a pool starts before it is moved to its canvas.
        var late = GameObject.Rect("late");
        late.AddComponent<ParticleSystem>().Effect = Still(1);
        late.Transform.SetParent(canvas.Transform);
        Play(0.1);
        // In world units the particle would be about 1 wide. This range shows that it has adopted
        // the units of the canvas.
        Assert.InRange(late.GetComponent<ParticleSystem>()!.Bounds.Width, 100, 300);
        late.Destroy();

        // Now the order of siblings counts: the cover hides the effect until the effect becomes
        // the last sibling.
        var graphic = effect.AddComponent<ParticleGraphic>();
        Assert.Equal(SKColors.Lime, picture[0, 0]);
        effect.Transform.SetAsLastSibling();
        graphic.Color = Color.Parse("#FF0000");
        Assert.Equal(SKColors.Red, picture[0, 0]);
    }

    [Fact]
    public void Prewarmed_loop_starts_full_and_hardly_allocates()
    {
        var effect = Still(0);
        effect.Rate = 100;
        effect.Loop = true;
        effect.Prewarm = true;
        effect.Extent = new(300, 300);
        var system = Add(effect);
        // Read before the first step. A single particle is 1 wide, so a greater width means that
        // many are already spread out.
        Assert.True(system.Bounds.Width > 4);
        // Lets buffers reach their lasting size, and the reading below does the same for drawing,
        // before allocations are measured.
        Play(3);
        _ = picture[0, 0];
        Assert.InRange(Allocated.By(() =>
        {
            Play(1);
            _ = picture[0, 0];
        }), 0, 200);
        Assert.True(system.IsPlaying);
    }

    [Fact]
    public void Reads_an_effect_and_reports_errors_with_their_lines()
    {
        var reader = new ParticleReader("effect");
        var effect = reader.Read("""
            <particles sprites="a/1 a/2" speed="10 20" life="2" bursts="0: 5" shape="ring" colors="#FF0000 #00FF00"
              sped="1"
              gravity="down"/>
            """);
        // The wrong attributes are reported, but the valid ones on the first line still take
        // effect. A single number such as life="2" becomes a range from 2 to 2.
        Assert.Equal([2, 3], reader.Problems.Select(problem => problem.Line));
        Assert.Equal((new(10, 20), new(2, 2), ParticleShape.Ring), (effect.Speed, effect.Life, effect.Shape));
        Assert.Equal(["a/1", "a/2"], effect.Assets.Select(asset => asset.Name));
    }
}
