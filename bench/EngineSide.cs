/*
 * Builds each shared scene from the engine's own objects and reports what a frame of it costs.
 * MeasureAll opens one window for all scenes; the constructor wraps its framebuffer in a Skia
 * surface, which Draw paints and then shows. Two more measurements, of a template and of tweens,
 * run without drawing. Each measurement calls Begin for a new world with a camera before it adds
 * objects, and then hands one run as an action to Bench.Measure.
 */
using System.Numerics;
using SDL;
using SkiaSharp;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;
using Zoqa.Engine.Typography;
using static SDL.SDL3;

namespace Zoqa.Bench;

/// <summary>Measures the scenes with Zoqa's engine, in a window without vertical sync.</summary>
sealed unsafe class EngineSide
{
    readonly SDL_Window* window;
    readonly SKSurface surface;
    readonly GRContext gpu;

    EngineSide()
    {
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        window = SDL_CreateWindow("Zoqa", Scene.Width, Scene.Height, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        // The new context becomes current on this thread. The swap interval and Skia's GL
        // interface below depend on that.
        SDL_GL_CreateContext(window);
        SDL_GL_SetSwapInterval(0);
        // Framebuffer 0 is the window itself. OpenGL counts its rows from the bottom, hence the
        // origin of the surface.
        var target = new GRBackendRenderTarget(Scene.Width, Scene.Height, 0, 8, new GRGlFramebufferInfo(0, 0x8058));
        gpu = GRContext.CreateGl(GRGlInterface.Create());
        surface = SKSurface.Create(gpu, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        Fonts.Define("Title", [BundleStore.Content.Load<Font>("Font/Fredoka-SemiBold")]);
    }

    public static void MeasureAll()
    {
        var side = new EngineSide();
        foreach (var scene in Scene.All)
            side.Measure(scene);
        MeasureTemplate();
        MeasureTweens();
    }

    void Measure(Scene scene)
    {
        var world = Begin();
        // The list keeps the order of the pictures, so cards[i] belongs to scene.Pictures[i] in
        // the loop below.
        var cards = scene.Pictures.Select(Place).ToList();
        foreach (var label in scene.Labels)
            Write(label);
        Bench.Measure.Of(frame =>
        {
            for (var i = 0; i < scene.Moving; i++)
            {
                var picture = scene.Pictures[i];
                var at = picture.PlaceAt(frame) / Sprite.PixelsPerUnit;
                cards[i].LocalPosition = new(at, 0);
                cards[i].LocalRotation = Angles.AroundZ(picture.TurnAt(frame));
            }
            world.Step(Time.SecondsPerFrame);
            // When the world needs no drawing, the frame skips painting, swapping and waiting, and
            // costs only its step.
            if (world.NeedsDrawing)
                Draw(world);
            world.EndFrame();
        }).Report(scene.Name);
    }

    void Draw(World world)
    {
        world.Draw(surface.Canvas, Scene.Width, Scene.Height);
        gpu.Flush();
        SDL_GL_SwapWindow(window);
        // Blocks until the GPU is done, so that the measured time includes its work and not just
        // the sending of commands.
        Gl.Finish();
    }

    static World Begin()
    {
        var world = new World();
        Screen.Resize(Scene.Width, Scene.Height);
        new GameObject("Camera").AddComponent<Camera>().Background = Color.White;
        return world;
    }

    static Transform Place(PlacedSprite picture)
    {
        var renderer = new GameObject(picture.Sprite.Name).AddComponent<SpriteRenderer>();
        renderer.Sprite = picture.Sprite;
        renderer.Transform.LocalPosition = new(picture.Place / Sprite.PixelsPerUnit, 0);
        renderer.Transform.LocalRotation = Angles.AroundZ(picture.Turn);
        renderer.Transform.LocalScale = new(picture.Scale);
        return renderer.Transform;
    }

    static void Write(Label label)
    {
        var text = new GameObject(label.Text).AddComponent<TextRenderer>();
        text.Value = label.Text;
        text.FontSize = Label.Size;
        text.RimColor = Color.Black;
        text.Transform.LocalPosition = new(label.Place / Sprite.PixelsPerUnit, 0);
    }

    static void MeasureTemplate()
    {
        Begin();
        // 33 rows of 3 objects each, and the page around them, make the 100 objects of the report.
        var rows = string.Concat(Enumerable.Repeat("""
            <image name="row" size="300 60"><image name="icon" size="50 50"/><text name="label" size="200 50" value="Milk tea"/></image>
            """, 33));
        var template = new TemplateReader("page", static _ => null).Read($"""<rect name="page" size="600 900">{rows}</rect>""");
        // Each run destroys what it made, so that objects do not pile up over the 640 runs,
        // warm-up included.
        Bench.Measure.Of(_ => template.Instantiate().DestroyNow()).Report("make 100 objects of a template");
    }

    static void MeasureTweens()
    {
        var world = Begin();
        for (var i = 0; i < 1000; i++)
            new GameObject("moving").Transform.LocalMoveTo(new Vector3(5, 5, 0), 60).Eased(Ease.OutQuad);
        Bench.Measure.Of(_ => world.Step(Time.SecondsPerFrame)).Report("run 1000 tweens");
    }
}
