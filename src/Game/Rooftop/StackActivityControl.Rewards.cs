namespace Zoqa.Rooftop;

// The rewards for towers.
public sealed partial class StackActivityControl
{
    /// <summary>The height of the first tower whose reward waits for the player; 0 if there is none.</summary>
    public int NextReward => Data.waitPopStageReward.FirstOrDefault();

    /// <summary>Whether the player has ever taken the reward for a tower of this height.</summary>
    public bool IsStackMaxGetRewardValueList(int tower) => Data.stackMaxGetRewardValueList.Contains(tower);

    /// <summary>The height of the tallest tower whose reward the player has ever taken; 0 if there is none.</summary>
    public int GetMaxGetRewardValue() => Data.stackMaxGetRewardValueList.DefaultIfEmpty().Max();

    /// <summary>
    /// Returns the rewards for a tower. If the tables no longer contain its height, returns those for the nearest height.
    /// </summary>
    /// <param name="better">Whether to return the better rewards, which cost a short break.</param>
    public static List<RewardData> RewardsOf(int tower, bool better)
    {
        var row = Tables.dicStackLevel.Values.MinBy(row => Math.Abs(row.StackTarget - tower));
        var texts = (better ? row?.stageReward_H : row?.stageReward_N) ?? [];
        return [.. texts.Select(static text => RewardData.Parse(text, '_')?.Scaled()).OfType<RewardData>()];
    }

    /// <summary>Whether the better reward for a tower contains a title that the player does not own yet.</summary>
    public static bool HasNewTitle(int tower) => RewardsOf(tower, better: true).Exists(static reward =>
        ItemhControl.I.GetItemType(reward.itemId) == ItemhType.SkinTitle && ItemhControl.I.GetItemCount(reward.itemId) == 0);

    /// <summary>Gives the player the reward for a tower, unless they already have it.</summary>
    public void TakeReward(int tower, bool better)
    {
        if (!Data.waitPopStageReward.Remove(tower))
            return;
        RecordStackMaxGetRewardValueList(tower);
        Save();
        ItemhControl.I.DisplayGetItem(ItemhControl.I.AddRewards(RewardsOf(tower, better)));
    }

    void RecordStackMaxGetRewardValueList(int tower)
    {
        foreach (var list in (List<int>[])[Data.stackMaxGetRewardValueList, Data.stackMaxGetRewardValueList_once])
            if (!list.Contains(tower))
                list.Add(tower);
    }
}
