/*
 * Plays the magnets as one coroutine: a copy of the magnet is hung up for each distinct card id,
 * takes the matching cards out of the play boxes, and after a pause deals them to the boxes of the
 * seats. Cards stay in Held from the pull until a box receives them. Magnets stay in hanging until
 * they start to shrink, so that Stop can destroy those still there.
 */
using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Items;

/// <summary>A magnet for each ingredient appears above the counter, gathers its cards and lets them fall to the customers.</summary>
public sealed class MagnetShow : PropShow
{
    const float Step = 2;
    const float AppearTime = 0.25f;
    const float FlightTime = 0.45f;
    const float LongestPull = 0.6f;
    const float PullGap = 0.04f;
    const float Rest = 0.25f;
    static readonly Vector3 below = new(0, -1.35f, 0);

    readonly List<(MagnetPull[] Pulls, GameObject Magnet, List<Card> Cards)> hanging = [];

    /// <summary>All magnets are copies of it.</summary>
    public GameObject magnet { get; set; } = null!;

    public void Play(List<MagnetPull> pulls) => Play(Steps(pulls));

    public override void Stop()
    {
        base.Stop();
        foreach (var (_, magnet, _) in hanging)
            magnet.Destroy();
        hanging.Clear();
    }

    IEnumerator Steps(List<MagnetPull> pulls)
    {
        ISounds.Current.Play(BoardSound.Magnet, 0.2f);
        Hang([.. pulls.GroupBy(static pull => pull.Card).OrderBy(static group => group.Min(static pull => pull.Seat))]);
        yield return Wait.Seconds(AppearTime);
        foreach (var (group, magnet, cards) in hanging)
            Attract(group[0].Card, magnet.Transform, cards);
        // No magnet lets go before the cards of all magnets have arrived.
        while (Held.Exists(static card => card.isMoving))
            yield return null;
        yield return Wait.Seconds(Rest);
        foreach (var (group, magnet, cards) in hanging)
        {
            LetGo(group, cards);
            magnet.Transform.ScaleTo(0, AppearTime).Eased(Ease.InBack).OnComplete(magnet.Destroy);
        }
        // From here each magnet destroys itself once it has shrunk, so Stop must no longer find
        // it.
        hanging.Clear();
    }

    void Hang(IGrouping<int, MagnetPull>[] groups)
    {
        for (var i = 0; i < groups.Length; i++)
        {
            var copy = magnet.Clone(Transform);
            copy.SetActive(true);
            copy.Transform.LocalPosition = new(ManagentCardProp.GetMagnentPosX(groups.Length, i, Step), 0, 0);
            copy.Transform.LocalScale = Vector3.Zero;
            copy.Transform.ScaleTo(1, AppearTime).Eased(Ease.OutBack);
            hanging.Add(([.. groups[i]], copy, []));
        }
    }

    void Attract(int id, Transform magnet, List<Card> cards)
    {
        foreach (var box in PlayBoxes)
            cards.AddRange(box.RemoveCards([id]));
        // Many cards shorten the gap, so that the last one starts within LongestPull: 10 cards
        // keep 0.04 seconds, 30 cards get 0.02.
        var gap = Math.Min(PullGap, LongestPull / Math.Max(1, cards.Count));
        for (var i = 0; i < cards.Count; i++)
        {
            Held.Add(cards[i]);
            cards[i].Transform.SetParent(magnet);
            cards[i].SetLayer("UIMain", 8000 + 2 * i);
            cards[i].Go(below + new Vector3(0, i * 0.02f, 0), new(FlightTime, i * gap, 0.5f));
        }
    }

    void LetGo(MagnetPull[] pulls, List<Card> cards)
    {
        foreach (var (_, count, seat, delivery) in pulls)
        {
            var (seconds, gap) = Board.GetCurMoveT(count);
            for (var i = 0; i < count; i++)
            {
                // The card pulled last leaves first. The counts of a group must not exceed its
                // cards, or this index throws.
                var card = cards[^1];
                cards.RemoveAt(cards.Count - 1);
                Held.Remove(card);
                Board.Boxes[seat].AddCard(card, new(seconds, i * gap, 0.5f, sound: BoardSound.Deal));
            }
            // Runs after the loop, when the box has been given all cards of this pull.
            if (delivery != null)
                ((CommitBox)Board.Boxes[seat]).Finish(delivery);
        }
    }
}
