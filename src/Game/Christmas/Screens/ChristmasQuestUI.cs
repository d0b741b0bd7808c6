namespace Zoqa.MainMenu;

/// <summary>What earns dice for the sleigh ride.</summary>
public sealed class ChristmasQuestUI : FestivalQuestUI
{
    protected override IReadOnlyCollection<IQuest> Quests => ChristmasActControl.I.Travel.Quests;
}
