using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Tests.Drawing;

namespace Zoqa.Engine.Tests.Assets;

public sealed class TextureTests
{
    [Fact]
    public void Of_a_picture_that_is_shown_small_only_the_half_is_held()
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
        Assert.InRange(texture.Bytes, 1, 4 * 60 * 60);

        shown.Transform.LocalScale = new(10);
        Assert.True(picture[0, 0] is { Red: > 0, Blue: > 0 }, "the half will do until the full size is there");
        Assert.True(SpinWait.SpinUntil(() =>
        {
            picture.World.Step(Time.HostFrame);
            picture.World.EndFrame();
            return picture.World.NeedsDrawing;
        }, TimeSpan.FromSeconds(10)));
        Assert.Contains(picture[0, 0], (SKColor[])[left, right]);
    }

    [Fact]
    public void What_stretches_between_margins_needs_no_larger_picture_than_they_do()
    {
        using var picture = new Picture();
        var texture = new Texture("panel", 100, 100, static () => Picture.Plain(SKColors.Red).Texture.Image);
        var shown = Picture.Add(new(texture) { Border = new(40, 40, 40, 40) });
        (shown.Mode, shown.Size) = (SpriteMode.Sliced, new(10, 10));
        using var surface = SKSurface.Create(new SKImageInfo(500, 500));
        var painter = new Painter();
        painter.Begin(surface.Canvas, Matrix4x4.CreateScale(Sprite.PixelsPerUnit / 2));
        painter.Draw(shown);
        painter.End();
        Assert.InRange(texture.Bytes, 1, 4 * 60 * 60);
    }
}
