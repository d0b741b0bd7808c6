using System.Collections;
using Zoqa.Engine;

namespace Zoqa.Props;

/// <summary>
/// Base class for the animation of a prop. It owns the cards that the prop takes out of the slots, until it puts them back.
/// </summary>
public abstract class PropShow : Component
{
    Routine? show;

    public bool IsPlaying => show is { IsDone: false };

    /// <summary>The cards that are out of their slots.</summary>
    protected List<Card> Held { get; } = [];

    protected static GameControl Board => GameControl.I!;

    protected static IEnumerable<Box> PlayBoxes => Board.Boxes.Take(BoxControl.FirstcommitBoxIndex);

    /// <summary>Stops the animation and removes its cards, because the board is about to be rebuilt.</summary>
    public virtual void Stop()
    {
        StopRoutines();
        Held.ForEach(Board.Recycle);
        Held.Clear();
    }

    protected void Play(IEnumerator steps)
    {
        Board.DownCurUpCard();
        Board.RequestCheck();
        show = StartRoutine(steps);
    }

    /// <param name="height">Position of the card in its stack. Higher cards cover lower ones.</param>
    protected void Take(Card card, Transform parent, int height)
    {
        Held.Add(card);
        card.Transform.SetParent(parent);
        card.SetLayer(BoardLayer.Name, BoardLayer.Prop + 2 * height);
    }

    /// <summary>
    /// Removes a card that the show no longer needs. To return one to a slot, remove it from <see cref="Held"/> and call <see
    /// cref="CardPile.AddCard"/>.
    /// </summary>
    protected void Discard(Card card)
    {
        Held.Remove(card);
        Board.Recycle(card);
    }
}
