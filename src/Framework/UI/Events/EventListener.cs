using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Calls handlers when an object receives events from touches, mouse or keyboard. The methods of <see cref="UIExtension"/> are
/// shorter to use.
/// </summary>
public sealed class EventListener : Component, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler,
    IPointerClickHandler, IUpdateSelectedHandler, ISelectHandler, IMoveHandler
{
    public Action<PointerEvent>? onClick, onDown, onEnter, onExit, onUp;

    public Action? onSelect, onUpdateSelect;

    /// <summary>Called for each arrow key, with a step of 1 in its direction.</summary>
    public Action<Vector2>? onMove;

    /// <summary>Returns the listener of an object, which is added if necessary.</summary>
    public static EventListener Get(GameObject target) => target.GetOrAddComponent<EventListener>();

    /// <inheritdoc cref="Get(GameObject)"/>
    public static EventListener Get(Component target) => Get(target.GameObject);

    void IPointerEnterHandler.OnPointerEnter(PointerEvent e) => onEnter?.Invoke(e);

    void IPointerExitHandler.OnPointerExit(PointerEvent e) => onExit?.Invoke(e);

    void IPointerDownHandler.OnPointerDown(PointerEvent e) => onDown?.Invoke(e);

    void IPointerUpHandler.OnPointerUp(PointerEvent e) => onUp?.Invoke(e);

    void IPointerClickHandler.OnPointerClick(PointerEvent e) => onClick?.Invoke(e);

    void IUpdateSelectedHandler.OnUpdateSelected() => onUpdateSelect?.Invoke();

    void ISelectHandler.OnSelect() => onSelect?.Invoke();

    void IMoveHandler.OnMove(Vector2 step) => onMove?.Invoke(step);
}
