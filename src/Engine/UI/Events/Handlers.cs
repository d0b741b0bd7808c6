using System.Numerics;

namespace Zoqa.Engine.UI;

// To receive an event of a pointer or a key, a component implements the interface for it. The event goes to the object that was
// hit or, if that does not handle it, to the nearest parent that does.

/// <summary>Called on the object under the pointer, and on all its parents.</summary>
public interface IPointerEnterHandler { void OnPointerEnter(PointerEvent e); }

public interface IPointerExitHandler { void OnPointerExit(PointerEvent e); }

public interface IPointerDownHandler { void OnPointerDown(PointerEvent e); }

/// <summary>Called on the object on which the press began, wherever it ends.</summary>
public interface IPointerUpHandler { void OnPointerUp(PointerEvent e); }

/// <summary>
/// Called when the pointer was pressed and released on the same object. After a drag, this is called before
/// <see cref="IEndDragHandler"/>.
/// </summary>
public interface IPointerClickHandler { void OnPointerClick(PointerEvent e); }

/// <summary>Called for a press that may become a drag. Lists stop scrolling then.</summary>
public interface IDragPressHandler { void OnDragPress(PointerEvent e); }

/// <summary>
/// Decides at the start of a drag whether the object can be dragged in this direction. If not, a parent is dragged instead.
/// </summary>
public interface IDragFilter { bool CanDrag(Vector2 direction); }

public interface IBeginDragHandler { void OnBeginDrag(PointerEvent e); }

public interface IDragHandler { void OnDrag(PointerEvent e); }

public interface IEndDragHandler { void OnEndDrag(PointerEvent e); }

/// <summary>Called when a dragged object is released over this one.</summary>
public interface IDropHandler { void OnDrop(PointerEvent e); }

public interface IScrollHandler { void OnScroll(PointerEvent e); }

/// <summary>Called when the object becomes <see cref="EventSystem.Selected"/>, and so receives key presses.</summary>
public interface ISelectHandler { void OnSelect(); }

public interface IDeselectHandler { void OnDeselect(); }

/// <summary>Called in every frame while the object is selected.</summary>
public interface IUpdateSelectedHandler { void OnUpdateSelected(); }

/// <summary>Called on the selected object for an arrow key. The step is 1 or -1 along x (right) or y (up).</summary>
public interface IMoveHandler { void OnMove(Vector2 step); }

/// <summary>Called on the selected object when Enter is pressed.</summary>
public interface ISubmitHandler { void OnSubmit(); }

/// <summary>Called on the selected object when Escape is pressed.</summary>
public interface ICancelHandler { void OnCancel(); }
