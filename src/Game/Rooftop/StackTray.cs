using System.Collections;
using System.Globalization;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Rooftop;

/// <summary>The tray of a guest: with lamps that count the collected cards, or with gold and a star for a tower.</summary>
public sealed class StackTray : StackContainer
{
    const float VanishTime = 0.22f, SoundGap = 0.1f;

    static readonly Vector3 towardsGuest = new(0, 2.2f, 0);

    List<Card> finished = [];

    /// <summary>The ten lamps for collected cards.</summary>
    public Transform tenProcess { get; set; } = null!;

    /// <summary>The golden look for a tower.</summary>
    public GameObject oneProcess { get; set; } = null!;

    public GameObject star { get; set; } = null!;

    public ParticleSystem happyEffect { get; set; } = null!;

    /// <summary>Whether a guest waits at the tray.</summary>
    [Runtime] public bool HasGuest { get; set; }

    /// <summary>Whether cards are still flying from the tray into the guest's drink.</summary>
    public bool IsEmptying => finished.Count > 0;

    public override bool IsReady => HasGuest;

    // Includes the guest, because a tower can cover the tray.
    public override Rect TouchArea => Rect.FromMinMax(new(-1.5f, -1), new(1.5f, 6.5f));

    public override Rect Outline => Rect.Around(new(0, 0.29f), new(2.6f, 2.54f), new(0.5f));

    protected override (string Layer, int Order) Ground => ("Default", -11000);

    protected override PileShape Shape => new(0.05f, 1, 0.05f);

    // Cards may still be on their way into a drink if the player has given up the last game.
    public override void Build(int id, Func<int, Card> spawn, Action<Card> recycle)
    {
        foreach (var card in finished)
        {
            Tween.KillAll(card.Transform);
            recycle(card);
        }
        finished.Clear();
        base.Build(id, spawn, recycle);
    }

    public override void Fit(float seconds)
    {
    }

    public override void ShowLockState() => spriteRenderer.OverrideSprite = CustomizationControl.I.GetSprite(TrayPart.Order);

    public void ShowOrder(bool wantsTower)
    {
        tenProcess.GameObject.SetActive(!wantsTower);
        oneProcess.SetActive(wantsTower);
        ShowProgress();
    }

    /// <summary>Called when the guest has received the whole order. Moves the cards into the drink.</summary>
    public IEnumerator Finish(Action<Card> recycle)
    {
        HasGuest = false;
        finished = [.. cards];
        cards.Clear();
        while (finished.Exists(static card => card.isMoving))
            yield return null;
        ShowProgress();
        happyEffect.GameObject.SetActive(true);
        happyEffect.Play();
        AudioControl.I.PlayAudio(AudioDefine.ingredient);
        var pause = Math.Min(Number(Settings.StackMergerGapTime), Number(Settings.StackMergerMaxTime) / finished.Count);
        for (; finished.Count > 0; finished.RemoveAt(finished.Count - 1))
        {
            Vanish(finished[^1], recycle);
            yield return Wait.Seconds(pause);
        }
        ShowProgress();
    }

    // The speech bubble of the guest already shows the ingredient.
    protected override void OnArranged() => cards.ForEach(static card => card.ShowName(false));

    protected override void OnLanded(Card card)
    {
        base.OnLanded(card);
        ShowProgress();
    }

    void ShowProgress()
    {
        var landed = (finished.Count > 0 ? finished : cards).Count(static card => !card.isMoving);
        for (var i = 0; i < tenProcess.ChildCount; i++)
            tenProcess.GetChild(i).GameObject.FindChild("lit")!.SetActive(i < landed);
        star.SetActive(finished.Count > 0);
    }

    static void Vanish(Card card, Action<Card> recycle)
    {
        AudioControl.I.PlayAudio(AudioDefine.remove, SoundGap);
        card.Transform.LocalMoveTo(card.Place + towardsGuest, VanishTime).Eased(Ease.InQuad);
        card.Transform.ScaleTo(0.2f, VanishTime).Eased(Ease.InQuad).OnComplete(() => recycle(card));
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
