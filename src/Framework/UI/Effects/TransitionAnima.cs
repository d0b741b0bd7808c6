using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

public enum TransitionAnimaType { None, Show, Hide }

/// <summary>A black curtain over everything, for the change between two games. While it is down, no tap gets through.</summary>
public sealed class TransitionAnima : Component
{
    const float Seconds = 0.5f;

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

    /// <summary>What it was last asked for.</summary>
    [Runtime] public TransitionAnimaType state { get; private set; }

    /// <summary>Lets the curtain down.</summary>
    public void Hide(Action? callback = null) => Fade(TransitionAnimaType.Hide, 1, callback);

    /// <summary>Lifts it again.</summary>
    public void Show(Action? callback = null) => Fade(TransitionAnimaType.Show, 0, callback);

    void Fade(TransitionAnimaType wish, float alpha, Action? callback)
    {
        if (state == wish)
        {
            callback?.Invoke();
            return;
        }
        fade.Kill(complete: true);
        state = wish;
        curtain.GameObject.SetActive(true);
        curtain.Color = Color.Black.WithAlpha(1 - alpha);
        fade = curtain.FadeTo(alpha, Seconds).Eased(Ease.Linear).Unscaled().OnComplete(() =>
        {
            callback?.Invoke();
            // The callback may have asked for the next fade.
            curtain.GameObject.SetActive(alpha > 0 || state != wish);
        });
    }

    static TransitionAnima Create()
    {
        var view = GameObject.Rect("TransitionAnimaView");
        view.KeepAcrossScenes();
        var canvas = view.AddComponent<Canvas>();
        (canvas.Overlay, canvas.SortingOrder) = (true, 9999);
        var made = view.AddComponent<TransitionAnima>();
        made.curtain = GameObject.Rect("imgObj", view.Transform).AddComponent<Image>();
        made.curtain.RectTransform.Stretch();
        return made;
    }
}
