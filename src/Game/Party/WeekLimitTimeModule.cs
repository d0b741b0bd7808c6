namespace Zoqa.Party;

/// <summary>A weekend: when its party begins and ends on the player's clock, and whether it is announced or on.</summary>
/// <param name="Start">Of the party that is on, else of the next one.</param>
public readonly record struct PartyWeekend(DateTime Start, DateTime End, bool IsSoon, bool IsOn)
{
    const int DaysInWeek = 7;

    /// <summary>When the doors open, or close.</summary>
    public DateTime Next => IsOn ? End : Start;

    public static PartyWeekend At(DateTime now, ZoqaWeekendChallengeUnlockParamData times)
    {
        var start = Last(times.startTimeInfo, now);
        var end = Last(times.endTimeInfo, start).AddDays(DaysInWeek);
        return now < end ? new(start, end, false, true)
            : new(start.AddDays(DaysInWeek), end.AddDays(DaysInWeek), Last(times.preTimeInfo, now) >= end, false);
    }

    /// <summary>The last time that it was this moment of the week.</summary>
    static DateTime Last(WeekDateInfo moment, DateTime now)
    {
        var day = now.Date.AddDays(moment.dayOfWeek - (int)now.DayOfWeek) + new TimeSpan(moment.hour, moment.min, moment.sec);
        return day > now ? day.AddDays(-DaysInWeek) : day;
    }
}

/// <summary>Knows when there is a party, and what the player has seen of it today.</summary>
public sealed class WeekLimitTimeModule(WeekLimitChallControl party)
{
    /// <summary>Who travels is in another time zone, but it is still the same weekend.</summary>
    const long SameWeekend = 3 * 24 * 3600 * 1000L;

    ZoqaWeekendChallengeUnlockParamData times = new();

    /// <summary>Passed cities that it takes to come, and to see the door.</summary>
    public int WeekChallUnlockLv => times.unlockCon;

    /// <inheritdoc cref="WeekChallUnlockLv"/>
    public int WeekChallEntryShowLv => times.entryShowCon;

    /// <summary>The city after which the player may come.</summary>
    public string WeekChallUnlockCityName => ConfigMgr.Instance.GetCityConfigByLevel(WeekChallUnlockLv) is { } city ? Lang.Text(city.name) : "";

    public bool IsInChalling => party.IsAlreadyUnlock && Weekend.IsOn;

    public bool IsInChallPre => party.IsAlreadyUnlock && Weekend.IsSoon;

    /// <summary>Until the doors open, or close.</summary>
    public int SecondsLeft => (int)((TimeHelper.ToTimestampLong(Weekend.Next) - ServerTimeControl.I.GetCurTimeSpan_Zero()) / 1000);

    WeekLimitChallData Data => party.Data;

    PartyWeekend Weekend => PartyWeekend.At(TimeUtil.LocalNow, times);

    public void ReadConfig() => times = new ZoqaWeekendChallengeUnlockParam().ReadConfig();

    public string GetTimeGap_Two() => ExtesionMethod.GetMinSecStr_H(SecondsLeft, true);

    public string GetTimeGap_Three() => ExtesionMethod.GetMinSecStr_H1(SecondsLeft, true);

    /// <summary>A weekend has begun that the record does not know yet. It counts from now on.</summary>
    public bool BeginWeekend()
    {
        if (!IsInChalling)
            return false;
        var start = TimeHelper.ToTimestampLong(Weekend.Start);
        if (Math.Abs(start - Data.challStartTimespan) < SameWeekend)
            return false;
        Data.challStartTimespan = start;
        return true;
    }

    /// <summary>The first time on a day when there is a party, or will be one in the evening.</summary>
    public bool IsNewsOfToday() => (IsInChalling || IsInChallPre) && Note(ref Data.loginTimespan);

    public bool CheckEnterRedPointShow() => IsInChalling && !PerDay.IsToday(Data.lastClickEnterTimespan);

    public void RecordEnterActicityUI()
    {
        if (IsInChalling)
            Note(ref Data.lastClickEnterTimespan);
    }

    public bool CheckShopRedPointShow() => !PerDay.IsToday(Data.lastClickShopTimespan);

    public void RecordClickShopActicityUI() => Note(ref Data.lastClickShopTimespan);

    bool Note(ref long last)
    {
        if (PerDay.IsToday(last))
            return false;
        last = TimeUtil.Now;
        party.Save();
        return true;
    }
}
