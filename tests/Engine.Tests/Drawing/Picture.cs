/*
 * Gives drawing tests a world, a camera and a surface in memory. A test creates a Picture, adds
 * sprites through the static methods, and reads colours through the indexer, which draws when
 * needed. The screen size is shared by the whole process, so a Picture must be disposed to restore
 * it.
 */
using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Tests.Drawing;

/// <summary>A world on a small screen, with ten pixels per world unit. Also creates sprites to show on it.</summary>
sealed class Picture : IDisposable
{
    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(108, 192));

    public Picture()
    {
        // Comes first, because the camera's GameObject joins the current world.
        World = new();
        Screen.Resize(108, 192);
        Camera = new GameObject("Camera").AddComponent<Camera>();
    }

    public World World { get; }

    public Camera Camera { get; }

    public static Sprite Plain(SKColor color, int width = 100, int height = 100) => Painted(width, height, canvas => canvas.Clear(color));

    public static Sprite Painted(int width, int height, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        paint(surface.Canvas);
        // The snapshot stays valid after the surface is disposed.
        return new(new Texture("painted", surface.Snapshot()));
    }

    public static SpriteRenderer Add(Sprite sprite, float x = 0, float y = 0, string layer = "Default", int order = 0)
    {
        var renderer = new GameObject(sprite.Name).AddComponent<SpriteRenderer>();
        renderer.Transform.LocalPosition = new(x, y, 0);
        renderer.Sprite = sprite;
        renderer.SortingLayer = layer;
        renderer.SortingOrder = order;
        return renderer;
    }

    /// <summary>The colour at a point of the world. Draws first if anything has changed.</summary>
    public SKColor this[float x, float y]
    {
        get
        {
            if (World.NeedsDrawing)
            {
                // Removes the previous drawing, so that uncovered pixels are transparent.
                surface.Canvas.Clear();
                World.Draw(surface.Canvas, 108, 192);
            }
            using var pixels = surface.PeekPixels();
            // Y points up in the world and down in the pixels: (3.4, 0.4) is pixel (88, 92). The
            // camera's position and size are not considered. Points must lie within 5.4 units of
            // the middle across and 9.6 up or down; the limit brings the far edge, 108 or 192,
            // back onto the last pixel.
            var at = Vector2.Min(new(54 + x * 10, 96 - y * 10), new(107, 191));
            return pixels.GetPixelColor((int)at.X, (int)at.Y);
        }
    }

    public void Dispose()
    {
        surface.Dispose();
        Screen.Resize(540, 960);
    }
}
