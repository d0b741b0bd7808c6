using System.Globalization;

namespace Zoqa.Activities;

/// <summary>A condition: a value of <see cref="StatisticsEvent"/> must have reached a minimum.</summary>
public sealed class ActivityCondition(int key, object[] args, long minimum)
{
    public int Key => key;

    public long Minimum => minimum;

    public bool IsMet => GameStatisticsExpansion.GameValue(key, args) >= minimum;

    public static ActivityCondition[] ParseAll(int[] keys, string[] texts) => [.. keys.Zip(texts, Parse)];

    /// <param name="text">
    /// A date such as "20270908000000" in the player's time zone, or the minimum. The id of an item or activity can precede the
    /// minimum, as in "1000_50". Invalid text counts as met.
    /// </param>
    static ActivityCondition Parse(int key, string text)
    {
        if (key == StatisticsEvent.Date)
            return new(key, [], ParseDate(text));
        var parts = text.Split('_');
        return new(key, [.. parts[..^1].Select(static part => (object)part.ToInt())], long.TryParse(parts[^1], out var minimum) ? minimum : 0);
    }

    static long ParseDate(string text) =>
        DateTime.TryParseExact(text, "yyyyMMddHHmmss", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? TimeHelper.ToTimestampLong(date)
            : 0;
}
