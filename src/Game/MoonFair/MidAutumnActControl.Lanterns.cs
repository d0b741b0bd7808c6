namespace Zoqa.MoonFair;

/// <summary>The lanterns. A coin lights one; it holds a riddle, and the others hold wishes.</summary>
public sealed partial class MidAutumnActControl
{
    public long LanternCoin => ItemhControl.I.GetItemCount(ItemHConst.Item_LanternCoin);

    /// <summary>Coins that grades of the shop have brought today, of how many.</summary>
    public (int Count, int Most) DaliyLanternCoinCout => (Data.daliyLanternCoinCout, Settings.DailyDropLanternCoinCount);

    /// <summary>A coin is free.</summary>
    public bool LanternCoinWaitForGet => IsActive && TimeToRefreshLanternCoin == 0;

    /// <summary>Until the next coin is free. It goes by the time of the last one, so that a clock that is set forward only brings it earlier, and the one after it later.</summary>
    public long TimeToRefreshLanternCoin => IsMistaken(Data.nextLanternCoinRefreshTime - CoinTime) ? 0 : Math.Max(0, Data.nextLanternCoinRefreshTime - TimeUtil.Now);

    /// <summary>The riddle in hand; null for none.</summary>
    public LanternRiddle? CurLanternRiddle => Data.curLanternRiddle is { id: > 0 } riddle ? riddle : null;

    public int CurLanternIdx => Data.curLanternIdx;

    public int CommitedOption => Data.commitedOption;

    public IReadOnlyList<int> CommitedRecord => Data.commitedRecord;

    public IReadOnlyList<string> ShowGreetings => Data.showGreetings;

    public bool LanternGuided { get => Data.lanternGuided; set => manager.Save(ref Data.lanternGuided, value); }

    /// <summary>What the riddle in hand pays as it stands.</summary>
    public int RiddleReward => Settings.LanternRewardCount[GetAnswerResult() ? 1 : 0];

    /// <summary>From one free coin to the next.</summary>
    static long CoinTime => Settings.LanternCoinRefreshTime * 1000L;

    /// <summary>Takes the coin that is free.</summary>
    public bool ReceivedLanternCoin()
    {
        if (!LanternCoinWaitForGet)
            return false;
        manager.Save(ref Data.nextLanternCoinRefreshTime, TimeUtil.Now + CoinTime);
        ItemhControl.I.AddItem(ItemHConst.Item_LanternCoin, 1);
        return true;
    }

    /// <summary>A grade of the shop may bring a coin, some times a day, unless it leads to the next city.</summary>
    void GetLevelUpLanternCoin(object[] args)
    {
        if (!IsActive || !IsUnlockAct || args is [_, true] || Data.daliyLanternCoinCout >= Settings.DailyDropLanternCoinCount || !RandomHelper.RandomPercent(Settings.DailyDropLanternPercent))
            return;
        manager.Save(ref Data.daliyLanternCoinCout, Data.daliyLanternCoinCout + 1);
        presents.Give(ItemHConst.Item_LanternCoin, 1);
    }

    /// <summary>Lights a lantern.</summary>
    /// <returns>False without a coin, or while another riddle is in hand.</returns>
    public bool BeginAnswerLanternRiddle(int lantern)
    {
        if (!IsActive || CurLanternRiddle != null || !ItemhControl.I.Use(ItemHConst.Item_LanternCoin))
            return false;
        var row = DrawRiddle();
        List<Lang> options = [row.optionA, row.optionB, row.optionC];
        RandomHelper.Shuffle(options);
        (Data.curLanternIdx, Data.curLanternRiddle) = (lantern, new() { id = row.id, content = row.content, options = options, answer = row.answer });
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

    /// <summary>The player guesses again. What he has tried does not come back.</summary>
    public void ReAnswerLanternRiddle() => manager.Save(ref Data.commitedOption, -1);

    public bool GetAnswerResult() => CurLanternRiddle is { } riddle && CommitedOption >= 0 && riddle.options[CommitedOption].key == riddle.answer.key;

    /// <summary>Pays the riddle in hand, and puts it away.</summary>
    /// <returns>How many moon cakes; 0 when there was no riddle.</returns>
    public int CollectRiddle()
    {
        if (CurLanternRiddle == null)
            return 0;
        var cakes = RiddleReward;
        (Data.curLanternRiddle, Data.curLanternIdx, Data.commitedOption) = (new(), -1, -1);
        Data.showGreetings.Clear();
        Data.commitedRecord.Clear();
        Save();
        ItemhControl.I.AddItem(ItemHConst.Item_MoonCake, cakes);
        AdControl.I.ReportActivityReward(ActivityType.midAutumn, 1);
        return cakes;
    }

    /// <summary>None comes again before all others have.</summary>
    LanternRiddlesConfig DrawRiddle()
    {
        var riddles = ConfigMgr.Instance.dicLanternRiddles;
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
