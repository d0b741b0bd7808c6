/*
 * Builds small views from markup, drives them with taps, drags and frames, and compares what a
 * player would see or hit. Tests about callbacks write into the shared heard list, so the order of
 * its entries is part of the expected result. Frame counts decide whether an effect is still
 * running or has ended when it is checked. Helper functions inside two of the tests measure the
 * scene afresh on each call, so the same expression can be compared before and after a change.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Framework.Tests.UI;

public sealed class EffectTests : WidgetTest
{
    readonly List<string> heard = [];

    [Fact]
    public void Guide_blocks_taps_outside_its_hole()
    {
        var view = Make("""
            <rect anchor="fill">
              <button name="left" at="-300 0" size="200 200"/><button name="middle" size="200 200"/>
              <image name="dark" anchor="fill"><GuideView edge="edge"/><image name="edge" raycastTarget="false" active="false"/></image>
            </rect>
            """);
        foreach (var name in (string[])["left", "middle"])
            view.FindDeep(name)!.GetComponent<Button>().AddClick(() => heard.Add(name));
        var guide = view.FindDeep("dark")!.GetComponent<GuideView>()!;

        // The hole is at the left button for the first two taps, one right after the target is set
        // and one after 60 frames. Neither may reach the middle button, so a single entry is left
        // from the tap after the hole has moved there.
        guide.SetTarget(view.FindDeep("left")!.Transform);
        Tap();
        RunFrames(60);
        Tap();
        guide.SetTarget(view.FindDeep("middle")!.Transform);
        RunFrames(60);
        Tap();
        Assert.Equal(["middle"], heard);
        // The edge image takes the size of the target plus a border: 200 + 16 = 216.
        Assert.Equal(216, view.FindDeep("edge")!.RectTransform.Size.X, 0.1f);
    }

    [Fact]
    public void Closed_curtain_blocks_taps()
    {
        var button = Make("""<button name="button" size="400 400"/>""").GetComponent<Button>()!;
        button.Clicked += () => heard.Add("tap");
        // Stops game time, so the test passes only if the curtain still moves while the game is
        // paused.
        Time.TimeScale = 0;
        TransitionAnima.I.Hide(() => heard.Add("dark"));
        // A second Hide during the first does not wait for darkness but calls back immediately,
        // which is why "at once" comes before "dark".
        TransitionAnima.I.Hide(() => heard.Add("at once"));
        RunFrames(40);
        Tap();
        TransitionAnima.I.Show(() => heard.Add("light"));
        RunFrames(40);
        Tap();
        Assert.Equal(["at once", "dark", "light", "tap"], heard);
    }

    [Fact]
    public void Scrollbar_shows_and_changes_the_position()
    {
        var bar = Make("""
            <rect size="40 400"><image name="handle" anchor="top" size="60 60"><ScrollViewVerticalBar/></image></rect>
            """).GetComponentInChildren<ScrollViewVerticalBar>()!;
        bar.UpdateBar(0.5f);
        // The handle hangs from the top of a 400 high track, so position 0.5 is 0.5 * 400 = 200
        // below it.
        Assert.Equal(-200, bar.GameObject.RectTransform.AnchoredPosition.Y);

        bar.ScrollEvent += position => heard.Add($"{position:0.00}");
        // Dragging up by 100 of 400 adds 0.25 to the 0.5 set above. A drag may report several
        // positions, so the last one is compared.
        Drag(new(0, 100));
        // Values above 1 are limited to 1, which puts the handle at the very top.
        bar.UpdateBar(1.5f);
        Assert.Equal("0.75", heard[^1]);
        Assert.Equal(0, bar.GameObject.RectTransform.AnchoredPosition.Y);
    }

    [Fact]
    public void Polygon_receives_taps_only_inside()
    {
        var area = Make("""<rect size="900 900"><PolygonArea points="0,0 300,0 0,300"/><UIPolygonImage/></rect>""");
        Assert.True(EventSystem.IsOverUI(Pixel(new(50, 50))));
        // The point lies within the 900 wide rect but left of the triangle, so the polygon decides
        // and not the rect.
        Assert.False(EventSystem.IsOverUI(Pixel(new(-50, 50))));
    }

    [Fact]
    public void Images_converted_to_sprites_look_the_same()
    {
        var toy = Make("""
            <rect size="200 100"><TestChangeMono/>
              <image name="wheel" anchor="bottom" pivot="0.5 0" at="30 8" size="40 20" color="#FF0000">
                <image name="hub" anchor="fill" margin="10 0 0 0"/>
              </image>
            </rect>
            """);
        var (wheel, hub) = (toy.FindDeep("wheel")!, toy.FindDeep("hub")!);
        var before = (CenterOf(wheel), CenterOf(hub));

        toy.GetComponent<TestChangeMono>()!.ChangeTo3D();
        // A sprite measures 100 pixels as one unit, so the 40 by 20 wheel becomes 0.4 by 0.2.
        // Enlarging the toy a hundredfold brings it back to its former size.
        toy.Transform.LocalScale *= 100;

        Assert.Equal(before, (CenterOf(wheel), CenterOf(hub)));
        var sprite = wheel.GetComponent<SpriteRenderer>()!;
        Assert.Equal((new(0.4f, 0.2f), new Color(1, 0, 0), null), (sprite.DrawnSize, sprite.Color, wheel.GetComponent<Image>()));

        // Gives the centre in pixels relative to the toy, for an image as well as for a sprite.
        // Multiplying by the scale of the toy makes both states comparable, and rounding removes
        // float noise.
        Vector2 CenterOf(GameObject part)
        {
            // The transform of an image sits at its pivot, for the wheel at the bottom edge, 10
            // below its centre. A converted part has no Image any more and is centred on its own
            // origin.
            Vector3 centre = part.GetComponent<Image>() == null ? default : new(part.RectTransform.Rect.Center, 0);
            var middle = toy.Transform.InverseTransformPoint(part.Transform.TransformPoint(centre));
            return Vector2.Round(new Vector2(middle.X, middle.Y) * toy.Transform.LocalScale.X);
        }
    }

    [Fact]
    public void Cells_of_a_texture_are_counted_row_by_row()
    {
        var image = Make("<rect><RawImage/></rect>").GetComponent<RawImage>()!;
        image.ShowCell(6, 4);
        // Cells count from 1, with 4 to a row and the first row at the top. Cell 6 is the second
        // in the second row: x = 1 * 0.25 and y = 1 - 2 * 0.25 = 0.5.
        Assert.Equal(new(0.25f, 0.5f, 0.25f, 0.25f), image.UvRect);
    }

    [Fact]
    public void Blurred_layers_are_visible_while_enabled()
    {
        var front = GameObject.Find("Camera")!.AddComponent<VirtualCamera>();
        front.Enabled = false;
        Assert.Empty(Soft());
        front.Enabled = true;
        Assert.Equal((0.2f, -12), (Assert.Single(Soft()).Blur, Soft()[0].Depth));

        // Searches the scene on each call, because the camera with this name exists only while the
        // component is enabled.
        List<Camera> Soft() => [.. GameObject.FindObjectsOfType<Camera>().Where(camera => camera.Name == front.cameraName)];
    }

    [Fact]
    public void Effect_returns_to_the_pool_after_its_time()
    {
        AddTemplate("effect/star", """<object name="star"><AutoRelease autoReleaseTime="0.5"/></object>""");
        StartFramework();
        var pool = GameFrameEntry.GetModule<ObjectPoolManager>().NormalPool;
        GameObject? star = null, again = null;
        pool.Spawn("effect/star", made => star = made);
        // After 20 frames the half second is not over yet; after 40 it is, and the star has been
        // switched off and handed back.
        RunFrames(20);
        Assert.True(star!.ActiveSelf);
        RunFrames(20);
        Assert.False(star.ActiveSelf);

        pool.Spawn("effect/star", made => again = made);
        Assert.Same(star, again);
        // Switching the star off by hand before its time is up destroys it instead of returning it
        // to the pool.
        star.SetActive(false);
        Assert.False(star.Exists());
    }
}
