using SkiaSharp;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.Surroundings;

/// <summary>
/// The street on both sides of the game in a wide window, in the mood of the current place. Its picture is drawn in the
/// background, once for each place and window size, and fades in.
/// </summary>
public sealed class Street : IBackdrop
{
    const float SecondsToFade = 0.4f;

    static readonly Color night = Color.Parse("#4A2440");

    readonly SKPaint paint = new();
    Picture? picture, previous;
    Scene wanted;
    bool isNew;
    double fadeStart = double.NegativeInfinity;
    (Color Shade, float Opacity) painted;

    readonly record struct Scene(StreetMood Mood, Color Colour, SKSizeI Window, SKRectI Game);

    sealed record Picture(SKImage Image, Scene Scene);

    public bool HasChanged => isNew || painted != (StreetShade.Sum, Opacity) || (!IsDrawing && (wanted.Mood, wanted.Colour) != StreetLook.Current);

    /// <summary>Whether a new picture is being drawn in the background.</summary>
    public bool IsDrawing { get; private set; }

    /// <summary>Opacity of the newest picture, from 0 to 1.</summary>
    float Opacity => Math.Clamp((float)(Time.RealNow - fadeStart) / SecondsToFade, 0, 1);

    public void Paint(SKCanvas canvas, SKSizeI window, SKRectI game)
    {
        var (mood, colour) = StreetLook.Current;
        var scene = new Scene(mood, colour, window, game);
        if (!IsDrawing && scene != wanted)
        {
            wanted = scene;
            _ = Redraw(scene);
        }
        isNew = false;
        painted = (StreetShade.Sum, Opacity);
        canvas.DrawColor(night);
        if (painted.Opacity < 1)
            Show(canvas, previous, game, 1);
        Show(canvas, picture, game, painted.Opacity);
        if (painted.Shade.A > 0)
            canvas.DrawColor(painted.Shade, SKBlendMode.SrcOver);
        if (painted.Opacity < 1)
            return;
        previous?.Image.Dispose();
        previous = null;
    }

    /// <summary>
    /// Draws a picture. One for another window size is scaled to fit beside the game, until the new one is ready.
    /// </summary>
    void Show(SKCanvas canvas, Picture? picture, SKRectI game, float opacity)
    {
        if (picture == null)
            return;
        var image = picture.Image;
        var oldGame = picture.Scene.Game;
        var scale = (float)game.Height / oldGame.Height;
        var left = game.Left - oldGame.Left * scale;
        var top = game.Top - oldGame.Top * scale;
        paint.Color = SKColors.White.WithAlpha((byte)(opacity * 255));
        canvas.DrawImage(image, SKRect.Create(left, top, image.Width * scale, image.Height * scale), SKSamplingOptions.Default, paint);
    }

    async Task Redraw(Scene scene)
    {
        IsDrawing = true;
        try
        {
            var path = AssetPath.Template("Prefabs/Street");
            var bundle = BundleStore.Content.Open(AssetPath.Bundle(path));
            if (bundle == null || await bundle.LoadAsync<Template>(AssetPath.Name(path)) is not { } template)
                return;
            // The season is not known before the title is loaded. Waiting for it avoids drawing the street twice.
            while (WXStartUI.instance is { Mood: null })
                await Task.Yield();
            (var mood, var colour) = StreetLook.Current;
            scene = scene with { Mood = mood, Colour = colour };
            wanted = scene;
            using var drawing = Draw(template, scene);
            var image = await Task.Run(() => ToImage(drawing, scene.Window));
            previous?.Image.Dispose();
            previous = picture;
            picture = new(image, scene);
            isNew = true;
            // If only the window size has changed, the street is the same and needs no fading.
            fadeStart = (previous?.Scene.Mood, previous?.Scene.Colour) == (scene.Mood, scene.Colour) ? double.NegativeInfinity : Time.RealNow;
        }
        catch (Exception error)
        {
            Log.Error(this, error);
        }
        finally
        {
            IsDrawing = false;
        }
    }

    static SKPicture Draw(Template template, in Scene scene)
    {
        var street = template.Instantiate();
        foreach (var part in street.GetComponentsInChildren<StateComponent>())
            part.SetState(scene.Mood.ToString());
        foreach (var image in street.GetComponentsInChildren<Image>())
            if (image.GameObject.Name == "house")
                image.Color = scene.Colour;
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(new(0, 0, scene.Window.Width, scene.Window.Height));
        canvas.Translate(scene.Game.Left, scene.Game.Top);
        Snapshot.Draw(street.RectTransform, canvas, scene.Game.Height / street.RectTransform.Rect.Height);
        street.Destroy();
        return recorder.EndRecording();
    }

    static SKImage ToImage(SKPicture drawing, SKSizeI size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        surface.Canvas.DrawPicture(drawing);
        return surface.Snapshot();
    }
}
