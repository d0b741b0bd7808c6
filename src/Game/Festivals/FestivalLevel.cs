namespace Zoqa.Festivals;

/// <summary>The levels of a festival. They open one after the other while it lasts.</summary>
public abstract class FestivalLevel : GradedEventLevel
{
    /// <summary>The next level is open.</summary>
    public bool IsOpen => !IsPassed && Data.curLevelIndex <= OpenLevels;

    /// <summary>The player had to wait for it, and has not been there yet.</summary>
    public bool HasNewLevel => IsOpen && Data.isHaveUnlockLevelWaitCom == 0;

    /// <summary>How many are open by now; 0 when the festival is over.</summary>
    protected abstract int OpenLevels { get; }

    protected abstract override FestivalLevelData Data { get; }

    public override void Enter()
    {
        Data.isHaveUnlockLevelWaitCom = 1;
        base.Enter();
    }

    protected override void Pay(EventGrade grade)
    {
        base.Pay(grade);
        if (grade.PassesLevel && !IsOpen)
            Data.isHaveUnlockLevelWaitCom = 0;
    }
}
