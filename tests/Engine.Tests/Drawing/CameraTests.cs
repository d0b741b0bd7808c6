/*
 * Checks what cameras draw, in which order and where. The tests place plain sprites in the world
 * of a Picture, change a sprite or a camera, and read single pixels through the indexer, which
 * draws again after a change. A pixel that nothing covers has the default, transparent colour.
 */
using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Tests.Drawing;

public sealed class CameraTests : IDisposable
{
    readonly Picture picture = new();

    public void Dispose() => picture.Dispose();

    [Fact]
    public void Sorts_by_layer_then_order_then_tree()
    {
        SortingLayers.Define("Default", "Front");
        // The layer outranks the order, so red with order 0 covers green with order 50. Once both
        // are in one layer, the order decides, and at equal order the later sibling is in front.
        var red = Picture.Add(Picture.Plain(SKColors.Red), layer: "Front");
        var green = Picture.Add(Picture.Plain(SKColors.Green), order: 50);
        Assert.Equal(SKColors.Red, picture[0, 0]);
        red.SortingLayer = "Default";
        Assert.Equal(SKColors.Green, picture[0, 0]);
        green.SortingOrder = 0;
        Assert.Equal(SKColors.Green, picture[0, 0]);
        red.Transform.SetAsLastSibling();
        Assert.Equal(SKColors.Red, picture[0, 0]);
        red.Enabled = false;
        Assert.Equal(SKColors.Green, picture[0, 0]);
    }

    [Fact]
    public void Camera_with_a_higher_depth_draws_over_the_other()
    {
        Picture.Add(Picture.Plain(SKColors.Green), order: 9);
        var above = Picture.Add(Picture.Plain(SKColors.Blue), 2);
        above.GameObject.Layer = 5;
        // Bit n of the mask stands for layer n, so this camera draws layer 0 and the second one
        // layer 5.
        picture.Camera.CullingMask = 1;
        var second = new GameObject("Second").AddComponent<Camera>();
        second.CullingMask = 1 << 5;
        second.Depth = 3;
        second.Transform.LocalPosition = new(2, 0, 0);
        // The second camera stands at x = 2, which brings the blue sprite to the middle of the
        // screen. Its depth puts it over green despite the order of 9.
        Assert.Equal(SKColors.Blue, picture[0, 0]);
        Assert.Equal(default, picture[2, 0]);
        Assert.Same(picture.Camera, Camera.Main);
    }

    [Fact]
    public void Converts_between_pixels_and_world_coordinates()
    {
        picture.Camera.OrthographicSize = 4.8f;
        picture.Camera.Transform.LocalPosition = new(3, 1, -10);
        // The size is half the visible height: 192 pixels show 9.6 units, which makes 20 pixels
        // per unit. Pixel (0, 0) is the lower left corner, at 3 - 54 / 20 = 0.3 and 1 - 96 / 20 =
        // -3.8.
        Assert.Equal(new Vector2(54, 96), picture.Camera.WorldToScreen(new(3, 1, 0)));
        var corner = picture.Camera.ScreenToWorld(Vector2.Zero);
        Assert.Equal(new Vector3(0.3f, -3.8f, 0), corner, (a, b) => Vector3.Distance(a, b) < 1e-4f);
    }

    [Fact]
    public void Target_texture_follows_changes_in_the_world()
    {
        var aside = new GameObject("Aside").AddComponent<Camera>();
        aside.TargetTexture = new("Aside", 96, 96);
        aside.OrthographicSize = 1;
        aside.CullingMask = 2;
        picture.Camera.CullingMask = 1;
        var seen = Picture.Add(Picture.Plain(SKColors.Red));
        seen.GameObject.Layer = 1;
        Picture.Add(new Sprite(aside.TargetTexture), 3);
        // The texture shows two units on 96 pixels, so red fills its middle 48 and appears from
        // about 2.76 to 3.24. Moving red by one unit shifts it by 48 pixels, to the right edge of
        // the texture.
        Assert.Equal([default, SKColors.Red, default], [picture[0, 0], picture[3, 0], picture[3.4f, 0.4f]]);
        seen.Transform.LocalPosition = new(1, 0, 0);
        Assert.Equal([default, SKColors.Red], [picture[2.8f, 0], picture[3.4f, 0]]);
    }

    [Fact]
    public void Blurred_camera_softens_edges_and_follows_movements()
    {
        picture.Camera.Blur = 0.5f;
        var seen = Picture.Add(Picture.Plain(SKColors.White, 400, 400));
        // The sprite ends at x = 2, so this pixel just inside the edge is about half transparent.
        Assert.InRange(picture[1.9f, 0].Alpha, 90, 165);
        Assert.Equal(255, picture[0, 0].Alpha);
        seen.Transform.LocalPosition = new(0, 5, 0);
        Assert.Equal(0, picture[0, 0].Alpha);
    }
}
