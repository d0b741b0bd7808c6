/*
 * Lets developers reach any fair, stop or finished quest without playing up to it. Commands that
 * can fail return a translated reason, or null when they have run.
 */
namespace Zoqa.Fairs;

// Developer commands for the fairs.
public sealed partial class CityEventControl
{
    [Command(CommandGroup.CityFairs, "Go to a fair (1 the first)", ShowsGame = true)]
    static string? GoToFair(int fair = 1)
    {
        // Fairs count from 1 here, so 0 and numbers beyond the last fair both find nothing.
        if (I.Fairs.ElementAtOrDefault(fair - 1) is not { } found)
            return ToolText.Translate("There is no fair {0}", fair);
        I.Unlock_GM();
        LevelModel.Leave(StartOpenReason.LevelBack);
        I.Visit(found);
        return null;
    }

    [Command(CommandGroup.CityFairs, "Set the stop of the fair that was visited last")]
    static string? SetFairStop(int stop = 1)
    {
        if (LevelModelChangeCtrl.I.Current == I.Current.Level)
            return ToolText.Translate("Leave the level first");
        I.Current.Level.Skip_GM(stop);
        return null;
    }

    [Command(CommandGroup.CityFairs, "Finish all quests of the fair that was visited last")]
    static void FinishFairQuests()
    {
        foreach (var quest in I.Current.Quests)
            quest.Finish_GM();
    }

    /// <summary>Opens all fairs.</summary>
    public void Unlock_GM()
    {
        // A required grade of 0 replaces the configured one until ReadConfig creates new
        // parameters. Only the flag below is saved.
        foreach (var fair in Fairs)
            param.eventUnlockInfo[fair.Row.EventID] = 0;
        manager.Save(ref Data.isAlreadyUnlock, 1);
    }
}
