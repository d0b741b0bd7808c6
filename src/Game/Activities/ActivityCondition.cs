using System.Globalization;

namespace Zoqa.Activities;

/// <summary>A count of <see cref="StatisticsEvent"/> that has to be reached.</summary>
public sealed class ActivityCondition(int key, object[] args, long least)
{
    public int Key => key;

    public long Least => least;

    public bool IsMet => GameStatisticsExpansion.GameValue(key, args) >= least;

    public static ActivityCondition[] ParseAll(int[] keys, string[] texts) => [.. keys.Zip(texts, Parse)];

    /// <param name="text">A date such as "20270908000000" on the player's clock, or the number; before it may stand what is counted, as in "1000_50". What makes no sense is met.</param>
    static ActivityCondition Parse(int key, string text)
    {
        if (key == StatisticsEvent.Date)
            return new(key, [], DateTime.TryParseExact(text, "yyyyMMddHHmmss", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
                ? TimeHelper.ToTimestampLong(date) : 0);
        var parts = text.Split('_');
        return new(key, [.. parts[..^1].Select(static part => (object)part.ToInt())], long.TryParse(parts[^1], out var least) ? least : 0);
    }
}
