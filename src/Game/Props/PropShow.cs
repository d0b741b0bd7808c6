using System.Collections;
using Zoqa.Engine;

namespace Zoqa.Props;

/// <summary>
/// Shows on the board what a prop has done. The cards that it takes out of the boxes are its own until it puts them back.
/// </summary>
public abstract class PropShow : Component
{
    Routine? show;

    public bool IsPlaying => show is { IsDone: false };

    /// <summary>The cards that it has.</summary>
    protected List<Card> Held { get; } = [];

    protected static GameControl Board => GameControl.I!;

    protected static IEnumerable<Box> PlayBoxes => Board.Boxes.Take(BoxControl.FirstcommitBoxIndex);

    /// <summary>Leaves everything as it is: the board is about to be built anew.</summary>
    public virtual void Stop()
    {
        StopRoutines();
        Held.ForEach(Board.Recycle);
        Held.Clear();
    }

    protected void Play(IEnumerator steps)
    {
        Board.DownCurUpCard();
        Board.CheckAtRest();
        show = StartRoutine(steps);
    }

    /// <param name="height">Of two cards the one with more lies in front.</param>
    protected void Take(Card card, Transform parent, int height)
    {
        Held.Add(card);
        card.Transform.SetParent(parent);
        card.SetLayer(BoardLayer.Name, BoardLayer.Prop + 2 * height);
    }

    protected void GiveBack(Card card)
    {
        Held.Remove(card);
        Board.Recycle(card);
    }
}
