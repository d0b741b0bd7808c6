namespace Zoqa.Letters;

/// <summary>Letters from guests that the game writes without a server, each on a certain occasion.</summary>
static class OwnLetters
{
    const int WeekOfPlay = 7, YearOfPlay = 365, LongPause = 7;

    /// <summary>The letters by their row in the table, with the condition for each.</summary>
    static readonly (int Letter, Func<bool> IsDue, bool ComesEachYear)[] occasions =
    [
        (1, static () => HasPlayedBefore, false),
        (2, static () => KnowsFirstLetter && CharacterInfoControl.I.ChaLevel > 1, false),
        (3, static () => KnowsFirstLetter && Cups >= 50, false),
        (4, static () => SignInActivityControl.I.SignInDayNum >= WeekOfPlay, false),
        (5, static () => KnowsFirstLetter && Cups >= 100, false),
        (6, static () => HasPlayedBefore && IsMoonFair, true),
        (7, static () => HasPlayedBefore && IsChristmas, true),
        (8, static () => HasPlayedBefore && TimeUtil.LocalNow is { Month: 1, Day: <= 7 }, true),
        (9, static () => SignInActivityControl.I.DaysAway >= LongPause, true),
        (10, static () => LevelControl.I.IsPassAllLevel || GameStatisticsExpansion.EventCount(StatisticsEvent.LaunchLoginDays) >= YearOfPlay, false),
    ];

    /// <summary>Whether the player has played on more than one day.</summary>
    static bool HasPlayedBefore => SignInActivityControl.I.SignInDayNum > 1;

    /// <summary>Whether the first letter came on an earlier day. Most others wait for that, so that it arrives alone.</summary>
    static bool KnowsFirstLetter => SignInActivityControl.I.SignInDayNum > 2;

    static bool IsMoonFair => new ZoqaMidAutumnParam().ReadConfig() is { isOpen: true } fair && IsBetween(fair.BeginTime, fair.EndTime);

    static bool IsChristmas => TimeUtil.LocalNow is { Month: 12, Day: >= 24 }
        && new ZoqaChristmasEvent().ReadConfig() is { isOpen: true } festival && IsBetween(festival.FirstStageBeginTime, festival.EndTime);

    static long Cups => AchieveControl.I.GetTaskProgress(AchieveTaskEnum.FinishMilk);

    /// <summary>Returns all letters whose condition is met, including those that the player already has.</summary>
    public static IEnumerable<EmailData> Write() =>
        from occasion in occasions
        where Tables.dicEmail.ContainsKey(occasion.Letter) && occasion.IsDue()
        select new EmailData
        {
            id = -(occasion.ComesEachYear ? TimeUtil.LocalNow.Year * 100 + occasion.Letter : occasion.Letter),
            form = occasion.Letter,
            timeCreated = TimeUtil.Now,
        };

    static bool IsBetween(long begin, long end) => begin <= TimeUtil.Now && TimeUtil.Now < end;
}
