using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Darkens what lies behind a pop-up. It comes softly, and goes together with the pop-up.</summary>
public sealed class Dim : Component
{
    const float SecondsToCome = 0.15f;

    Image shade = null!;
    float darkness;

    public void Leave(float seconds) => Fade(0, seconds);

    protected override void Awake()
    {
        shade = GetComponent<Image>()!;
        darkness = shade.Color.A;
    }

    protected override void OnEnable()
    {
        shade.Color = shade.Color.WithAlpha(0);
        Fade(darkness, SecondsToCome);
    }

    void Fade(float alpha, float seconds)
    {
        Tween.KillAll(this);
        shade.FadeTo(alpha, seconds).Eased(Ease.Linear).Unscaled().OwnedBy(this);
    }
}
