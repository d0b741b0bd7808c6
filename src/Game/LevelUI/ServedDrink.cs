using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>
/// A finished drink. It falls from the speech bubble onto the counter, gets its lid, and is ready for the guest.
/// </summary>
public sealed class ServedDrink : Component
{
    /// <summary>Seconds until the cup lands in the animation, and the lid on it.</summary>
    const float CupLandingTime = 0.34f, LidLandingTime = 0.47f;

    Action? onReady;

    /// <summary>One of two parts of the drink's picture, which is cut at the rim of the cup.</summary>
    public Image cup { get; set; } = null!;

    /// <inheritdoc cref="cup"/>
    public Image lid { get; set; } = null!;

    public Animation clips { get; set; } = null!;

    public void Serve(Sprite drink, Action onReady)
    {
        this.onReady = onReady;
        cup.Sprite = drink;
        lid.Sprite = drink;
        GameObject.SetActive(true);
        AudioControl.I.PlayAudio(AudioDefine.bubbletea);
        Tween.Call(CupLandingTime, static () => AudioControl.I.PlayAudio(AudioDefine.putdown)).OwnedBy(this);
        Tween.Call(LidLandingTime, static () => AudioControl.I.PlayAudio(AudioDefine.click)).OwnedBy(this);
    }

    protected override void Awake() => clips.Ended += _ =>
    {
        GameObject.SetActive(false);
        onReady?.Invoke();
    };
}
