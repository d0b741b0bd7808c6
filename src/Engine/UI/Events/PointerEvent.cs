using System.Numerics;

namespace Zoqa.Engine.UI;

/// <summary>State of a finger or the mouse. Each of them has one object, which is passed to all its events.</summary>
public sealed partial class PointerEvent(int id)
{
    /// <summary>The same as <see cref="Touch.Id"/>; 0 for the mouse.</summary>
    public int Id { get; } = id;

    /// <summary>Position on the screen, in pixels from the lower left corner.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>Movement since the last frame, in pixels.</summary>
    public Vector2 Delta { get; private set; }

    public Vector2 PressPosition { get; private set; }

    /// <summary>Whether the pointer has moved too far since it was pressed for this to be a tap.</summary>
    public bool IsAway => Vector2.Distance(Position, PressPosition) > EventSystem.DragThreshold * Screen.UnitPixels;

    /// <summary>Notches by which the wheel was turned. For <see cref="IScrollHandler"/>.</summary>
    public Vector2 Scroll { get; private set; }

    /// <summary>The frontmost object under the pointer.</summary>
    public GameObject? Hit { get; private set; }

    /// <summary>The object that has handled the press.</summary>
    public GameObject? Pressed { get; private set; }

    /// <summary>
    /// The object that is dragged, or would be if the pointer moved. Handlers of the press can set another one, or null.
    /// </summary>
    public GameObject? Dragged { get; set; }

    public bool IsDragging { get; private set; }

    /// <summary>
    /// Whether no other finger was down when this one was pressed. Buttons ignore all others, so that only one screen opens at a
    /// time.
    /// </summary>
    public bool IsFirst { get; private set; }

    /// <summary>
    /// Whether a drag begins with the first movement, however short. Set it in <see cref="IDragPressHandler"/>.
    /// </summary>
    public bool DragsImmediately { get; set; }

    /// <summary>Prevents a click when the pointer is released. For presses that have already had their effect.</summary>
    public void CancelClick() => clickTarget = null;
}
