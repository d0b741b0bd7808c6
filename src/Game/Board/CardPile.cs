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

    /// <summary>How closely the top card follows a finger, and how much later the lowest one does.</summary>
    const float FollowTime = 0.25f;
    const float TrailTime = 0.3f;

    static readonly CardMoveData shift = new(0.12f), drop = new(0.2f, height: 0.2f), back = new(0.3f, height: 0.3f);
    static readonly Vector3 shadowOffset = new(0, 0.14f, 0);
    static readonly Vector2 cardSize = new(1.6f, 2.2f);

    float raisedBy, top;
    Vector2? pulledBy;

    public Transform cardParent { get; set; } = null!;

    /// <summary>Falls from the raised cards on those below.</summary>
    public SpriteRenderer shadow { get; set; } = null!;

    /// <summary>The lowest first.</summary>
    public List<Card> cards { get; } = [];

    /// <summary>How many cards are raised.</summary>
    [Runtime] public int upNum { get; private set; }

    /// <summary>The raised cards are in the player's hand.</summary>
    public bool IsPulled => pulledBy != null;

    /// <summary>No card is on its way; those in the player's hand do not count.</summary>
    public bool IsAtRest => cards.FindIndex(static card => card.isMoving) is var first && (first < 0 || first >= Lying);

    /// <summary>Cards from elsewhere have not landed yet.</summary>
    public bool IsReceiving => cards.Exists(static card => card.IsComing);

    /// <summary>Where the top card belongs, wherever a finger has pulled it.</summary>
    public Vector2 Top => cards.Count == 0 ? default : new(0, top);

    /// <summary>Where the pile can be touched, its cards included; in its own space.</summary>
    public abstract Rect TouchArea { get; }

    /// <summary>The same in the world.</summary>
    public Rect Room => InWorld(Transform, TouchArea);

    /// <summary>Where in the world the raised cards belong, also in the player's hand.</summary>
    public Rect Held => InWorld(cardParent, Rect.FromMinMax(Flat(cards[^upNum].Place) - cardSize / 2, Flat(cards[^1].Place) + cardSize / 2));

    /// <summary>Where the cards at rest are drawn.</summary>
    protected abstract (string Layer, int Order) Ground { get; }

    protected abstract PileShape Shape { get; }

    /// <summary>How many cards are not in the player's hand.</summary>
    int Lying => IsPulled ? cards.Count - upNum : cards.Count;

    /// <summary>The raised cards follow a finger, the lower ones a little later.</summary>
    /// <param name="from">Where in the world it took them.</param>
    public void Pull(Vector3 from, Vector3 to)
    {
        if (!IsPulled)
        {
            shadow.GameObject.SetActive(false);
            Uncover(upNum);
            for (var i = cards.Count - upNum; i < cards.Count; i++)
                cards[i].SetLayer(BoardLayer.Hand, BoardLayer.Flight + i * OrdersPerCard);
        }
        pulledBy = cardParent.LocalPoint(to) - cardParent.LocalPoint(from);
        Arrange(default);
    }

    /// <summary>The raised cards fly to another pile, one after the other. Those that a finger has brought there lie down as they are.</summary>
    public void PutTopCardsTo(CardPile target, (float Time, float Gap) pace, float arc)
    {
        var (isBrought, way) = (IsPulled, Vector3.Normalize(target.Transform.Position - Transform.Position));
        var raised = new Card[upNum];
        for (var i = 0; i < raised.Length; i++)
            raised[isBrought ? ^(i + 1) : i] = RemoveTopCard();
        for (var i = 0; i < raised.Length; i++)
            target.AddCard(raised[i], isBrought ? drop : new(pace.Time, i * pace.Gap, arc, way));
    }

    /// <summary>The top card leaves; whoever takes it moves it on.</summary>
    public Card RemoveTopCard()
    {
        var card = cards[^1];
        cards.RemoveAt(cards.Count - 1);
        shadow.GameObject.SetActive(false);
        (upNum, pulledBy) = (0, null);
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
        card.IsComing = true;
        card.Go(card.Place, how);
        Arrange(shift);
    }

    /// <summary>Lays other cards here, at once.</summary>
    protected void Fill(IEnumerable<int> ids, Func<int, Card> spawn, Action<Card> recycle)
    {
        (upNum, pulledBy) = (0, null);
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
        Uncover(upNum);
        Arrange(Return(seconds));
        cards[^1].ShowNum(upNum);
        shadow.GameObject.SetActive(true);
        shadow.Transform.LocalPosition = cards[^upNum].Place - Vector3.UnitY * raisedBy + shadowOffset;
        (shadow.SortingLayer, shadow.SortingOrder) = (Ground.Layer, OrderOf(cards.Count - upNum) - 1);
    }

    protected void LowerTop(float seconds)
    {
        cards[^1].ShowNum(0);
        shadow.GameObject.SetActive(false);
        Uncover(upNum);
        var how = Return(seconds);
        upNum = 0;
        Arrange(how);
    }

    /// <summary>The last card that lands brings the pile back into its own layer.</summary>
    protected virtual void OnLanded(Card card)
    {
        if (!IsAtRest)
            return;
        for (var i = 0; i < Lying; i++)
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
        var (shape, height, hidden, pull) = (Shape, 0f, 0f, pulledBy ?? default);
        for (var i = 0; i < cards.Count; i++)
        {
            var (card, above) = (cards[i], cards.Count - 1 - i);
            if (i > 0)
                height += shape.Rise(card.funID == cards[i - 1].funID, ref hidden);
            if (above >= upNum)
                card.ChangePlace(new(0, height, 0), how);
            else
                card.ChangePlace(
                    new(pull.X, height + raisedBy + pull.Y, 0),
                    IsPulled ? new(FollowTime + TrailTime * above / upNum) : how with { moveBeforeWait = above * raiseGap });
            if (IsOpen(i))
                card.SetInfoShow(true);
        }
        top = upNum > 0 ? height + raisedBy : height;
        OnArranged();
    }

    /// <summary>How the raised cards go to their places in the pile: out of the player's hand they come back in a gentle arc.</summary>
    CardMoveData Return(float seconds)
    {
        if (!IsPulled)
            return new(seconds);
        for (var i = Lying; i < cards.Count; i++)
            cards[i].SetLayer(BoardLayer.Name, BoardLayer.Flight + OrderOf(i));
        pulledBy = null;
        return back;
    }

    static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    static Rect InWorld(Transform space, Rect area) => Rect.FromMinMax(Flat(space.TransformPoint(new(area.Min, 0))), Flat(space.TransformPoint(new(area.Max, 0))));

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

    protected int OrderOf(int place) => Ground.Order + place * OrdersPerCard;
}
