namespace Zoqa.Christmas;

// The calendar of the festival: what begins and ends, and what happens to things that the player has not collected.
public sealed partial class ChristmasActControl
{
    /// <summary>The number of levels that are open now, and the time when more will open.</summary>
    public (int Count, long Next) OpenLevels
    {
        get
        {
            if (!IsActive || Settings.ChristmasLevelUnlock is not [var first, var days, var more])
                return default;
            var begin = TimeHelper.ToDateTime(Timeline.FirstStageBeginTime).Date;
            var times = (TimeUtil.LocalNow.Date - begin).Days / Math.Max(1, days);
            return (first + times * more, TimeHelper.ToTimestampLong(begin.AddDays((times + 1) * days)));
        }
    }

    /// <summary>The state of the festival at the given time.</summary>
    public static ChristmasState StateAt(long moment, ZoqaChristmasData times) =>
        !times.isOpen || moment < times.NoticeTime ? ChristmasState.NotStarted
        : moment < times.FirstStageBeginTime ? ChristmasState.Preparing
        : moment < times.SecstageBeginTime ? ChristmasState.ActiveFirst
        : moment < times.EndTime ? ChristmasState.ActiveSec
        : moment < times.EntryCloseTime ? ChristmasState.Ended
        : ChristmasState.Closed;

    protected override FestivalDates ReadDates() => Timeline = new ZoqaChristmasEvent().ReadConfig();

    protected override void UpdateState()
    {
        if (Timeline.isOpen)
            Tree.CheckClock();
        var state = StateAt(TimeUtil.Now, Timeline);
        if (state != ChristmasActState)
            EnterState(state);
    }

    protected override void BeginDay()
    {
        Data.hasSeenShop = false;
        Data.haveGetSignNum_curDay = 0;
        Data.daliyGetDescoCount = 0;
    }

    protected override void Settle() => HandOut(ChristmasState.Closed);

    void EnterState(ChristmasState state)
    {
        ChristmasActState = state;
        ReportBegin();
        HandOut(state);
        CloseEndedParts();
        MsgDispatcher.SendMessage(GlobalEventType.ChristmasActStateChange);
    }

    /// <summary>Reports the beginning of the festival, even if the player cannot visit it yet.</summary>
    void ReportBegin()
    {
        if (!IsActive || Data.isReported)
            return;
        SetFlag(ref Data.isReported);
        AdControl.I.ReportActivityStart(ActivityType.christmas);
    }

    void ReportEnd()
    {
        if (!Data.isReported)
            return;
        Manager.Save(ref Data.isReported, false);
        AdControl.I.ReportActivityComplete(ActivityType.christmas);
    }

    /// <summary>Gives the player what they have not collected in the parts of the festival that have ended.</summary>
    void HandOut(ChristmasState state)
    {
        if (state == ChristmasState.Closed)
            ReportEnd();
        // If the clock was ahead for a while, a part that had ended can be open again, and will end a second time.
        Manager.Save(ref Data.isTreeOver, Data.isTreeOver && state != ChristmasState.ActiveFirst);
        Manager.Save(ref Data.isOver, Data.isOver && state is not (ChristmasState.ActiveFirst or ChristmasState.ActiveSec));
        if (state > ChristmasState.ActiveFirst && !Data.isTreeOver)
        {
            SetFlag(ref Data.isTreeOver);
            GiveLeft(Tree.Close());
        }
        if (state <= ChristmasState.ActiveSec || Data.isOver)
            return;
        SetFlag(ref Data.isOver);
        GiveLeft([.. Socks.Close(), .. Travel.Close()]);
    }

    /// <summary>
    /// Gives the player rewards from parts that have ended. If the gingerbread house is closed too, gingerbread becomes stickers.
    /// </summary>
    internal void GiveLeft(IEnumerable<RewardData> left)
    {
        var given = ItemhControl.I.AddRewards(left);
        if (StateAt(TimeUtil.Now, Timeline) is ChristmasState.NotStarted or ChristmasState.Closed)
            Gifts.ExchangeAndShowLater(given, ItemHConst.Item_Gingerbread, "ChristmasActivityUI_left");
        else
            Gifts.ShowLater(given);
    }

    /// <summary>Closes the screens of the parts that have ended.</summary>
    void CloseEndedParts()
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
