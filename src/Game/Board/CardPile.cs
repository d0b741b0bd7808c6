using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;

namespace Zoqa.Board;

/// <summary>Cards that lie on each other. Each is told its place, and finds its way there.</summary>
public abstract class CardPile : Component
{
    /// <summary>Raised cards follow each other at this interval, many of them faster.</summary>
    const float RaiseGap = 0.03f;
    const float LongestRaise = 0.12f;

    const int OrdersPerCard = 3;

    static readonly CardMoveData shift = new(0.12f);
    static readonly Vector3 shadowOffset = new(0, 0.14f, 0);

    float raisedBy;

    public Transform cardParent { get; set; } = null!;

    /// <summary>Falls from the raised cards on those below.</summary>
    public SpriteRenderer shadow { get; set; } = null!;

    /// <summary>The lowest first.</summary>
    public List<Card> cards { get; } = [];

    /// <summary>How many cards are raised.</summary>
    [Runtime] public int upNum { get; private set; }

    /// <summary>No card is on its way.</summary>
    public bool IsAtRest => !cards.Exists(static card => card.isMoving);

    /// <summary>Where the cards at rest are drawn.</summary>
    protected abstract (string Layer, int Order) Ground { get; }

    protected abstract PileShape Shape { get; }

    /// <summary>The top card leaves; whoever takes it moves it on.</summary>
    public Card RemoveTopCard()
    {
        var card = cards[^1];
        cards.RemoveAt(cards.Count - 1);
        shadow.GameObject.SetActive(false);
        upNum = 0;
        Release(card);
        Arrange(shift);
        return card;
    }

    /// <summary>The cards of some ingredients leave, the upper ones first.</summary>
    public List<Card> RemoveCards(Predicate<int> leaves)
    {
        var removed = cards.FindAll(card => leaves(card.funID));
        removed.Reverse();
        cards.RemoveAll(removed.Contains);
        foreach (var card in removed)
            Release(card);
        Arrange(shift);
        return removed;
    }

    /// <summary>A card comes from elsewhere on the board.</summary>
    public void AddCard(Card card, CardMoveData how)
    {
        Take(card);
        card.SetLayer(BoardLayer.Name, BoardLayer.Flight + OrderOf(cards.Count - 1));
        card.Go(card.Place, how);
        Arrange(shift);
    }

    /// <summary>Lays other cards here, at once.</summary>
    protected void Fill(IEnumerable<int> ids, Func<int, Card> spawn, Action<Card> recycle)
    {
        upNum = 0;
        shadow.GameObject.SetActive(false);
        cards.ForEach(recycle);
        cards.Clear();
        foreach (var id in ids)
            Take(spawn(id));
        Arrange(default);
    }

    protected void RaiseTop(int count, float height, float seconds)
    {
        (upNum, raisedBy) = (count, height);
        var lowest = cards[^upNum];
        shadow.GameObject.SetActive(true);
        shadow.Transform.LocalPosition = lowest.Place + shadowOffset;
        (shadow.SortingLayer, shadow.SortingOrder) = (Ground.Layer, OrderOf(cards.Count - upNum) - 1);
        Uncover(upNum);
        Arrange(new(seconds));
        cards[^1].ShowNum(upNum);
    }

    protected void LowerTop(float seconds)
    {
        cards[^1].ShowNum(0);
        shadow.GameObject.SetActive(false);
        Uncover(upNum);
        upNum = 0;
        Arrange(new(seconds));
    }

    /// <summary>The last card that lands brings the pile back into its own layer.</summary>
    protected virtual void OnLanded(Card card)
    {
        if (!IsAtRest)
            return;
        for (var i = 0; i < cards.Count; i++)
        {
            cards[i].SetLayer(Ground.Layer, OrderOf(i));
            cards[i].SetInfoShow(IsOpen(i));
        }
        OnArranged();
    }

    /// <summary>Cards came, left or have landed.</summary>
    protected virtual void OnArranged()
    {
    }

    /// <summary>Sends every card to the place that it has in the pile now.</summary>
    protected void Arrange(CardMoveData how)
    {
        var raiseGap = Math.Min(RaiseGap, LongestRaise / Math.Max(1, upNum));
        var (shape, height, hidden) = (Shape, 0f, 0f);
        for (var i = 0; i < cards.Count; i++)
        {
            var (card, above) = (cards[i], cards.Count - 1 - i);
            if (i > 0)
                height += shape.Rise(card.funID == cards[i - 1].funID, ref hidden);
            card.ChangePlace(
                new(0, above < upNum ? height + raisedBy : height, 0),
                above < upNum ? how with { moveBeforeWait = above * raiseGap } : how);
            if (IsOpen(i))
                card.SetInfoShow(true);
        }
        OnArranged();
    }

    static void Release(Card card)
    {
        card.Stop();
        card.ShowNum(0);
        card.SetInfoShow(true);
        card.SetLayer(BoardLayer.Name, BoardLayer.Flight);
    }

    /// <summary>Cards that come apart for a moment are seen whole.</summary>
    void Uncover(int count)
    {
        for (var i = 1; i <= count; i++)
            cards[^i].SetInfoShow(true);
    }

    void Take(Card card)
    {
        cards.Add(card);
        card.Landed = OnLanded;
        card.Transform.SetParent(cardParent);
    }

    /// <summary>The top card shows what it is, and so does the one below the raised cards.</summary>
    bool IsOpen(int place) => cards.Count - 1 - place is var above && (above == 0 || above == upNum);

    int OrderOf(int place) => Ground.Order + place * OrdersPerCard;
}
