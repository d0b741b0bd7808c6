using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Common;

/// <summary>A board with piles of cards. The player can raise the top cards of a pile, and move them to another pile.</summary>
public interface IPileBoard<TPile> where TPile : class
{
    /// <summary>The pile whose top cards are raised.</summary>
    TPile? Raised { get; }

    /// <summary>The pile at a point of the screen.</summary>
    TPile? TouchedAt(Vector2 point);

    /// <summary>The pile at a point of the screen, if the raised cards fit there.</summary>
    TPile? TargetAt(Vector2 point);

    /// <summary>All piles that the raised cards fit, each with its area on the board.</summary>
    IEnumerable<(TPile Pile, Rect Area)> Targets { get; }

    /// <summary>The area of the raised cards while the player drags them.</summary>
    Rect RaisedArea { get; }

    /// <summary>Handles a tap on a pile: raises its top cards, moves the raised cards there, or lowers them.</summary>
    void Tap(TPile pile);

    /// <summary>Called when the player drops the raised cards on a pile that they do not fit.</summary>
    void RejectDrop(TPile pile)
    {
    }

    /// <summary>Moves the raised cards with the finger.</summary>
    void Drag(Vector2 from, Vector2 to);

    /// <summary>Returns the raised cards to their pile.</summary>
    void ReturnRaised(bool staysRaised);
}

/// <summary>Handles taps and drags on a board of piles.</summary>
public sealed class PileHand<TPile> : Component,
    IPointerDownHandler, IPointerUpHandler, IDragPressHandler, IDragHandler, IDropHandler, IEndDragHandler
    where TPile : class
{
    /// <summary>Fraction of the dragged cards that must cover a pile. Otherwise, they are not dropped there.</summary>
    const float MinOverlap = 0.3f;

    /// <summary>The press on a pile; null if there is none.</summary>
    PointerEvent? finger;

    /// <summary>The last press beside all piles, which lowers the raised cards when it ends.</summary>
    PointerEvent? pressBeside;

    /// <summary>The pile under <see cref="finger"/> when it was pressed.</summary>
    TPile? touched;

    /// <summary>Whether the cards of <see cref="touched"/> were already raised before the press.</summary>
    bool wasRaised;

    [Runtime] public IPileBoard<TPile> Board { get; set; } = null!;

    /// <summary>
    /// Raises the touched cards immediately, so that the player can drag them. Cards that are already raised are lowered when the
    /// finger is lifted, unless it has dragged them.
    /// </summary>
    public void OnPointerDown(PointerEvent e)
    {
        if (finger is { IsDragging: true })
            return;
        touched = Board.TouchedAt(e.Position);
        finger = touched == null ? null : e;
        pressBeside = touched == null ? e : null;
        wasRaised = touched == Board.Raised;
        if (touched != null && !wasRaised)
            Board.Tap(touched);
    }

    /// <summary>
    /// Continues a press that began on something in front of the board, if there are raised cards under the finger. They stay
    /// raised until the player moves them to another pile.
    /// </summary>
    public void ContinuePress(PointerEvent e)
    {
        if (finger is not { IsDragging: true } && Board.Raised is { } raised && raised == Board.TouchedAt(e.Position))
        {
            finger = e;
            touched = raised;
            wasRaised = true;
            e.Dragged = GameObject;
        }
    }

    /// <summary>Lowers the raised cards, unless the player is dragging them or a tutorial needs them.</summary>
    /// <returns>Whether cards were lowered.</returns>
    public bool PutDown()
    {
        if (Board.Raised == null || finger is { IsDragging: true } || IsGuided)
            return false;
        Board.ReturnRaised(staysRaised: false);
        return true;
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (e == pressBeside && !e.IsAway)
            PutDown();
        if (e != finger || e.IsDragging)
            return;
        finger = null;
        if (wasRaised && touched == Board.Raised)
            Board.Tap(touched!);
    }

    /// <summary>Keeps the press on a button of the board, no matter how far the finger moves.</summary>
    public void OnDragPress(PointerEvent e)
    {
        if (e != finger)
            e.Dragged = null;
    }

    public void OnDrag(PointerEvent e)
    {
        if (Holds(e))
            Board.Drag(e.PressPosition, e.Position);
    }

    public void OnDrop(PointerEvent e)
    {
        if (e.Dragged?.GetComponent<HandTool>() is { } tool && Board.TouchedAt(e.Position) != null)
            tool.Use();
        if (!Holds(e))
            return;
        if ((Board.TargetAt(e.Position) ?? MostCoveredPile(e.Position)) is { } target)
            Board.Tap(target);
        else if (Board.TouchedAt(e.Position) is { } other && other != touched)
            Board.RejectDrop(other);
    }

    /// <summary>
    /// Returns cards that were not dropped on another pile. They stay raised if they were raised before the drag, or if the
    /// finger is still on their own pile.
    /// </summary>
    public void OnEndDrag(PointerEvent e)
    {
        if (e != finger)
            return;
        finger = null;
        if (touched == Board.Raised)
            Board.ReturnRaised(wasRaised || touched == Board.TouchedAt(e.Position));
    }

    protected override void Update()
    {
        if (Input.WasPressed(Key.RightButton))
            PutDown();
    }

    /// <summary>
    /// The pile that the dragged cards cover most. Players look at the cards and not at the finger, which may be beside the pile.
    /// </summary>
    TPile? MostCoveredPile(Vector2 point)
    {
        if (Board.TouchedAt(point) == touched)
            return null;
        var held = Board.RaisedArea;
        var (pile, area) = Board.Targets.DefaultIfEmpty().MaxBy(target => held.Overlap(target.Area));
        return held.Overlap(area) >= MinOverlap * held.Width * held.Height ? pile : null;
    }

    /// <summary>Whether a tutorial blocks the board.</summary>
    static bool IsGuided => GameObject.FindObjectOfType<GuideView>() is { } dark && dark.GetComponent<CanvasGroup>()?.BlocksRaycasts != false;

    bool Holds(PointerEvent e) => e == finger && touched == Board.Raised;
}
