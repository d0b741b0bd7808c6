namespace Zoqa.Level;

/// <summary>What developers may do to the levels of an event.</summary>
public abstract partial class GradedEventLevel
{
    /// <summary>The next visit begins a level anew; one behind the last means that all are passed.</summary>
    internal void Skip_GM(int level)
    {
        (Data.curLevelIndex, Data.isNeedShowRewardUI) = (Math.Clamp(level, 1, Levels.Count + 1), 1);
        Data.curGrade = Data.maxGrade = IsPassed ? Row.passLevelGrade : FirstGrade;
        SaveRecord();
    }
}
