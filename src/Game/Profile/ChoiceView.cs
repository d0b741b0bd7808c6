using Zoqa.Engine;

namespace Zoqa.Profile;

/// <summary>The list of options for a part of the player's card. A tap selects an option, but does not change the card.</summary>
public sealed class ChoiceView : LoopScrollBaseView<int>
{
    [Runtime] public CardChoice Choice { get; private set; } = null!;

    /// <summary>The id of the selected option.</summary>
    [Runtime] public int Picked { get; private set; }

    [Runtime] public Signal<int> PickedChanged { get; set; } = new();

    /// <summary>Shows the options for a part of the card, and selects the current one.</summary>
    public void Show(CardChoice choice)
    {
        Choice = choice;
        Picked = choice.Chosen();
        Init();
        if (Picked == 0 && allConfigList.Count > 0)
            Pick(allConfigList[0]);
    }

    public void Pick(int id)
    {
        Picked = id;
        UpdateList();
        PickedChanged.Raise(id);
    }

    protected override void LoadConfigList() => allConfigList = [.. Choice.All()];
}
