namespace Zoqa.Festivals;

/// <summary>The levels of a festival. They open one after the other while it lasts.</summary>
public abstract class FestivalLevel : GradedEventLevel
{
    /// <summary>Whether the current level is open.</summary>
    public bool IsOpen => !AllPassed && Data.curLevelIndex <= OpenLevels;

    /// <summary>
    /// Whether the current level is open, and the player has not entered it yet. False if it was already open when they passed
    /// the previous one.
    /// </summary>
    public bool HasNewLevel => IsOpen && Data.isHaveUnlockLevelWaitCom == 0;

    public override string RestartText => "FestivalRestarUI_logoText";

    /// <summary>The number of levels that are open now; 0 when the festival is over.</summary>
    protected abstract int OpenLevels { get; }

    protected abstract override FestivalLevelData Data { get; }

    /// <summary>Opens the level, unless the player still has to wait for it.</summary>
    public void Play()
    {
        if (IsOpen)
            TransitionUI.Show(Enter);
    }

    public override void Enter()
    {
        Data.isHaveUnlockLevelWaitCom = 1;
        base.Enter();
    }

    protected override void GiveReward(EventGrade grade)
    {
        base.GiveReward(grade);
        if (grade.PassesLevel && !IsOpen)
            Data.isHaveUnlockLevelWaitCom = 0;
    }
}
