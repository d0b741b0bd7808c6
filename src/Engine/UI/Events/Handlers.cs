namespace Zoqa.Engine.UI;

// A component takes part in pointer and key events by implementing the interfaces it cares for. An event goes to the
// object that was hit or, when nothing there handles it, to the nearest parent that does.

/// <summary>Told for the object under the pointer and for all its parents.</summary>
public interface IPointerEnterHandler { void OnPointerEnter(PointerEvent e); }

public interface IPointerExitHandler { void OnPointerExit(PointerEvent e); }

public interface IPointerDownHandler { void OnPointerDown(PointerEvent e); }

/// <summary>Told where the press began, wherever it ends.</summary>
public interface IPointerUpHandler { void OnPointerUp(PointerEvent e); }

/// <summary>Pressed and released on the same object; comes before the end of a drag.</summary>
public interface IPointerClickHandler { void OnPointerClick(PointerEvent e); }

/// <summary>A press that may become a drag: time to stop what is rolling.</summary>
public interface IDragPressHandler { void OnDragPress(PointerEvent e); }

/// <summary>Asked when the finger sets off. Who cannot go that way leaves the drag to what lies around it, if something there takes it.</summary>
public interface IDragChooser { bool Takes(System.Numerics.Vector2 way); }

public interface IBeginDragHandler { void OnBeginDrag(PointerEvent e); }

public interface IDragHandler { void OnDrag(PointerEvent e); }

public interface IEndDragHandler { void OnEndDrag(PointerEvent e); }

/// <summary>Something that was dragged is let go above this object.</summary>
public interface IDropHandler { void OnDrop(PointerEvent e); }

public interface IScrollHandler { void OnScroll(PointerEvent e); }

/// <summary>The object becomes <see cref="EventSystem.Selected"/>: keys go to it.</summary>
public interface ISelectHandler { void OnSelect(); }

public interface IDeselectHandler { void OnDeselect(); }

/// <summary>Every frame while selected.</summary>
public interface IUpdateSelectedHandler { void OnUpdateSelected(); }

/// <summary>An arrow key, as a step of one to the side or up.</summary>
public interface IMoveHandler { void OnMove(System.Numerics.Vector2 step); }

/// <summary>Enter on the selected object.</summary>
public interface ISubmitHandler { void OnSubmit(); }

/// <summary>Escape on the selected object.</summary>
public interface ICancelHandler { void OnCancel(); }
