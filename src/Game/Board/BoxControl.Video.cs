namespace Zoqa.Board;

// The rules for beginners, which the online parameters can switch on: video slots that cost coins at first (see
// BoxUnlockState.VideoUnlock), and props that the player has to unlock.
public sealed partial class BoxControl
{
    /// <summary>A grade above those of the first city. Once it is saved, no further tray there becomes a video slot.</summary>
    const int GradeBeyondFirstCity = 10;

    ZoqaVideoHideParamData videoHideParam = new();
    ZoqaCtrlTipParamData tipParam = new();

    /// <summary>Whether video slots cost coins at first. Only possible in the first city.</summary>
    public bool IsCloseStartShowVideo => videoHideParam.IsCloseStartShowVideo && CharacterInfoControl.I.ChaLevel <= 1;

    /// <summary>Whether the player unlocks the props by grades, instead of having them from the start.</summary>
    public bool IsCloseItemStartGuide => videoHideParam.IsCloseItemStartGuide;

    /// <summary>The grade that unlocks the magnet.</summary>
    public int UnlockMagentGrade => videoHideParam.UnlockMagentGrade;

    /// <summary>The grade that unlocks the sorter.</summary>
    public int UnlockArraGrade => videoHideParam.UnlockArraGrade;

    /// <summary>Whether the board shows where the raised cards fit, and where more of their kind are.</summary>
    public bool IsOpenUpCardTip
    {
        get => Data.isOpenUpCardTip == 0 ? tipParam.IsOpenUpCardTip : Data.isOpenUpCardTip == 2;
        set
        {
            if (IsOpenUpCardTip == value && Data.isOpenUpCardTip != 0)
                return;
            Data.isOpenUpCardTip = value ? 2 : 1;
            SaveMainBoxes();
        }
    }

    /// <summary>Whether a tap on a guest's seat shows where more cards of the same kind are.</summary>
    public bool IsOpenCommitCardTip => tipParam.IsOpenCommitCardTip;

    /// <summary>Whether the most expensive locked tray becomes a video slot at this grade.</summary>
    bool ReplacesHighestPrice => Tables.Process?.isOpenCoinBoxAutoRefresh == 1
        || (IsCloseStartShowVideo && Data.haveComChangeVideo < Grade && videoHideParam.coinMaxNBoxToVideo.Contains(Grade));

    static int Grade => CharacterInfoControl.I.ChaGrade;

    void ReadParameters()
    {
        videoHideParam = new ZoqaVideoHideParam().ReadConfig();
        tipParam = new ZoqaCtrlTipParam().ReadConfig();
    }

    /// <summary>
    /// Unlocks the props for the player's grade. If the current rules lock none, all props that save whether they are unlocked
    /// stay so, even if the rules change later.
    /// </summary>
    void CheckProps()
    {
        if (videoHideParam.isOpen)
        {
            // Otherwise the new prop follows when the player has seen the new drink of that grade.
            if (CharacterInfoControl.I.UnseenGrade == 0)
                CharacterInfoControl.I.CheckItemUnlock();
            return;
        }
        Data.haveComChangeVideo = GradeBeyondFirstCity;
        foreach (var prop in PropControl.I.All)
            prop.IsUnlocked = true;
    }

    /// <summary>Forgets the video slots, because the player has passed the city.</summary>
    public void AfterLevelPass()
    {
        Data.curLevelRVideoBoxIndex.Clear();
        SaveMainBoxes();
    }

    /// <summary>Whether the game offers coins to a player who lacks them.</summary>
    public bool CheckIsCanShowLackCoin()
    {
        if (!IsCloseStartShowVideo || Data.isCanShowLackCoin == 1)
            return true;
        if (videoHideParam.coinMaxNBoxToVideo is not [.., var last] || last >= Grade)
            return false;
        Data.isCanShowLackCoin = 1;
        SaveMainBoxes();
        return true;
    }

    /// <summary>
    /// Called after a new grade. If it is high enough, the guests' seats are video slots again instead of costing coins.
    /// </summary>
    public void AfterUpGradeCheckBoxUnlock()
    {
        if (!IsCloseStartShowVideo)
            return;
        for (var i = FirstcommitBoxIndex; i < mainBoxes.Length && Grade >= videoHideParam.topBoxToVideo; i++)
        {
            var seat = mainBoxes[i];
            if (seat.isNoUseBox || seat.IsUnlock || seat.boxUnlockState == seat.originUnlockState)
                continue;
            if (seat.UndoStateChange() == BoxUnlockState.VideoUnlockReceive)
                RememberVideoSlot(i);
            MsgDispatcher.SendMessage(GlobalEventType.RefreshBoxStateShow, i);
        }
        UpdateMaxCoinBoxState();
    }

    /// <summary>Turns the most expensive locked tray into a video slot, if the rules say so.</summary>
    public void UpdateMaxCoinBoxState()
    {
        if (!ReplacesHighestPrice || MostExpensiveBox() is not (>= 0 and var box))
            return;
        TurnIntoVideoSlot(box);
        MsgDispatcher.SendMessage(GlobalEventType.RefreshBoxStateShow, box);
        SaveMainBoxes();
    }

    /// <summary>Decides which video slots of a loaded city cost coins, and which slots with a price are video slots.</summary>
    void ApplyVideoRules()
    {
        var prices = Settings.normalVideoBoxV;
        var priced = 0;
        for (var i = 0; i < mainBoxes.Length; i++)
        {
            var box = mainBoxes[i];
            if (box.isNoUseBox)
                continue;
            var isKnown = Data.curLevelRVideoBoxIndex.Contains(i);
            var asksCoins = IsCloseStartShowVideo && !box.IsUnlock && !isKnown;
            switch (box.boxUnlockState)
            {
                case BoxUnlockState.VideoUnlockReceive when asksCoins && Grade < videoHideParam.topBoxToVideo:
                    box.ChangToCoinUnlock(Settings.topVideoBoxCoinV);
                    break;
                case BoxUnlockState.VideoUnlock when asksCoins && prices.Length > 0:
                    box.ChangToCoinUnlock(prices[Math.Min(priced++, prices.Length - 1)]);
                    break;
                case BoxUnlockState.VideoUnlockReceive or BoxUnlockState.VideoUnlock:
                    RememberVideoSlot(i);
                    break;
                case BoxUnlockState.CoinUnlock when IsCloseStartShowVideo && isKnown:
                    box.ChangToVideoUnlock();
                    break;
            }
        }
        if (ReplacesHighestPrice && MostExpensiveBox() is >= 0 and var mostExpensive)
            TurnIntoVideoSlot(mostExpensive);
    }

    /// <summary>The number of the most expensive locked tray, the last one if prices are equal; -1 if none costs coins.</summary>
    int MostExpensiveBox()
    {
        var found = -1;
        for (var i = 0; i < Math.Min(mainBoxes.Length, FirstcommitBoxIndex); i++)
            if (mainBoxes[i] is { isNoUseBox: false, IsUnlock: false, boxUnlockState: BoxUnlockState.CoinUnlock } box
                && (found < 0 || box.unlockParam >= mainBoxes[found].unlockParam))
                found = i;
        return found;
    }

    void TurnIntoVideoSlot(int index)
    {
        RememberVideoSlot(index);
        mainBoxes[index].ChangToVideoUnlock();
        Data.haveComChangeVideo = Grade;
    }

    void RememberVideoSlot(int index)
    {
        if (!Data.curLevelRVideoBoxIndex.Contains(index))
            Data.curLevelRVideoBoxIndex.Add(index);
    }
}
