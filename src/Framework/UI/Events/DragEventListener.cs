using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Lets code listen to an object being dragged. The release that ends a drag is no click.</summary>
public sealed class DragEventListener : Component, IBeginDragHandler, IDragHandler, IEndDragHandler, IDropHandler, IPointerClickHandler
{
    public Action<PointerEvent>? onDrag, onBeginDrag, onEndDrag, onDrop, onClick;

    /// <summary>Whatever the listening code wants to know again.</summary>
    public object? arg;

    /// <summary>The one listener of an object, from now on with this argument.</summary>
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
