namespace Zoqa.MainMenu;

/// <summary>The quests of the fair that the player visits.</summary>
public sealed class CityEventQuestUI : FestivalQuestUI
{
    protected override IReadOnlyCollection<IQuest> Quests => CityEventControl.I.Current.Quests;
}
