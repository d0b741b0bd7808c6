/*
 * Plays clips written as XML, and frame animations, in small fixed steps and checks the values
 * they give to objects and components. Clip parses the text and fails the test on any reported
 * problem, Animate puts the clips on the shared panel, and Play advances the world by 0.05 seconds
 * at a time. Most expected numbers follow from the time within a clip of 0.2 seconds.
 */
using SkiaSharp;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Tests.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.Motion;

public class ClipTests
{
    readonly World world = new();
    readonly GameObject panel = GameObject.Rect("panel");

    static AnimationClip Clip(string name, string xml)
    {
        // Problems are collected by the reader rather than thrown, so a typing error in a test's
        // clip would otherwise pass unnoticed.
        var reader = new ClipReader(name);
        var clip = reader.Read(xml);
        Assert.Empty(reader.Problems);
        return clip;
    }

    Animation Animate(params AnimationClip[] clips)
    {
        var animation = panel.AddComponent<Animation>();
        animation.Clips = clips;
        return animation;
    }

    void Play(double seconds)
    {
        // Rounded, because the quotient of two such fractions can fall just below the whole number
        // and a plain cast would lose a frame.
        for (var frames = (int)Math.Round(seconds / 0.05); frames > 0; frames--)
        {
            world.Step(0.05);
            world.EndFrame();
        }
    }

    [Fact]
    public void Clip_animates_objects_and_their_components()
    {
        var icon = GameObject.Rect("icon", panel.Transform).AddComponent<Image>();
        Animate(Clip("pop", """
            <clip>
              <part at="0: 0 0; 0.2: 10 20" scale="0: 0.5; 0.2: 1 in-quad" turn="0: 0; 0.2: 90"/>
              <part path="icon" color="0: #000000; 0.2: #FFFFFF" alpha="0: 0; 0.1: 1 leap" raycastTarget="0: true; 0.1: false"/>
            </clip>
            """)).Play();
        // Play applies the values of time 0 at once, before the world has made a step.
        Assert.Equal(0, icon.Color.A);
        Play(0.1);
        // Half of 0.2 seconds has passed. Position, turn and colour are halfway, in-quad gives 0.5
        // + 0.5 x 0.25 = 0.625, and the leap to full alpha happens exactly at 0.1.
        Assert.Equal(new(5, 10), panel.RectTransform.AnchoredPosition);
        Assert.Equal(0.625f, panel.Transform.LocalScale.X, 4);
        Assert.Equal(45, panel.Transform.LocalEulerAngles.Z, 3);
        Assert.Equal((0.5f, 1f, false), (icon.Color.R, icon.Color.A, icon.RaycastTarget));
    }

    [Fact]
    public void Clip_pauses_with_its_parent()
    {
        var room = new GameObject("room");
        panel.Transform.SetParent(room.Transform);
        Animate(Clip("slide", """<clip><part at="0: 0 0; 0.2: 20 0"/></clip>""")).Play();
        Play(0.1);
        room.AnimationsPaused = true;
        Play(1);
        Assert.Equal(new(10, 0), panel.RectTransform.AnchoredPosition);
        room.AnimationsPaused = false;
        // The paused second does not count: the clip goes on from 0.1 to 0.15, which is 15 of 20.
        Play(0.05);
        Assert.Equal(15, panel.RectTransform.AnchoredPosition.X, 3);
    }

    [Fact]
    public void Queued_clips_play_in_order_and_report_their_end()
    {
        var ended = new List<string>();
        var animation = Animate(
            Clip("open", """<clip><part at="0: 0 0; 0.2: 10 0"/></clip>"""),
            Clip("held", """<clip wrap="loop"><part at="0: 10 0; 0.2: 20 0"/></clip>"""),
            Clip("close", """<clip><part at="0: 20 0; 0.2: 0 0"/></clip>"""));
        animation.Ended += ended.Add;
        animation.Queue("open");
        animation.Queue("held");
        // "open" ends at 0.2, and "held" then loops, as nothing waits behind it.
        Play(0.5);
        Assert.Equal("held", animation.Playing);
        Assert.Equal(["open"], ended);
        // A loop gives way at the end of its current round. "held" began at 0.2, so its second
        // round ends at 0.6, after two more frames.
        animation.Queue("close");
        Play(0.1);
        Assert.Equal("close", animation.Playing);
        Play(0.2);
        Assert.False(animation.IsPlaying);
        Assert.Equal(["open", "held", "close"], ended);

        animation.Play("open", backwards: true);
        // Backwards, the clip starts at its end: 10 less a quarter of the way is 7.5.
        Play(0.05);
        Assert.Equal(7.5f, panel.RectTransform.AnchoredPosition.X, 3);
        animation.Stop();
        animation.Sample("held", 0.1f);
        Assert.Equal(15, panel.RectTransform.AnchoredPosition.X, 3);
        // Neither the stopped clip nor the sampled one has reported an end.
        Assert.Equal(3, ended.Count);
    }

    [Fact]
    public void Added_movement_combines_with_others_and_is_undone_at_the_end()
    {
        var animation = Animate(Clip("hop", """
            <clip wrap="loop"><part move="0: 0 0; 0.1: 0 18; 0.2: 0 0" stretch="0: 1; 0.1: 1 2; 0.2: 1"/></clip>
            """));
        animation.Play();
        Play(0.05);
        // Moves the panel while the clip has its own offset on it. The clip must add its changes
        // to this value and not overwrite it.
        panel.RectTransform.AnchoredPosition += new System.Numerics.Vector2(100, 0);
        Play(0.05);
        Assert.Equal(new(100, 18), panel.RectTransform.AnchoredPosition);
        Assert.Equal(2, panel.Transform.LocalScale.Y, 3);
        // Switching the object off takes back the 18 units and the stretching of the clip, but
        // keeps the 100 that came from elsewhere.
        panel.SetActive(false);
        Assert.Equal(new(100, 0), panel.RectTransform.AnchoredPosition);
        Assert.Equal(1, panel.Transform.LocalScale.Y, 3);
    }

    [Theory]
    [InlineData("loop", 5)]
    [InlineData("ping-pong", 15)]
    [InlineData("hold", 20)]
    public void Wrap_mode_decides_what_happens_after_the_end(string wrap, float expected)
    {
        var animation = Animate(Clip("clip", $"""<clip wrap="{wrap}"><part at="0: 0 0; 0.2: 20 0"/></clip>"""));
        animation.Play();
        // The time is 0.05 past the end. A loop is at 5 again, ping-pong has come back from 20 to
        // 15, and hold stays at 20 and still counts as playing.
        Play(0.25);
        Assert.Equal(expected, panel.RectTransform.AnchoredPosition.X, 3);
        Assert.True(animation.IsPlaying);
    }

    [Fact]
    public void Errors_in_a_clip_are_reported_with_their_lines()
    {
        var reader = new ClipReader("clip");
        reader.Read("""
            <clip wrap="sometimes">
              <part scael="0: 1"/>
              <part at="0: 1 2; 0: 3 4"/>
              <part at="0: 1 2; 1: here"/>
              <part at="1 2"/>
              <sprite/>
            </clip>
            """);
        // One problem for each line: an unknown wrap mode, an unknown attribute, a repeated time,
        // a value that is no number, a missing time and an unknown element. The reader has to go
        // on after each of them.
        Assert.Equal([1, 2, 3, 4, 5, 6], reader.Problems.Select(problem => problem.Line));
    }

    [Fact]
    public void Frame_animation_shows_its_sprites_in_order()
    {
        var frames = Array.ConvertAll([SKColors.Red, SKColors.Green, SKColors.Blue], static color => Picture.Plain(color));
        var renderer = new GameObject("dancer").AddComponent<SpriteRenderer>();
        var animation = renderer.GameObject.AddComponent<FrameAnimation>();
        animation.Add("dance", frames);
        animation.FramesPerSecond = 10;
        animation.Play();
        Assert.Same(frames[0], renderer.Sprite);
        // A sprite lasts 0.1 seconds, so 0.25 falls into the third. At 0.35 the round of 0.3 is
        // over and the first is back.
        Play(0.25);
        Assert.Same(frames[2], renderer.Sprite);
        Play(0.1);
        Assert.Same(frames[0], renderer.Sprite);
    }

    [Fact]
    public void Playing_allocates_nothing()
    {
        Animate(Clip("clip", """<clip wrap="loop"><part at="0: 0 0; 0.2: 20 0" raycastTarget="0: true"/></clip>""")).Play();
        panel.AddComponent<Image>();
        // A second of playing before the measurement takes care of allocations that happen only
        // once, also for the image added after the start.
        Play(1);
        Assert.Equal(0, Allocated.By(() => Play(1)));
    }
}
