using System.Globalization;

namespace Zoqa.Config;

/// <summary>
/// Calculates the dates of an event. They are either fixed ("20271210_0000"), or return every year. The latter have no year
/// ("1210_0000"), or count the days from the harvest moon ("moon-4").
/// </summary>
static class Season
{
    const string Moon = "moon", Format = "yyyyMMdd_HHmm";
    const int LastYear = 2100, DaysInYear = 366;

    /// <summary>
    /// Finds the harvest moon, which is the full moon of the eighth lunar month. A leap month is counted, too, so later
    /// months move by one.
    /// </summary>
    static readonly ChineseLunisolarCalendar lunar = new();

    /// <summary>Timestamps of the current season, or of the next one. Invalid dates are far in the past.</summary>
    public static long[] ToSeason(this string[] texts)
    {
        var now = TimeUtil.Now;
        var thisYear = TimeHelper.ToDateTime(now).Year;
        // The season of last year may not be over yet.
        var year = thisYear - 1;
        var moments = InYear(texts, year);
        while (moments[^1] <= now && year <= thisYear)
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
            // A season can continue into the next year.
            if (date < before && !HasYear(texts[i]))
                date = date.AddYears(1);
            moments[i] = TimeHelper.ToTimestampLong(date);
            before = date;
        }
        return moments;
    }

    static bool HasYear(string text) => text.Length >= Format.Length;

    static DateTime ToDate(string text, int year)
    {
        if (text.StartsWith(Moon, StringComparison.Ordinal))
            return HarvestMoon(year).AddDays(text[Moon.Length..].ToDatePart(DaysInYear));
        var fullText = HasYear(text) ? text : $"{year}{text}";
        return DateTime.TryParseExact(fullText, Format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : default;
    }

    static DateTime HarvestMoon(int year)
    {
        // The calendar ends in 2100. The clock may be wrong and show a later year, so use the last one again.
        var known = Math.Min(year, LastYear);
        return lunar.ToDateTime(known, lunar.GetLeapMonth(known) is > 0 and <= 8 ? 9 : 8, 15, 0, 0, 0, 0).AddYears(year - known);
    }
}
