using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;

namespace Zoqa.Board;

/// <summary>A pile of cards. It assigns each card a place, and the cards move there by themselves.</summary>
public abstract class CardPile : Component
{
    /// <summary>Number of equal cards on top of a pile from which the count is always shown.</summary>
    public const int MinShownCount = 5;

    /// <summary>
    /// Seconds between one raised card and the next, unless there are so many that <see cref="MaxRaiseTime"/> shortens it.
    /// </summary>
    const float RaiseGap = 0.03f;
    const float MaxRaiseTime = 0.12f;

    const int SortingOrdersPerCard = 3;

    /// <summary>Seconds by which the top card lags behind the finger that drags it.</summary>
    const float DragLag = 0.25f;

    /// <summary>Additional seconds by which the lowest dragged card lags behind.</summary>
    const float LowestCardLag = 0.3f;

    static readonly CardMoveData slide = new(0.12f), drop = new(0.2f, height: 0.2f), flyBack = new(0.3f, height: 0.3f);
    static readonly Vector3 shadowOffset = new(0, 0.14f, 0);
    static readonly Vector2 cardSize = new(1.6f, 2.2f);

    float raisedBy, topHeight;
    Vector2? pulledBy;

    public Transform cardParent { get; set; } = null!;

    /// <summary>The shadow of the raised cards on those below.</summary>
    public SpriteRenderer shadow { get; set; } = null!;

    /// <summary>The cards from bottom to top.</summary>
    public List<Card> cards { get; } = [];

    /// <summary>The number of raised cards.</summary>
    [Runtime] public int upNum { get; private set; }

    /// <summary>Whether the player drags the raised cards.</summary>
    public bool IsPulled => pulledBy != null;

    /// <summary>Whether no card is moving. Dragged cards do not count.</summary>
    public bool IsAtRest => cards.FindIndex(0, CardsNotDragged, static card => card.isMoving) < 0;

    /// <summary>Whether cards from elsewhere are still on their way here.</summary>
    public bool IsReceiving => cards.Exists(static card => card.IsComing);

    /// <summary>Local position of the top card. Ignores the movement of cards that the player is dragging.</summary>
    public Vector2 Top => cards.Count == 0 ? default : new(0, topHeight);

    /// <summary>The area where the player can touch the pile and its cards, in local coordinates.</summary>
    public abstract Rect TouchArea { get; }

    /// <summary>The <see cref="TouchArea"/> in world coordinates.</summary>
    public Rect Area => InWorld(Transform, TouchArea);

    /// <summary>The area that the raised cards cover, in world coordinates. It follows the finger that drags them.</summary>
    public Rect Held => InWorld(cardParent, Rect.FromMinMax(Flat(cards[^upNum].Place) - cardSize / 2, Flat(cards[^1].Place) + cardSize / 2));

    /// <summary>The sorting layer and order of the lowest card at rest.</summary>
    protected abstract (string Layer, int Order) Ground { get; }

    protected abstract PileShape Shape { get; }

    int CardsNotDragged => IsPulled ? cards.Count - upNum : cards.Count;

    /// <summary>Moves the raised cards with a finger. The lower ones lag further behind.</summary>
    /// <param name="from">The point in the world where the drag began.</param>
    /// <param name="to">The point in the world where the finger is now.</param>
    public void Pull(Vector3 from, Vector3 to)
    {
        if (!IsPulled)
        {
            shadow.GameObject.SetActive(false);
            ShowWhole(upNum);
            for (var i = cards.Count - upNum; i < cards.Count; i++)
                cards[i].SetLayer(BoardLayer.Hand, BoardLayer.Flight + i * SortingOrdersPerCard);
        }
        pulledBy = cardParent.LocalPoint(to) - cardParent.LocalPoint(from);
        Arrange(default);
    }

    /// <summary>
    /// Moves the raised cards to another pile. They fly there one after the other, or drop together if the player dragged them
    /// there.
    /// </summary>
    public void PutTopCardsTo(CardPile target, (float Time, float Gap) pace, float arc)
    {
        var wasDragged = IsPulled;
        var direction = Vector3.Normalize(target.Transform.Position - Transform.Position);
        var raised = new Card[upNum];
        for (var i = 0; i < raised.Length; i++)
            raised[wasDragged ? ^(i + 1) : i] = RemoveTopCard();
        for (var i = 0; i < raised.Length; i++)
            target.AddCard(raised[i], wasDragged ? drop : new(pace.Time, i * pace.Gap, arc, direction));
    }

    /// <summary>Removes the top card. The caller decides where it goes.</summary>
    public Card RemoveTopCard()
    {
        var card = cards[^1];
        cards.RemoveAt(cards.Count - 1);
        shadow.GameObject.SetActive(false);
        upNum = 0;
        pulledBy = null;
        Release(card);
        Arrange(slide);
        return card;
    }

    /// <summary>Removes all cards of some ingredients.</summary>
    /// <param name="isRemoved">Whether to remove a card of this ingredient.</param>
    /// <returns>The removed cards from top to bottom.</returns>
    public List<Card> RemoveCards(Predicate<int> isRemoved)
    {
        var removed = cards.FindAll(card => isRemoved(card.funID));
        removed.Reverse();
        cards.RemoveAll(removed.Contains);
        foreach (var card in removed)
            Release(card);
        Arrange(slide);
        return removed;
    }

    /// <summary>Adds a card, which moves here from elsewhere on the board.</summary>
    public void AddCard(Card card, CardMoveData how)
    {
        Attach(card);
        card.SetLayer(BoardLayer.Name, BoardLayer.Flight + SortingOrderOf(cards.Count - 1));
        card.IsComing = true;
        card.StartMove(card.Place, how);
        Arrange(slide);
    }

    /// <summary>Replaces all cards by others, without animation.</summary>
    protected void Fill(IEnumerable<int> ids, Func<int, Card> spawn, Action<Card> recycle)
    {
        upNum = 0;
        pulledBy = null;
        shadow.GameObject.SetActive(false);
        cards.ForEach(recycle);
        cards.Clear();
        foreach (var id in ids)
            Attach(spawn(id));
        Arrange(default);
    }

    protected void RaiseTop(int count, float height, float seconds)
    {
        upNum = count;
        raisedBy = height;
        ShowWhole(upNum);
        Arrange(EndDrag(seconds));
        cards[^1].ShowNum(upNum);
        shadow.GameObject.SetActive(true);
        shadow.Transform.LocalPosition = cards[^upNum].Place - Vector3.UnitY * raisedBy + shadowOffset;
        shadow.SortingLayer = Ground.Layer;
        shadow.SortingOrder = SortingOrderOf(cards.Count - upNum) - 1;
    }

    protected void LowerTop(float seconds)
    {
        cards[^1].ShowNum(0);
        shadow.GameObject.SetActive(false);
        ShowWhole(upNum);
        var how = EndDrag(seconds);
        upNum = 0;
        Arrange(how);
    }

    /// <summary>Called when a card has reached its place. The last one moves the pile back to its own sorting layer.</summary>
    protected virtual void OnLanded(Card card)
    {
        if (!IsAtRest)
            return;
        for (var i = 0; i < CardsNotDragged; i++)
        {
            cards[i].SetLayer(Ground.Layer, SortingOrderOf(i));
            cards[i].SetInfoShow(IsVisible(i));
        }
        OnArranged();
    }

    /// <summary>Called after cards were added or removed, or have reached their places.</summary>
    protected virtual void OnArranged()
    {
    }

    /// <summary>Moves every card to its current place in the pile.</summary>
    protected void Arrange(CardMoveData how)
    {
        var raiseGap = Math.Min(RaiseGap, MaxRaiseTime / Math.Max(1, upNum));
        var shape = Shape;
        var height = 0f;
        var visible = 0f;
        var pull = pulledBy ?? default;
        for (var i = 0; i < cards.Count; i++)
        {
            var card = cards[i];
            var above = cards.Count - 1 - i;
            if (i > 0)
                height += shape.Rise(card.funID == cards[i - 1].funID, ref visible);
            if (above >= upNum)
                card.ChangePlace(new(0, height, 0), how);
            else
                card.ChangePlace(
                    new(pull.X, height + raisedBy + pull.Y, 0),
                    IsPulled ? new(DragLag + LowestCardLag * above / upNum) : how with { moveBeforeWait = above * raiseGap });
            if (IsVisible(i))
                card.SetInfoShow(true);
        }
        topHeight = upNum > 0 ? height + raisedBy : height;
        OnArranged();
    }

    /// <summary>Ends a drag, if there is one.</summary>
    /// <returns>How the raised cards move now: dragged ones fly back in a small arc, others slide for some seconds.</returns>
    CardMoveData EndDrag(float seconds)
    {
        if (!IsPulled)
            return new(seconds);
        for (var i = CardsNotDragged; i < cards.Count; i++)
            cards[i].SetLayer(BoardLayer.Name, BoardLayer.Flight + SortingOrderOf(i));
        pulledBy = null;
        return flyBack;
    }

    static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    static Rect InWorld(Transform space, Rect area) =>
        Rect.FromMinMax(Flat(space.TransformPoint(new(area.Min, 0))), Flat(space.TransformPoint(new(area.Max, 0))));

    static void Release(Card card)
    {
        card.Stop();
        card.ShowNum(0);
        card.SetInfoShow(true);
        card.SetLayer(BoardLayer.Name, BoardLayer.Flight);
    }

    /// <summary>Shows the top cards with their icons, because gaps between them open while they move.</summary>
    void ShowWhole(int count)
    {
        for (var i = 1; i <= count; i++)
            cards[^i].SetInfoShow(true);
    }

    void Attach(Card card)
    {
        cards.Add(card);
        card.Landed = OnLanded;
        card.Transform.SetParent(cardParent);
    }

    /// <summary>Whether no other card covers this one: it is the top card, or the one below the raised cards.</summary>
    bool IsVisible(int place)
    {
        var above = cards.Count - 1 - place;
        return above == 0 || above == upNum;
    }

    protected int SortingOrderOf(int place) => Ground.Order + place * SortingOrdersPerCard;
}
