using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Lets only the first finger on the screen tap a button, so that several fingers never press several buttons at once.</summary>
public sealed class BtnMultipleDisable : Component, IPointerDownHandler, IPointerClickHandler
{
    Button? button;
    Signal boundOnClick = new();
    int? finger;

    void IPointerDownHandler.OnPointerDown(PointerEvent e) => finger = IsFirst(e.Id) ? e.Id : null;

    void IPointerClickHandler.OnPointerClick(PointerEvent e)
    {
        if (finger == e.Id && button?.IsInteractable == true)
            boundOnClick.Raise();
    }

    /// <summary>Whoever listens to the button by now hears it through this guard.</summary>
    protected override void Start()
    {
        button = GetComponent<Button>();
        if (button != null)
            (boundOnClick, button.Clicked) = (button.Clicked, boundOnClick);
    }

    static bool IsFirst(int finger)
    {
        foreach (var touch in Input.Touches)
            if (!touch.IsOver)
                return touch.Id == finger;
        return true;
    }
}
