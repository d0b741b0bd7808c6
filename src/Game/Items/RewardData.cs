namespace Zoqa.Items;

/// <summary>So many of an item, as a reward or a price.</summary>
public sealed record RewardData(int itemId, long itemCount)
{
    /// <summary>What it is worth to this player: coins are more the further he has come.</summary>
    public RewardData Scaled() => itemId == ItemHConst.ItemId_Gold
        ? this with { itemCount = (long)(itemCount * ConfigMgr.Instance.GetDailyCoinLevelFactor(CharacterInfoControl.I.ChaLevel)) }
        : this;

    /// <summary>Coins as "1.5K", and other things as "×1500".</summary>
    public string ShortCount => itemId == ItemHConst.ItemId_Gold ? itemCount.ToBigNumExtension() : $"×{itemCount}";

    /// <summary>From "1000;50", as tables write it; null, with a word in the log, when it is something else.</summary>
    public static RewardData? Parse(string text, char separator = ';')
    {
        if (text.Split(separator) is [var item, var count] && int.TryParse(item, out var id) && long.TryParse(count, out var amount))
            return new(id, amount);
        CLog.Error($"'{text}' is no reward");
        return null;
    }
}

/// <summary>Things that the player takes at once, one time or more often.</summary>
/// <param name="multi">How many times over.</param>
public sealed record ReceiveRewardData(IEnumerable<RewardData> singleRewards, int multi = 1)
{
    /// <summary>What he gives for all of it, and has.</summary>
    public IEnumerable<RewardData> cost { get; init; } = [];

    /// <summary>How much of it counts as earned; all that was asked for, unless it was bought.</summary>
    public IEnumerable<RewardData>? earned { get; init; }
}
