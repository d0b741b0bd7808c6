using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>Describes the selected option of a <see cref="ChoiceView"/>, and lets the player use it for their card.</summary>
sealed class ChoicePanel(Text name, Text howToGet, StateComponent state)
{
    ChoiceView view = null!;

    public void Show(ChoiceView view)
    {
        this.view = view;
        Refresh();
    }

    public void Refresh()
    {
        var choice = view.Choice;
        var id = view.Picked;
        name.Value = choice.NameOf(id);
        howToGet.Value = choice.HowToGet(id);
        state.SetState(!choice.IsOwned(id) ? "Lock" : choice.Chosen() != id ? "UnlockNoUse" : choice.CanBeNone ? "UseTitle" : "Use");
    }

    public void Choose()
    {
        view.Choice.Choose(view.Picked);
        view.Pick(view.Picked);
    }

    /// <summary>Leaves this part of the card empty.</summary>
    public void TakeOff()
    {
        view.Choice.Choose(0);
        view.Pick(view.Picked);
    }
}
