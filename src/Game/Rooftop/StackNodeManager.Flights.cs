using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Rooftop;

// The movements of new cards, and of cards that a prop moves.
public sealed partial class StackNodeManager
{
    const float ArcHeight = 1.75f, MagnetDepth = 1.3f, BoomSeconds = 1;

    /// <summary>The light of the working magnet. <see cref="Build"/> removes it if the magnet is interrupted.</summary>
    GameObject? magnetLight;

    /// <summary>Whether no card is on its way to a column, so that new cards can be dealt and props can be used.</summary>
    public bool IsFree => !isBusy && places.TrueForAll(static place => place is StackTray || !place.IsReceiving);

    /// <summary>Whether no card is moving, not even into a guest's drink.</summary>
    public bool IsQuiet => !isBusy && places.TrueForAll(static place => place.IsAtRest && place is not StackTray { IsEmptying: true });

    /// <summary>Deals cards to all columns that have room. On a stuck board, shows again what the player can do.</summary>
    public void DealItems()
    {
        if (!IsFree)
            return;
        if (!Board.HasRoom)
        {
            if (Board.IsStuck)
                RequestCheck();
            else
                MainLevelPlayUICtrl.I.ShowTip("StackActivityUI_Limited", StackBoard.Capacity);
            return;
        }
        PutDownSelected();
        if (Board.IsCrowded)
            Game.ExplainFullColumns();
        StartRoutine(Deal(Board.Deal()));
    }

    /// <summary>Uses the magnet, which gathers the cards of an ingredient in one column.</summary>
    /// <returns>False if there is nothing to gather, or if cards are still moving.</returns>
    public bool ExecuteMagnetEffect()
    {
        if (!PrepareForProp() || Board.Gather() is not var (card, column))
            return false;
        StartRoutine(Gather(card, GetStackContainerByID(column)));
        return true;
    }

    /// <summary>Uses the sorter, which distributes all cards again.</summary>
    /// <returns>False if there is nothing to sort, or if cards are still moving.</returns>
    public bool ExecuteArrangeEffect()
    {
        if (!PrepareForProp() || !Board.Arrange())
            return false;
        StartRoutine(Arrange());
        return true;
    }

    /// <summary>Throws the rarest ingredients into the bin.</summary>
    public void ExecuteBoomEffect()
    {
        PutDownSelected();
        var gone = Game.Revive();
        StartRoutine(Boom([.. places.SelectMany(place => place.RemoveCards(gone.Contains))]));
        for (var slot = 0; slot < customers.Length; slot++)
        {
            ((StackTray)places[slot]).ShowOrder(customers[slot].Guest.WantsTower);
            customers[slot].stackOrder.ShowCollected(Board.TopOf(slot + StackBoard.FirstTray));
        }
        RefreshPlaces();
    }

    /// <summary>
    /// Returns the seconds that each card flies, and the seconds between two cards. For many cards, both are shorter.
    /// </summary>
    static (float Time, float Gap) GetMoveTiming(int cards)
    {
        var time = Tables.GetStackCardMoveTime;
        var gap = Tables.GetStackCardMoveGapTime;
        var scale = Math.Min(1, Tables.GetStackCardMoveMaxTime / (time + gap * (cards - 1)));
        return (time * scale, gap * scale);
    }

    /// <summary>Puts raised cards down, so that a prop can be used. Returns false while cards are moving.</summary>
    bool PrepareForProp()
    {
        if (!IsFree)
            return false;
        PutDownSelected();
        return true;
    }

    IEnumerator Deal(IEnumerable<DealtCard> dealt)
    {
        isBusy = true;
        AudioControl.I.PlayAudio(AudioDefine.flutter);
        foreach (var column in dealt.GroupBy(static card => card.Box))
        {
            var (seconds, gap) = GetMoveTiming(column.Count());
            foreach (var (i, card) in column.Index())
            {
                var spawned = SpawnCard(card.Card);
                spawned.Transform.Position = DealBtnTrans.Position;
                spawned.Transform.LocalScale = new(GameControl.ScaleAtDealButton);
                GetStackContainerByID(column.Key).AddCard(spawned, new(seconds, i * gap, ArcHeight, Vector3.UnitY, AudioDefine.deal));
            }
        }
        yield return WaitForCards();
    }

    IEnumerator Gather(int card, StackContainer target)
    {
        isBusy = true;
        AudioControl.I.PlayAudio(AudioDefine.magnet);
        magnetLight = StackMagnetPrefab.Clone(target.Transform);
        magnetLight.Transform.LocalPosition = new(0, -MagnetDepth, 0);
        magnetLight.SetActive(true);
        var gathered = places.Where(static place => place is not StackTray).SelectMany(place => place.RemoveCards(id => id == card)).ToList();
        var (seconds, gap) = GetMoveTiming(gathered.Count);
        foreach (var (i, flying) in gathered.Index())
            target.AddCard(flying, new(seconds, i * gap, ArcHeight));
        yield return WaitForCards();
        magnetLight.Destroy();
    }

    IEnumerator Arrange()
    {
        AudioControl.I.PlayAudio(AudioDefine.sort);
        var cards = places.Where(static place => place is not StackTray).SelectMany(static place => place.RemoveCards(static _ => true)).ToList();
        yield return Throw(cards, DealBtnTrans.Position);
        yield return Deal(Board.OpenColumns.SelectMany(static column => Board.CardsOf(column).Select(card => new DealtCard(column, card))));
    }

    IEnumerator Boom(List<Card> cards)
    {
        yield return Throw(cards, TrashPointTrans.Position);
        AudioControl.I.PlayAudio(AudioDefine.litter);
        var boom = StackBoomPrefab.Clone(TrashPointTrans);
        boom.SetActive(true);
        Tween.Call(BoomSeconds, boom.Destroy).OwnedBy(boom);
    }

    /// <summary>Moves cards away, and waits until they have disappeared.</summary>
    IEnumerator Throw(List<Card> cards, Vector3 to)
    {
        isBusy = true;
        var (seconds, gap) = GetMoveTiming(cards.Count);
        foreach (var (i, card) in cards.Index())
        {
            card.Transform.SetParent(CardParent);
            card.SetLayer(BoardLayer.Name, BoardLayer.Thrown - 3 * i);
            card.StartMove(new(CardParent.LocalPoint(to), 0), new(seconds, i * gap, ArcHeight, scale: GameControl.ScaleAtDealButton));
            card.Landed = Recycle;
        }
        while (cards.Exists(static card => card.isMoving))
            yield return null;
        isBusy = false;
        mustCheck = true;
    }

    /// <summary>Waits until all cards have arrived.</summary>
    IEnumerator WaitForCards()
    {
        RefreshPlaces();
        while (!places.TrueForAll(static place => place.IsAtRest))
            yield return null;
        isBusy = false;
        mustCheck = true;
    }
}
