using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Hides the change to another place: a picture of the last frame stays until the new screens are loaded, and then fades out.
/// </summary>
public static class Afterglow
{
    const float FadeSeconds = 0.3f, MaxWaitSeconds = 1;

    /// <summary>
    /// Maximum width of the picture, in pixels. A low resolution is enough, because it is visible for less than a second.
    /// </summary>
    const int MaxWidth = 720;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    /// <summary>Takes the picture and covers the screen with it. Call this before anything changes.</summary>
    public static void CoverChange()
    {
        if (!World.Current.HasBeenDrawn)
            return;
        var picture = World.Current.TakeScreenshot(Math.Min(Screen.Width, MaxWidth));
        var glow = GameObject.Rect("afterglow", Screens._GetUINode("UIEffect"));
        glow.RectTransform.Stretch();
        var image = glow.AddComponent<Image>();
        image.Sprite = new(picture);
        image.RaycastTarget = false;
        World.Current.Routines.Start(Fade(glow, picture), glow);
    }

    static IEnumerator Fade(GameObject glow, Texture picture)
    {
        yield return null;
        for (var waited = 0f; waited < MaxWaitSeconds && IsAnyScreenLoading(); waited += Time.UnscaledDeltaTime)
            yield return null;
        // The first frames of a new place take longer to draw than later ones.
        yield return null;
        yield return null;
        yield return glow.AddComponent<CanvasGroup>().FadeTo(0, FadeSeconds).Unscaled();
        glow.Destroy();
        picture.Dispose();
    }

    static bool IsAnyScreenLoading() => Screens.UIList.Values.Any(static screen => !screen.isInstance);
}
