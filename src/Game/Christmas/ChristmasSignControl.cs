namespace Zoqa.Christmas;

/// <summary>
/// Socks over a fire: one a day is free, a few more cost a short break. What was in a sock is kept in it until the player takes
/// it, with a wish for him.
/// </summary>
public sealed class ChristmasSignControl(ChristmasActControl festival)
{
    /// <summary>Where a short break is offered for another sock.</summary>
    public const int MorePlace = 1058;

    RewardData? chosenForTest;

    /// <summary>All that may be in this player's sock, with its chance in percent.</summary>
    public static IEnumerable<(RewardData Reward, int Percent)> Pool =>
        from text in Settings.christmasSignReward
        let parts = text.Split('_')
        where parts.Length == 3
        select (new RewardData(parts[0].ToInt(), parts[1].ToInt()).Scaled(), parts[2].ToInt());

    public static int MostADay => Settings.christmasSignDTimes;

    public int LeftToday => Math.Max(0, MostADay - Data.haveGetSignNum_curDay);

    /// <summary>The next sock costs nothing.</summary>
    public bool IsFree => Data.haveGetSignNum_curDay == 0 && LeftToday > 0;

    /// <summary>What waits in the opened sock; null when none is open.</summary>
    public RewardData? Waiting => Data.isWaitGetSignReward == 1 ? new(Data.rewardItemID, Data.rewardItemNum) : null;

    /// <summary>The picture of the opened sock.</summary>
    public string Sock => Data.curSelectSockesImgName;

    public string Wish => Tables.dicChristmasSignDesc.GetValueOrDefault(Data.curSelectSignDescID)?.descContent.Value ?? "";

    public bool HasNews => festival.IsActive && (Waiting != null || IsFree || IsGiftReady);

    /// <summary>The present of Christmas Day can be opened today.</summary>
    public bool IsGiftReady => HasGift && TimeUtil.LocalNow.Date == GiftDay;

    /// <summary>It lies there, and the player may look forward to it.</summary>
    public bool HasGift => festival.IsActive && Data.haveGetMysteriousGift == 0 && TimeUtil.LocalNow.Date <= GiftDay;

    public long GiftTime => TimeHelper.ToTimestampLong(GiftDay);

    DateTime GiftDay => new(TimeHelper.ToDateTime(festival.Timeline.FirstStageBeginTime).Year, ChristmasActControl.GiftMonth, ChristmasActControl.GiftDay);

    ChristmasActData Data => festival.Data;

    static ConfigMgr Tables => ConfigMgr.Instance;

    static SettingConfig Settings => Tables.settingConfig;

    /// <summary>Opens a sock. From now on its content is the player's, though he has still to take it.</summary>
    /// <param name="sock">The name of its picture.</param>
    /// <returns>False when he has to come back tomorrow, or first to take what waits.</returns>
    public bool Open(string sock)
    {
        (RewardData Reward, int Percent)[] pool = [.. Pool.Where(static entry => !IsOwned(entry.Reward.itemId))];
        if (LeftToday == 0 || Waiting != null || pool.Length == 0)
            return false;
        var reward = chosenForTest ?? pool[WeightedDraw.Index([.. pool.Select(static entry => entry.Percent)])].Reward;
        chosenForTest = null;
        (Data.isWaitGetSignReward, Data.rewardItemID, Data.rewardItemNum) = (1, reward.itemId, reward.itemCount);
        (Data.curSelectSockesImgName, Data.curSelectSignDescID) = (sock, DrawWish());
        Data.haveGetSignNum_curDay++;
        festival.Save();
        AdControl.I.ReportActivityComplete("christmas_luck", Data.curSelectSignDescID, "");
        // The short break for it has lasted longer than the festival.
        if (!festival.IsActive)
            festival.GiveLeft(Close());
        return festival.IsActive;
    }

    /// <summary>For tests: the next sock holds one of these.</summary>
    /// <returns>False for what is in no sock.</returns>
    public bool SetRewardWeigntTop_GM(int item)
    {
        if (!Pool.Any(entry => entry.Reward.itemId == item))
            return false;
        chosenForTest = new(item, 1);
        return true;
    }

    /// <summary>The player takes what waits. Quests count the first one of a day.</summary>
    public void Take()
    {
        if (Empty() is not { } reward)
            return;
        ChristmasActControl.Give(GingerbreadSource.Socks, [reward]);
        if (Data.haveGetSignNum_curDay == 1)
            festival.Travel.Count(QuestType.ReceiveSantaGift, 1);
        AdControl.I.ReportActivityComplete("christmas_socksgift", "", "");
    }

    /// <summary>Opens the present of Christmas Day.</summary>
    /// <returns>False when it is too early.</returns>
    public bool TakeGift()
    {
        if (!IsGiftReady)
            return false;
        Data.haveGetMysteriousGift = 1;
        festival.Save();
        ChristmasActControl.Give(GingerbreadSource.ChristmasDay, Settings.christmasSignGift.Select(ChristmasActControl.RewardOf).OfType<RewardData>(), "ChristmasSignUI_gift");
        AdControl.I.ReportActivityComplete("christmas_logingift", "", "");
        return true;
    }

    /// <summary>The fire goes out.</summary>
    /// <returns>What was still in an opened sock.</returns>
    internal IEnumerable<RewardData> Close() => Empty() is { } left ? [left] : [];

    RewardData? Empty()
    {
        var reward = Waiting;
        (Data.isWaitGetSignReward, Data.curSelectSockesImgName, Data.curSelectSignDescID) = (0, "", 0);
        festival.Save();
        return reward;
    }

    /// <summary>None comes again before all others were read.</summary>
    int DrawWish()
    {
        List<int> all = [.. Tables.dicChristmasSignDesc.Keys], read = Data.curUseSignDescIDs;
        if (all.TrueForAll(read.Contains))
            read.Clear();
        all.RemoveAll(read.Contains);
        if (all.Count == 0)
            return 0;
        read.Add(RandomHelper.Random<int>(all));
        return read[^1];
    }

    /// <summary>Titles and frames are not given twice.</summary>
    internal static bool IsOwned(int item) => IsWorn(item) && ItemhControl.I.GetItemCount(item) > 0;

    static bool IsWorn(int item) => ItemhControl.I.GetItemType(item) is ItemhType.SkinTitle or ItemhType.SkinHeadFrame;
}
