using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Darkens everything behind a pop-up. Fades in and out together with the pop-up.</summary>
public sealed class Dim : Component
{
    const float FadeInSeconds = 0.15f;

    Image shade = null!;
    float darkness;

    /// <summary>Fades out. Call this when the pop-up closes.</summary>
    public void FadeOut(float seconds) => Fade(0, seconds);

    protected override void Awake()
    {
        shade = GetComponent<Image>()!;
        darkness = shade.Color.A;
    }

    protected override void OnEnable()
    {
        shade.Color = shade.Color.WithAlpha(0);
        Fade(darkness, FadeInSeconds);
    }

    void Fade(float alpha, float seconds)
    {
        Tween.KillAll(this);
        shade.FadeTo(alpha, seconds).Eased(Ease.Linear).Unscaled().OwnedBy(this);
    }
}
