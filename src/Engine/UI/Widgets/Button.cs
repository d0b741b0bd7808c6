namespace Zoqa.Engine.UI;

public class Button : Selectable, IPointerClickHandler, ISubmitHandler
{
    [Runtime] public Signal Clicked { get; set; } = new();

    public virtual void OnPointerClick(PointerEvent e) => Click();

    public virtual void OnSubmit() => Click();

    /// <summary>What a tap does, unless the button is locked.</summary>
    public void Click()
    {
        if (IsInteractable)
            Clicked.Raise();
    }
}
