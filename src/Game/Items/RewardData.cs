namespace Zoqa.Items;

/// <summary>An item and its count, as a reward or a price.</summary>
public sealed record RewardData(int itemId, long itemCount)
{
    /// <summary>The reward adjusted to the player's progress: the number of coins rises with the city.</summary>
    public RewardData Scaled() => itemId == ItemHConst.ItemId_Gold
        ? this with { itemCount = (long)(itemCount * Tables.GetDailyCoinLevelFactor(CharacterInfoControl.I.ChaLevel)) }
        : this;

    /// <summary>The count as a text: "1.5K" for coins, "×1500" for other items.</summary>
    public string ShortCount => itemId == ItemHConst.ItemId_Gold ? itemCount.ToBigNumExtension() : $"×{itemCount}";

    /// <summary>Reads a text such as "1000;50" from a table. If it is invalid, logs an error and returns null.</summary>
    public static RewardData? Parse(string text, char separator = ';')
    {
        if (text.Split(separator) is [var item, var count] && int.TryParse(item, out var id) && long.TryParse(count, out var amount))
            return new(id, amount);
        CLog.Error($"'{text}' is no reward");
        return null;
    }
}

/// <summary>Items that the player gets in one step.</summary>
/// <param name="multi">Factor for the count of each item.</param>
public sealed record ReceiveRewardData(IEnumerable<RewardData> singleRewards, int multi = 1)
{
    /// <summary>The price for all items together. The caller must check that the player has enough.</summary>
    public IEnumerable<RewardData> cost { get; init; } = [];

    /// <summary>The items that count towards badges; null for all of them.</summary>
    public IEnumerable<RewardData>? earned { get; init; }
}
