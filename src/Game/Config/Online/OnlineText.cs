using System.Globalization;

namespace Zoqa.Config;

/// <summary>Reads the parts of a parameter's text. Invalid text becomes 0 or false.</summary>
static class OnlineText
{
    public static int ToInt(this string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>
    /// Reads a number of days, hours, minutes or seconds. Numbers that are too large become 0, because they would lead to invalid
    /// dates.
    /// </summary>
    public static int ToDatePart(this string text, int most)
    {
        var number = text.ToInt();
        return number >= -most && number <= most ? number : 0;
    }

    public static float ToFloat(this string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public static bool IsOn(this string text) => text.ToInt() == 1;

    public static int[] ToInts(this string text, char separator) => [.. text.Split(separator).Select(ToInt)];

    /// <summary>The part at an index; empty if there are fewer parts.</summary>
    public static string At(this string[] parts, int index) => index < parts.Length ? parts[index] : "";
}
