/*
 * Checks the looks that change how a sprite is coloured. Each test gives a look to the same kind
 * of brown sprite, four units wide and high, and reads pixels around its middle. Changing a
 * property of a look in use must also lead to a new drawing, because the indexer of Picture draws
 * again just when the world asks for it.
 */
using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Tests.Drawing;

public sealed class LookTests : IDisposable
{
    static readonly SKColor brown = new(120, 80, 40);

    readonly Picture picture = new();
    /// <summary>
    /// Must follow the picture, whose world has to exist before the sprite is added.
    /// </summary>
    readonly SpriteRenderer sprite = Picture.Add(Picture.Plain(brown, 400, 400));

    public void Dispose() => picture.Dispose();

    [Fact]
    public void Looks_change_the_colours_until_they_are_removed()
    {
        sprite.Look = Look.Grey;
        var grey = picture[0, 0];
        Assert.InRange(grey.Red - grey.Blue, 0, 8);
        sprite.Look = new LightLook();
        // Light multiplies the colour, by 1.5 unless set otherwise: 120 becomes 180, and 240 at a
        // brightness of 2.
        Assert.Equal(new SKColor(180, 120, 60), picture[0, 0]);
        ((LightLook)sprite.Look).Brightness = 2;
        Assert.Equal(new SKColor(240, 160, 80), picture[0, 0]);
        sprite.Look = null;
        Assert.Equal(brown, picture[0, 0]);
    }

    [Fact]
    public void Flash_changes_by_itself_and_requests_new_frames()
    {
        sprite.Look = Look.Flash;
        var before = picture[0, 0];
        picture.World.Step(0.35);
        Assert.NotEqual(before, picture[0, 0]);
        // The line above has drawn the current frame, so the look itself must be asking for the
        // next one.
        Assert.True(picture.World.NeedsDrawing);
    }

    [Fact]
    public void Holes_can_be_moved()
    {
        // The first hole covers x from -1.5 to -0.5. The second is a circle of radius 0.9 around
        // (0.9, 0.9), so (0.1, 0.1), about 1.13 away, stays brown.
        var holes = new HoleLook { First = new(new(-1.5f, -1.5f, 1, 3)), Second = new(new(0, 0, 1.8f, 1.8f), 0.9f) };
        sprite.Look = holes;
        Assert.Equal([default, brown, default, brown],
            [picture[-1, -1], picture[-0.3f, -1], picture[0.9f, 0.9f], picture[0.1f, 0.1f]]);
        holes.First = new(new(-0.5f, -1.5f, 1, 1));
        Assert.Equal([brown, default], [picture[-1, -1], picture[-0.3f, -1]]);
    }

    [Fact]
    public void Gradient_multiplies_a_picture_from_top_to_bottom()
    {
        sprite.Look = new GradientLook(Color.White, Color.Black);
        // This pixel lies 0.15 of 4 units below the top, which leaves 96 percent of white: 120
        // becomes about 115.
        Assert.InRange(picture[0, 1.85f].Red, 110, 120);
        Assert.InRange(picture[0, 0].Red, 55, 65);
        Assert.InRange(picture[0, -1.85f].Red, 0, 10);
        sprite.Look = new GradientLook(Color.Black, Color.White, center: 0);
        // White already applies near the top here, and multiplying by it leaves brown unchanged.
        Assert.Equal((brown, brown), (picture[0, 1.85f], picture[0, -1.85f]));
    }
}
