namespace Zoqa.MainMenu;

/// <summary>The quests of the current fair.</summary>
public sealed class CityEventQuestUI : FestivalQuestUI
{
    protected override IReadOnlyCollection<IQuest> Quests => CityEventControl.I.Current.Quests;
}
