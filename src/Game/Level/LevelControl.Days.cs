namespace Zoqa.Level;

/// <summary>What begins anew with every day.</summary>
public sealed partial class LevelControl
{
    /// <summary>From this grade on a new day brings a reward.</summary>
    const int LoginRewardGrade = 3;

    /// <summary>Nobody has played here before.</summary>
    public bool isFirstEnterGame { get; private set; }

    /// <summary>The reward of the day was taken, or there is none.</summary>
    public bool hasGetLoginReward { get => Data.isGetLoginReward; set => Save(ref Data.isGetLoginReward, value); }

    /// <summary>The day of the last reward.</summary>
    public long LastEnterTime { get => Data.lastEnterTime; set => Save(ref Data.lastEnterTime, value); }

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

    static long Now => NormalTimeHelper.GetCurTimeSpan();

    /// <summary>The reward of this day counts as taken.</summary>
    public void UpdateLoginTime() => (LastEnterTime, hasGetLoginReward) = (Now, true);

    /// <summary>Opens the rows of buttons on the first visit of a day.</summary>
    public void CheckCurStartUIShowSlideState()
    {
        if (TimeUtil.IsSameDay(Data.lastInitStartUIShowSlideTime, Now))
            return;
        Save(ref Data.lastInitStartUIShowSlideTime, Now);
        if (!CurStartUIShowSlideState_leftUp)
        {
            CurStartUIShowSlideState_leftUp = true;
            MsgDispatcher.SendMessage(GlobalEventType.RefreshStartUISliderHeight, 1);
        }
        if (!CurStartUIShowSlideState_rightUp)
        {
            CurStartUIShowSlideState_rightUp = true;
            MsgDispatcher.SendMessage(GlobalEventType.RefreshStartUISliderHeight, 2);
        }
    }

    /// <summary>A clock that was set back brings no second reward.</summary>
    void CheckLoginDay()
    {
        isFirstEnterGame = LastEnterTime < 1;
        if (!isFirstEnterGame && Now >= LastEnterTime && TimeUtil.IsSameDay(Now, LastEnterTime))
            hasGetLoginReward = true;
        else if (!isFirstEnterGame && Now > LastEnterTime && Player.ChaGrade >= LoginRewardGrade)
            hasGetLoginReward = false;
        else
            UpdateLoginTime();
    }
}
