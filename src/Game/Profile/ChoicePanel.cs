using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>Says what the player looks at in a list and how he gets it, and lets him choose it for his card.</summary>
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
        var (choice, id) = (view.Choice, view.Picked);
        name.Value = choice.NameOf(id);
        howToGet.Value = choice.HowToGet(id);
        state.SetState(!choice.IsOwned(id) ? "Lock" : choice.Chosen() != id ? "UnlockNoUse" : choice.CanBeNone ? "UseTitle" : "Use");
    }

    public void Choose()
    {
        view.Choice.Choose(view.Picked);
        view.Pick(view.Picked);
    }

    public void TakeOff()
    {
        view.Choice.Choose(0);
        view.Pick(view.Picked);
    }
}
