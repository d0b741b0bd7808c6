using System.Globalization;
using System.Text;

namespace Zoqa.Common;

/// <summary>Writes numbers, times and lists as text.</summary>
public static partial class ExtesionMethod
{
    const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    /// <summary>Writes a list as "[1,2,3]"; null as an empty text.</summary>
    public static string ListToString<T>(this IEnumerable<T>? items) => items == null ? "" : $"[{string.Join(',', items)}]";

    public static string IntArrayToString(this int[]? items) => items.ListToString();

    public static List<int>? ArrayIntToList(this int[]? items) => items?.ToList();

    /// <param name="twoDigits">Whether to write "07" instead of "7".</param>
    public static string IntToString(this int value, bool twoDigits) => value.ToString(twoDigits ? "00" : "0", CultureInfo.InvariantCulture);

    /// <summary>Writes a number as "999", "1.5K" or "2M".</summary>
    public static string ToBigNumExtension(this long value)
    {
        var digits = value.ToString(CultureInfo.InvariantCulture);
        if (value <= 999)
            return digits;
        var text = BigNumExtension.GetPowByString(digits, true).BigToString();
        var (number, unit) = SplitUnit(text);
        return number.Contains('.') ? number.TrimEnd('0').TrimEnd('.') + unit : text;
    }

    /// <summary>Reads a number such as "1.5K"; 0 if the text is invalid.</summary>
    public static long GetLargeNumStr(this string text)
    {
        var (digits, unit) = SplitUnit(text);
        var power = unit == "" ? 0 : Tables.dicLargeNum.Values.FirstOrDefault(row => row.magName == unit)?.mag;
        return power != null && double.TryParse(digits, CultureInfo.InvariantCulture, out var number)
            ? (long)(decimal)(number * Math.Pow(10, power.Value)) : 0;
    }

    /// <summary>Writes a time as "01:02:05". The hours can exceed 24.</summary>
    public static string GetMinSecStr(int seconds) => Write(Hour, 3, seconds, false);

    /// <summary>Writes a time in minutes and seconds: "62:05", or "62m 05s" with units.</summary>
    public static string GetMinSecStr(int seconds, bool withUnit) => Write(Minute, 2, seconds, withUnit);

    /// <summary>Writes the two largest units of a time, such as "05:30" or "05h 30m". Days are used from 25 hours on.</summary>
    public static string GetMinSecStr_H(int seconds, bool withUnit) => Write(LargestUnit(seconds), 2, seconds, withUnit);

    /// <inheritdoc cref="GetMinSecStr_H(int, bool)"/>
    public static string GetMinSecStr_H(long milliseconds, bool withUnit) => GetMinSecStr_H((int)(milliseconds / 1000), withUnit);

    /// <summary>
    /// Writes the two largest units of a time with one of three formats. Each has placeholders for two numbers.
    /// </summary>
    public static string GetMinSecStr_H(int seconds, string dayFormat, string hourFormat, string minuteFormat)
    {
        seconds = Math.Max(0, seconds);
        var (unit, format) = LargestUnit(seconds) switch
        {
            Day => (Day, dayFormat),
            Hour => (Hour, hourFormat),
            _ => (Minute, minuteFormat),
        };
        return string.Format(CultureInfo.InvariantCulture, format, seconds / unit, seconds % unit / Next(unit));
    }

    /// <summary>Writes the three largest units of a time, beginning with days or hours: "05:30:12" or "05h 30m12s".</summary>
    public static string GetMinSecStr_H1(int seconds, bool withUnit) => Write(Math.Max(Hour, LargestUnit(seconds)), 3, seconds, withUnit);

    static (string Number, string Unit) SplitUnit(string text)
    {
        var end = text.AsSpan().LastIndexOfAnyInRange('0', '9') + 1;
        return (text[..end], text[end..]);
    }

    static int LargestUnit(int seconds) => seconds switch { >= Day + Hour => Day, >= Hour => Hour, _ => Minute };

    /// <summary>Key of the text with the abbreviation of a unit.</summary>
    static string UnitKey(int unit) => unit switch { Day => "unit_day", Hour => "unit_hour", Minute => "unit_minute", _ => "unit_second" };

    static int Next(int unit) => unit switch { Day => Hour, Hour => Minute, _ => 1 };

    /// <summary>Writes a time in several units. Only the first unit is followed by a space.</summary>
    static string Write(int unit, int count, int seconds, bool withUnit)
    {
        var text = new StringBuilder();
        var rest = Math.Max(0, seconds);
        for (var i = 0; i < count; i++, rest %= unit, unit = Next(unit))
        {
            if (i > 0 && !withUnit)
                text.Append(':');
            text.Append((rest / unit).IntToString(true));
            if (withUnit)
                text.Append(Lang.Text(UnitKey(unit))).Append(i == 0 ? " " : "");
        }
        return text.ToString();
    }
}
