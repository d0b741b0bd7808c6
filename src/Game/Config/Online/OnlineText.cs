using System.Globalization;

namespace Zoqa.Config;

/// <summary>Reads the parts of a parameter's text. What makes no sense counts as nothing: 0, off, long ago.</summary>
static class OnlineText
{
    public static int ToInt(this string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>A number of days, hours, minutes or seconds. One that is greater than it can be would lead out of the calendar.</summary>
    public static int ToDatePart(this string text, int most) => text.ToInt() is var number && number >= -most && number <= most ? number : 0;

    public static float ToFloat(this string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public static bool IsOn(this string text) => text.ToInt() == 1;

    public static int[] ToInts(this string text, char separator) => [.. text.Split(separator).Select(ToInt)];

    /// <summary>The part at this place; empty when there are fewer.</summary>
    public static string At(this string[] parts, int index) => index < parts.Length ? parts[index] : "";
}
