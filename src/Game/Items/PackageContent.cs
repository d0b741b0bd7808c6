/*
 * Draws in two stages: each row of a package passes or fails its own roll, and each passing row
 * then draws from its weighted pool.
 */
namespace Zoqa.Items;

/// <summary>Draws the contents of packages.</summary>
static class PackageContent
{
    const int ChanceScale = 10000;

    /// <summary>
    /// A rewardRandom of 10000 always passes and 0 never does. The query is lazy, so enumerating it
    /// twice draws twice.
    /// </summary>
    public static IEnumerable<RewardData> Draw(int package) =>
        Tables.dicGamePackage.Values
            .Where(row => row.packageId == package && RandomHelper.Random(0, ChanceScale - 1) < row.rewardRandom)
            .SelectMany(static row => DrawFromPool(row.rewardId, row.rewardItemCount));

    /// <summary>Draws items from a pool, each of them at most once.</summary>
    static IEnumerable<RewardData> DrawFromPool(int pool, int count)
    {
        var things = Tables.dicGameReward.Values.Where(row => row.rewardId == pool)
            .Select(static row => new RandWeigntTemplate<GameRewardConfig>(row, row.weight)).ToList();
        // Ends early when the pool is used up: a count of 5 yields 3 items from a pool of 3.
        for (; count > 0 && things.Count > 0; count--)
        {
            var drawn = RandomHelper.GetRandomWeight(things)!;
            things.Remove(drawn);
            yield return new(drawn.Data.itemId, RandomHelper.Random(drawn.Data.itemCountMin, drawn.Data.itemCountMax));
        }
    }
}
