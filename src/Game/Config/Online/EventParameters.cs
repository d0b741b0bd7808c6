namespace Zoqa.Config;

/// <summary>"open_ids_stages_rewards", lists with "/".</summary>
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

/// <summary>A moment of every week; the days count from Sunday, which is 0.</summary>
public readonly record struct WeekDateInfo(int dayOfWeek, int hour, int min, int sec);

/// <summary>"show;unlock;D_H:M;D_H:M;D_H:M": announcement, start and end of the weekly challenge. Without it the settings know.</summary>
public sealed class ZoqaWeekendChallengeUnlockParam() : OnLineConfig<ZoqaWeekendChallengeUnlockParamData>(1010)
{
    public override ZoqaWeekendChallengeUnlockParamData ReadConfig()
    {
        if (onlineValue?.Split(';').Length == 5)
            return base.ReadConfig();
        var settings = ConfigMgr.Instance.settingConfig;
        var (notice, party) = (settings.weekChall_preTime.Split('_'), settings.weekChall_time.Split('_'));
        return new()
        {
            isOpen = true, entryShowCon = 1, unlockCon = 3, preTimeInfo = Moment(notice[0]), startTimeInfo = Moment(party[0]), endTimeInfo = Moment(party.At(1)),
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

/// <summary>"open;unlock".</summary>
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

/// <summary>"open;level;event_grade/event_grade/...".</summary>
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

/// <summary>"open;unlock;notice;stage 1;stage 2;end;entry close".</summary>
public sealed class ZoqaChristmasEvent() : OnLineConfig<ZoqaChristmasData>(1034)
{
    protected override void Parse(string value, ZoqaChristmasData data)
    {
        if (Split(value, ';', 7) is not { } parts)
            return;
        data.isOpen = parts[0].IsOn();
        data.UnlockLevel = parts[1].ToInt();
        if (parts[2..7].ToSeason() is [var notice, var first, var second, var end, var close])
            (data.NoticeTime, data.FirstStageBeginTime, data.SecstageBeginTime, data.EndTime, data.EntryCloseTime) = (notice, first, second, end, close);
    }
}

public sealed class ZoqaChristmasData : OnLineConfigDataBase
{
    public int UnlockLevel;
    public long NoticeTime;
    public long FirstStageBeginTime;
    public long SecstageBeginTime;
    public long EndTime;
    public long EntryCloseTime;
}

/// <summary>"open;unlock;stage 1;stage 2;end".</summary>
public sealed class ZoqaChristmasPack() : OnLineConfig<ZoqaChristmasPackData>(1035)
{
    protected override void Parse(string value, ZoqaChristmasPackData data)
    {
        if (Split(value, ';', 5) is not { } parts)
            return;
        data.isOpen = parts[0].IsOn();
        data.UnlockLevel = parts[1].ToInt();
        if (parts[2..5].ToSeason() is [var first, var second, var end])
            (data.FirstStageTime, data.SecstageTime, data.EndTime) = (first, second, end);
    }
}

public sealed class ZoqaChristmasPackData : OnLineConfigDataBase
{
    public int UnlockLevel;
    public long FirstStageTime;
    public long SecstageTime;
    public long EndTime;
}

/// <summary>"open;unlock;notice;begin;end;entry close".</summary>
public sealed class ZoqaMidAutumnParam() : OnLineConfig<ZoqaMidAutumnParamData>(1022)
{
    protected override void Parse(string value, ZoqaMidAutumnParamData data)
    {
        if (Split(value, ';', 6) is not { } parts)
            return;
        data.isOpen = parts[0].IsOn();
        data.UnlockLevel = parts[1].ToInt();
        if (parts[2..6].ToSeason() is [var notice, var begin, var end, var close])
            (data.NoticeTime, data.BeginTime, data.EndTime, data.EntryCloseTime) = (notice, begin, end, close);
    }
}

public sealed class ZoqaMidAutumnParamData : OnLineConfigDataBase
{
    public int UnlockLevel;
    public long NoticeTime;
    public long BeginTime;
    public long EndTime;
    public long EntryCloseTime;
}
