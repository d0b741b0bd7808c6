using Zoqa.MainMenu;

namespace Zoqa.Christmas;

/// <summary>The calendar of the festival: what begins, and what becomes of things when they end.</summary>
public sealed partial class ChristmasActControl
{
    bool isPlaying;

    /// <summary>How many levels are open by now, and when there will be more.</summary>
    public (int Count, long Next) OpenLevels
    {
        get
        {
            if (!IsActive || Tables.settingConfig.ChristmasLevelUnlock is not [var first, var days, var more])
                return default;
            var begin = TimeHelper.ToDateTime(Timeline.FirstStageBeginTime).Date;
            var times = (TimeUtil.LocalNow.Date - begin).Days / Math.Max(1, days);
            return (first + times * more, TimeHelper.ToTimestampLong(begin.AddDays((times + 1) * days)));
        }
    }

    /// <summary>The state of the festival at a moment.</summary>
    public static ChristmasState StateAt(long moment, ZoqaChristmasData times) =>
        !times.isOpen || moment < times.NoticeTime ? ChristmasState.NotStarted
        : moment < times.FirstStageBeginTime ? ChristmasState.Preparing
        : moment < times.SecstageBeginTime ? ChristmasState.ActiveFirst
        : moment < times.EndTime ? ChristmasState.ActiveSec
        : moment < times.EntryCloseTime ? ChristmasState.Ended
        : ChristmasState.Closed;

    void OnEnterGame(object[] args)
    {
        isPlaying = true;
        ReadConfig();
        OnSecond([]);
    }

    /// <summary>Each year has its own dates.</summary>
    void ReadConfig() => Timeline = new ZoqaChristmasEvent().ReadConfig();

    void OnSecond(object[] args)
    {
        if (!isPlaying)
            return;
        if (Timeline.isOpen)
        {
            BeginSeason();
            BeginDay();
            Tree.CheckClock();
            CheckUnlock();
        }
        var state = StateAt(TimeUtil.Now, Timeline);
        if (state != ChristmasActState)
            GoOn(state);
        Invite();
        Presents.Show(Screens.GetUI<ChristmasActivityUI>() is { IsFree: true });
    }

    void GoOn(ChristmasState state)
    {
        var wasActive = IsActive;
        ChristmasActState = state;
        ReportBegin();
        HandOut(state);
        CloseWhatIsOver();
        if (wasActive && !IsActive && LevelModelChangeCtrl.I.Current == Level)
            ILevelScreen.Current.ShowTip("ChristmasMainFunUI_ended");
        MsgDispatcher.SendMessage(GlobalEventType.ChristmasActStateChange);
    }

    /// <summary>Another winter: nothing of the last one is left but memories. A board that is played is played to its end.</summary>
    void BeginSeason()
    {
        var season = TimeHelper.ToDateTime(Timeline.FirstStageBeginTime).Year;
        if (season == Data.season || LevelModelChangeCtrl.I.Current == Level)
            return;
        if (season < Data.season)
        {
            // The clock is wrong now, or it was before: nobody could play then. The player keeps what he has.
            if (TimeUtil.Now >= GameStatisticsControl.I.Manager.data.firstStartTimeStamp)
                manager.Save(ref Data.season, season);
            return;
        }
        if (Data.season > 0)
            HandOut(ChristmasState.Closed);
        if (StateAt(TimeUtil.Now, Timeline) == ChristmasState.NotStarted)
            return;
        IllustrateControl.I.Remember();
        manager.data = new() { season = season, isUnlockAct = Data.isUnlockAct };
        Save();
    }

    void BeginDay()
    {
        if (!PerDay.IsLaterDay(Data.lastLoginDayTime, Timeline.EntryCloseTime))
            return;
        (Data.lastLoginDayTime, Data.hasSeenShop, Data.popBegin) = (TimeUtil.Now, false, false);
        (Data.haveGetSignNum_curDay, Data.daliyGetDescoCount) = (0, 0);
        Save();
    }

    void CheckUnlock()
    {
        if (Data.isUnlockAct || CharacterInfoControl.I.ChaLevel <= Timeline.UnlockLevel)
            return;
        Note(ref Data.isUnlockAct);
        AdControl.I.ReportActivityUnlock(ActivityType.christmas);
    }

    /// <summary>Once a day.</summary>
    void Invite()
    {
        if (IsActive && IsUnlockAct && !Data.popBegin)
            Home.AddStartUIPopType(StartUIPopType.ChristmasBeginUI);
        else
            Home.RemoveStartUIPopType(StartUIPopType.ChristmasBeginUI);
    }

    /// <summary>Also when somebody plays who may not come yet.</summary>
    void ReportBegin()
    {
        if (!IsActive || Data.isReported)
            return;
        Note(ref Data.isReported);
        AdControl.I.ReportActivityStart(ActivityType.christmas);
    }

    void ReportEnd()
    {
        if (!Data.isReported)
            return;
        manager.Save(ref Data.isReported, false);
        AdControl.I.ReportActivityComplete(ActivityType.christmas);
    }

    /// <summary>What the player has earned but not taken is his, and what nobody can use any more turns into gingerbread.</summary>
    void HandOut(ChristmasState state)
    {
        if (state == ChristmasState.Closed)
            ReportEnd();
        // After a look ahead with another clock there is an end to come again.
        manager.Save(ref Data.isTreeOver, Data.isTreeOver && state != ChristmasState.ActiveFirst);
        manager.Save(ref Data.isOver, Data.isOver && state is not (ChristmasState.ActiveFirst or ChristmasState.ActiveSec));
        if (state > ChristmasState.ActiveFirst && !Data.isTreeOver)
        {
            Note(ref Data.isTreeOver);
            GiveLeft(Tree.Close());
        }
        if (state <= ChristmasState.ActiveSec || Data.isOver)
            return;
        Note(ref Data.isOver);
        GiveLeft([.. Socks.Close(), .. Travel.Close()]);
    }

    /// <summary>Gives what the player has left in the village. When that has gone, so has the gingerbread house.</summary>
    internal void GiveLeft(IEnumerable<RewardData> left)
    {
        var given = ItemhControl.I.AddRewards(left);
        if (StateAt(TimeUtil.Now, Timeline) is ChristmasState.NotStarted or ChristmasState.Closed)
            Presents.ShowLate(given, ItemHConst.Item_Gingerbread, "ChristmasActivityUI_left");
        else
            Presents.ShowLater(given);
    }

    /// <summary>Whoever stays to the last minute finds himself on the square, or at home.</summary>
    void CloseWhatIsOver()
    {
        if (!Tree.IsOpen)
        {
            Screens.Close<ChristmasTreeTipPopUI>();
            Screens.Close<ChristmasTreeUI>();
        }
        if (!Travel.IsOpen)
            Screens.Close<ChristmasTravelUI>();
        if (!IsActive)
        {
            Screens.Close<ChristmasSignRatioUI>();
            Screens.Close<ChristmasSignUI>();
            Screens.Close<ChristmasBeginUI>();
        }
        if (!HasEntry)
            Screens.Close<ChristmasActivityUI>();
        if (ChristmasActState != ChristmasState.Preparing)
            Screens.Close<ChristmasNoticeUI>();
    }
}
