namespace Zoqa.MoonFair;

/// <summary>A riddle, with its answers in the order in which the player sees them.</summary>
public sealed class LanternRiddle
{
    /// <summary>The number of the riddle in the table; 0 if there is none.</summary>
    public int id;
    public Lang content = new();
    public List<Lang> options = [];
    public Lang answer = new();
}

/// <summary>The saved state of a Moon Fair. It is reset every year.</summary>
public sealed class MidAutumnActData : FestivalLevelData
{
    /// <summary>Above 0 if the player has heard the story of the boat.</summary>
    public int isComActivityMilkChat;

    /// <summary>1 if the player has seen the announcement, which removes its red dot.</summary>
    public int prepareRedPoint;

    /// <summary>1 if the player has visited the stall today, which removes its red dot.</summary>
    public int shopRedPoint;

    /// <summary>The last reported state of the fair.</summary>
    public MidAutumnState reported;

    /// <summary>The riddles that have appeared. They are not drawn again until all others have appeared too.</summary>
    public List<int> answeredLanternRiddles = [];
    public LanternRiddle curLanternRiddle = new();

    /// <summary>The keys of the good wishes in the other lanterns.</summary>
    public List<string> showGreetings = [];

    /// <summary>The index of the lantern with the riddle; -1 if there is none.</summary>
    public int curLanternIdx = -1;

    /// <summary>When the next free lantern coin is available, as a timestamp; -1 before the first.</summary>
    public long nextLanternCoinRefreshTime = -1;

    /// <summary>The index of the chosen answer; -1 if there is none.</summary>
    public int commitedOption = -1;

    /// <summary>The indexes of all answers that the player has tried.</summary>
    public List<int> commitedRecord = [];

    /// <summary>The number of lantern coins that the player got for grades in the shop today.</summary>
    public int daliyLanternCoinCout;
    public bool lanternGuided;

    /// <summary>When the drinks at the fortune sticks were last changed, as a timestamp; 0 before the first day.</summary>
    public long lastGetSignTimeSpan;

    /// <summary>1 if the player has collected the reward of today's stick.</summary>
    public int isHaveGetSign_curDay;

    /// <summary>1 while the reward of a stick waits to be collected.</summary>
    public int isWaitGetSignReward;

    public int curSelectSignID, curSelectSignDescID, curSelectSignMilk;
    public List<int> curUseSignDescIDs = [];

    /// <summary>The drinks to choose from today.</summary>
    public List<int> curDayMilkList = [];

    /// <summary>The key of the lucky drink's name, and its picture.</summary>
    public string curSelectDrinkMilkNameKey = "", curSelectDrinkMilkImgName = "";
}

[ModelRegister(ModelRegister.Game)]
public sealed class MidAutumnActManager : FestivalManager<MidAutumnActData>
{
    protected override void OnLoaded()
    {
        if (data.curLevelIndex < 1)
        {
            data.curLevelIndex = 1;
            data.curGrade = 0;
        }
        data.curGrade = Math.Max(0, data.curGrade);
        data.maxGrade = Math.Max(data.maxGrade, data.curGrade);
    }
}
