using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Calls handlers when the player drags an object. Releasing the object after a drag does not count as a click.
/// </summary>
public sealed class DragEventListener : Component, IBeginDragHandler, IDragHandler, IEndDragHandler, IDropHandler, IPointerClickHandler
{
    public Action<PointerEvent>? onDrag, onBeginDrag, onEndDrag, onDrop, onClick;

    /// <summary>Any value that the handlers need.</summary>
    public object? arg;

    /// <summary>Returns the listener of an object, which is added if necessary, and sets its <see cref="arg"/>.</summary>
    public static DragEventListener Get(GameObject target, object? arg = null)
    {
        var listener = target.GetOrAddComponent<DragEventListener>();
        listener.arg = arg;
        return listener;
    }

    void IBeginDragHandler.OnBeginDrag(PointerEvent e) => onBeginDrag?.Invoke(e);

    void IDragHandler.OnDrag(PointerEvent e) => onDrag?.Invoke(e);

    void IEndDragHandler.OnEndDrag(PointerEvent e) => onEndDrag?.Invoke(e);

    void IDropHandler.OnDrop(PointerEvent e) => onDrop?.Invoke(e);

    void IPointerClickHandler.OnPointerClick(PointerEvent e)
    {
        if (!e.IsDragging)
            onClick?.Invoke(e);
    }
}
