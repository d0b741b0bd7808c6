using System.Globalization;
using System.Text;

namespace Zoqa.Common;

/// <summary>Counts, lengths of time and lists as the game writes them.</summary>
public static partial class ExtesionMethod
{
    const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    /// <summary>"[1,2,3]"; empty for nothing at all.</summary>
    public static string ListToString<T>(this IEnumerable<T>? items) => items == null ? "" : $"[{string.Join(',', items)}]";

    public static string IntArrayToString(this int[]? items) => items.ListToString();

    public static List<int>? ArrayIntToList(this int[]? items) => items?.ToList();

    /// <param name="twoDigits">"07" instead of "7".</param>
    public static string IntToString(this int value, bool twoDigits) => value.ToString(twoDigits ? "00" : "0", CultureInfo.InvariantCulture);

    /// <summary>"999", "1.5K", "2M".</summary>
    public static string ToBigNumExtension(this long value)
    {
        var digits = value.ToString(CultureInfo.InvariantCulture);
        if (value <= 999)
            return digits;
        var text = BigNumExtension.GetPowByString(digits, true).BigToString();
        var (number, unit) = SplitUnit(text);
        return number.Contains('.') ? number.TrimEnd('0').TrimEnd('.') + unit : text;
    }

    /// <summary>The value of a text such as "1.5K"; 0 when it makes no sense.</summary>
    public static long GetLargeNumStr(this string text)
    {
        var (digits, unit) = SplitUnit(text);
        var power = unit == "" ? 0 : ConfigMgr.Instance.dicLargeNum.Values.FirstOrDefault(row => row.magName == unit)?.mag;
        return power != null && double.TryParse(digits, CultureInfo.InvariantCulture, out var number)
            ? (long)(decimal)(number * Math.Pow(10, power.Value)) : 0;
    }

    /// <summary>"01:02:05"; the hours go on counting.</summary>
    public static string GetMinSecStr(int seconds) => Write(Hour, 3, seconds, false);

    /// <summary>"62:05" or "62m 05s".</summary>
    public static string GetMinSecStr(int seconds, bool withUnit) => Write(Minute, 2, seconds, withUnit);

    /// <summary>The two largest units, days from more than 24 hours on: "05:30" or "05h 30m".</summary>
    public static string GetMinSecStr_H(int seconds, bool withUnit) => Write(LargestUnit(seconds), 2, seconds, withUnit);

    /// <inheritdoc cref="GetMinSecStr_H(int, bool)"/>
    public static string GetMinSecStr_H(long milliseconds, bool withUnit) => GetMinSecStr_H((int)(milliseconds / 1000), withUnit);

    /// <summary>The same in words of its own: each format has places for the two numbers.</summary>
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

    /// <summary>The three largest units, at least hours: "05:30:12" or "05h 30m12s".</summary>
    public static string GetMinSecStr_H1(int seconds, bool withUnit) => Write(Math.Max(Hour, LargestUnit(seconds)), 3, seconds, withUnit);

    static (string Number, string Unit) SplitUnit(string text)
    {
        var end = text.AsSpan().LastIndexOfAnyInRange('0', '9') + 1;
        return (text[..end], text[end..]);
    }

    static int LargestUnit(int seconds) => seconds switch { >= Day + Hour => Day, >= Hour => Hour, _ => Minute };

    static int Next(int unit) => unit switch { Day => Hour, Hour => Minute, _ => 1 };

    /// <summary>A blank follows the first unit only.</summary>
    static string Write(int unit, int count, int seconds, bool withUnit)
    {
        var text = new StringBuilder();
        for (var (i, rest) = (0, Math.Max(0, seconds)); i < count; i++, rest %= unit, unit = Next(unit))
        {
            if (i > 0 && !withUnit)
                text.Append(':');
            text.Append((rest / unit).IntToString(true));
            if (withUnit)
                text.Append(TimeHelper.Units[unit switch { Day => 0, Hour => 1, Minute => 2, _ => 3 }]).Append(i == 0 ? " " : "");
        }
        return text.ToString();
    }
}
