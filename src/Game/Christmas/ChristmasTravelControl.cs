namespace Zoqa.Christmas;

/// <summary>A move in the sleigh ride.</summary>
/// <param name="From">The place where the piece was before.</param>
/// <param name="Points">The number of places that it moves.</param>
/// <param name="Gift">The gift at its new place, which the player already owns; empty if there is none.</param>
public sealed record SleighMove(int From, int Points, IReadOnlyList<RewardData> Gift);

/// <summary>
/// The sleigh ride. Quests earn dice, dice move a piece round a board with gifts, and each round brings another gift.
/// </summary>
public sealed class ChristmasTravelControl(ChristmasActControl festival)
{
    /// <summary>The number of places on the board.</summary>
    public const int BoardBoxCount = 28;

    /// <summary>The number of faces of a die.</summary>
    public const int Faces = 6;

    public static int CurDiceNum => (int)ItemhControl.I.GetItemCount(ItemHConst.Item_ChristmasDice);

    public int CurCircleRound => Data.curCircleRound;

    public int CurPosBoxIndex => Data.curPosBoxIndex;

    public bool IsOpen => festival is { IsUnlockAct: true, ChristmasActState: ChristmasState.ActiveSec };

    public bool HasNews => IsOpen && (!Data.hasSeenSleigh || HasQuestReward || Tables.dicChristmasTraGift.Values.Any(IsReady));

    public bool HasQuestReward => IsOpen && Tables.dicChristmasQuest.Values.Any(IsReady);

    public IReadOnlyCollection<IQuest> Quests =>
        [.. Tables.dicChristmasQuest.Values.OrderBy(static row => row.rank).ThenBy(static row => row.QuestTargetValue)
            .Select(row => new ChristmasQuest(festival, row))];

    ChristmasActData Data => festival.Data;

    /// <summary>Spends a die, and moves the piece. The player gets the gift immediately.</summary>
    /// <returns>Null if the player has no die, or the ride is closed.</returns>
    public SleighMove? Roll() => IsOpen && ItemhControl.I.Use(ItemHConst.Item_ChristmasDice) ? Move(RandomHelper.Random(1, Faces)) : null;

    /// <summary>Moves the piece by a number of places.</summary>
    public SleighMove Move(int points)
    {
        var from = CurPosBoxIndex;
        Data.curPosBoxIndex = (from + points) % BoardBoxCount;
        Data.curCircleRound = CurCircleRound + (from + points) / BoardBoxCount;
        festival.Save();
        var gift = Tables.dicChristmasBox.Values.FirstOrDefault(gift => gift.posBoxIndex.Contains(CurPosBoxIndex));
        var received = gift == null ? [] : ItemhControl.I.AddRewards([Draw(gift)]);
        return new(from, points, received);
    }

    public bool IsReached(ChristmasTraGiftConfig gift) => CurCircleRound >= gift.targetValue;

    public bool IsTaken(ChristmasTraGiftConfig gift) => Data.alreadyCircleGiftCircle.Contains(gift.targetValue);

    /// <summary>Gives the player the gift for a number of rounds, unless they already have it.</summary>
    public void Take(ChristmasTraGiftConfig gift)
    {
        if (!IsReady(gift))
            return;
        ChristmasActControl.Give(GingerbreadSource.Sleigh, MarkTaken(gift));
        // Reports count the gifts from 0.
        AdControl.I.ReportActivityComplete("christmas_travel_stagerewards", $"{gift.ID - 1}", "");
    }

    /// <summary>How often the player has done what the quests of a kind ask for.</summary>
    public int Progress(QuestType kind) => kind switch
    {
        QuestType.CompletedOrder => Data.comMilkOrderNum,
        QuestType.MainLevelUpGrade => Data.mainLevelUpGrade,
        QuestType.ReceiveSantaGift => Data.getSantaGiftNum,
        QuestType.WatchBtnAD => Data.showBtnVideoNum,
        _ => 0,
    };

    public bool IsComplete(ChristmasQuestConfig quest) => Progress((QuestType)quest.QuestType) >= quest.QuestTargetValue;

    public bool IsTaken(ChristmasQuestConfig quest) => Data.alreadyGetQuestIDs.Contains(quest.QuestID);

    /// <summary>Gives the player the dice for a quest, unless they already have them.</summary>
    public IReadOnlyList<RewardData> Take(ChristmasQuestConfig quest)
    {
        if (!IsReady(quest))
            return [];
        Data.alreadyGetQuestIDs.Add(quest.QuestID);
        festival.Save();
        AdControl.I.ReportActivityComplete("christmas_travel_quest", quest.QuestID.ToString(), "");
        return ItemhControl.I.AddItem(ItemHConst.Item_ChristmasDice, quest.QuestRewardCount);
    }

    /// <summary>
    /// Called when the player has done something that quests ask for. Counts it until all quests of this kind are completed.
    /// </summary>
    internal void Count(QuestType kind, int count)
    {
        if (!IsOpen || Tables.dicChristmasQuest.Values.Where(quest => quest.QuestType == (int)kind).All(IsComplete))
            return;
        switch (kind)
        {
            case QuestType.CompletedOrder: Data.comMilkOrderNum += count; break;
            case QuestType.MainLevelUpGrade: Data.mainLevelUpGrade += count; break;
            case QuestType.ReceiveSantaGift: Data.getSantaGiftNum += count; break;
            case QuestType.WatchBtnAD: Data.showBtnVideoNum += count; break;
        }
        festival.Save();
    }

    /// <summary>Called when the sleigh ride ends.</summary>
    /// <returns>
    /// The gifts and dice that the player has not collected, and gingerbread for the dice that they own. The uncollected dice
    /// become gingerbread when they are added to the stock.
    /// </returns>
    internal IEnumerable<RewardData> Close()
    {
        var left = new List<RewardData>();
        foreach (var gift in Tables.dicChristmasTraGift.Values.Where(IsReady))
            left.AddRange(MarkTaken(gift));
        foreach (var quest in Tables.dicChristmasQuest.Values.Where(IsReady))
        {
            Data.alreadyGetQuestIDs.Add(quest.QuestID);
            left.Add(new(ItemHConst.Item_ChristmasDice, quest.QuestRewardCount));
        }
        return [.. left, .. ChristmasActControl.ExchangeForGingerbread([ItemHConst.Item_ChristmasDice])];
    }

    /// <summary>Marks the gift as taken, and returns its content.</summary>
    IEnumerable<RewardData> MarkTaken(ChristmasTraGiftConfig gift)
    {
        Data.alreadyCircleGiftCircle.Add(gift.targetValue);
        festival.Save();
        // The player takes the gift only now, so things that they already own are replaced.
        return ChristmasActControl.ContentOf(gift.rewardPool, isTaken: false);
    }

    bool IsReady(ChristmasTraGiftConfig gift) => IsReached(gift) && !IsTaken(gift);

    bool IsReady(ChristmasQuestConfig quest) => IsComplete(quest) && !IsTaken(quest);

    static RewardData Draw(ChristmasBoxConfig gift)
    {
        int[][] pool = [.. gift.rewardPool.Select(static text => text.ToInts('_')).Where(static parts => parts.Length == 3)];
        var drawn = pool[WeightedDraw.Index([.. pool.Select(static parts => parts[2])])];
        return new RewardData(drawn[0], drawn[1]).Scaled();
    }
}
