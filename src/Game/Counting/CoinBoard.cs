namespace Zoqa.Counting;

public enum CoinActivityGameState
{
    Gaming,

    /// <summary>Nothing can be done any more, but there is a tray that a short break opens.</summary>
    Revive,

    /// <summary>The game is over.</summary>
    Settle,
}

/// <summary>Coins of a tray that gave way to others.</summary>
/// <param name="At">The place of the lowest of them, counted from the bottom.</param>
/// <param name="Value">Of the coins that came.</param>
/// <param name="Made">How many came; none where coins were only taken away.</param>
/// <param name="Wave">Those of a wave happen together, after the wave before.</param>
public readonly record struct CoinChange(string Tray, int At, int Count, int Value, int Made, int Wave);

/// <summary>
/// The rules of the counting table. They work on the saved game itself: whatever the player does is decided and kept at once,
/// and the scene follows.
/// </summary>
public sealed class CoinBoard(CoinActivityControl game)
{
    /// <summary>So many equal coins merge.</summary>
    public const int GroupSize = 10;

    /// <summary>The least best coin whose weights are used to deal.</summary>
    const int FirstWeights = 2;

    public static int Capacity => Tables.GetContainerCapacity;

    public IEnumerable<string> OpenTrays => Tables.dicCoinActivityContainer.Keys.Where(IsOpen);

    /// <summary>The next tray that a short break would open.</summary>
    public string? NextOffer => Tables.GetVideoContainerConfigList().Find(row => !IsOpen(row.ContainerID))?.ContainerID;

    /// <summary>The best coin that opens the next tray; null when no more are waiting for one.</summary>
    public int? NextCondition => Tables.GetAllMergeConditionConfig().Where(row => !IsOpen(row.ContainerID)).Min(static row => (int?)row.UnlockCondition);

    public CoinActivityGameState GameState =>
        game.MaxMergeValue >= Tables.GetSettleMergeValue ? CoinActivityGameState.Settle
        : !IsStuck ? CoinActivityGameState.Gaming
        : NextOffer != null ? CoinActivityGameState.Revive
        : CoinActivityGameState.Settle;

    static ConfigMgr Tables => ConfigMgr.Instance;

    /// <summary>No tray has room for new coins, and no two piles match.</summary>
    bool IsStuck => OpenTrays.Select(game.GetContainerDataById).ToList() is var piles
        && piles.All(static pile => pile.Count >= Capacity) && piles.DistinctBy(static pile => pile[^1]).Count() == piles.Count;

    public bool IsOpen(string tray) => Tables.GetContainerConfig(tray) switch
    {
        null => false,
        { UnlockCondition: < 0 } => game.IsUnlockContainerById(tray),
        var row => game.MaxMergeValue >= row.UnlockCondition,
    };

    /// <summary>How many equal coins lie on top.</summary>
    public int RunLength(string tray)
    {
        var pile = game.GetContainerDataById(tray);
        return pile.Count == 0 ? 0 : pile.Count - 1 - pile.FindLastIndex(coin => coin != pile[^1]);
    }

    /// <summary>Equal coins go onto their like, or into an empty tray. There a pile may grow higher than new coins make it.</summary>
    public bool CanMove(string from, string to) =>
        from != to && IsOpen(to) && game.GetContainerDataById(from) is [.., var coin] && (game.GetContainerDataById(to) is not [.., var top] || top == coin);

    /// <summary>Moves all equal coins on top.</summary>
    /// <returns>What comes of it.</returns>
    public List<CoinChange> Move(string from, string to)
    {
        var (source, count) = (game.GetContainerDataById(from), RunLength(from));
        game.GetContainerDataById(to).AddRange(source[^count..]);
        source.RemoveRange(source.Count - count, count);
        return Merge();
    }

    /// <summary>Lays new coins into all open trays that have room. Only those that the game begins with can be its best.</summary>
    /// <param name="changes">What comes of it.</param>
    /// <returns>The coins for each of them; nothing when all are full.</returns>
    public Dictionary<string, int[]> Deal(out List<CoinChange> changes)
    {
        var (dealt, isFirst) = (new Dictionary<string, int[]>(), game.IsFresh);
        var weights = Math.Max(FirstWeights, game.MaxMergeValue);
        foreach (var tray in OpenTrays.ToList())
        {
            var pile = game.GetContainerDataById(tray);
            if (Math.Min(Tables.settingConfig.CoinPlayDealItemCount, Capacity - pile.Count) is not (> 0 and var count))
                continue;
            dealt[tray] = game.DealData_GM is var (chosen, coins) && chosen == tray ? coins : Draw(weights, count);
            pile.AddRange(dealt[tray]);
        }
        if (isFirst && dealt.Count > 0)
            game.UpdateMaxMergeValue(dealt.Values.Max(static coins => coins.Max()));
        changes = Merge();
        return dealt;
    }

    /// <summary>Equal coins like to come one after the other.</summary>
    static int[] Draw(int weights, int count)
    {
        var coins = new int[count];
        for (var (i, repeats) = (0, 0); i < count; i++)
            if (i > 0 && RandomHelper.RandomPercent(Tables.GetDailyCoinContinuitySamePro(repeats)))
                (coins[i], repeats) = (coins[i - 1], repeats + 1);
            else
                (coins[i], repeats) = (Tables.GetItemIdByWeight(weights), 0);
        return coins;
    }

    /// <summary>
    /// Lets all groups merge, opens the trays that wait for the best coin, and clears away what is no longer dealt, until
    /// nothing changes any more.
    /// </summary>
    List<CoinChange> Merge()
    {
        var changes = new List<CoinChange>();
        for (var (wave, before) = (0, -1); before < changes.Count; wave++)
        {
            before = changes.Count;
            foreach (var tray in OpenTrays.ToList())
                while (FindGroup(game.GetContainerDataById(tray)) is var (at, count))
                    changes.Add(Merge(tray, at, count, wave));
            if (before == changes.Count)
                break;
            wave++;
            var outdated = Tables.GetZeroWeightIdList(game.MaxMergeValue);
            foreach (var tray in OpenTrays)
                Clear(tray, outdated, wave, changes);
        }
        game.UnlockReached();
        game.Save();
        return changes;
    }

    CoinChange Merge(string tray, int at, int count, int wave)
    {
        var pile = game.GetContainerDataById(tray);
        var (value, made) = (pile[at] * 2, GetDailyCoinMergeSpawnCount());
        pile.RemoveRange(at, count);
        pile.InsertRange(at, Enumerable.Repeat(value, made));
        game.UpdateMaxMergeValue(value);
        return new(tray, at, count, value, made, wave);
    }

    int GetDailyCoinMergeSpawnCount() => game.IsOpenDebugMerge ? Capacity - 1 : Tables.settingConfig.CoinPlayMergeSpawnCount;

    /// <summary>The upper ones first, so that the places of the others stay right.</summary>
    void Clear(string tray, List<int> outdated, int wave, List<CoinChange> changes)
    {
        var pile = game.GetContainerDataById(tray);
        for (var i = pile.Count - 1; i >= 0; i--)
            if (outdated.Contains(pile[i]))
            {
                pile.RemoveAt(i);
                changes.Add(new(tray, i, 1, 0, 0, wave));
            }
    }

    /// <summary>The uppermost coins that are enough to merge: where they begin, and how many they are.</summary>
    static (int At, int Count)? FindGroup(List<int> pile)
    {
        for (var end = pile.Count; end > 0;)
        {
            var at = end - 1;
            while (at > 0 && pile[at - 1] == pile[end - 1])
                at--;
            if (end - at >= GroupSize)
                return (at, end - at);
            end = at;
        }
        return null;
    }
}
