using SkiaSharp;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.Surroundings;

/// <summary>
/// The street on both sides of the game in a wide window, in the mood of the place that is shown. Its picture is made once
/// for a place and a window, beside the game, and appears softly; a frame in which nothing changes costs nothing.
/// </summary>
public sealed class Street : IBackdrop
{
    /// <summary>From one place to another.</summary>
    const float SecondsToFade = 0.4f;

    static readonly Color night = Color.Parse("#4A2440");

    readonly SKPaint paint = new();
    Picture? picture, last;
    Scene wanted;
    bool isNew;
    double since = double.NegativeInfinity;
    (Color Shade, float Share) painted;

    readonly record struct Scene(StreetMood Mood, Color Colour, SKSizeI Window, SKRectI Game);

    sealed record Picture(SKImage Image, Scene Scene);

    public bool HasChanged => isNew || painted != (StreetShade.Sum, Share) || (!IsAtWork && (wanted.Mood, wanted.Colour) != StreetLook.Current);

    /// <summary>Another picture is being made.</summary>
    public bool IsAtWork { get; private set; }

    /// <summary>How much is seen of the picture that came last.</summary>
    float Share => Math.Clamp((float)(Time.RealNow - since) / SecondsToFade, 0, 1);

    public void Paint(SKCanvas canvas, SKSizeI window, SKRectI game)
    {
        var (mood, colour) = StreetLook.Current;
        var scene = new Scene(mood, colour, window, game);
        if (!IsAtWork && scene != wanted)
            _ = Renew(wanted = scene);
        isNew = false;
        painted = (StreetShade.Sum, Share);
        canvas.DrawColor(night);
        if (painted.Share < 1)
            Show(canvas, last, game, 1);
        Show(canvas, picture, game, painted.Share);
        if (painted.Shade.A > 0)
            canvas.DrawColor(painted.Shade, SKBlendMode.SrcOver);
        if (painted.Share < 1)
            return;
        last?.Image.Dispose();
        last = null;
    }

    /// <summary>A picture that was made for another window lies at least in the right place until the next one comes.</summary>
    void Show(SKCanvas canvas, Picture? picture, SKRectI game, float share)
    {
        if (picture == null)
            return;
        var (image, was) = (picture.Image, picture.Scene.Game);
        var scale = (float)game.Height / was.Height;
        paint.Color = SKColors.White.WithAlpha((byte)(share * 255));
        canvas.DrawImage(image, SKRect.Create(game.Left - was.Left * scale, game.Top - was.Top * scale, image.Width * scale, image.Height * scale), SKSamplingOptions.Default, paint);
    }

    async Task Renew(Scene scene)
    {
        IsAtWork = true;
        try
        {
            var path = AssetPath.Template("Prefabs/Street");
            if (BundleStore.Content.Open(AssetPath.Bundle(path)) is not { } bundle || await bundle.LoadAsync<Template>(AssetPath.Name(path)) is not { } template)
                return;
            // At first nobody knows yet whether it snows: the street comes when it can stay as it is.
            while (WXStartUI.instance is { Mood: null })
                await Task.Yield();
            (var mood, var colour) = StreetLook.Current;
            scene = wanted = scene with { Mood = mood, Colour = colour };
            using var drawing = Draw(template, scene);
            var image = await Task.Run(() => ToImage(drawing, scene.Window));
            last?.Image.Dispose();
            (last, picture, isNew) = (picture, new(image, scene), true);
            // A window that only became larger shows the same street.
            since = (last?.Scene.Mood, last?.Scene.Colour) == (scene.Mood, scene.Colour) ? double.NegativeInfinity : Time.RealNow;
        }
        catch (Exception error)
        {
            Log.Error(this, error);
        }
        finally
        {
            IsAtWork = false;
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
