namespace Zoqa.Rooftop;

/// <summary>What towers pay.</summary>
public sealed partial class StackActivityControl
{
    /// <summary>The oldest tower whose reward the player has not taken yet; 0 for none.</summary>
    public int NextReward => Data.waitPopStageReward.FirstOrDefault();

    /// <summary>The reward of such a tower was taken in an earlier game.</summary>
    public bool IsStackMaxGetRewardValueList(int tower) => Data.stackMaxGetRewardValueList.Contains(tower);

    /// <summary>The tallest tower whose reward was ever taken.</summary>
    public int GetMaxGetRewardValue() => Data.stackMaxGetRewardValueList.DefaultIfEmpty().Max();

    /// <summary>What a tower pays. One that the tables do not know any more pays as the nearest that they do.</summary>
    /// <param name="better">What a short break brings.</param>
    public static List<RewardData> RewardsOf(int tower, bool better)
    {
        var row = Tables.dicStackLevel.Values.MinBy(row => Math.Abs(row.StackTarget - tower));
        return [.. ((better ? row?.stageReward_H : row?.stageReward_N) ?? []).Select(static text => RewardData.Parse(text, '_')?.Scaled()).OfType<RewardData>()];
    }

    /// <summary>Pays for a tower, once.</summary>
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
