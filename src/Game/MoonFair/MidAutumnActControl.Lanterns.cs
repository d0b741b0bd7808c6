namespace Zoqa.MoonFair;

// The lanterns. The player lights them with a coin; one contains a riddle, and the others contain good wishes.
public sealed partial class MidAutumnActControl
{
    public long LanternCoin => ItemhControl.I.GetItemCount(ItemHConst.Item_LanternCoin);

    /// <summary>The number of lantern coins that the player got for grades in the shop today, and the daily maximum.</summary>
    public (int Count, int Most) DaliyLanternCoinCout => (Data.daliyLanternCoinCout, Settings.DailyDropLanternCoinCount);

    /// <summary>Whether the player can take a free lantern coin.</summary>
    public bool LanternCoinWaitForGet => IsActive && TimeToRefreshLanternCoin == 0;

    /// <summary>Milliseconds until the next free coin. 0 if the clock was wrong when the player took the last one.</summary>
    public long TimeToRefreshLanternCoin =>
        IsMistaken(Data.nextLanternCoinRefreshTime - CoinTime) ? 0 : Math.Max(0, Data.nextLanternCoinRefreshTime - TimeUtil.Now);

    /// <summary>The current riddle; null if there is none.</summary>
    public LanternRiddle? CurLanternRiddle => Data.curLanternRiddle is { id: > 0 } riddle ? riddle : null;

    public int CurLanternIdx => Data.curLanternIdx;

    public int CommitedOption => Data.commitedOption;

    public IReadOnlyList<int> CommitedRecord => Data.commitedRecord;

    public IReadOnlyList<string> ShowGreetings => Data.showGreetings;

    public bool LanternGuided { get => Data.lanternGuided; set => Manager.Save(ref Data.lanternGuided, value); }

    /// <summary>The number of moon cakes that the player gets if they end the riddle now.</summary>
    public int RiddleReward => Settings.LanternRewardCount[GetAnswerResult() ? 1 : 0];

    /// <summary>Milliseconds between two free coins.</summary>
    static long CoinTime => Settings.LanternCoinRefreshTime * 1000L;

    /// <summary>Gives the player the free coin. Returns false if none is available.</summary>
    public bool ReceivedLanternCoin()
    {
        if (!LanternCoinWaitForGet)
            return false;
        Manager.Save(ref Data.nextLanternCoinRefreshTime, TimeUtil.Now + CoinTime);
        ItemhControl.I.AddItem(ItemHConst.Item_LanternCoin, 1);
        return true;
    }

    /// <summary>
    /// Called for each grade in the shop. Sometimes gives the player a lantern coin, but not for a grade that leads to the next
    /// city.
    /// </summary>
    void GetLevelUpLanternCoin(object[] args)
    {
        var isPossible = IsActive && IsUnlockAct && args is not [_, true] && Data.daliyLanternCoinCout < Settings.DailyDropLanternCoinCount;
        if (!isPossible || !RandomHelper.RandomPercent(Settings.DailyDropLanternPercent))
            return;
        Manager.Save(ref Data.daliyLanternCoinCout, Data.daliyLanternCoinCout + 1);
        Gifts.Give(ItemHConst.Item_LanternCoin, 1);
    }

    /// <summary>Spends a coin to light the lanterns, and draws a riddle for one of them.</summary>
    /// <returns>False if the player has no coin, or has not finished the last riddle.</returns>
    public bool BeginAnswerLanternRiddle(int lantern)
    {
        if (!IsActive || CurLanternRiddle != null || !ItemhControl.I.Use(ItemHConst.Item_LanternCoin))
            return false;
        var row = DrawRiddle();
        List<Lang> options = [row.optionA, row.optionB, row.optionC];
        RandomHelper.Shuffle(options);
        Data.curLanternIdx = lantern;
        Data.curLanternRiddle = new() { id = row.id, content = row.content, options = options, answer = row.answer };
        Data.showGreetings = RandomHelper.RandomGetNum(Settings.LanternGreetings, MidAutumnLanternUI.Lanterns - 1);
        Save();
        return true;
    }

    public void CommitAnswer(int option)
    {
        if (CurLanternRiddle is not { } riddle || CommitedOption >= 0 || CommitedRecord.Contains(option))
            return;
        Data.commitedOption = option;
        Data.commitedRecord.Add(option);
        Save();
        AdControl.I.ReportActivityComplete("midaut_answer", riddle.id, riddle.options[option].key);
    }

    /// <summary>Lets the player guess again. They cannot choose the same answer twice.</summary>
    public void ReAnswerLanternRiddle() => Manager.Save(ref Data.commitedOption, -1);

    public bool GetAnswerResult() => CurLanternRiddle is { } riddle && CommitedOption >= 0 && riddle.options[CommitedOption].key == riddle.answer.key;

    /// <summary>Ends the riddle, and gives the player the moon cakes for it.</summary>
    /// <returns>The number of moon cakes; 0 if there was no riddle.</returns>
    public int CollectRiddle()
    {
        if (CurLanternRiddle == null)
            return 0;
        var cakes = RiddleReward;
        Data.curLanternRiddle = new();
        Data.curLanternIdx = -1;
        Data.commitedOption = -1;
        Data.showGreetings.Clear();
        Data.commitedRecord.Clear();
        Save();
        ItemhControl.I.AddItem(ItemHConst.Item_MoonCake, cakes);
        AdControl.I.ReportActivityReward(ActivityType.midAutumn, 1);
        return cakes;
    }

    /// <summary>Draws a riddle. None appears again before all others have.</summary>
    LanternRiddlesConfig DrawRiddle()
    {
        var riddles = Tables.dicLanternRiddles;
        List<int> fresh = [.. riddles.Keys.Except(Data.answeredLanternRiddles)];
        if (fresh.Count == 0)
        {
            Data.answeredLanternRiddles.Clear();
            fresh = [.. riddles.Keys];
        }
        var drawn = RandomHelper.Random<int>(fresh);
        Data.answeredLanternRiddles.Add(drawn);
        return riddles[drawn];
    }
}
