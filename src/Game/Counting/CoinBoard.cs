namespace Zoqa.Counting;

public enum CoinActivityGameState
{
    Gaming,

    /// <summary>No move is left, but a short break can open another tray.</summary>
    Revive,

    /// <summary>The game is over.</summary>
    Settle,
}

/// <summary>Neighbouring coins in a tray that were removed, or replaced by better ones.</summary>
/// <param name="At">Position of the lowest removed coin, counted from the bottom.</param>
/// <param name="Value">Value of the new coins, or of the removed ones if there are no new ones.</param>
/// <param name="Made">Number of new coins; 0 if coins were only removed.</param>
/// <param name="Wave">Number of the wave. The changes of a wave happen together, after the previous wave.</param>
public readonly record struct CoinChange(string Tray, int At, int Count, int Value, int Made, int Wave);

/// <summary>
/// The rules of the counting table. Each operation changes and saves the game immediately; the scene plays the animations
/// afterwards.
/// </summary>
public sealed class CoinBoard(CoinActivityControl game)
{
    /// <summary>Number of equal coins that merge.</summary>
    public const int GroupSize = 10;

    /// <summary>Smallest best coin for which the tables contain weights for dealing.</summary>
    const int MinWeights = 2;

    public static int Capacity => Tables.GetContainerCapacity;

    public IEnumerable<string> OpenTrays => Tables.dicCoinActivityContainer.Keys.Where(IsOpen);

    /// <summary>The next tray that a short break can open; null if there is none.</summary>
    public string? NextOffer => Tables.GetVideoContainerConfigList().Find(row => !IsOpen(row.ContainerID))?.ContainerID;

    /// <summary>Value of the best coin that opens the next tray; null if no more trays open this way.</summary>
    public int? NextCondition =>
        Tables.GetAllMergeConditionConfig().Where(row => !IsOpen(row.ContainerID)).Min(static row => (int?)row.UnlockCondition);

    public CoinActivityGameState GameState =>
        game.MaxMergeValue >= Tables.GetSettleMergeValue ? CoinActivityGameState.Settle
        : !IsStuck ? CoinActivityGameState.Gaming
        : NextOffer != null ? CoinActivityGameState.Revive
        : CoinActivityGameState.Settle;

    /// <summary>Whether no tray has room for new coins and no two piles match.</summary>
    bool IsStuck
    {
        get
        {
            var piles = OpenTrays.Select(game.GetContainerDataById).ToList();
            return piles.TrueForAll(static pile => pile.Count >= Capacity) && piles.DistinctBy(static pile => pile[^1]).Count() == piles.Count;
        }
    }

    public bool IsOpen(string tray) => Tables.GetContainerConfig(tray) switch
    {
        null => false,
        { UnlockCondition: < 0 } => game.IsUnlockContainerById(tray),
        var row => game.MaxMergeValue >= row.UnlockCondition,
    };

    /// <summary>Number of equal coins on top of a tray.</summary>
    public int RunLength(string tray)
    {
        var pile = game.GetContainerDataById(tray);
        return pile.Count == 0 ? 0 : pile.Count - 1 - pile.FindLastIndex(coin => coin != pile[^1]);
    }

    /// <summary>
    /// Whether the equal coins on top of a tray can move to another one, which has to be empty or have an equal coin on top. The
    /// pile there may become higher than <see cref="Capacity"/>.
    /// </summary>
    public bool CanMove(string from, string to)
    {
        if (from == to || !IsOpen(to) || game.GetContainerDataById(from) is not [.., var coin])
            return false;
        return game.GetContainerDataById(to) is not [.., var top] || top == coin;
    }

    /// <summary>Moves all equal coins on top of a tray to another one.</summary>
    /// <returns>The changes that follow.</returns>
    public List<CoinChange> Move(string from, string to)
    {
        var source = game.GetContainerDataById(from);
        var count = RunLength(from);
        game.GetContainerDataById(to).AddRange(source[^count..]);
        source.RemoveRange(source.Count - count, count);
        return Merge();
    }

    /// <summary>Deals new coins to all open trays that have room. Only the first deal of a game can set the best coin.</summary>
    /// <param name="changes">The changes that follow.</param>
    /// <returns>The new coins by tray; empty if all trays are full.</returns>
    public Dictionary<string, int[]> Deal(out List<CoinChange> changes)
    {
        var dealt = new Dictionary<string, int[]>();
        var isFirst = game.IsFresh;
        var weights = Math.Max(MinWeights, game.MaxMergeValue);
        foreach (var tray in OpenTrays.ToList())
        {
            var pile = game.GetContainerDataById(tray);
            if (Math.Min(Settings.CoinPlayDealItemCount, Capacity - pile.Count) is not (> 0 and var count))
                continue;
            dealt[tray] = game.DealData_GM is var (chosen, coins) && chosen == tray ? coins : Draw(weights, count);
            pile.AddRange(dealt[tray]);
        }
        if (isFirst && dealt.Count > 0)
            game.UpdateMaxMergeValue(dealt.Values.Max(static coins => coins.Max()));
        changes = Merge();
        return dealt;
    }

    /// <summary>Returns random coins. Equal ones often follow each other.</summary>
    static int[] Draw(int weights, int count)
    {
        var coins = new int[count];
        var repeats = 0;
        for (var i = 0; i < count; i++)
            if (i > 0 && RandomHelper.RandomPercent(Tables.GetDailyCoinContinuitySamePro(repeats)))
            {
                coins[i] = coins[i - 1];
                repeats++;
            }
            else
            {
                coins[i] = Tables.GetItemIdByWeight(weights);
                repeats = 0;
            }
        return coins;
    }

    /// <summary>
    /// Merges all groups, opens the trays that the best coin unlocks, and removes coins that are no longer dealt, until nothing
    /// changes.
    /// </summary>
    List<CoinChange> Merge()
    {
        var changes = new List<CoinChange>();
        for (var wave = 0; MergeGroups(wave, changes); wave += 2)
        {
            var outdated = Tables.GetZeroWeightIdList(game.MaxMergeValue);
            foreach (var tray in OpenTrays)
                Clear(tray, outdated, wave + 1, changes);
        }
        game.UnlockReached();
        game.Save();
        return changes;
    }

    /// <summary>Merges all groups. Returns false if there are none.</summary>
    bool MergeGroups(int wave, List<CoinChange> changes)
    {
        var before = changes.Count;
        foreach (var tray in OpenTrays.ToList())
            while (FindGroup(game.GetContainerDataById(tray)) is var (at, count))
                changes.Add(MergeGroup(tray, at, count, wave));
        return changes.Count > before;
    }

    CoinChange MergeGroup(string tray, int at, int count, int wave)
    {
        var pile = game.GetContainerDataById(tray);
        var value = pile[at] * 2;
        var made = GetDailyCoinMergeSpawnCount();
        pile.RemoveRange(at, count);
        pile.InsertRange(at, Enumerable.Repeat(value, made));
        game.UpdateMaxMergeValue(value);
        return new(tray, at, count, value, made, wave);
    }

    int GetDailyCoinMergeSpawnCount() => game.IsOpenDebugMerge ? Capacity - 1 : Settings.CoinPlayMergeSpawnCount;

    /// <summary>Removes outdated coins, from top to bottom so that the positions of the others stay valid.</summary>
    void Clear(string tray, List<int> outdated, int wave, List<CoinChange> changes)
    {
        var pile = game.GetContainerDataById(tray);
        for (var i = pile.Count - 1; i >= 0; i--)
            if (outdated.Contains(pile[i]))
            {
                changes.Add(new(tray, i, 1, pile[i], 0, wave));
                pile.RemoveAt(i);
            }
    }

    /// <summary>Returns the uppermost coins that can merge: the position of the lowest one, and their number.</summary>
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
