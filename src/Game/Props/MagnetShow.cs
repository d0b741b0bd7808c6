using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Props;

/// <summary>
/// The animation of the magnet. For each ingredient a magnet appears above the counter, pulls up the cards and drops them to the
/// guests.
/// </summary>
public sealed class MagnetShow : PropShow
{
    const float MagnetSpacing = 2;
    const float AppearTime = 0.3f;
    const float StretchTime = 0.1f;
    const float FlightTime = 0.45f;
    const float FlightHeight = 0.5f;
    const float MaxCardDelay = 0.04f;
    const float MaxPullTime = 0.6f;
    const float BumpTime = 0.07f;
    const float BunchHeight = 0.4f;
    static readonly Vector3 polesOffset = new(0, -1.3f, 0);
    static readonly Vector3 bumpScale = new(1.07f, 0.94f, 1);

    readonly List<Magnet> magnets = [];

    sealed record Magnet(Transform Transform, MagnetPull[] Pulls, Queue<Card> Cards);

    /// <summary>The template for all magnets.</summary>
    public GameObject magnet { get; set; } = null!;

    /// <summary>The parent of the magnets, which hang in it side by side.</summary>
    public Transform row { get; set; } = null!;

    /// <summary>Dark layer behind the magnets and their cards, and in front of everything else.</summary>
    public SpriteRenderer veil { get; set; } = null!;

    public void Play(List<MagnetPull> pulls) => Play(Steps(pulls));

    public override void Stop()
    {
        base.Stop();
        magnets.ForEach(static magnet => magnet.Transform.GameObject.Destroy());
        magnets.Clear();
        veil.GameObject.SetActive(false);
    }

    IEnumerator Steps(List<MagnetPull> pulls)
    {
        AudioControl.I.PlayAudio(AudioDefine.magnet);
        veil.GameObject.SetActive(true);
        veil.Color = Color.White.WithAlpha(0);
        veil.FadeTo(1, AppearTime);
        row.Position = row.Position with { X = MiddleOf(pulls) };
        var groups = pulls.GroupBy(static pull => pull.Card).OrderBy(static group => group.Min(static pull => pull.Target)).ToArray();
        for (var i = 0; i < groups.Length; i++)
            Hang([.. groups[i]], ManagentCardProp.GetMagnentPosX(groups.Length, i, MagnetSpacing));
        yield return Wait.Seconds(AppearTime);

        magnets.ForEach(Attract);
        while (Held.Exists(static card => card.isMoving))
            yield return null;

        veil.FadeTo(0, AppearTime);
        yield return Wait.Seconds(AppearTime);
        veil.GameObject.SetActive(false);
        magnets.ForEach(LetGo);
        magnets.Clear();
    }

    /// <summary>
    /// Returns the horizontal position above the middle of the guests who get cards, or the middle of the board if there are
    /// none.
    /// </summary>
    static float MiddleOf(List<MagnetPull> pulls) => pulls.Where(static pull => pull.Target >= 0)
        .Select(static pull => Board.Boxes[pull.Target].Transform.Position.X).Distinct().DefaultIfEmpty().Average();

    /// <summary>Adds the magnet for one ingredient. Its cards stretch towards it as soon as it has appeared.</summary>
    void Hang(MagnetPull[] pulls, float x)
    {
        var copy = magnet.Clone(row);
        copy.SetActive(true);
        copy.Transform.LocalPosition = new(x, 0, 0);
        copy.Transform.LocalScale = Vector3.Zero;
        copy.Transform.ScaleTo(1, AppearTime).Eased(Ease.OutBack);
        var cards = PlayBoxes.SelectMany(box => box.RemoveCards(id => id == pulls[0].Card)).ToArray();
        for (var i = 0; i < cards.Length; i++)
        {
            Take(cards[i], Transform, i);
            cards[i].Transform.ScaleTo(new Vector3(0.96f, 1.08f, 1), StretchTime).Looped(2, yoyo: true).Delayed(AppearTime - 2 * StretchTime);
        }
        magnets.Add(new(copy.Transform, pulls, new(cards)));
    }

    void Attract(Magnet magnet)
    {
        var gap = Math.Min(MaxCardDelay, MaxPullTime / magnet.Cards.Count);
        var place = 0;
        foreach (var card in magnet.Cards)
        {
            var inBunch = new Vector3(0.08f * MathF.Sin(2.4f * place), BunchHeight * place / magnet.Cards.Count, 0);
            card.Transform.SetParent(magnet.Transform);
            card.StartMove(polesOffset + inBunch, new(FlightTime, place++ * gap, FlightHeight));
        }
        var bumps = (int)MathF.Ceiling(magnet.Cards.Count * gap / (2 * BumpTime));
        AudioControl.I.PlayVibrative(AudioControl.I.vibrativeTime, AudioControl.I.vibrativeType);
        magnet.Transform.ScaleTo(bumpScale, BumpTime).Looped(2 * bumps, yoyo: true).Delayed(FlightTime);
    }

    void LetGo(Magnet magnet)
    {
        var empty = 0f;
        foreach (var (_, count, target, delivery) in magnet.Pulls)
        {
            var (seconds, gap) = Board.GetCurMoveT(count);
            empty = Math.Max(empty, count * gap);
            Card[] cards = [.. Enumerable.Range(0, count).Select(_ => magnet.Cards.Dequeue())];
            Held.RemoveAll(cards.Contains);
            if (target < 0)
                Board.SendAway(cards, target);
            else
                for (var i = 0; i < count; i++)
                    Board.Boxes[target].AddCard(cards[i], new(seconds, i * gap, FlightHeight, sound: AudioDefine.deal));
            if (delivery != null)
                ((CommitBox)Board.Boxes[target]).Finish(delivery);
        }
        magnet.Transform.ScaleTo(0, AppearTime).Eased(Ease.InBack).Delayed(empty).OnComplete(magnet.Transform.GameObject.Destroy);
    }
}
