using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>What the player has just seen stays until the next place is there, and fades into it.</summary>
public static class Afterglow
{
    const float FadeTime = 0.3f, LongestWait = 1;

    /// <summary>For less than a second nobody needs more.</summary>
    const int MostPixels = 720;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    /// <summary>Call it before anything changes.</summary>
    public static void Leave()
    {
        if (!World.Current.IsSeen)
            return;
        var picture = World.Current.Photograph(Math.Min(Screen.Width, MostPixels));
        var glow = GameObject.Rect("afterglow", Screens._GetUINode("UIEffect"));
        glow.RectTransform.Stretch();
        var image = glow.AddComponent<Image>();
        (image.Sprite, image.RaycastTarget) = (new(picture), false);
        World.Current.Routines.Start(Fade(glow, picture), glow);
    }

    static IEnumerator Fade(GameObject glow, Texture picture)
    {
        yield return null;
        for (var waited = 0f; waited < LongestWait && Screens.UIList.Values.Any(static screen => !screen.isInstance); waited += Time.UnscaledDeltaTime)
            yield return null;
        // The first pictures of a place take longer than others.
        yield return null;
        yield return null;
        yield return glow.AddComponent<CanvasGroup>().FadeTo(0, FadeTime).Unscaled();
        glow.Destroy();
        picture.Dispose();
    }
}
