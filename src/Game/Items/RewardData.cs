namespace Zoqa.Items;

/// <summary>So many of an item, as a reward or a price.</summary>
public sealed record RewardData(int itemId, long itemCount)
{
    /// <summary>From "1000;50", as tables write it; null, with a word in the log, when it is something else.</summary>
    public static RewardData? Parse(string text, char separator = ';')
    {
        if (text.Split(separator) is [var item, var count] && int.TryParse(item, out var id) && long.TryParse(count, out var amount))
            return new(id, amount);
        CLog.Error($"'{text}' is no reward");
        return null;
    }
}
