namespace Zoqa.Christmas;

/// <summary>
/// The socks over the fire. Each day one is free, and some more cost a short break each. A reward is saved in the opened sock,
/// together with a wish, until the player takes it.
/// </summary>
public sealed class ChristmasSignControl(ChristmasActControl festival)
{
    /// <summary>The place where a short break is offered for another sock. See <see cref="VideoPlaces"/>.</summary>
    public const int MorePlace = 1058;

    RewardData? chosenForTest;

    /// <summary>The possible rewards in a sock, with their chances in percent.</summary>
    public static IEnumerable<(RewardData Reward, int Percent)> Pool =>
        from text in Settings.christmasSignReward
        let parts = text.Split('_')
        where parts.Length == 3
        select (new RewardData(parts[0].ToInt(), parts[1].ToInt()).Scaled(), parts[2].ToInt());

    public static int MostADay => Settings.christmasSignDTimes;

    public int LeftToday => Math.Max(0, MostADay - Data.haveGetSignNum_curDay);

    /// <summary>Whether the next sock is free.</summary>
    public bool IsFree => Data.haveGetSignNum_curDay == 0 && LeftToday > 0;

    /// <summary>The reward in the opened sock; null if no sock is open.</summary>
    public RewardData? Waiting => Data.isWaitGetSignReward == 1 ? new(Data.rewardItemID, Data.rewardItemNum) : null;

    /// <summary>The name of the opened sock's picture.</summary>
    public string Sock => Data.curSelectSockesImgName;

    public string Wish => Tables.dicChristmasSignDesc.GetValueOrDefault(Data.curSelectSignDescID)?.descContent.Value ?? "";

    public bool HasNews => festival.IsActive && (Waiting != null || IsFree || IsGiftReady);

    /// <summary>Whether the player can open the Christmas present today.</summary>
    public bool IsGiftReady => HasGift && TimeUtil.LocalNow.Date == GiftDay;

    /// <summary>
    /// Whether the Christmas present is shown, because its day has not passed and the player has not opened it.
    /// </summary>
    public bool HasGift => festival.IsActive && Data.haveGetMysteriousGift == 0 && TimeUtil.LocalNow.Date <= GiftDay;

    public long GiftTime => TimeHelper.ToTimestampLong(GiftDay);

    DateTime GiftDay =>
        new(TimeHelper.ToDateTime(festival.Timeline.FirstStageBeginTime).Year, ChristmasActControl.GiftMonth, ChristmasActControl.GiftDay);

    ChristmasActData Data => festival.Data;

    /// <summary>Opens a sock, and saves its reward. The player gets it with <see cref="Take"/>.</summary>
    /// <param name="sock">The name of the sock's picture.</param>
    /// <returns>False if the last reward still waits, no socks are left today, or the festival is over.</returns>
    public bool Open(string sock)
    {
        (RewardData Reward, int Percent)[] pool = [.. Pool.Where(static entry => !IsOwned(entry.Reward.itemId))];
        if (LeftToday == 0 || Waiting != null || pool.Length == 0)
            return false;
        var reward = chosenForTest ?? pool[WeightedDraw.Index([.. pool.Select(static entry => entry.Percent)])].Reward;
        chosenForTest = null;
        Data.isWaitGetSignReward = 1;
        Data.rewardItemID = reward.itemId;
        Data.rewardItemNum = reward.itemCount;
        Data.curSelectSockesImgName = sock;
        Data.curSelectSignDescID = DrawWish();
        Data.haveGetSignNum_curDay++;
        festival.Save();
        AdControl.I.ReportActivityComplete("christmas_luck", Data.curSelectSignDescID, "");
        // The festival has ended during the short break for this sock.
        if (!festival.IsActive)
            festival.GiveLeft(Close());
        return festival.IsActive;
    }

    /// <summary>For developers: sets the reward in the next sock.</summary>
    /// <returns>False if no sock can contain the item.</returns>
    public bool SetRewardWeigntTop_GM(int item)
    {
        if (!Pool.Any(entry => entry.Reward.itemId == item))
            return false;
        chosenForTest = new(item, 1);
        return true;
    }

    /// <summary>Gives the player the reward in the opened sock. Quests only count the first sock of a day.</summary>
    public void Take()
    {
        if (Empty() is not { } reward)
            return;
        ChristmasActControl.Give(GingerbreadSource.Socks, [reward]);
        if (Data.haveGetSignNum_curDay == 1)
            festival.Travel.Count(QuestType.ReceiveSantaGift, 1);
        AdControl.I.ReportActivityComplete("christmas_socksgift", "", "");
    }

    /// <summary>Opens the Christmas present.</summary>
    /// <returns>False if the player cannot open it today.</returns>
    public bool TakeGift()
    {
        if (!IsGiftReady)
            return false;
        Data.haveGetMysteriousGift = 1;
        festival.Save();
        var gifts = Settings.christmasSignGift.Select(ChristmasActControl.RewardOf).OfType<RewardData>();
        ChristmasActControl.Give(GingerbreadSource.ChristmasDay, gifts, "ChristmasSignUI_gift");
        AdControl.I.ReportActivityComplete("christmas_logingift", "", "");
        return true;
    }

    /// <summary>Called when the festival ends.</summary>
    /// <returns>The reward in the opened sock, if there is one.</returns>
    internal IEnumerable<RewardData> Close() => Empty() is { } left ? [left] : [];

    RewardData? Empty()
    {
        var reward = Waiting;
        Data.isWaitGetSignReward = 0;
        Data.curSelectSockesImgName = "";
        Data.curSelectSignDescID = 0;
        festival.Save();
        return reward;
    }

    /// <summary>Draws a wish. No wish is repeated until all others have appeared.</summary>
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

    /// <summary>Whether the item is a title or a frame that the player owns. These are not given twice.</summary>
    internal static bool IsOwned(int item) => IsWorn(item) && ItemhControl.I.GetItemCount(item) > 0;

    static bool IsWorn(int item) => ItemhControl.I.GetItemType(item) is ItemhType.SkinTitle or ItemhType.SkinHeadFrame;
}
