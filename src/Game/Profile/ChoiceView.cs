using Zoqa.Engine;

namespace Zoqa.Profile;

/// <summary>Lists what there is for a part of the player's card. A tap on something only looks at it.</summary>
public sealed class ChoiceView : LoopScrollBaseView<int>
{
    [Runtime] public CardChoice Choice { get; private set; } = null!;

    /// <summary>What the player looks at.</summary>
    [Runtime] public int Picked { get; private set; }

    [Runtime] public Signal<int> PickedChanged { get; set; } = new();

    /// <summary>Begins with what the card shows.</summary>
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
