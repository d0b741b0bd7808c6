using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Board;

/// <summary>
/// A guest's seat. It has a light for each card of an ingredient. A complete group leaves the seat and becomes part of the drink.
/// </summary>
public sealed class CommitBox : Box
{
    const float MaxClearingTime = 0.7f;
    const float VanishTime = 0.22f;
    const float SecondsBetweenSounds = 0.1f;

    /// <summary>Seconds that surplus cards take to fly to the guest.</summary>
    const float GiftFlightTime = 0.4f;

    /// <summary>Seconds for which the guest holds the surplus cards up.</summary>
    const float GiftShowTime = 1.1f;

    /// <summary>The scale of the surplus cards, which the guest holds up like a fan.</summary>
    const float GiftScale = 0.64f;
    const float FanRadius = 0.7f;

    /// <summary>The tilt of the outer cards in a full fan, in degrees.</summary>
    const float FanTilt = 22;

    /// <summary>Number of cards in a full fan. Fewer cards make a narrower one.</summary>
    const int CardsOfFullFan = 5;

    static readonly Vector3 towardsGuest = new(0, 2.2f, 0);

    /// <summary>The centre of the fan, measured from the guest's chin.</summary>
    static readonly Vector3 fanCentre = new(-1.15f, -0.4f, 0);

    readonly Queue<(List<Card> Cards, Delivery Delivery)> finished = new();
    bool isClearing;

    /// <summary>
    /// The parent of the ten lights, in the order in which they go on. Each has a single child, which is active while the light
    /// is on.
    /// </summary>
    public Transform objProgress { get; set; } = null!;

    /// <summary>The stars that burst out of a complete group.</summary>
    public ParticleSystem objXinXinEff { get; set; } = null!;

    // Includes the guest and the speech bubble, because the player can also drop cards there.
    public override Rect TouchArea => Rect.FromMinMax(new(-1.5f, -1.3f), new(1.5f, 6.3f));

    protected override (string Layer, int Order) Ground => ("Default", 500);

    protected override (TrayPart Open, TrayPart Locked) Trays => (TrayPart.Order, TrayPart.OrderLocked);

    protected override PileShape Shape => new(0.012f, 1, 0.012f);

    /// <summary>The cards for which the lights are on.</summary>
    List<Card> Shown => finished.TryPeek(out var first) ? first.Cards : cards;

    public override void Build(int slot)
    {
        StopRoutines();
        isClearing = false;
        foreach (var (group, _) in finished)
            group.ForEach(Board.Recycle);
        finished.Clear();
        base.Build(slot);
        ShowProgress();
    }

    /// <summary>
    /// Hides the unlit lights if the player has chosen another tray design, because its picture already contains them.
    /// </summary>
    public override void ShowChosenTray()
    {
        base.ShowChosenTray();
        var color = spriteRendererBg.OverrideSprite == null ? Color.White : default;
        for (var i = 0; i < objProgress.ChildCount; i++)
            objProgress.GetChild(i).GameObject.GetComponent<SpriteRenderer>()!.Color = color;
    }

    public override void ShowLockState()
    {
        base.ShowLockState();
        objProgress.GameObject.SetActive(boxInfo.IsUnlock);
    }

    /// <summary>Whether no card of this seat is moving or being cleared.</summary>
    public override bool AllCardIsWaitMove() => !isClearing && base.AllCardIsWaitMove();

    /// <summary>Turns the cards into an ingredient, as soon as all of them have landed.</summary>
    public void Finish(Delivery delivery)
    {
        finished.Enqueue(([.. cards], delivery));
        Board.CoinsOnTheWay += delivery.Pay.All;
        cards.Clear();
        if (delivery.CompletesOrder)
            boxInfo.canPutCard = false;
        if (!isClearing)
            StartRoutine(Clear());
    }

    protected override void OnLanded(Card card)
    {
        base.OnLanded(card);
        ShowProgress();
    }

    void ShowProgress()
    {
        var landed = Shown.Count(static card => !card.isMoving);
        for (var i = 0; i < objProgress.ChildCount; i++)
            objProgress.GetChild(i).GetChild(0).GameObject.SetActive(i < landed);
    }

    IEnumerator Clear()
    {
        isClearing = true;
        while (finished.TryPeek(out var next))
        {
            var (group, delivery) = next;
            while (group.Exists(static card => card.isMoving))
                yield return null;
            group.ForEach(static card => card.SetInfoShow(true));
            objXinXinEff.Play();
            var pause = Math.Min((float)Settings.ClearCardTime, MaxClearingTime / group.Count);
            var guest = Board.customers.At(delivery.Slot);
            var surplus = group.Count - BoardRules.GroupSize;
            if (surplus > 0)
            {
                guest?.hearts.Play();
                guest?.GameObject.GetComponentsInChildren<Card>().ForEach(static held => held.ShowNum(0));
                ITutorial.Current.OnSurplus(surplus);
            }
            for (var given = 1; group.Count > 0; given++)
            {
                if (given <= surplus && guest != null)
                    GiveSurplusCard(group[^1], guest, given, surplus);
                else
                    Vanish(group[^1]);
                group.RemoveAt(group.Count - 1);
                yield return Wait.Seconds(pause);
            }
            finished.Dequeue();
            ShowProgress();
            Board.Show(delivery);
        }
        isClearing = false;
    }

    /// <summary>Gives the guest a surplus card, which the drink does not need. The last one shows how many there are.</summary>
    /// <param name="number">The number of the card among all surplus cards, from 1.</param>
    void GiveSurplusCard(Card card, CharacterMono guest, int number, int all)
    {
        AudioControl.I.PlayAudio(AudioDefine.remove, SecondsBetweenSounds);
        card.Stop();
        card.Transform.SetParent(guest.Transform);
        card.SetLayer(BoardLayer.Name, BoardLayer.Flight + SortingOrderOf(number));
        if (number == all)
            card.ShowNum(all);
        var chin = guest.PlaceOf(CharacterInfoSO.Chin);
        var tilt = FanTilt * (2 * number - all - 1) / Math.Max(all, CardsOfFullFan);
        var (x, y) = MathF.SinCos(float.DegreesToRadians(tilt));
        card.Transform.MoveTo(chin + fanCentre + FanRadius * new Vector3(-x, y, 0), GiftFlightTime).Eased(Ease.OutCubic);
        card.Transform.RotateTo(tilt, GiftFlightTime);
        card.Transform.ScaleTo(GiftScale, GiftFlightTime).Eased(Ease.OutCubic);
        card.Transform.MoveTo(chin, VanishTime).Eased(Ease.InQuad).Delayed(GiftFlightTime + GiftShowTime);
        card.Transform.ScaleTo(0, VanishTime).Eased(Ease.InQuad).Delayed(GiftFlightTime + GiftShowTime).OnComplete(() => Board.Recycle(card));
    }

    void Vanish(Card card)
    {
        AudioControl.I.PlayAudio(AudioDefine.remove, SecondsBetweenSounds);
        card.Transform.LocalMoveTo(card.Place + towardsGuest, VanishTime).Eased(Ease.InQuad);
        card.Transform.ScaleTo(0.2f, VanishTime).Eased(Ease.InQuad).OnComplete(() => Board.Recycle(card));
    }
}
