using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Board;

/// <summary>The box of a customer. A mark lights up for every card; a complete group leaves it and goes into the drink.</summary>
public sealed class CommitBox : Box
{
    const float LongestClearing = 0.7f;
    const float VanishTime = 0.22f;
    const float SoundGap = 0.1f;

    /// <summary>Cards that are a present fly to the customer, who shows them around before he puts them away.</summary>
    const float GiftTime = 0.4f, TimeToShow = 1.1f;

    /// <summary>How small they are there, how far from where they are held, and the tilt of the first and the last. A few lie closer.</summary>
    const float GiftSize = 0.64f, FanRadius = 0.7f, FanTilt = 22;

    const int FewCards = 5;

    static readonly Vector3 towardsCustomer = new(0, 2.2f, 0), customersHand = new(-1.15f, -0.4f, 0);

    readonly Queue<(List<Card> Cards, Delivery Delivery)> finished = new();
    bool isClearing;

    /// <summary>Ten marks, the first one the lowest; each is lit by its only child.</summary>
    public Transform objProgress { get; set; } = null!;

    /// <summary>Bursts out of a complete group.</summary>
    public ParticleSystem objXinXinEff { get; set; } = null!;

    /// <summary>With the customer himself and what he says: cards can be given to him, too.</summary>
    public override Rect TouchArea => Rect.FromMinMax(new(-1.5f, -1.3f), new(1.5f, 6.3f));

    protected override (string Layer, int Order) Ground => ("Default", 500);

    protected override (TrayPart Open, TrayPart Locked) Trays => (TrayPart.Order, TrayPart.OrderLocked);

    protected override PileShape Shape => new(0.012f, 1, 0.012f);

    /// <summary>The group that the marks speak of.</summary>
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

    /// <summary>Only the first trays need marks that are not lit: on the others they are painted.</summary>
    public override void WearTray()
    {
        base.WearTray();
        for (var i = 0; i < objProgress.ChildCount; i++)
            objProgress.GetChild(i).GameObject.GetComponent<SpriteRenderer>()!.Color = spriteRendererBg.OverrideSprite == null ? Color.White : default;
    }

    public override void ShowLockState()
    {
        base.ShowLockState();
        objProgress.GameObject.SetActive(boxInfo.IsUnlock);
    }

    /// <summary>No card is on the way and none is being cleared.</summary>
    public override bool AllCardIsWaitMove() => !isClearing && base.AllCardIsWaitMove();

    /// <summary>All its cards are a complete group now, though some may still be on the way.</summary>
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
            var pause = Math.Min((float)ConfigMgr.Instance.settingConfig.ClearCardTime, LongestClearing / group.Count);
            var customer = Board.customers.At(delivery.Slot);
            var surplus = group.Count - BoardRules.GroupSize;
            if (surplus > 0)
            {
                customer?.hearts.Play();
                customer?.GameObject.GetComponentsInChildren<Card>().ForEach(static held => held.ShowNum(0));
                ITutorial.Current.OnPresent(surplus);
            }
            for (var given = 1; group.Count > 0; given++)
            {
                if (given <= surplus && customer != null)
                    Give(group[^1], customer, given, surplus);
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

    /// <summary>What the drink does not need is a present. The customer holds it up like a hand of cards, with their number on the last.</summary>
    void Give(Card card, CharacterMono customer, int number, int all)
    {
        AudioControl.I.PlayAudio(AudioDefine.remove, SoundGap);
        card.Stop();
        card.Transform.SetParent(customer.Transform);
        card.SetLayer(BoardLayer.Name, BoardLayer.Flight + OrderOf(number));
        if (number == all)
            card.ShowNum(all);
        var (chin, tilt) = (customer.PlaceOf(CharacterInfoSO.Chin), FanTilt * (2 * number - all - 1) / Math.Max(all, FewCards));
        var (x, y) = MathF.SinCos(float.DegreesToRadians(tilt));
        card.Transform.MoveTo(chin + customersHand + FanRadius * new Vector3(-x, y, 0), GiftTime).Eased(Ease.OutCubic);
        card.Transform.RotateTo(tilt, GiftTime);
        card.Transform.ScaleTo(GiftSize, GiftTime).Eased(Ease.OutCubic);
        card.Transform.MoveTo(chin, VanishTime).Eased(Ease.InQuad).Delayed(GiftTime + TimeToShow);
        card.Transform.ScaleTo(0, VanishTime).Eased(Ease.InQuad).Delayed(GiftTime + TimeToShow).OnComplete(() => Board.Recycle(card));
    }

    void Vanish(Card card)
    {
        AudioControl.I.PlayAudio(AudioDefine.remove, SoundGap);
        card.Transform.LocalMoveTo(card.Place + towardsCustomer, VanishTime).Eased(Ease.InQuad);
        card.Transform.ScaleTo(0.2f, VanishTime).Eased(Ease.InQuad).OnComplete(() => Board.Recycle(card));
    }
}
