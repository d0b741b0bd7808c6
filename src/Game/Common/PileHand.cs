using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Common;

/// <summary>A board of piles. What lies on top of one can be raised, and put on another.</summary>
public interface IPileBoard<TPile> where TPile : class
{
    /// <summary>The pile whose top is raised.</summary>
    TPile? Raised { get; }

    /// <summary>The pile under a point of the screen.</summary>
    TPile? TouchedAt(Vector2 point);

    /// <summary>The same if it takes what is raised.</summary>
    TPile? TargetAt(Vector2 point);

    /// <summary>All piles that take what is raised, and the room that each has on the board.</summary>
    IEnumerable<(TPile Pile, Rect Room)> Targets { get; }

    /// <summary>The room of what is raised, there where a finger has pulled it.</summary>
    Rect Held { get; }

    /// <summary>Raises what lies on top, puts there what is raised, or puts that down.</summary>
    void Tap(TPile pile);

    /// <summary>A finger has brought what is raised to a pile that does not take it.</summary>
    void Refuse(TPile pile)
    {
    }

    /// <summary>What is raised follows a finger.</summary>
    void Pull(Vector2 from, Vector2 to);

    /// <summary>What is raised comes back to its pile.</summary>
    void Return(bool staysRaised);
}

/// <summary>The player's hand on a board: it taps the piles, and drags what is raised from one to another.</summary>
public sealed class PileHand<TPile> : Component, IPointerDownHandler, IPointerUpHandler, IDragPressHandler, IDragHandler, IDropHandler, IEndDragHandler
    where TPile : class
{
    /// <summary>Cards are meant for a pile when at least this share of them lies on it.</summary>
    const float MeantShare = 0.3f;

    PointerEvent? finger, beside;
    TPile? touched;
    bool wasRaised;

    [Runtime] public IPileBoard<TPile> Board { get; set; } = null!;

    /// <summary>What was raised already may be dragged now: it is put down when the finger leaves it where it is.</summary>
    public void OnPointerDown(PointerEvent e)
    {
        if (finger is { IsDragging: true })
            return;
        touched = Board.TouchedAt(e.Position);
        (finger, beside, wasRaised) = (touched == null ? null : e, touched == null ? e : null, touched == Board.Raised);
        if (touched != null && !wasRaised)
            Board.Tap(touched);
    }

    /// <summary>
    /// Goes on with a press on something that lies over the board, if cards are raised there now. They stay raised until they
    /// are put somewhere else.
    /// </summary>
    public void Take(PointerEvent e)
    {
        if (finger is not { IsDragging: true } && Board.Raised is { } raised && raised == Board.TouchedAt(e.Position))
            (finger, touched, wasRaised, e.Dragged) = (e, raised, true, GameObject);
    }

    /// <summary>Puts down what is raised, unless a finger drags it or a tour goes on with it.</summary>
    /// <returns>Whether it has.</returns>
    public bool PutDown()
    {
        if (Board.Raised == null || finger is { IsDragging: true } || IsGuided)
            return false;
        Board.Return(staysRaised: false);
        return true;
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (e == beside && !e.IsAway)
            PutDown();
        if (e != finger || e.IsDragging)
            return;
        finger = null;
        if (wasRaised && touched == Board.Raised)
            Board.Tap(touched!);
    }

    /// <summary>Buttons on the board keep their presses, however far a finger slips on them.</summary>
    public void OnDragPress(PointerEvent e)
    {
        if (e != finger)
            e.Dragged = null;
    }

    public void OnDrag(PointerEvent e)
    {
        if (Holds(e))
            Board.Pull(e.PressPosition, e.Position);
    }

    public void OnDrop(PointerEvent e)
    {
        if (e.Dragged?.GetComponent<HandTool>() is { } tool && Board.TouchedAt(e.Position) != null)
            tool.Use();
        if (!Holds(e))
            return;
        if ((Board.TargetAt(e.Position) ?? Covered(e.Position)) is { } target)
            Board.Tap(target);
        else if (Board.TouchedAt(e.Position) is { } other && other != touched)
            Board.Refuse(other);
    }

    /// <summary>What fits nowhere comes back, and lies as it lay before. Over its own pile the drag was a tap that slipped.</summary>
    public void OnEndDrag(PointerEvent e)
    {
        if (e != finger)
            return;
        finger = null;
        if (touched == Board.Raised)
            Board.Return(wasRaised || touched == Board.TouchedAt(e.Position));
    }

    protected override void Update()
    {
        if (Input.WasPressed(Key.RightButton))
            PutDown();
    }

    /// <summary>The player looks at what he drags, not at his finger: beside all that takes it, the pile counts on which most of it lies.</summary>
    TPile? Covered(Vector2 point)
    {
        if (Board.TouchedAt(point) == touched)
            return null;
        var held = Board.Held;
        var (pile, room) = Board.Targets.DefaultIfEmpty().MaxBy(target => held.Overlap(target.Room));
        return held.Overlap(room) >= MeantShare * held.Width * held.Height ? pile : null;
    }

    /// <summary>The dark of a tour keeps fingers from the board, unless it lets the player try for himself.</summary>
    static bool IsGuided => GameObject.FindObjectOfType<GuideView>() is { } dark && dark.GetComponent<CanvasGroup>()?.BlocksRaycasts != false;

    bool Holds(PointerEvent e) => e == finger && touched == Board.Raised;
}
