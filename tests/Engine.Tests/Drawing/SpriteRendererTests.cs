/*
 * Draws single sprites and reads pixels back to check slicing, tiling, turning, colouring and the
 * release of textures. A test adds a renderer through Picture.Add, changes its properties and then
 * indexes the picture by world position, which shows the state at that moment. xUnit creates a new
 * instance for each test, so tests do not share a picture or its world. 100 sprite pixels make one
 * world unit, and the sprites are centred on the origin.
 */
using System.Runtime.CompilerServices;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Tests.Drawing;

public sealed class SpriteRendererTests : IDisposable
{
    readonly Picture picture = new();

    /// <summary>
    /// A sprite of 60 x 60 pixels with margins of 20: red on the left, blue at the bottom, and green everywhere else.
    /// </summary>
    static Sprite Framed()
    {
        var plain = Picture.Painted(60, 60, canvas =>
        {
            canvas.Clear(SKColors.Lime);
            using var paint = new SKPaint { Color = SKColors.Blue };
            canvas.DrawRect(0, 40, 60, 20, paint);
            paint.Color = SKColors.Red;
            // Red is painted last, so the bottom left corner is red and not blue.
            canvas.DrawRect(0, 0, 20, 60, paint);
        });
        return new(plain.Texture) { Border = new(20, 20, 20, 20) };
    }

    public void Dispose() => picture.Dispose();

    [Fact]
    public void Nine_slice_margins_keep_their_size()
    {
        var renderer = Picture.Add(Framed());
        renderer.Mode = SpriteMode.Sliced;
        renderer.Size = new(6, 4);
        // The left margin of 20 pixels covers -3 to -2.8. If it were stretched with the sprite, it
        // would fill a third of the width, and -2.5 would be red as well.
        Assert.Equal(SKColors.Red, picture[-2.95f, 0]);
        Assert.Equal(SKColors.Lime, picture[-2.5f, 0]);
        Assert.Equal(SKColors.Blue, picture[2, -1.95f]);
        Assert.Equal(SKColors.Lime, picture[2, -1.5f]);
        Assert.Equal(default, picture[3.1f, 0]);
    }

    /// <summary>
    /// At these sizes, slices meet in the middle of a pixel. Each size is drawn five times, to test the cached copy as well.
    /// </summary>
    [Fact]
    public void Nine_slice_has_no_gaps()
    {
        var renderer = Picture.Add(new Sprite(Picture.Plain(SKColors.White, 60, 60).Texture) { Border = new(20, 20, 20, 20) });
        renderer.Mode = SpriteMode.Sliced;
        for (var size = 3.05f; size < 10; size += 0.1f)
        {
            renderer.Size = new(size);
            picture.World.Step(0.02f);
            for (var time = 0; time < 5; time++)
            {
                picture.World.Redraw();
                _ = picture[0, 0];
            }
            // Stays 0.1 away from both ends, where the edge may cover a pixel only in part. The
            // tuples put size and position into the message of a failed assertion.
            for (var at = 0.1f - size / 2; at < size / 2 - 0.1f; at += 0.1f)
                Assert.Equal((size, at, SKColors.White), (size, at, picture[0, at]));
        }
    }

    [Fact]
    public void Tiles_keep_their_size_and_are_cut_off_at_the_edge()
    {
        var renderer = Picture.Add(new Sprite(Framed().Texture));
        renderer.Mode = SpriteMode.Tiled;
        renderer.Size = new(1.4f, 1.2f);
        // A tile is 0.6 wide, and tiling starts at the lower left corner, (-0.7, -0.6). The second
        // tile is therefore red from -0.1 to 0.1, and the third is cut off at 0.7, where its red
        // part ends.
        Assert.Equal(SKColors.Red, picture[-0.65f, 0.5f]);
        Assert.Equal(SKColors.Lime, picture[-0.25f, 0.5f]);
        Assert.Equal(SKColors.Red, picture[-0.05f, 0.5f]);
        Assert.Equal(SKColors.Red, picture[0.55f, 0.5f]);
        Assert.Equal(default, picture[0.75f, 0.5f]);
        Assert.Equal(SKColors.Blue, picture[-0.25f, 0.05f]);
    }

    [Fact]
    public void Turning_about_the_y_axis_narrows_the_sprite_and_then_mirrors_it()
    {
        var renderer = Picture.Add(Framed());
        renderer.Size = new(6, 6);
        Assert.Equal(SKColors.Red, picture[-2.5f, 0]);
        renderer.Transform.LocalEulerAngles = new(0, 60, 0);
        // The cosine of 60 degrees is 0.5, so the sprite now spans -1.5 to 1.5, and its red third
        // ends at -0.5.
        Assert.Equal(default, picture[-2.5f, 0]);
        Assert.Equal(SKColors.Red, picture[-1.3f, 0]);
        renderer.Transform.LocalEulerAngles = new(0, 180, 0);
        Assert.Equal(SKColors.Red, picture[2.5f, 0]);
        renderer.FlipX = true;
        Assert.Equal(SKColors.Red, picture[-2.5f, 0]);
    }

    [Fact]
    public void Sprite_is_multiplied_by_its_colour_and_alpha()
    {
        var renderer = Picture.Add(Picture.Plain(new(200, 100, 50)));
        renderer.Color = new(0.5f, 1, 0, 0.5f);
        // The channels are 200 x 0.5, 100 x 1 and 50 x 0. Over white, half of 100 plus half of 255
        // gives about 177.
        Assert.Equal(new SKColor(100, 100, 0, 128), picture[0, 0], AreClose);
        picture.Camera.Background = Color.White;
        Assert.Equal(new SKColor(177, 177, 127), picture[0, 0], AreClose);
    }

    /// <summary>
    /// Here the sprite has a colour, because cached copies of coloured sprites must not keep their texture in memory either.
    /// </summary>
    [Fact]
    public void Textures_are_freed_minutes_after_their_last_use()
    {
        var shown = ShowForAMoment();
        for (var minute = 0; minute < 10; minute++)
        {
            picture.World.Step(60);
            picture.World.EndFrame();
            picture.World.Redraw();
            _ = picture[0, 0];
        }
        GC.Collect();
        Assert.False(shown.IsAlive);
    }

    /// <summary>
    /// Without inlining, the renderer and its sprite are locals of a frame that is gone before the
    /// collection. In the caller's frame they could keep the image alive.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    WeakReference ShowForAMoment()
    {
        var renderer = Picture.Add(Picture.Plain(SKColors.White));
        renderer.Color = Color.Black;
        renderer.Transform.LocalScale = new(10);
        _ = picture[0, 0];
        renderer.GameObject.Destroy();
        return new(renderer.Sprite!.Texture.Image);
    }

    static bool AreClose(SKColor a, SKColor b) =>
        Math.Abs(a.Red - b.Red) < 3 && Math.Abs(a.Green - b.Green) < 3 && Math.Abs(a.Blue - b.Blue) < 3 && Math.Abs(a.Alpha - b.Alpha) < 3;
}
