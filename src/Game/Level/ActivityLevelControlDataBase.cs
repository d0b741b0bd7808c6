namespace Zoqa.Level;

/// <summary>What an event saves of its levels.</summary>
public class ActivityLevelControlDataBase : CardSupplyData
{
    /// <summary>The level that is played, counted from 1; one more than there are when all are passed.</summary>
    public int curLevelIndex = 1;
    public int curGrade;

    /// <summary>The highest grade of this level that has paid its reward.</summary>
    public int maxGrade;
    public int curExp;

    /// <summary>The grade that has paid, but whose reward the player has not seen yet; 0 for none.</summary>
    public int unseenGrade;

    /// <summary>1 when the next entry begins a new level, and first shows what is new in it.</summary>
    public int isNeedShowRewardUI = 1;

    /// <summary>It has begun, but that was not shown yet.</summary>
    public bool hasNews;
    public List<string> milkteaProInfo = [];
    public List<string> boxStateInfo = [];

    public bool hasUseFreeFresh;
}
