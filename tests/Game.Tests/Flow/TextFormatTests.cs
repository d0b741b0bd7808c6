/*
 * Checks the texts that the game makes of large numbers, rewards and durations, and the way back
 * from an abbreviated number. The constructor selects English and gives the language module four
 * unit words of its own, on which the expected texts depend. Dispose shuts that module down again.
 */
namespace Zoqa.Tests.Flow;

public sealed class TextFormatTests : SavedDataTest
{
    public TextFormatTests()
    {
        Zoqa.Tests.Config.AuthoredTables.Load();
        TestLanguage.Use(ELangType.EN);
        GameFrameEntry.GetModule<LangModule>().SetLangData(new()
        {
            ["unit_day"] = new() { en = "d", zh_cn = "天" },
            ["unit_hour"] = new() { en = "h", zh_cn = "时" },
            ["unit_minute"] = new() { en = "m", zh_cn = "分" },
            ["unit_second"] = new() { en = "s", zh_cn = "秒" },
        });
    }

    public override void Dispose()
    {
        GameFrameEntry.ShutdownModule<LangModule>();
        base.Dispose();
    }

    [Theory]
    [InlineData(999, "999")]
    [InlineData(1500, "1.5K")]
    [InlineData(12_345, "12.3K")]
    [InlineData(2_000_000, "2M")]
    public void Large_numbers_are_abbreviated_and_can_be_parsed(long count, string text)
    {
        Assert.Equal(text, count.ToBigNumExtension());
        // Digits are lost in the short text, so parsing may give up to 1% less but never more:
        // 12,345 becomes "12.3K" and then 12,300.
        Assert.InRange(text.GetLargeNumStr(), count * 0.99, count);
    }

    [Theory]
    [InlineData(ItemHConst.ItemId_Gold, "1.5K")]
    [InlineData(ItemHConst.Item_Magnet, "×1500")]
    public void Only_numbers_of_coins_are_abbreviated(int item, string text) => Assert.Equal(text, new RewardData(item, 1500).ShortCount);

    /// <summary>
    /// Empty text, letters and an unknown suffix give 0. "1.2345K" is 1234.5 and comes out as a
    /// whole number.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("abc", 0)]
    [InlineData("5X", 0)]
    [InlineData("1.2345K", 1234)]
    public void Invalid_number_is_parsed_as_zero(string text, long count) => Assert.Equal(count, text.GetLargeNumStr());

    /// <summary>
    /// Negative times count as zero. 3725 seconds are 1 h 2 min 5 s, or 62 min 5 s where minutes
    /// are the largest unit. In the last two formats 86,400 still shows as 24 hours, but 90,000 as
    /// one day and one hour.
    /// </summary>
    [Theory]
    [InlineData(-5, "00:00:00", "00m 00s", "00m 00s", "00h 00m00s")]
    [InlineData(59, "00:00:59", "00m 59s", "00m 59s", "00h 00m59s")]
    [InlineData(3725, "01:02:05", "62m 05s", "01h 02m", "01h 02m05s")]
    [InlineData(86_400, "24:00:00", "1440m 00s", "24h 00m", "24h 00m00s")]
    [InlineData(90_000, "25:00:00", "1500m 00s", "01d 01h", "01d 01h00m")]
    public void Times_show_their_largest_units(int seconds, string clock, string minutes, string two, string three)
    {
        Assert.Equal(clock, ExtesionMethod.GetMinSecStr(seconds));
        Assert.Equal(minutes, ExtesionMethod.GetMinSecStr(seconds, true));
        Assert.Equal(two, ExtesionMethod.GetMinSecStr_H(seconds, true));
        Assert.Equal(three, ExtesionMethod.GetMinSecStr_H1(seconds, true));
    }

    /// <summary>The countdown in a shop has too little room for Chinese units.</summary>
    [Fact]
    public void Chinese_times_have_Chinese_units_except_in_shops()
    {
        TestLanguage.Use(ELangType.ZH_CN);
        // Both texts are made while Chinese is selected, and compared after English is back.
        var (party, shop) = (ExtesionMethod.GetMinSecStr_H(19_800, true), TimeHelper.ToDDHHMMSS(19_800));
        TestLanguage.Use(ELangType.EN);
        Assert.Equal(("05时 30分", "05h30m00s"), (party, shop));
    }

    [Theory]
    [InlineData(65, "01:05")]
    [InlineData(7200, "120:00")]
    public void Short_times_are_shown_as_minutes_and_seconds(int seconds, string clock) => Assert.Equal(clock, TimeUtil.GetMMSSBySeconds(seconds));

    [Fact]
    public void Times_can_use_a_custom_format()
    {
        // The largest unit decides which format is used, and smaller rests are dropped: the 59
        // seconds below do not show. 86,700 seconds are still given in hours, as 24 and 5.
        const string Days = "{0} days {1} hours", Hours = "{0}h{1}", Minutes = "{0}m{1:00}";
        Assert.Equal("2 days 3 hours", ExtesionMethod.GetMinSecStr_H(2 * 86_400 + 3 * 3600 + 59, Days, Hours, Minutes));
        Assert.Equal("24h5", ExtesionMethod.GetMinSecStr_H(86_400 + 300, Days, Hours, Minutes));
        Assert.Equal("1m05", ExtesionMethod.GetMinSecStr_H(65, Days, Hours, Minutes));
    }
}
