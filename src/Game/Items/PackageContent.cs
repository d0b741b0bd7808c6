namespace Zoqa.Items;

/// <summary>Draws what lies in a package.</summary>
static class PackageContent
{
    /// <summary>Of 1/10000.</summary>
    const int Certain = 10000;

    public static IEnumerable<RewardData> Draw(int package) =>
        ConfigMgr.Instance.dicGamePackage.Values
            .Where(row => row.packageId == package && RandomHelper.Random(0, Certain - 1) < row.rewardRandom)
            .SelectMany(static row => DrawFromPool(row.rewardId, row.rewardItemCount));

    /// <summary>Each thing of a pool comes once at most.</summary>
    static IEnumerable<RewardData> DrawFromPool(int pool, int count)
    {
        var things = ConfigMgr.Instance.dicGameReward.Values.Where(row => row.rewardId == pool)
            .Select(static row => new RandWeigntTemplate<GameRewardConfig>(row, row.weight)).ToList();
        for (; count > 0 && things.Count > 0; count--)
        {
            var drawn = RandomHelper.GetRandomWeight(things)!;
            things.Remove(drawn);
            yield return new(drawn.Data.itemId, RandomHelper.Random(drawn.Data.itemCountMin, drawn.Data.itemCountMax));
        }
    }
}
