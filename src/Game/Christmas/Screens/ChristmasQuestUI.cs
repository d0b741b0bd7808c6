namespace Zoqa.MainMenu;

/// <summary>The quests that earn dice for the sleigh ride.</summary>
public sealed class ChristmasQuestUI : FestivalQuestUI
{
    protected override IReadOnlyCollection<IQuest> Quests => ChristmasActControl.I.Travel.Quests;
}
