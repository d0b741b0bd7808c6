namespace Zoqa.Level;

/// <summary>What begins anew with every day.</summary>
public sealed partial class LevelControl
{
    /// <summary>Nobody has played here before.</summary>
    public bool isFirstEnterGame { get; private set; }

    /// <summary>When the player was last here.</summary>
    public long exitTime => Data.exitTime;

    /// <summary>The rows of buttons at the sides of the start screen are open.</summary>
    public bool CurStartUIShowSlideState_leftUp
    {
        get => Data.curStartUIShowSlideState_leftUp == 1;
        set => Save(ref Data.curStartUIShowSlideState_leftUp, value ? 1 : 0);
    }

    /// <inheritdoc cref="CurStartUIShowSlideState_leftUp"/>
    public bool CurStartUIShowSlideState_rightUp
    {
        get => Data.curStartUIShowSlideState_rightUp == 1;
        set => Save(ref Data.curStartUIShowSlideState_rightUp, value ? 1 : 0);
    }

    /// <summary>Opens the rows of buttons on the first visit of a day.</summary>
    /// <returns>Whether a day has begun.</returns>
    public bool CheckCurStartUIShowSlideState()
    {
        if (PerDay.IsToday(Data.lastInitStartUIShowSlideTime))
            return false;
        Save(ref Data.lastInitStartUIShowSlideTime, TimeUtil.Now);
        CurStartUIShowSlideState_leftUp = CurStartUIShowSlideState_rightUp = true;
        return true;
    }
}
