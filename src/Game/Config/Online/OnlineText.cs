using System.Globalization;

namespace Zoqa.Config;

/// <summary>Reads the parts of a parameter's text. What makes no sense counts as nothing: 0, off, long ago.</summary>
static class OnlineText
{
    const string TimeFormat = "yyyyMMdd_HHmm";

    public static int ToInt(this string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public static float ToFloat(this string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public static bool IsOn(this string text) => text.ToInt() == 1;

    public static int[] ToInts(this string text, char separator) => [.. text.Split(separator).Select(ToInt)];

    /// <summary>In milliseconds, as the game counts them.</summary>
    public static long ToDate(this string text)
    {
        DateTime.TryParseExact(text, TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date);
        return TimeHelper.ToTimestampLong(date);
    }

    /// <summary>The part at this place; empty when there are fewer.</summary>
    public static string At(this string[] parts, int index) => index < parts.Length ? parts[index] : "";
}
