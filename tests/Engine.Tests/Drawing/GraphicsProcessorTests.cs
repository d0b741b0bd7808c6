/*
 * Compares what the world looks like on a GPU surface and on a plain one in main memory. The tests
 * set up sprites or images, draw them through Draw, and read pixels back. The two surfaces share
 * one world, so whatever the first drawing leaves in it is there for the second. GraphicsFact
 * skips the tests where no OpenGL context can be created.
 */
using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.Drawing;

/// <summary>Nearly every player has a graphics processor: what it draws looks like what the processor draws.</summary>
public sealed class GraphicsProcessorTests : IDisposable
{
    const int Width = 108, Height = 192;

    readonly Picture picture = new();
    readonly SKSurface plain = SKSurface.Create(new SKImageInfo(Width, Height));
    readonly GraphicsProcessor processor = new();
    readonly SKSurface surface;

    /// <summary>
    /// The surface needs the processor's context, so it is created after the field initializers
    /// have run and disposed before the processor.
    /// </summary>
    public GraphicsProcessorTests() => surface = processor.CreateSurface(Width, Height);

    public void Dispose()
    {
        surface.Dispose();
        processor.Dispose();
        plain.Dispose();
        picture.Dispose();
    }

    [GraphicsFact]
    public void What_rests_and_what_moves_looks_the_same()
    {
        var canvas = GameObject.Rect("Canvas");
        canvas.AddComponent<Canvas>();
        var (white, images) = (Picture.Plain(SKColors.White), new List<Image>());
        // Lays out ten rows of six images. They are 200 wide but 180 apart, so they overlap and
        // their order matters. The three remainders vary the colour from one image to the next.
        for (var i = 0; i < 60; i++)
        {
            var image = GameObject.Rect("Image", canvas.Transform).AddComponent<Image>();
            (image.Sprite, image.Color) = (white, new(i % 2, i % 3 / 2f, i % 5 / 4f));
            (image.RectTransform.SizeDelta, image.RectTransform.AnchoredPosition) = (new(200), new(i % 6 * 180 - 450, i / 6 * 180 - 800));
            images.Add(image);
        }
        for (var frame = 0; frame < 20; frame++)
        {
            // Image 30 starts in the first column at x = -450 and ends at 350 after 20 frames,
            // while the others rest.
            images[30].RectTransform.AnchoredPosition += new Vector2(40, 0);
            Draw(surface);
        }
        // The GPU surface has seen all those frames, but the plain one is drawn for the first time
        // here. Nothing remembered from earlier frames may change the result.
        Assert.Equal(Colours(surface), Colours(plain));
    }

    [GraphicsFact]
    public void When_it_fails_nothing_is_lost()
    {
        var aside = new GameObject("Aside").AddComponent<Camera>();
        aside.TargetTexture = new("Aside", 96, 96);
        (aside.OrthographicSize, aside.CullingMask, picture.Camera.CullingMask, picture.Camera.Blur) = (1, 2, 1, 0.1f);
        Picture.Add(Picture.Plain(SKColors.Red)).GameObject.Layer = 1;
        Picture.Add(new Sprite(aside.TargetTexture), 3);
        Draw(surface);
        // Drawing on the GPU must leave the camera's picture in main memory, where the plain
        // surface can use it.
        Assert.False(aside.TargetTexture.Image.IsTextureBacked);
        Draw(plain);
        using var pixels = plain.PeekPixels();
        // The sprite at x = 3 has its middle at pixel 54 + 3 * 10 = 84. Setting alpha to 255
        // limits the comparison to the colour.
        Assert.Equal(SKColors.Red, pixels.GetPixelColor(84, 96).WithAlpha(255));
    }

    void Draw(SKSurface surface) => picture.World.Draw(surface.Canvas, Width, Height);

    /// <summary>Of points that lie apart from each other.</summary>
    SKColor[] Colours(SKSurface surface)
    {
        Draw(surface);
        using var pixels = new SKBitmap(new SKImageInfo(Width, Height));
        surface.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        // Takes 13 by 24 points. The last is at (100, 188), still inside 108 by 192.
        return [.. from y in Enumerable.Range(0, 24) from x in Enumerable.Range(0, 13) select pixels.GetPixel(x * 8 + 4, y * 8 + 4)];
    }
}
