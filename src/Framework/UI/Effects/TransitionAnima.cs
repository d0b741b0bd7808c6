using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

public enum TransitionAnimaType { None, Show, Hide }

/// <summary>
/// Black curtain in front of everything, for the change between two games. While it is visible, it blocks all taps.
/// </summary>
public sealed class TransitionAnima : Component
{
    const float FadeSeconds = 0.5f;

    static TransitionAnima? instance;

    Image curtain = null!;
    Tween fade;

    public static TransitionAnima I
    {
        get
        {
            if (!instance.Exists() || instance.GameObject.World != World.Current)
                instance = Create();
            return instance;
        }
    }

    /// <summary>The state that was requested last. The curtain may still be on its way there.</summary>
    [Runtime] public TransitionAnimaType state { get; private set; }

    /// <summary>Closes the curtain, which hides the game.</summary>
    public void Hide(Action? callback = null) => Fade(TransitionAnimaType.Hide, 1, callback);

    /// <summary>Opens the curtain, which shows the game.</summary>
    public void Show(Action? callback = null) => Fade(TransitionAnimaType.Show, 0, callback);

    void Fade(TransitionAnimaType requested, float alpha, Action? callback)
    {
        if (state == requested)
        {
            callback?.Invoke();
            return;
        }
        fade.Kill(complete: true);
        state = requested;
        curtain.GameObject.SetActive(true);
        curtain.Color = Color.Black.WithAlpha(1 - alpha);
        fade = curtain.FadeTo(alpha, FadeSeconds).Eased(Ease.Linear).Unscaled().OnComplete(() =>
        {
            callback?.Invoke();
            // The callback may have requested the next fade.
            curtain.GameObject.SetActive(alpha > 0 || state != requested);
        });
    }

    static TransitionAnima Create()
    {
        var view = GameObject.Rect("TransitionAnimaView");
        view.KeepAcrossScenes();
        var canvas = view.AddComponent<Canvas>();
        canvas.Overlay = true;
        canvas.SortingOrder = 9999;
        var made = view.AddComponent<TransitionAnima>();
        made.curtain = GameObject.Rect("imgObj", view.Transform).AddComponent<Image>();
        made.curtain.RectTransform.Stretch();
        return made;
    }
}
