/*
 * Checks how online parameters turn semicolon-separated texts into typed data, including
 * fallbacks, yearly dates and broken input. Read installs a fake device that returns the text and
 * lets OnLineConfigFactory parse it. Parameters also depend on tables.Process, which the
 * constructor sets for each test. Device, Process and the tables are shared, so Dispose restores
 * them.
 */
using Zoqa.Engine;

namespace Zoqa.Tests.Config;

public sealed class OnlineParameterTests : IDisposable
{
    readonly ConfigMgr tables = AuthoredTables.Load();
    /// <summary>
    /// Field initializers run before the test, so this holds the device that was in place before
    /// Read replaced it.
    /// </summary>
    readonly IDeviceServices device = GlobalData.Device;

    /// <summary>
    /// Returns the same value for every key. With null it acts as an operator that has no setting.
    /// </summary>
    sealed class Operator(string? value) : IDeviceServices
    {
        public string? GetOnlineConfigParams(string key) => value;
    }

    public OnlineParameterTests() => tables.Process = new();

    public void Dispose()
    {
        GlobalData.Device = device;
        tables.Process = null;
        // Load points ConfigRead.Source at the authored files again, and the reload then replaces
        // the row that a test has overwritten.
        AuthoredTables.Load();
        ConfigRead.ReloadConfig(tables.dicOnlineValue);
        tables.dicDynamicDiffRule.Clear();
    }

    /// <summary>
    /// TData must be the data type that TParameter produces, or the cast throws. The value counts
    /// only while the row has no local value, because a local one wins.
    /// </summary>
    TData Read<TParameter, TData>(string value) where TParameter : OnLineConfigBase, new() where TData : OnLineConfigDataBase
    {
        GlobalData.Device = new Operator(value);
        return (TData)OnLineConfigFactory.GetOnLineConfigData<TParameter>();
    }

    /// <summary>
    /// The first non-empty value of local, online and usual decides, and only "1" opens. An online
    /// "2" therefore closes the feature and does not fall through to the usual "1".
    /// </summary>
    [Theory]
    [InlineData("1", "0", "0", true)]
    [InlineData("", "1", "0", true)]
    [InlineData("", null, "1", true)]
    [InlineData("0", "1", "1", false)]
    [InlineData("", "2", "1", false)]
    [InlineData("", "true", "1", false)]
    public void Local_value_overrides_the_operator_and_the_default(string local, string? online, string usual, bool open)
    {
        tables.dicOnlineValue[1014] = new() { id = 1014, OnlineKey = "fog", localValueA = local, defaultValueA = usual, defaultValueB = "0" };
        GlobalData.Device = new Operator(online);

        Assert.Equal((open, "fog"), (new ZoqaMapFogParam().ReadConfig().isOpen, new ZoqaMapFogParam().paramData.key));

        // Without a Process the parameter is closed, even in the cases that were open above.
        tables.Process = null;
        Assert.False(new ZoqaMapFogParam().ReadConfig().isOpen);
    }

    /// <summary>
    /// An unsupported number such as 5 and an empty text both give three guests.
    /// </summary>
    [Theory]
    [InlineData("4", 4)]
    [InlineData("5", 3)]
    [InlineData("", 3)]
    public void There_are_three_or_four_guests(string value, int count) =>
        Assert.Equal(count, Read<ZoqaCustomerNumParam, ZoqaCustomerNumParamData>(value).CustomerNum);

    [Fact]
    public void Difficulty_rules_are_sorted_and_unique()
    {
        tables.dicDynamicDiffRule[7] = new() { id = 7, priority = 5 };
        tables.dicDynamicDiffRule[3] = new() { id = 3, priority = 2 };

        // The repeated 7 is kept once, and 99 is dropped because it has no row. Rule 3 comes first
        // although the text names it second; its priority is 2 against 5.
        var data = Read<ZoqaDynamicDifficultyControl, ZoqaDynamicDifficultyControlData>("1;7_3_7_99");

        Assert.Equal([3, 7], data.diffRuleConfigs.Select(rule => rule.id));
    }

    [Fact]
    public void Reading_stops_at_an_invalid_part()
    {
        // The second part has one number where four are needed, so reading stops there. The valid
        // 1_2_3 behind it is not used, and UnlockMagentGrade stays 0.
        var data = Read<ZoqaVideoHideParam, ZoqaVideoHideParamData>("1;1;1_2_3");
        Assert.Equal((true, false, 0), (data.isOpen, data.IsCloseStartShowVideo, data.UnlockMagentGrade));

        // A first part of 0 does not stop the reading. In the second part 5 is topBoxToVideo, and
        // 2 and 4 form the list.
        data = Read<ZoqaVideoHideParam, ZoqaVideoHideParamData>("0;1_5_2_4;1_2_3");
        Assert.Equal((false, 5, 2, 3), (data.IsCloseStartShowVideo, data.topBoxToVideo, data.UnlockMagentGrade, data.UnlockArraGrade));
        Assert.Equal([2, 4], data.coinMaxNBoxToVideo);
    }

    /// <summary>
    /// Begin is moon-4 and end is moon+6. For 2026 the dates give a moon on 25 September, so moon+9
    /// is 4 October. On 5 October that has passed too, and the dates of 2027 are returned.
    /// </summary>
    [Theory]
    [InlineData("2026-09-21", "2026-09-21 2026-10-01")]
    [InlineData("2026-10-05", "2027-09-11 2027-09-21")]
    [InlineData("2033-12-31", "2034-09-23 2034-10-03")]
    [InlineData("2039-01-01", "2039-09-28 2039-10-08")]
    [InlineData("2150-12-01", "2151-09-14 2151-09-24")]
    public void Event_follows_the_harvest_moon_every_year(string today, string dates) => On(today, () =>
    {
        var data = Read<ZoqaMidAutumnParam, ZoqaMidAutumnParamData>("1;1;moon-7;moon-4;moon+6;moon+9");
        Assert.Equal(dates, $"{TimeHelper.ToDateTime(data.BeginTime):yyyy-MM-dd} {TimeHelper.ToDateTime(data.EndTime):yyyy-MM-dd}");
    });

    /// <summary>
    /// The last date, 0110_0000, decides the change of year. On 9 January the event of 2031 still
    /// counts although its EndTime has passed, and on 10 January the dates move on to December
    /// 2032.
    /// </summary>
    [Theory]
    [InlineData("2031-12-12", 2031)]
    [InlineData("2032-01-09", 2031)]
    [InlineData("2032-01-10", 2032)]
    public void Winter_event_continues_into_the_next_year(string today, int year) => On(today, () =>
    {
        var data = Read<ZoqaChristmasEvent, ZoqaChristmasData>("1;1;1207_0000;1210_0000;1224_0000;0107_0000;0110_0000");
        Assert.Equal(new(year, 12, 10), TimeHelper.ToDateTime(data.FirstStageBeginTime));
        Assert.Equal(new(year + 1, 1, 7), TimeHelper.ToDateTime(data.EndTime));
    });

    /// <summary>
    /// Runs the test with the calendar at local midnight of the given day. The calendar supplies
    /// UTC, so the day is marked as local and converted, which keeps the date right in any time
    /// zone.
    /// </summary>
    static void On(string day, Action test)
    {
        var calendar = Platform.Calendar;
        Platform.Calendar = () => DateTime.SpecifyKind(DateTime.Parse(day), DateTimeKind.Local).ToUniversalTime();
        test();
        Platform.Calendar = calendar;
    }

    [Fact]
    public void Invalid_dates_are_far_in_the_past()
    {
        var data = Read<ZoqaMidAutumnParam, ZoqaMidAutumnParamData>("1;2;20231225_0930;2023-12-25;x;20240101_0000");
        Assert.Equal(new DateTime(2023, 12, 25, 9, 30, 0), TimeHelper.ToDateTime(data.NoticeTime));
        // The date with dashes is not in the expected format. It gives a negative time instead of
        // an exception.
        Assert.True(data.BeginTime < 0);

        // The text holds no times, so startTimeInfo falls back to its default.
        var week = Read<ZoqaWeekendChallengeUnlockParam, ZoqaWeekendChallengeUnlockParamData>("1;3");
        Assert.Equal((true, 1, 3, new WeekDateInfo(5, 18, 0, 0)), (week.isOpen, week.entryShowCon, week.unlockCon, week.startTimeInfo));
    }

    [Fact]
    public void Extreme_numbers_give_valid_dates()
    {
        // Both offsets are out of range: 99999999 days lead far beyond the year 9999, the limit of
        // DateTime. They must end in the same time without an overflow.
        var fair = Read<ZoqaMidAutumnParam, ZoqaMidAutumnParamData>("1;2;moon-7;moon-4;moon-2147483648;moon+99999999");
        Assert.Equal(fair.EndTime, fair.EntryCloseTime);

        var week = Read<ZoqaWeekendChallengeUnlockParam, ZoqaWeekendChallengeUnlockParamData>("1;3;-2147483648_0:00;5_2147483647:00;1_0:99999999");
        // Only the number that is out of range becomes 0. The valid days 5 and 1 are kept.
        Assert.Equal((new WeekDateInfo(0, 0, 0, 0), new(5, 0, 0, 0), new(1, 0, 0, 0)), (week.preTimeInfo, week.startTimeInfo, week.endTimeInfo));
    }
}
