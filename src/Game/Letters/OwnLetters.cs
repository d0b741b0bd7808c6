namespace Zoqa.Letters;

/// <summary>Letters that guests write by themselves, each when it is time for it.</summary>
static class OwnLetters
{
    const int WeekOfPlay = 7, YearOfPlay = 365, LongPause = 7;

    /// <summary>By their rows in the table.</summary>
    static readonly (int Letter, Func<bool> IsTime, bool ComesEachYear)[] moments =
    [
        (1, static () => IsKnown, false),
        (2, static () => IsWelcomed && CharacterInfoControl.I.ChaLevel > 1, false),
        (3, static () => IsWelcomed && Cups >= 50, false),
        (4, static () => SignInActivityControl.I.SignInDayNum >= WeekOfPlay, false),
        (5, static () => IsWelcomed && Cups >= 100, false),
        (6, static () => IsKnown && new ZoqaMidAutumnParam().ReadConfig() is { isOpen: true } moon && IsBetween(moon.BeginTime, moon.EndTime), true),
        (7, static () => IsKnown && TimeUtil.LocalNow is { Month: 12, Day: >= 24 } && new ZoqaChristmasEvent().ReadConfig() is { isOpen: true } winter && IsBetween(winter.FirstStageBeginTime, winter.EndTime), true),
        (8, static () => IsKnown && TimeUtil.LocalNow is { Month: 1, Day: <= 7 }, true),
        (9, static () => SignInActivityControl.I.DaysAway >= LongPause, true),
        (10, static () => LevelControl.I.IsPassAllLevel || GameStatisticsExpansion.EventCount(StatisticsEvent.LaunchLoginDays) >= YearOfPlay, false),
    ];

    /// <summary>Who has come only today is a stranger still.</summary>
    static bool IsKnown => SignInActivityControl.I.SignInDayNum > 1;

    /// <summary>The first letter has come the day before, so that only a festival writes beside it.</summary>
    static bool IsWelcomed => SignInActivityControl.I.SignInDayNum > 2;

    static long Cups => AchieveControl.I.GetTaskProgress(AchieveTaskEnum.FinishMilk);

    /// <summary>All whose time has come; most of them the player has already.</summary>
    public static IEnumerable<EmailData> Write() =>
        from moment in moments
        where ConfigMgr.Instance.dicEmail.ContainsKey(moment.Letter) && moment.IsTime()
        select new EmailData
        {
            id = -(moment.ComesEachYear ? TimeUtil.LocalNow.Year * 100 + moment.Letter : moment.Letter),
            form = moment.Letter,
            timeCreated = TimeUtil.Now,
        };

    static bool IsBetween(long begin, long end) => begin <= TimeUtil.Now && TimeUtil.Now < end;
}
