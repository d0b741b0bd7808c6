namespace Zoqa.Achievements;

/// <summary>The tasks of the badges. The values are the numbers in the table "AchieveTaskTypeConfig".</summary>
public enum AchieveTaskEnum
{
    CumulativeLogin = 100,
    CumulativeGold,
    FinishMilk,
    FoodAddToMilk,
    UnlockCity,
    UnlockCharacter,
    WatchRewardAD,
    WeekendChallengeFinishLevel,
    DayGold,
    CumulativeSticket,
    CumulativeHeadFrame,
    CumulativeTitle,
    CumulativeMusic,
    CumulativeTopic,
    CumulativeDanceRole,
}
