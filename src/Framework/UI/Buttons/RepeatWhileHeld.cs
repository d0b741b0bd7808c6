using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Clicks a button repeatedly while it is held, once per pulse of its <see cref="ButtonScale"/>.</summary>
public sealed class RepeatWhileHeld : LongPressEventTrigger
{
    Button button = null!;
    ButtonScale pulse = null!;

    protected override void Awake()
    {
        button = GetComponent<Button>()!;
        pulse = GetComponent<ButtonScale>()!;
    }

    protected override void Update()
    {
        base.Update();
        if (LongPress is not { } press)
            return;
        press.CancelClick();
        if (button.IsInteractable && pulse.OnHold())
            button.Click();
    }
}
