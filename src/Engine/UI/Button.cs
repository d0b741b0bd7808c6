/*
 * Raises one signal for pointer clicks, submit events and calls from code, all through Click,
 * which does nothing unless the button is interactable.
 */
namespace Zoqa.Engine.UI;

public class Button : Selectable, IPointerDownHandler, IPointerClickHandler, ISubmitHandler
{
    [Runtime] public Signal Clicked { get; set; } = new();

    public virtual void OnPointerDown(PointerEvent e) { }

    public virtual void OnPointerClick(PointerEvent e) => Click();

    public virtual void OnSubmit() => Click();

    public void Click()
    {
        if (IsInteractable)
            Clicked.Raise();
    }
}
