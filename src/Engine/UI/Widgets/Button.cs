namespace Zoqa.Engine.UI;

public class Button : Selectable, IPointerClickHandler
{
    [Runtime] public Signal Clicked { get; set; } = new();

    public void OnPointerClick(PointerEvent e)
    {
        if (e.IsFirst)
            OnTap();
    }

    /// <summary>Called when the player taps the button, unless another finger was already on the screen.</summary>
    public virtual void OnTap() => Click();

    /// <summary>Raises <see cref="Clicked"/>, unless the button is disabled.</summary>
    public void Click()
    {
        if (IsInteractable)
            Clicked.Raise();
    }
}
