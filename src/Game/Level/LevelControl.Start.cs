namespace Zoqa.Level;

/// <summary>How a level begins, goes on and begins anew.</summary>
public sealed partial class LevelControl
{
    /// <summary>The saved records and the tables are there.</summary>
    public void DataCheck()
    {
        MaxOrderNum = new ZoqaCustomerNumParam().ReadConfig().CustomerNum;
        if (CurOrderNum > MaxOrderNum)
            CurOrderNum = MaxOrderNum;
        ReadOrders();
        Supply.Open();
        ReadCustomers();
        CheckLoginDay();
        isNeedRewardRemind = ITutorial.Current.GuideIsOver && IsComLevel;
    }

    /// <summary>The player comes to the shop: to the level that he left, or to a new one.</summary>
    public void EnterLevel()
    {
        Player.CurEnterMaxLevel = Player.ChaLevel;
        if (!isReplayLevel && IsComLevel)
            RestartLevel();
        else
            StartLevel(false);
    }

    /// <summary>Empties the board and draws new orders. The grade stays.</summary>
    public void RestartLevel()
    {
        isNeedResetBox = true;
        StartLevel(true);
    }

    /// <summary>The player gives up: the city begins with its first grade. One that he only visits costs him none.</summary>
    void ILevelModel.RestartLevel()
    {
        if (!IsPassAllLevel && !isReplayLevel)
            Player.RestarCharacterInfo();
        RestartLevel();
        DynamicDiffControl.I.OnRestart();
    }

    public void StartLevel(bool restart)
    {
        Player.UpdateRecordRestarGrade();
        tempDesFillForExp.Clear();
        OpenOrders();
        BoxControl.I.InitConfig();
        isStartGame = true;
        if (isNeedResetBox && (restart || !isReplayLevel))
            BeginAnew();
        else
            GoOn();
        GameControl.I?.Build();
        ILevelScreen.Current.ShowLevel();
        ShowMissedGrade();
    }

    /// <summary>A group that was saved full may have completed a grade: no card on the board will tell.</summary>
    void ShowMissedGrade()
    {
        var missed = tempDesFillForExp.Find(static step => step.Completed != null).Completed;
        tempDesFillForExp.Clear();
        ShowCollectionUI(missed);
    }

    void BeginAnew()
    {
        CLog.Log("游戏重新开始了");
        isNeedResetBox = false;
        (Data.isComLevel, Data.curOrderNum) = (Data.isComLevel && isReplayLevel, OrderCanMaxNum);
        IsNeedAutoPutCards = true;
        BoxControl.I.InitBox();
        ReadCustomers();
        characterImgIndex.AsSpan().Fill(Nobody);
        Supply.Reset();
        RandomOrderInfo(-1, false);
    }

    /// <summary>Goes on where the player left, with orders that the city still knows.</summary>
    void GoOn()
    {
        var orders = milkTeaProParser.dataList;
        if (orders.Count > CurOrderNum)
            orders.RemoveRange(CurOrderNum, orders.Count - CurOrderNum);
        var known = MilkTeas;
        for (var slot = 0; slot < CurOrderNum; slot++)
            if (slot >= orders.Count || !known.Contains(orders[slot].id) || orders[slot].IsComplete)
                RandomOrderInfo(slot, false);
        for (var slot = 0; slot < CurOrderNum; slot++)
            BoardRules.MendSeat(slot);
    }
}
