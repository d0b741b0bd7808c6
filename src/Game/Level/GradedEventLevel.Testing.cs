namespace Zoqa.Level;

// Developer commands that change the progress in an event.
public abstract partial class GradedEventLevel
{
    /// <summary>Sets the level that the next visit starts. One more than the last level means that all are passed.</summary>
    internal void Skip_GM(int level)
    {
        Data.curLevelIndex = Math.Clamp(level, 1, Levels.Count + 1);
        Data.isNeedShowRewardUI = 1;
        Data.curGrade = AllPassed ? Row.passLevelGrade : FirstGrade;
        Data.maxGrade = Data.curGrade;
        SaveRecord();
    }
}
