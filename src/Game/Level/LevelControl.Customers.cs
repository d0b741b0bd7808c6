/*
 * Keeps who sits at each seat and draws who comes next. ReadCustomers sorts the table's customers
 * into lists by the player's city, which the draw then reads. RandomOrderInfo stores a new order
 * first and then calls SeatNextCustomer, which draws through RandomOneCharacter and may alter that
 * order before the caller saves. The draw asks the current level model who is seated, so it serves
 * event levels too.
 */
namespace Zoqa.Level;

/// <summary>Who sits at the counter, and who comes next.</summary>
public sealed partial class LevelControl
{
    const int Nobody = -1;
    const int FallbackCustomer = 1001;
    static readonly int[] evenWeights = [50, 50, 50, 50, 50];

    readonly List<int> initCharacterIds = [];
    readonly List<int> unlockedCharacterIds = [];
    readonly List<int> specialCharacterIds = [];
    readonly List<int> newUnlockCharacterIDs = [];

    public IEnumerable<int> NewCharacters => newUnlockCharacterIDs;

    /// <summary>The player's favourite customers.</summary>
    public Func<IEnumerable<int>> FavouriteCharacters { get; set; } = static () => [];

    /// <summary>Customers who came with events and gifts.</summary>
    public Func<IEnumerable<int>> EventCharacters { get; set; } = static () => [];

    /// <summary>The customers of this level by seat; -1 for none.</summary>
    public int[] characterImgIndex
    {
        get
        {
            var key = $"{CurOrderIndex}";
            // A missing or wrongly sized array is replaced by one that keeps the seats that fit
            // and has nobody in the rest. The stored array itself is returned, so writing to an
            // element changes the saved data.
            if (!Data.characterImgIndexDic.TryGetValue(key, out var seats) || seats.Length != MaxOrderNum)
            {
                var fitting = new int[MaxOrderNum];
                fitting.AsSpan().Fill(Nobody);
                seats?.AsSpan(0, Math.Min(seats.Length, MaxOrderNum)).CopyTo(fitting);
                Data.characterImgIndexDic[key] = seats = fitting;
            }
            return seats;
        }
    }

    public int CharacterAt(int slot) => characterImgIndex.AsSpan() is var seats && slot >= 0 && slot < seats.Length ? seats[slot] : Nobody;

    public void RecordCharacter(int slot, int id)
    {
        if (slot >= 0 && slot < MaxOrderNum)
            Save(ref characterImgIndex[slot], id);
    }

    public bool CheckCharacterIsSp(int id) => specialCharacterIds.Contains(id);

    public bool CheckOrderIsSp(int slot) => CheckCharacterIsSp(LevelModelChangeCtrl.I.Current.CharacterAt(slot));

    /// <summary>What a customer pays on top, in percent.</summary>
    public int GetCurSpecialOrderCoinRatio(int characterId) => Wish(characterId) is ["2", var percent] ? percent.ToInt() : 0;

    public bool CheckCharacterIsUnlock(int id) =>
        initCharacterIds.Contains(id) || unlockedCharacterIds.Contains(id) || newUnlockCharacterIDs.Contains(id) || EventCharacters().Contains(id);

    /// <summary>Draws a group of customers, then one of it: not who has just left, nor anybody who is here.</summary>
    public int RandomOneCharacter(int last, int slot)
    {
        var (level, isEvent) = (LevelModelChangeCtrl.I.Current, LevelModelChangeCtrl.I.IsOtherLevelModel);
        // Everyone in this set is barred from the draw. Favourites and groups add their members to
        // it as they are built, so nobody is in two groups and the order of these steps matters.
        var taken = Enumerable.Range(0, MaxOrderNum).Select(level.CharacterAt).Append(last).ToHashSet();
        if (isEvent || milkTeaProParser.dataList.ElementAtOrDefault(slot) is { IsAny: true })
            taken.UnionWith(specialCharacterIds);
        // Favourites are claimed before the other groups, so they count only with the last weight.
        // In an event they stay in their ordinary groups.
        int[] favourites = isEvent ? [] : [.. FavouriteCharacters().Where(taken.Add)];
        int[][] groups =
        [
            Free(initCharacterIds), Free(isEvent ? unlockedCharacterIds.Concat(newUnlockCharacterIDs) : unlockedCharacterIds),
            Free(level.NewCharacters), Free(EventCharacters()), favourites,
        ];
        var weights = Config.dicOrders.GetValueOrDefault(Player.ChaLevel)?.characterWeight is { Length: 5 } row ? row : evenWeights;
        // An empty group gets no chance: with even weights and only the first and third filled,
        // the chances are 50, 0, 50, 0, 0.
        int[] chances = [.. groups.Select((group, i) => group.Length == 0 ? 0 : weights[i])];
        if (chances.Sum() > 0)
            return RandomHelper.Random<int>(groups[WeightedDraw.Index(chances)]);
        CLog.Warning("顾客组随机——当前无参与随机的顾客组");
        return FallbackCustomer;

        int[] Free(IEnumerable<int> ids) => [.. ids.Where(id => Config.dicCharacterImg.ContainsKey(id) && taken.Add(id))];
    }

    /// <summary>The next customer of a seat comes with its order, and may change it.</summary>
    void SeatNextCustomer(int slot)
    {
        var seats = characterImgIndex;
        if (slot >= seats.Length)
            return;
        // The seat still holds the old customer during the draw, which keeps them from returning
        // at once.
        seats[slot] = BoxControl.I.boxInfos[BoxControl.BoxOfOrder(slot)].IsUnlock ? RandomOneCharacter(seats[slot], slot) : Nobody;
        if (Wish(seats[slot]) is ["1", var least, var most])
        {
            var order = milkTeaProParser.dataList[slot];
            (order.isAnyMaterial, order.needForNum) = (1, RandomHelper.Random(least.ToInt(), most.ToInt()));
        }
    }

    /// <summary>The customers that the player's cities have brought so far.</summary>
    void ReadCustomers()
    {
        foreach (var ids in (List<int>[])[initCharacterIds, unlockedCharacterIds, newUnlockCharacterIDs, specialCharacterIds])
            ids.Clear();
        // In city 3, unlock level 1 is initial, 2 unlocked and 3 new; 0 and 4 are left out. Level
        // 1 is tested first, so city 1 has no new customers.
        foreach (var row in Config.dicCharacterImg.Values)
            (row.unlockLevel == 1 ? initCharacterIds
                : row.unlockLevel == Player.ChaLevel ? newUnlockCharacterIDs
                : row.unlockLevel > 0 && row.unlockLevel < Player.ChaLevel ? unlockedCharacterIds
                : null)?.Add(row.id);
        specialCharacterIds.AddRange(Config.dicCharacterInfo.Values.Where(static row => row.specialFlg != "").Select(static row => row.id));
    }

    /// <summary>
    /// "2_20" pays 20 percent extra; "1_2_4" turns the order into one for any ingredients, with its
    /// number drawn from 2 and 4 as bounds. Unknown customers, and nobody, give an empty array.
    /// </summary>
    static string[] Wish(int characterId) => Config.dicCharacterInfo.GetValueOrDefault(characterId)?.specialFlg.Split('_') ?? [];
}
