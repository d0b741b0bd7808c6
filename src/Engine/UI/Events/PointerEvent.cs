using System.Numerics;

namespace Zoqa.Engine.UI;

/// <summary>What a finger or the mouse is doing. One object a pointer, used again for each of its events.</summary>
public sealed partial class PointerEvent(int id)
{
    /// <summary>The same as the touch's; the mouse is 0.</summary>
    public int Id { get; } = id;

    /// <summary>Pixels, y up.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>The way since the last frame.</summary>
    public Vector2 Delta { get; private set; }

    public Vector2 PressPosition { get; private set; }

    /// <summary>Further from where it was pressed than a finger slips in a tap.</summary>
    public bool IsAway => Vector2.Distance(Position, PressPosition) > EventSystem.DragThreshold * Screen.UnitPixels;

    /// <summary>How far the wheel was turned, for scroll events.</summary>
    public Vector2 Scroll { get; private set; }

    /// <summary>The front-most object under the pointer.</summary>
    public GameObject? Hit { get; private set; }

    /// <summary>The object that took the press.</summary>
    public GameObject? Pressed { get; private set; }

    /// <summary>The object that a drag moves, or would move. Who takes the press may choose another one, or none.</summary>
    public GameObject? Dragged { get; set; }

    public bool IsDragging { get; private set; }

    /// <summary>No other finger was on the screen before this one. Buttons take no other, lest two fingers open two screens at once.</summary>
    public bool IsFirst { get; private set; }

    /// <summary>Set in <see cref="IDragPressHandler"/>, the first step of the finger drags already.</summary>
    public bool DragsAtOnce { get; set; }

    /// <summary>What the press was meant for is done: letting go is no tap any more.</summary>
    public void GiveUpTap() => clickTarget = null;

    internal bool IsOverUI { get; private set; }
}
