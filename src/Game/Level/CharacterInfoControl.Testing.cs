/*
 * Rewrites the player's progress and then leaves the level so that play restarts from it. The city
 * commands go through TravelTo, which checks the target and turns it into a grade, while SetGrade
 * passes its grade directly. Both end in Begin_GM, and return null on success or a message if
 * refused.
 */
namespace Zoqa.Level;

// Developer commands that take the player to another city.
public sealed partial class CharacterInfoControl
{
    [Command(CommandGroup.Cities, "Drive to the next city", ShowsGame = true)]
    static string? NextCity() => TravelTo(I.ChaLevel + 1, StartOpenReason.PassLevelBack);

    [Command(CommandGroup.Cities, "Skip cities", ShowsGame = true)]
    static string? SkipCities(int count = 1) => TravelTo(Math.Min(I.ChaLevel + count, Cities.Count), StartOpenReason.LevelBack);

    [Command(CommandGroup.Cities, "Go to a city", ShowsGame = true)]
    static string? GoToCity(int city = 2) => TravelTo(city, StartOpenReason.LevelBack);

    [Command(CommandGroup.Cities, "Set the grade and its city", ShowsGame = true)]
    static string? SetGrade(int grade = 6)
    {
        if (!Grades.ContainsKey(grade))
            return ToolText.Translate("There is no grade {0}", grade);
        I.Begin_GM(grade);
        LevelModel.Leave(StartOpenReason.LevelBack);
        return null;
    }

    static string? TravelTo(int city, StartOpenReason reason)
    {
        if (!Cities.ContainsKey(city))
            return ToolText.Translate("There are cities from 1 to {0}", Cities.Count);
        if (MapControl.Instance is { CarMoving: true })
            return ToolText.Translate("The van is on its way");
        // A city starts at the grade where the previous one ends; city 1 has no predecessor, so
        // EndOfCity(0) gives grade 1.
        I.Begin_GM(EndOfCity(city - 1));
        LevelModel.Leave(reason);
        return null;
    }

    void Begin_GM(int grade)
    {
        GuideControl.I.ForceComGuide_GM();
        // Must run before the grade is overwritten, so that a jump backwards keeps the highest
        // grade.
        Data.maxGrade = Math.Max(ChaMaxGrade, grade);
        Data.grade = grade;
        Data.experienceP = 0;
        // Derives the city from the new grade; the restart grade and the saved share below depend
        // on it.
        UpdateCurChalLevel();
        CurEnterMaxLevel = Math.Max(CurEnterMaxLevel, ChaLevel - 1);
        UpdateRecordRestarGrade();
        CheckItemUnlock();
        UpdateChaEx_TotalRatio();
        manager.Save();
        // Set here as well because UpdateCurChalLevel changes it only when IsPassAllLevel flips.
        LevelControl.I.IsComLevel = !LevelControl.I.IsPassAllLevel;
        LevelControl.I.isReplayLevel = false;
        LevelControl.I.isNeedRewardRemind = !LevelControl.I.IsPassAllLevel;
        LevelControl.I.UpdateLevelCharacterRecord();
        DynamicDiffControl.I.AfterPassLevel();
        UpdateRewardPicture();
    }
}
