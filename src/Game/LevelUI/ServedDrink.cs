using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>A finished drink: it falls out of the speech bubble on the counter, gets its lid, and is there to be taken.</summary>
public sealed class ServedDrink : Component
{
    /// <summary>When the clip lets the cup land, and the lid on it.</summary>
    const float CupLands = 0.34f, LidLands = 0.47f;

    Action? onReady;

    /// <summary>The same picture twice, cut at the rim of the cup.</summary>
    public Image cup { get; set; } = null!;

    /// <inheritdoc cref="cup"/>
    public Image lid { get; set; } = null!;

    public Animation clips { get; set; } = null!;

    public void Serve(Sprite drink, Action onReady)
    {
        this.onReady = onReady;
        cup.Sprite = lid.Sprite = drink;
        GameObject.SetActive(true);
        AudioControl.I.PlayAudio(AudioDefine.bubbletea);
        Tween.Call(CupLands, static () => AudioControl.I.PlayAudio(AudioDefine.putdown)).OwnedBy(this);
        Tween.Call(LidLands, static () => AudioControl.I.PlayAudio(AudioDefine.click)).OwnedBy(this);
    }

    protected override void Awake() => clips.Ended += _ =>
    {
        GameObject.SetActive(false);
        onReady?.Invoke();
    };
}
