namespace Zoqa.MoonFair;

/// <summary>The riddle that the player is guessing, with its answers as he sees them.</summary>
public sealed class LanternRiddle
{
    /// <summary>0 for none.</summary>
    public int id;
    public Lang content = new();
    public List<Lang> options = [];
    public Lang answer = new();
}

/// <summary>What is saved of a Moon Fair. Each year's begins anew.</summary>
public sealed class MidAutumnActData : FestivalLevelData
{
    /// <summary>When the fair that this tells of was announced; -1 before the first.</summary>
    public long pretime = -1;

    /// <summary>Above 0 when the story of the boat was told.</summary>
    public int isComActivityMilkChat;

    /// <summary>The last day on which the fair was looked at.</summary>
    public long lastLoginDayTime = -1;

    /// <summary>The player has come far enough.</summary>
    public bool isUnlockAct;

    /// <summary>He was invited today.</summary>
    public bool popBegin;

    /// <summary>1 when its dot has been seen: that the fair comes, and today's of the shop.</summary>
    public int prepareRedPoint, shopRedPoint;

    /// <summary>How far the reports have followed the fair.</summary>
    public MidAutumnState reported;

    /// <summary>Riddles that need not come again before all others have.</summary>
    public List<int> answeredLanternRiddles = [];
    public LanternRiddle curLanternRiddle = new();

    /// <summary>The wishes in the other lanterns.</summary>
    public List<string> showGreetings = [];

    /// <summary>The lantern with the riddle; -1 for none.</summary>
    public int curLanternIdx = -1;

    /// <summary>When the next coin is free.</summary>
    public long nextLanternCoinRefreshTime = -1;

    /// <summary>The answer that stands; -1 for none.</summary>
    public int commitedOption = -1;

    /// <summary>All answers that were tried.</summary>
    public List<int> commitedRecord = [];

    /// <summary>Coins that grades of the shop have brought today.</summary>
    public int daliyLanternCoinCout;
    public bool lanternGuided;

    /// <summary>The last day of the fortune sticks; 0 before the first.</summary>
    public long lastGetSignTimeSpan;

    /// <summary>1 when today's stick is collected, and while it waits for that.</summary>
    public int isHaveGetSign_curDay, isWaitGetSignReward;

    public int curSelectSignID, curSelectSignDescID, curSelectSignMilk;
    public List<int> curUseSignDescIDs = [];

    /// <summary>The drinks to choose from today.</summary>
    public List<int> curDayMilkList = [];

    /// <summary>The lucky drink.</summary>
    public string curSelectDrinkMilkNameKey = "", curSelectDrinkMilkImgName = "";
}

[ModelRegister(ModelRegister.Game)]
public sealed class MidAutumnActManager : DataManager<MidAutumnActData>
{
    /// <summary>Another year's fair begins.</summary>
    public void ClearAndSave()
    {
        data = new();
        Save();
    }

    protected override void OnLoaded()
    {
        if (data.curLevelIndex < 1)
            (data.curLevelIndex, data.curGrade) = (1, 0);
        data.curGrade = Math.Max(0, data.curGrade);
        data.maxGrade = Math.Max(data.maxGrade, data.curGrade);
    }
}
