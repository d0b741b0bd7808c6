namespace Zoqa.Level;

/// <summary>The saved state of an event's levels.</summary>
public class ActivityLevelControlDataBase : CardSupplyData
{
    /// <summary>The number of the current level, from 1. When all are passed, one more than the number of levels.</summary>
    public int curLevelIndex = 1;
    public int curGrade;

    /// <summary>The highest grade of this level whose reward the player has received.</summary>
    public int maxGrade;
    public int curExp;

    /// <summary>The grade whose reward the player has received but not seen yet; 0 if there is none.</summary>
    public int unseenGrade;

    /// <summary>1 if the next visit starts a new level, and first shows what is new in it.</summary>
    public int isNeedShowRewardUI = 1;

    /// <summary>Whether the player still has to be shown what is new in the level.</summary>
    public bool hasNews;
    public List<string> milkteaProInfo = [];
    public List<string> boxStateInfo = [];

    public bool hasUseFreeFresh;
}
