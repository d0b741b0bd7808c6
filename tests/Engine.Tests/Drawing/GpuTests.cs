/*
 * Draws the same world on a GPU surface and on a CPU surface and compares the pixels. Each test
 * builds its scene through Picture, and Draw sends the world to either surface at the same size.
 * Colours draws once more before it samples, so callers need not draw first. GpuFact skips the
 * tests where no OpenGL context can be created.
 */
using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.Drawing;

/// <summary>
/// The GPU must draw the same as the CPU. Nearly every player has one, while most other tests draw with the CPU.
/// </summary>
public sealed class GpuTests : IDisposable
{
    const int Width = 108, Height = 192;

    readonly Picture picture = new();
    readonly SKSurface cpu = SKSurface.Create(new SKImageInfo(Width, Height));
    readonly GpuContext context = new();
    readonly SKSurface gpu;

    /// <summary>
    /// Assigned here because a field initializer cannot use another instance field.
    /// </summary>
    public GpuTests() => gpu = context.CreateSurface(Width, Height);

    public void Dispose()
    {
        // The surface belongs to the context and has to go before it.
        gpu.Dispose();
        context.Dispose();
        cpu.Dispose();
        picture.Dispose();
    }

    [GpuFact]
    public void Moving_and_resting_images_look_the_same()
    {
        var canvas = GameObject.Rect("Canvas");
        canvas.AddComponent<Canvas>();
        var white = Picture.Plain(SKColors.White);
        var images = new List<Image>();
        // Six columns and ten rows at a distance of 180, with images 200 wide, so that neighbours
        // overlap and a wrong order shows up. Image 7, for example, gets the colour (1, 0.5, 0.5).
        for (var i = 0; i < 60; i++)
        {
            var image = GameObject.Rect("Image", canvas.Transform).AddComponent<Image>();
            image.Sprite = white;
            image.Color = new(i % 2, i % 3 / 2f, i % 5 / 4f);
            image.RectTransform.SizeDelta = new(200);
            image.RectTransform.AnchoredPosition = new(i % 6 * 180 - 450, i / 6 * 180 - 800);
            images.Add(image);
        }
        for (var frame = 0; frame < 20; frame++)
        {
            // Moves one image by 800 in total across its resting neighbours. The GPU has then
            // drawn many frames and the CPU none, yet both must show the same state.
            images[30].RectTransform.AnchoredPosition += new Vector2(40, 0);
            Draw(gpu);
        }
        Assert.Equal(Colours(gpu), Colours(cpu));
    }

    [GpuFact]
    public void CPU_can_draw_all_textures_after_a_GPU_failure()
    {
        var aside = new GameObject("Aside").AddComponent<Camera>();
        aside.TargetTexture = new("Aside", 96, 96);
        aside.OrthographicSize = 1;
        aside.CullingMask = 2;
        picture.Camera.CullingMask = 1;
        picture.Camera.Blur = 0.1f;
        Picture.Add(Picture.Plain(SKColors.Red)).GameObject.Layer = 1;
        Picture.Add(new Sprite(aside.TargetTexture), 3);
        Draw(gpu);
        // The camera's image must not live in GPU memory, or the CPU could not draw it afterwards.
        Assert.False(aside.TargetTexture.Image.IsTextureBacked);
        Draw(cpu);
        using var pixels = cpu.PeekPixels();
        // Pixel 84 is x = (84 - 54) / 10 = 3, the middle of the sprite with the camera's texture.
        // Alpha is left out of the comparison.
        Assert.Equal(SKColors.Red, pixels.GetPixelColor(84, 96).WithAlpha(255));
    }

    void Draw(SKSurface surface) => picture.World.Draw(surface.Canvas, Width, Height);

    /// <summary>Draws, and returns the colours at points eight pixels apart.</summary>
    SKColor[] Colours(SKSurface surface)
    {
        Draw(surface);
        using var pixels = new SKBitmap(new SKImageInfo(Width, Height));
        // Copies the pixels, which works for both surfaces, while PeekPixels gives no access to
        // those on a GPU.
        surface.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        return [.. from y in Enumerable.Range(0, 24) from x in Enumerable.Range(0, 13) select pixels.GetPixel(x * 8 + 4, y * 8 + 4)];
    }
}
