using Zoqa.Engine.UI;

namespace Zoqa.Festivals;

/// <summary>The main screen of a festival, which opens over the start screen. Shows the current level and the currency.</summary>
/// <param name="levelButton">The name of the button that opens the level.</param>
/// <param name="counter">The name of the text for the amount of currency.</param>
public abstract class FestivalMainUI(string levelButton, string counter) : FestivalPlaceUI
{
    protected abstract FestivalLevel Level { get; }

    /// <summary>The amount of currency that is still flying to the counter.</summary>
    protected int Arriving { get; set; }

    protected override BaseUI? Behind => Screens.GetUI<StartUI>();

    public override void Refresh()
    {
        base.Refresh();
        ShowCurrency();
        EverySecond(ShowTime);
    }

    protected override void Awake()
    {
        AdControl.I.ReportActivityEnter(Level.Kind.Activity);
        CustomizationControl.I.PlayGameBGM(Level.Tunes);
        Get<Button>(levelButton).AddClick(Level.Play);
        Listen(GlobalEventType.Item_ItemChange, _ => ShowCurrency());
    }

    /// <summary>Shows everything that depends on the time. Called every second.</summary>
    protected abstract void ShowTime();

    protected virtual void ShowCurrency() =>
        Get<Text>(counter).Value = (ItemhControl.I.GetItemCount(Level.Kind.Currency) - Arriving).ToBigNumExtension();

    /// <summary>Shows the current level, or why the player cannot play it.</summary>
    /// <param name="name">The name of the level.</param>
    /// <param name="opening">Says when the level opens; empty if it does not open this year.</param>
    /// <param name="ending">Says that there are no more levels.</param>
    protected void ShowLevel(string name, string opening, string ending)
    {
        Get<StateComponent>("MilkTeaEntryStatePoint").SetState(Level.IsOpen ? "MilkTeaEntryLevelIdel"
            : opening != "" && !Level.AllPassed ? "MilkTeaEntryLevelLock"
            : "MilkTeaEntryLevelOver");
        Get<Text>("texLevelPro").Value = name;
        Get<Text>("texLevelGrade").Value = Level.Standing.Progress.ToString();
        Get<Text>("texMilkTeaUnlockTip").Value = opening;
        Get<Text>("texMilkTeaGray").Value = ending;
    }

    /// <summary>Closes the screen, and plays the music of the start screen.</summary>
    protected void GoHome()
    {
        CustomizationControl.I.PlayMapBGM();
        CloseSelf();
    }
}
