namespace Zoqa.Level;

// The player's visits, and values that are reset each day.
public sealed partial class LevelControl
{
    /// <summary>Whether the game is running for the first time.</summary>
    public bool isFirstEnterGame { get; private set; }

    /// <summary>When the player last left the game, in milliseconds.</summary>
    public long exitTime => Data.exitTime;

    /// <summary>Whether the row of buttons on the left side of the start screen is open.</summary>
    public bool CurStartUIShowSlideState_leftUp
    {
        get => Data.curStartUIShowSlideState_leftUp == 1;
        set => Save(ref Data.curStartUIShowSlideState_leftUp, value ? 1 : 0);
    }

    /// <summary>Whether the row of buttons on the right side of the start screen is open.</summary>
    public bool CurStartUIShowSlideState_rightUp
    {
        get => Data.curStartUIShowSlideState_rightUp == 1;
        set => Save(ref Data.curStartUIShowSlideState_rightUp, value ? 1 : 0);
    }

    /// <summary>Opens the rows of buttons on the first visit of a day.</summary>
    /// <returns>Whether this is the first visit of the day.</returns>
    public bool CheckCurStartUIShowSlideState()
    {
        if (PerDay.IsToday(Data.lastInitStartUIShowSlideTime))
            return false;
        Save(ref Data.lastInitStartUIShowSlideTime, TimeUtil.Now);
        CurStartUIShowSlideState_leftUp = true;
        CurStartUIShowSlideState_rightUp = true;
        return true;
    }
}
