/*
 * Checks that a stage shows figures in several images at once, by drawing the world into a small
 * bitmap and reading one pixel per image. Each step changes the stage, runs a few frames for it to
 * take effect, and compares the three colours from left to right.
 */
using SkiaSharp;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Framework.Tests.UI;

public sealed class FigureStageTests : WidgetTest
{
    readonly SKBitmap screen = new(108, 192);

    [Fact]
    public void Images_show_figures_until_the_stage_is_destroyed()
    {
        AddTemplate("Red", """<image size="216 240" color="#FF0000"/>""");
        AddTemplate("Blue", """<image size="216 240" color="#0000FF"/>""");
        StartFramework();
        var stage = new GameObject("stage").AddComponent<FigureStage>();
        var images = ((int[])[-300, 0, 300])
            .Select(x => Make($"""<rect at="{x} 0" size="200 200"><RawImage/></rect>""").GetComponent<RawImage>()!).ToList();

        stage.Show(images[0], "Red");
        stage.Show(images[1], "Blue");
        stage.Show(images[2], "Red");
        RunFrames(4);
        Assert.Equal(["red", "blue", "red"], VisibleFigures());

        // The third image shows the same figure as the first, and must keep it when the first is
        // cleared.
        stage.Clear(images[0]);
        stage.Show(images[1], "Red");
        RunFrames(4);
        Assert.Equal(["nothing", "red", "red"], VisibleFigures());

        stage.GameObject.Destroy();
        RunFrames(1);
        Assert.Equal(["nothing", "nothing", "nothing"], VisibleFigures());
    }

    IEnumerable<string> VisibleFigures()
    {
        using SKCanvas canvas = new(screen);
        // The bitmap is cleared before each of the two passes, so the pixels read below come from
        // the second one.
        for (var i = 0; i < 2; i++)
        {
            canvas.Clear();
            World.Current.Draw(canvas, screen.Width, screen.Height);
        }
        // The bitmap is 108 wide with one pixel for 10 canvas units, so an image at -300 is found
        // at 54 - 30 = 24.
        return from x in (int[])[24, 54, 84]
            let pixel = screen.GetPixel(x, 96)
            select pixel.Red > 200 ? "red" : pixel.Blue > 200 ? "blue" : "nothing";
    }
}
