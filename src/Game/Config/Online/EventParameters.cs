namespace Zoqa.Config;

/// <summary>
/// The party: the difficulties of its drinks, the numbers of drinks that bring a reward, and the stickers for them. Format:
/// "open_difficulties_numbers_stickers", with "/" between the values of a list.
/// </summary>
public sealed class ZoqaWeekendChallengeControl() : OnLineConfig<ZoqaWeekendChallengeControlData>(1002)
{
    protected override void Parse(string value, ZoqaWeekendChallengeControlData data)
    {
        if (Split(value, '_', 4, 4) is not { } parts)
            return;
        data.isOpen = parts[0].IsOn();
        data.levelDiffIDs = parts[1].ToInts('/');
        data.rewardStage = parts[2].ToInts('/');
        data.rewards = parts[3].ToInts('/');
    }
}

public sealed class ZoqaWeekendChallengeControlData : OnLineConfigDataBase
{
    public int[] levelDiffIDs = [];
    public int[] rewardStage = [];
    public int[] rewards = [];
}

/// <summary>A time that recurs every week. Day 0 is Sunday.</summary>
public readonly record struct WeekDateInfo(int dayOfWeek, int hour, int min, int sec);

/// <summary>
/// The cities after which the party is shown and unlocked, and the times of its announcement, start and end. Format:
/// "show;unlock;day_hour:minute;day_hour:minute;day_hour:minute". If the text is invalid, the times of the settings are used.
/// </summary>
public sealed class ZoqaWeekendChallengeUnlockParam() : OnLineConfig<ZoqaWeekendChallengeUnlockParamData>(1010)
{
    public override ZoqaWeekendChallengeUnlockParamData ReadConfig()
    {
        if (onlineValue?.Split(';').Length == 5)
            return base.ReadConfig();
        var notice = Settings.weekChall_preTime.Split('_');
        var party = Settings.weekChall_time.Split('_');
        return new()
        {
            isOpen = true,
            entryShowCon = 1,
            unlockCon = 3,
            preTimeInfo = Moment(notice[0]),
            startTimeInfo = Moment(party[0]),
            endTimeInfo = Moment(party.At(1)),
        };
    }

    protected override void Parse(string value, ZoqaWeekendChallengeUnlockParamData data)
    {
        var parts = value.Split(';');
        data.isOpen = true;
        data.entryShowCon = parts[0].ToInt();
        data.unlockCon = parts[1].ToInt();
        data.preTimeInfo = Moment(parts[2]);
        data.startTimeInfo = Moment(parts[3]);
        data.endTimeInfo = Moment(parts[4]);
    }

    static WeekDateInfo Moment(string text)
    {
        var parts = text.Split('_', '/', ':');
        return new(parts[0].ToDatePart(7), parts.At(1).ToDatePart(24), parts.At(2).ToDatePart(60), parts.At(3).ToDatePart(60));
    }
}

public sealed class ZoqaWeekendChallengeUnlockParamData : OnLineConfigDataBase
{
    public int entryShowCon;
    public int unlockCon;
    public WeekDateInfo preTimeInfo;
    public WeekDateInfo startTimeInfo;
    public WeekDateInfo endTimeInfo;
}

/// <summary>The rooftop game. Format: "open;unlock".</summary>
public sealed class StackActivityParam() : OnLineConfig<StackActivityParamData>(1015)
{
    protected override void Parse(string value, StackActivityParamData data)
    {
        if (Split(value, ';', 2, 2) is not { } parts)
            return;
        data.isOpen = parts[0].IsOn();
        data.unlockParam = parts[1].ToInt();
    }
}

public sealed class StackActivityParamData : OnLineConfigDataBase
{
    public int unlockParam;
}

/// <summary>The city fairs. Format: "open;level;event_grade/event_grade/...".</summary>
public sealed class CityEventParam() : OnLineConfig<CityEventParamData>(1008)
{
    protected override void Parse(string value, CityEventParamData data)
    {
        if (Split(value, ';', 3) is not { } parts)
            return;
        data.isOpen = parts[0].IsOn();
        data.showEntryLevel = parts[1].ToInt();
        foreach (var item in parts[2].Split('/'))
            if (item.Split('_') is [var name, var grade, ..])
                data.eventUnlockInfo.TryAdd(name, grade.ToInt());
    }
}

public sealed class CityEventParamData : OnLineConfigDataBase
{
    public int showEntryLevel;
    public Dictionary<string, int> eventUnlockInfo = [];
}

/// <summary>
/// The Christmas festival. Format: "open;unlock;notice;stage 1;stage 2;end;entry close", with dates as in <see cref="Season"/>.
/// </summary>
public sealed class ZoqaChristmasEvent() : OnLineConfig<ZoqaChristmasData>(1034)
{
    protected override void Parse(string value, ZoqaChristmasData data)
    {
        if (Split(value, ';', 7) is not { } parts)
            return;
        data.isOpen = parts[0].IsOn();
        data.UnlockLevel = parts[1].ToInt();
        if (parts[2..7].ToSeason() is [var notice, var first, var second, var end, var close])
        {
            data.NoticeTime = notice;
            data.BeginTime = first;
            data.SecstageBeginTime = second;
            data.EndTime = end;
            data.EntryCloseTime = close;
        }
    }
}

public sealed class ZoqaChristmasData : FestivalDates
{
    public long SecstageBeginTime;
    public long FirstStageBeginTime => BeginTime;
}

/// <summary>The Christmas pack. Format: "open;unlock;stage 1;stage 2;end", with dates as in <see cref="Season"/>.</summary>
public sealed class ZoqaChristmasPack() : OnLineConfig<ZoqaChristmasPackData>(1035)
{
    protected override void Parse(string value, ZoqaChristmasPackData data)
    {
        if (Split(value, ';', 5) is not { } parts)
            return;
        data.isOpen = parts[0].IsOn();
        data.UnlockLevel = parts[1].ToInt();
        if (parts[2..5].ToSeason() is [var first, var second, var end])
        {
            data.FirstStageTime = first;
            data.SecstageTime = second;
            data.EndTime = end;
        }
    }
}

public sealed class ZoqaChristmasPackData : OnLineConfigDataBase
{
    public int UnlockLevel;
    public long FirstStageTime;
    public long SecstageTime;
    public long EndTime;
}

/// <summary>The Moon Fair.</summary>
public sealed class ZoqaMidAutumnParam() : FestivalParam<ZoqaMidAutumnParamData>(1022);

public sealed class ZoqaMidAutumnParamData : FestivalDates;

/// <summary>
/// The dates of a festival. Format: "open;unlock;notice;begin;end;entry close", with dates as in <see cref="Season"/>.
/// </summary>
/// <param name="id">The number of the row in the table "OnlineValueConfig".</param>
public abstract class FestivalParam<T>(int id) : OnLineConfig<T>(id) where T : FestivalDates, new()
{
    protected override void Parse(string value, T data)
    {
        if (Split(value, ';', 6) is not { } parts)
            return;
        data.isOpen = parts[0].IsOn();
        data.UnlockLevel = parts[1].ToInt();
        if (parts[2..6].ToSeason() is [var notice, var begin, var end, var close])
        {
            data.NoticeTime = notice;
            data.BeginTime = begin;
            data.EndTime = end;
            data.EntryCloseTime = close;
        }
    }
}

/// <summary>What the dates of all festivals have in common. All times are timestamps.</summary>
public class FestivalDates : OnLineConfigDataBase
{
    /// <summary>The last city in which the festival is still locked.</summary>
    public int UnlockLevel;

    /// <summary>When the festival is announced.</summary>
    public long NoticeTime;

    public long BeginTime;
    public long EndTime;

    /// <summary>When the last part of the festival closes, which is usually its store. Otherwise the same as the end.</summary>
    public long EntryCloseTime;
}
