/*
 * Play runs Steps, which lets DrawIn take the cards out of each play box and send them to the
 * button. Held contains the cards still in flight: DrawIn adds them, and Swallow removes and
 * recycles each one as it lands. Only when Held is empty does the shuffling start, followed by the
 * deal of the list that the caller has already sorted.
 */
using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Items;

/// <summary>The deal button draws in all cards of the play boxes, the nearest first, shuffles them and deals them back.</summary>
public sealed class ArrangeShow : PropShow
{
    const float FlightTime = 0.42f;
    const float DelayPerUnit = 0.05f;
    const float DelayPerCard = 0.012f;
    const float ShuffleTime = 0.3f;
    const float LongestDeal = 1f;
    const float CardsPerSecond = 90;

    /// <summary>Bursts out of the button while it shuffles.</summary>
    public ParticleSystem whirl { get; set; } = null!;

    public void Play(List<DealtCard> sorted) => Play(Steps(sorted));

    IEnumerator Steps(List<DealtCard> sorted)
    {
        var button = Board.putCard;
        Transform.Position = button.Position;
        ISounds.Current.Play(BoardSound.Sort, 0.2f);
        foreach (var box in PlayBoxes)
            DrawIn(box);
        while (Held.Count > 0)
            yield return null;

        whirl.Play();
        // Four passes of a quarter each fill the shuffle time exactly, and an even number of
        // passes back and forth ends at the button's initial scale.
        button.ScaleTo(new Vector3(1.08f, 0.9f, 1), ShuffleTime / 4).Looped(4, yoyo: true);
        yield return Wait.Seconds(ShuffleTime);
        // 45 cards take 0.5 seconds; from 90 cards on, the deal stays at 1 second.
        yield return Board.DealCards(sorted, Math.Min(LongestDeal, sorted.Count / CardsPerSecond));
    }

    void DrawIn(Box box)
    {
        // A box 4 units away starts after 0.2 seconds, and each further card of it 0.012 seconds
        // later.
        var delay = DelayPerUnit * Vector3.Distance(box.Transform.Position, Transform.Position);
        foreach (var card in box.RemoveCards([.. box.cards.Select(static card => card.funID)]))
        {
            // Read before the card joins Held, so the first card gets 9000, the second 8998, and
            // so on.
            card.SetLayer("UIMain", 9000 - 2 * Held.Count);
            Held.Add(card);
            card.Transform.SetParent(Transform);
            card.Landed = Swallow;
            card.Go(Vector3.Zero, new(FlightTime, delay, Board.MoveCurH / 2, Vector3.UnitY) { scale = GameControl.BornScale });
            delay += DelayPerCard;
        }
    }

    void Swallow(Card card)
    {
        Held.Remove(card);
        Board.Recycle(card);
    }
}
