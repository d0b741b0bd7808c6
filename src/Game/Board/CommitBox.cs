using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Board;

/// <summary>The box of a customer. A mark lights up for every card; a complete group leaves it and goes into the drink.</summary>
public sealed class CommitBox : Box
{
    const float LongestClearing = 0.7f;
    const float VanishTime = 0.22f;
    const float SoundGap = 0.1f;
    static readonly Vector3 towardsCustomer = new(0, 2.2f, 0);

    readonly Queue<(List<Card> Cards, Delivery Delivery)> finished = new();
    bool isClearing;

    /// <summary>Ten marks, the first one the lowest; each is lit by its only child.</summary>
    public Transform objProgress { get; set; } = null!;

    /// <summary>Bursts out of a complete group.</summary>
    public ParticleSystem objXinXinEff { get; set; } = null!;

    public override Rect TouchArea => Rect.FromMinMax(new(-1.5f, -1.3f), new(1.5f, 1.3f));

    protected override (string Layer, int Order) Ground => ("Default", 500);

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
            objXinXinEff.Play();
            var pause = Math.Min((float)ConfigMgr.Instance.settingConfig.ClearCardTime, LongestClearing / group.Count);
            while (group.Count > 0)
            {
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

    void Vanish(Card card)
    {
        AudioControl.I.PlayAudio(AudioDefine.remove, SoundGap);
        card.Transform.LocalMoveTo(card.Place + towardsCustomer, VanishTime).Eased(Ease.InQuad);
        card.Transform.ScaleTo(0.2f, VanishTime).Eased(Ease.InQuad).OnComplete(() => Board.Recycle(card));
    }
}
