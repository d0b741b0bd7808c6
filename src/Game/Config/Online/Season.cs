using System.Globalization;

namespace Zoqa.Config;

/// <summary>
/// The moments of an event: its own ("20271210_0000"), or those of an event that returns each year. Such a one begins on days
/// of the calendar ("1210_0000"), or so many days before or after the harvest moon ("moon-4").
/// </summary>
static class Season
{
    const string Moon = "moon", Format = "yyyyMMdd_HHmm";
    const int LastYear = 2100, DaysInYear = 366;

    /// <summary>
    /// The full moon of the eighth lunar month. The calendar counts a leap month as one of its own, which pushes the later ones back.
    /// </summary>
    static readonly ChineseLunisolarCalendar lunar = new();

    /// <summary>Of the season that runs, or else of the next one, as timestamps. What is no date lies long ago.</summary>
    public static long[] ToSeason(this string[] texts)
    {
        var now = TimeUtil.GetServerTimeStampMilliSeconds(true);
        var year = TimeHelper.ToDateTime(now).Year - 1;
        var moments = InYear(texts, year);
        for (var last = year + 2; moments[^1] <= now && year < last;)
            moments = InYear(texts, ++year);
        return moments;
    }

    static long[] InYear(string[] texts, int year)
    {
        var moments = new long[texts.Length];
        var before = DateTime.MinValue;
        for (var i = 0; i < texts.Length; i++)
        {
            var date = ToDate(texts[i], year);
            // A season may last into the next year.
            if (date < before && texts[i].Length < Format.Length)
                date = date.AddYears(1);
            moments[i] = TimeHelper.ToTimestampLong(before = date);
        }
        return moments;
    }

    static DateTime ToDate(string text, int year) => text.StartsWith(Moon, StringComparison.Ordinal)
        ? HarvestMoon(year).AddDays(text[Moon.Length..].ToDatePart(DaysInYear))
        : DateTime.TryParseExact(text.Length < Format.Length ? $"{year}{text}" : text, Format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date
            : default;

    static DateTime HarvestMoon(int year)
    {
        // On a machine whose clock is wrong the calendar may have ended: then its last year comes again.
        var known = Math.Min(year, LastYear);
        return lunar.ToDateTime(known, lunar.GetLeapMonth(known) is > 0 and <= 8 ? 9 : 8, 15, 0, 0, 0, 0).AddYears(year - known);
    }
}
