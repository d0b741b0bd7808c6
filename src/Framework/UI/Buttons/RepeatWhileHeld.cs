using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Lets a button act again and again while it is held, with each pulse of its <see cref="ButtonScale"/>.</summary>
public sealed class RepeatWhileHeld : LongPressEventTrigger
{
    Button button = null!;
    ButtonScale pulse = null!;

    protected override void Awake() => (button, pulse) = (GetComponent<Button>()!, GetComponent<ButtonScale>()!);

    protected override void Update()
    {
        base.Update();
        if (LongPress is not { } press)
            return;
        press.GiveUpTap();
        if (button.IsInteractable && pulse.OnHold())
            button.Click();
    }
}
