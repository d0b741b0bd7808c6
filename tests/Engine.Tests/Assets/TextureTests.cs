/*
 * Checks when a texture keeps its pixels at half size and when it decodes all of them. Both tests
 * give a 100 by 100 texture a function that makes its image, draw a sprite with it and look at
 * Bytes. The first then enlarges the sprite and runs frames until the full size arrives.
 */
using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Tests.Drawing;

namespace Zoqa.Engine.Tests.Assets;

public sealed class TextureTests
{
    [Fact]
    public void Texture_is_kept_at_half_size_until_shown_larger()
    {
        using var picture = new Picture();
        var (left, right) = (SKColors.Red, SKColors.Blue);
        var texture = new Texture("stripes", 100, 100, () => Picture.Painted(100, 100, canvas =>
        {
            canvas.Clear(left);
            for (var x = 1; x < 100; x += 2)
                canvas.DrawRect(x, 0, 1, 100, new() { Color = right });
        }).Texture.Image);
        var shown = Picture.Add(new(texture));
        Assert.NotEqual(0, picture[0, 0].Red);
        // Full size takes 4 * 100 * 100 = 40000 bytes and half size 10000, so the limit of 14400
        // tells them apart.
        Assert.InRange(texture.Bytes, 1, 4 * 60 * 60);

        shown.Transform.LocalScale = new(10);
        Assert.True(picture[0, 0] is { Red: > 0, Blue: > 0 }, "half size is shown until the full size is decoded");
        // Reading the pixel above has drawn the world, so NeedsDrawing turns true again once there
        // is something new to show.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            picture.World.Step(Time.SecondsPerFrame);
            picture.World.EndFrame();
            return picture.World.NeedsDrawing;
        }, TimeSpan.FromSeconds(10)));
        Assert.Contains(picture[0, 0], (SKColor[])[left, right]);
    }

    [Fact]
    public void Stretched_middle_of_a_sliced_sprite_needs_no_full_size()
    {
        using var picture = new Picture();
        var texture = new Texture("panel", 100, 100, static () => Picture.Plain(SKColors.Red).Texture.Image);
        var shown = Picture.Add(new(texture) { Border = new(40, 40, 40, 40) });
        (shown.Mode, shown.Size) = (SpriteMode.Sliced, new(10, 10));
        using var surface = SKSurface.Create(new SKImageInfo(500, 500));
        var painter = new Painter();
        // At this scale the 40-pixel borders are drawn 20 pixels wide. The 20 pixels between them
        // stretch over 460, which must not count as a need for detail.
        painter.Begin(surface.Canvas, Matrix4x4.CreateScale(Sprite.PixelsPerUnit / 2));
        painter.Draw(shown);
        painter.End();
        Assert.InRange(texture.Bytes, 1, 4 * 60 * 60);
    }
}
