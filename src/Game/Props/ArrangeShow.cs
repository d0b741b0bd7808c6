/*
 * Runs the sorter's animation as one routine. Play starts Steps, which moves this object to the
 * deal button, lets Swallow send off the cards of each tray, and waits until Held is empty before
 * it deals the sorted list. Held links the two: Swallow fills it, and each landing card leaves it
 * through Discard.
 */
using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Props;

/// <summary>
/// The animation of the sorter. The deal button swallows all cards of the trays, the nearest first, and deals them back
/// sorted.
/// </summary>
public sealed class ArrangeShow : PropShow
{
    const float FlightTime = 0.42f;
    const float DelayPerUnit = 0.05f;
    const float DelayPerCard = 0.012f;
    const float CardsPerSecond = 90;
    const float MaxDealTime = 1;

    const float ChewTime = 0.07f;
    const int ChewCount = 10;
    static readonly Vector3 chewScale = new(1.05f, 0.93f, 1);

    /// <summary>The particles around the deal button while it shuffles.</summary>
    public ParticleSystem whirl { get; set; } = null!;

    public void Play(List<DealtCard> sorted) => Play(Steps(sorted));

    IEnumerator Steps(List<DealtCard> sorted)
    {
        AudioControl.I.PlayAudio(AudioDefine.sort);
        // Must come before Swallow, which measures distances from here and lets the cards fly to
        // this object's origin.
        Transform.Position = Board.putCard.Position;
        foreach (var box in PlayBoxes)
            Swallow(box);
        yield return Wait.Seconds(FlightTime);

        whirl.Play();
        Board.putCard.ScaleTo(chewScale, ChewTime).Looped(ChewCount, yoyo: true);
        while (Held.Count > 0)
            yield return null;
        // 45 cards are dealt in 0.5 seconds; from 90 cards on, the time stays at 1 second.
        yield return Board.DealCards(sorted, Math.Min(MaxDealTime, sorted.Count / CardsPerSecond));
    }

    void Swallow(Box box)
    {
        var delay = DelayPerUnit * Vector3.Distance(box.Transform.Position, Transform.Position);
        var height = Board.MoveCurH / 2;
        var cards = box.RemoveCards(static _ => true);
        for (var i = 0; i < cards.Count; i++)
        {
            Take(cards[i], Transform, -i);
            // Empties Held card by card, which ends the wait in Steps.
            cards[i].Landed = Discard;
            // The third card of a tray 4 units away starts after 0.2 + 2 * 0.012 = 0.224 seconds.
            cards[i].StartMove(Vector3.Zero, new(FlightTime, delay + i * DelayPerCard, height, Vector3.UnitY, scale: GameControl.ScaleAtDealButton));
        }
    }
}
