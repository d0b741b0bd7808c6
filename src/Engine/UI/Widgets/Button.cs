namespace Zoqa.Engine.UI;

public class Button : Selectable, IPointerClickHandler, ISubmitHandler
{
    [Runtime] public Signal Clicked { get; set; } = new();

    public void OnPointerClick(PointerEvent e)
    {
        if (e.IsFirst)
            OnSubmit();
    }

    public virtual void OnSubmit() => Click();

    /// <summary>What a tap does, unless the button is locked.</summary>
    public void Click()
    {
        if (IsInteractable)
            Clicked.Raise();
    }
}
