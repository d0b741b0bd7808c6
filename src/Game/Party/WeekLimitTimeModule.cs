namespace Zoqa.Party;

/// <summary>The dates of a party in the player's local time, and whether it is announced or open.</summary>
/// <param name="Start">The start of the open party, or of the next one.</param>
public readonly record struct PartyWeekend(DateTime Start, DateTime End, bool IsSoon, bool IsOn)
{
    const int DaysInWeek = 7;

    /// <summary>When the open party ends, or the next one starts.</summary>
    public DateTime Next => IsOn ? End : Start;

    public static PartyWeekend At(DateTime now, ZoqaWeekendChallengeUnlockParamData times)
    {
        var start = Last(times.startTimeInfo, now);
        var end = Last(times.endTimeInfo, start).AddDays(DaysInWeek);
        return now < end ? new(start, end, false, true)
            : new(start.AddDays(DaysInWeek), end.AddDays(DaysInWeek), Last(times.preTimeInfo, now) >= end, false);
    }

    /// <summary>The most recent date before now with a given day of the week and time of day.</summary>
    static DateTime Last(WeekDateInfo moment, DateTime now)
    {
        var day = now.Date.AddDays(moment.dayOfWeek - (int)now.DayOfWeek) + new TimeSpan(moment.hour, moment.min, moment.sec);
        return day > now ? day.AddDays(-DaysInWeek) : day;
    }
}

/// <summary>Calculates when the party is open, and keeps track of whether the player has seen its news today.</summary>
public sealed class WeekLimitTimeModule(WeekLimitChallControl party)
{
    /// <summary>
    /// Milliseconds by which the start of a weekend can differ and still be the same weekend. It changes when the player travels
    /// to another time zone.
    /// </summary>
    const long MaxShift = 3 * 24 * 3600 * 1000L;

    ZoqaWeekendChallengeUnlockParamData times = new();

    /// <summary>The number of the city that the player must pass to join the party.</summary>
    public int WeekChallUnlockLv => times.unlockCon;

    /// <summary>The number of the city that the player must pass to see the button of the party.</summary>
    public int WeekChallEntryShowLv => times.entryShowCon;

    /// <summary>The name of the city that the player must pass to join the party.</summary>
    public string WeekChallUnlockCityName => Tables.GetCityConfigByLevel(WeekChallUnlockLv) is { } city ? Lang.Text(city.name) : "";

    public bool IsInChalling => party.IsAlreadyUnlock && Weekend.IsOn;

    public bool IsInChallPre => party.IsAlreadyUnlock && Weekend.IsSoon;

    /// <summary>Seconds until the party opens or closes.</summary>
    public int SecondsLeft => (int)((TimeHelper.ToTimestampLong(Weekend.Next) - ServerTimeControl.I.GetCurTimeSpan_Zero()) / 1000);

    WeekLimitChallData Data => party.Data;

    PartyWeekend Weekend => PartyWeekend.At(TimeUtil.LocalNow, times);

    public void ReadConfig() => times = new ZoqaWeekendChallengeUnlockParam().ReadConfig();

    public string GetTimeGap_Two() => ExtesionMethod.GetMinSecStr_H(SecondsLeft, true);

    public string GetTimeGap_Three() => ExtesionMethod.GetMinSecStr_H1(SecondsLeft, true);

    /// <summary>Stores the start of a new weekend in the record. The caller has to save it.</summary>
    /// <returns>Whether a new weekend has begun.</returns>
    public bool BeginWeekend()
    {
        if (!IsInChalling)
            return false;
        var start = TimeHelper.ToTimestampLong(Weekend.Start);
        if (Math.Abs(start - Data.challStartTimespan) < MaxShift)
            return false;
        Data.challStartTimespan = start;
        return true;
    }

    /// <summary>Returns true once a day if a party is open or announced.</summary>
    public bool IsNewsOfToday() => (IsInChalling || IsInChallPre) && RecordToday(ref Data.loginTimespan);

    public bool CheckEnterRedPointShow() => IsInChalling && !PerDay.IsToday(Data.lastClickEnterTimespan);

    public void RecordEnterActicityUI()
    {
        if (IsInChalling)
            RecordToday(ref Data.lastClickEnterTimespan);
    }

    public bool CheckShopRedPointShow() => !PerDay.IsToday(Data.lastClickShopTimespan);

    public void RecordClickShopActicityUI() => RecordToday(ref Data.lastClickShopTimespan);

    /// <summary>Records that something has happened today. Returns false if that was already recorded.</summary>
    bool RecordToday(ref long last)
    {
        if (PerDay.IsToday(last))
            return false;
        last = TimeUtil.Now;
        party.Save();
        return true;
    }
}
