namespace Zoqa.Board;

/// <summary>Slots that open for a video, and when a slot asks for coins instead.</summary>
public sealed partial class BoxControl
{
    /// <summary>A grade that nobody has in the first city, where the rules for videos hold.</summary>
    const int AfterFirstCity = 10;

    ZoqaVideoHideParamData videoHideParam = new();
    ZoqaCtrlTipParamData tipParam = new();

    public bool IsCloseStartShowVideo => videoHideParam.IsCloseStartShowVideo && CharacterInfoControl.I.ChaLevel <= 1;

    /// <summary>The props are unlocked by grades instead of from the start.</summary>
    public bool IsCloseItemStartGuide => videoHideParam.IsCloseItemStartGuide;

    public int UnlockMagentGrade => videoHideParam.UnlockMagentGrade;

    public int UnlockArraGrade => videoHideParam.UnlockArraGrade;

    /// <summary>Whether cards like the raised ones glow.</summary>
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

    /// <summary>Whether a tap on a customer's box shows where his cards lie.</summary>
    public bool IsOpenCommitCardTip => tipParam.IsOpenCommitCardTip;

    bool TurnsDearestToVideo => Config.Process?.isOpenCoinBoxAutoRefresh == 1
        || (IsCloseStartShowVideo && Data.haveComChangeVideo < Grade && videoHideParam.coinMaxNBoxToVideo.Contains(Grade));

    static int Grade => CharacterInfoControl.I.ChaGrade;

    void ReadParameters()
    {
        videoHideParam = new ZoqaVideoHideParam().ReadConfig();
        tipParam = new ZoqaCtrlTipParam().ReadConfig();
    }

    /// <summary>Who began with all props and prices keeps them, should later players have to earn them.</summary>
    void CheckProps()
    {
        if (videoHideParam.isOpen)
        {
            // A new one is shown after the drink that came with it.
            if (CharacterInfoControl.I.UnseenGrade == 0)
                CharacterInfoControl.I.CheckItemUnlock();
            return;
        }
        Data.haveComChangeVideo = AfterFirstCity;
        foreach (var prop in PropControl.I.All)
            prop.IsUnlocked = true;
    }

    /// <summary>A city was passed: the next one chooses its video slots anew.</summary>
    public void AfterLevelPass()
    {
        Data.curLevelRVideoBoxIndex.Clear();
        SaveMainBoxes();
    }

    /// <summary>Whether a player who is short of coins is offered some.</summary>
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

    /// <summary>From some grade on the places for customers open as the tables say.</summary>
    public void AfterUpGradeCheckBoxUnlock()
    {
        if (!IsCloseStartShowVideo)
            return;
        for (var i = FirstcommitBoxIndex; i < mainBoxes.Length && Grade >= videoHideParam.topBoxToVideo; i++)
            if (mainBoxes[i] is { isNoUseBox: false, IsUnlock: false } box && box.boxUnlockState != box.originUnlockState)
            {
                if (box.UndoStateChange() == BoxUnlockState.VideoUnlockReceive)
                    KeepVideo(i);
                MsgDispatcher.SendMessage(GlobalEventType.RefreshBoxStateShow, i);
            }
        UpdateMaxCoinBoxState();
    }

    /// <summary>The dearest locked play box opens for a video from now on.</summary>
    public void UpdateMaxCoinBoxState()
    {
        if (!TurnsDearestToVideo || Dearest() is not (>= 0 and var dearest))
            return;
        TurnToVideo(dearest);
        MsgDispatcher.SendMessage(GlobalEventType.RefreshBoxStateShow, dearest);
        SaveMainBoxes();
    }

    void ApplyVideoRules()
    {
        var prices = Config.settingConfig.normalVideoBoxV;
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
                    box.ChangToCoinUnlock(Config.settingConfig.topVideoBoxCoinV);
                    break;
                case BoxUnlockState.VideoUnlock when asksCoins && prices.Length > 0:
                    box.ChangToCoinUnlock(prices[Math.Min(priced++, prices.Length - 1)]);
                    break;
                case BoxUnlockState.VideoUnlockReceive or BoxUnlockState.VideoUnlock:
                    KeepVideo(i);
                    break;
                case BoxUnlockState.CoinUnlock when IsCloseStartShowVideo && isKnown:
                    box.ChangToVideoUnlock();
                    break;
            }
        }
        if (TurnsDearestToVideo && Dearest() is >= 0 and var dearest)
            TurnToVideo(dearest);
    }

    /// <summary>Of equal prices the later slot; -1 when no locked play box costs coins.</summary>
    int Dearest()
    {
        var dearest = -1;
        for (var i = 0; i < Math.Min(mainBoxes.Length, FirstcommitBoxIndex); i++)
            if (mainBoxes[i] is { isNoUseBox: false, IsUnlock: false, boxUnlockState: BoxUnlockState.CoinUnlock } box
                && (dearest < 0 || box.unlockParam >= mainBoxes[dearest].unlockParam))
                dearest = i;
        return dearest;
    }

    void TurnToVideo(int index)
    {
        KeepVideo(index);
        mainBoxes[index].ChangToVideoUnlock();
        Data.haveComChangeVideo = Grade;
    }

    void KeepVideo(int index)
    {
        if (!Data.curLevelRVideoBoxIndex.Contains(index))
            Data.curLevelRVideoBoxIndex.Add(index);
    }
}
