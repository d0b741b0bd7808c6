/*
 * Checks the shape and the pattern of lines by reading pixels beside, on and beyond them, drawn in
 * the world of a Picture.
 */
using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Tests.Drawing;

public sealed class LineRendererTests : IDisposable
{
    readonly Picture picture = new();

    public void Dispose() => picture.Dispose();

    [Fact]
    public void Points_can_be_added_and_moved()
    {
        var line = new GameObject("Route").AddComponent<LineRenderer>();
        line.Points = "-3,0 0,0";
        line.Width = 1;
        line.Color = new(1, 0, 0);
        // With a width of 1 the line reaches 0.5 to either side, so 0.7 is outside. It also
        // extends past its last point, which makes 0.3 red.
        Assert.Equal([SKColors.Red, SKColors.Red, default, default], [picture[-1, 0], picture[0.3f, 0], picture[0, 2], picture[-1, 0.7f]]);
        line.Add(new(0, 3));
        Assert.Equal(SKColors.Red, picture[0, 2]);
        // Index 2 is the point just added. The line now ends near y = 1 and no longer reaches 2.
        line[2] = new(0, 1);
        Assert.Equal(default, picture[0, 2]);
    }

    [Fact]
    public void Pattern_is_repeated_along_the_line()
    {
        var line = new GameObject("Route").AddComponent<LineRenderer>();
        line.Points = "0,0 0,4";
        line.Width = 1;
        line.Pattern = Picture.Painted(100, 100, static canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.Blue };
            canvas.DrawRect(0, 0, 50, 100, paint);
        });
        // The pattern's x axis runs along the line and repeats after 100 pixels, which is one
        // unit. Its left half is blue, so 0.25 and 3.25 are blue and 0.75 and 3.75 empty.
        Assert.Equal([SKColors.Blue, default, SKColors.Blue, default], [picture[0, 0.25f], picture[0, 0.75f], picture[0, 3.25f], picture[0, 3.75f]]);
    }
}
