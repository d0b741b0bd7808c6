namespace Zoqa.Activities;

/// <summary>
/// An activity on its way: announced, begun, over, closed. What it does then is up to derived classes, which
/// <see cref="ActivityControl"/> knows by their ids.
/// </summary>
public class ActivityBase(PubActivityConfig config)
{
    const int AfterLevel = 2;

    readonly ActivityCondition[] notice = ActivityCondition.ParseAll(config.noticeType, config.noticeParams),
        launch = ActivityCondition.ParseAll(config.launchType, config.launchParams),
        over = ActivityCondition.ParseAll(config.overType, config.overParams),
        close = ActivityCondition.ParseAll(config.closeType, config.closeParams);

    public PubActivityConfig Config => config;

    public ActivityItemData Data => ActivityControl.I.GetItemData(config.id);

    public ActivityState State => Data.state;

    public bool IsLaunched => State == ActivityState.Launch;

    /// <summary>When it begins, if that is a date; 0 otherwise.</summary>
    public long LaunchDate => launch is [{ Key: StatisticsEvent.Date } date] ? date.Least : 0;

    /// <summary>How long an announced one takes to begin, in the operator's words if he has any; otherwise empty.</summary>
    public string Countdown
    {
        get
        {
            if (State != ActivityState.Notice || LaunchDate == 0)
                return "";
            var time = ExtesionMethod.GetMinSecStr_H(Math.Max(0, LaunchDate - TimeUtil.Now), true);
            return config.noticeDes.key == "" ? time : Lang.Text(config.noticeDes.key, time);
        }
    }

    /// <summary>Its screen is to come by itself, once each time.</summary>
    internal bool WantsToBeSeen => State switch
    {
        ActivityState.Notice => config.noticeAutoPop == 1 && !Data.noticePop,
        ActivityState.Launch => !Data.launchPop && (config.launchPopType == 1 || (config.launchPopType == AfterLevel && StartUICtrl.I.IsBackFromLevel)),
        _ => false,
    };

    /// <summary>Those that it is a part of. It closes with them.</summary>
    IEnumerable<ActivityBase> Parents => config.parentActivityID.Select(ActivityControl.I.GetActivity<ActivityBase>).OfType<ActivityBase>();

    /// <summary>Without conditions an activity never ends.</summary>
    bool IsOver => over.Length > 0 && IsMet(over);

    bool IsClosed => close.Length > 0 && IsMet(close);

    /// <summary>What belongs to it, such as the stores of the shop.</summary>
    public IEnumerable<T> Parts<T>() where T : ActivityBase => ActivityControl.I.All<T>().Where(part => part.Config.parentActivityID.Contains(config.id));

    /// <summary>What a thing turns into when the player gets it; null for one that the activity leaves to others.</summary>
    public virtual IEnumerable<RewardData>? Make(RewardData thing) => null;

    /// <summary>Answers a tap on a button that counts down and has nothing to show yet.</summary>
    public void SayWhenItOpens()
    {
        if (Countdown != "" && TimeHelper.ToDateTime(LaunchDate) is var day)
            ILevelScreen.Current.ShowTip("ChristmasActivityUI_Tip8", LangConfigHelper.GetMonthLangValue(day.Month), day.Day);
    }

    /// <summary>The game begins. The conditions may be others than last time.</summary>
    internal void Begin()
    {
        var isMoved = State == ActivityState.Launch && !IsMet(launch) && IsMet(notice)
            || State == ActivityState.Over && !IsOver && (IsMet(launch) || IsMet(notice));
        if (isMoved)
            Data.state = ActivityState.Close;
        if (Data.uniqueId != config.uniqueId)
        {
            (Data.uniqueId, Data.LaunchTimeStamp, Data.noticePop, Data.launchPop) = (config.uniqueId, 0, false, false);
            OnReset();
        }
        OnBegin();
        Advance();
    }

    /// <summary>Goes as far as the conditions allow.</summary>
    internal void Advance()
    {
        while (Next() is var next && next != State)
            Enter(next);
    }

    internal void MarkSeen()
    {
        if (State == ActivityState.Notice)
            Data.noticePop = true;
        else
            Data.launchPop = true;
        ActivityControl.I.Save();
    }

    internal void Tell(Report report, string? what = null, string? howMany = null) => ReportManager.Send(report, new()
    {
        activity_name = config.activityName.GetValue(ELangType.ZH_CN), activity_father_name = string.Join("_", Parents.Select(static parent => parent.Config.activityName.Value)),
        activity_param1 = what, activity_param2 = howMany,
    });

    /// <summary>The game begins, and the activity is where it was last time.</summary>
    protected virtual void OnBegin() { }

    /// <summary>Called every second, whether or not the activity is on.</summary>
    protected internal virtual void OnSecond() { }

    protected virtual void OnWarmUp() { }

    protected virtual void OnLaunch() { }

    protected virtual void OnOver() { }

    /// <summary>It begins anew, or is over for good.</summary>
    protected virtual void OnReset() { }

    /// <summary>Step by step, also for who was away: what has begun is over before it closes.</summary>
    ActivityState Next() => State switch
    {
        _ when config.open != 1 || Array.Exists(config.parentActivityID, static parent => ActivityControl.I.GetActivity<ActivityBase>(parent) is { State: ActivityState.Close }) => ActivityState.Close,
        ActivityState.Close when IsClosed => ActivityState.Close,
        ActivityState.Close when IsMet(notice) => ActivityState.Notice,
        ActivityState.Close or ActivityState.Notice when IsMet(launch) => ActivityState.Launch,
        ActivityState.Close or ActivityState.Notice or ActivityState.Launch when IsOver => ActivityState.Over,
        _ when IsClosed => ActivityState.Close,
        var stays => stays,
    };

    void Enter(ActivityState next)
    {
        var before = State;
        Data.state = next;
        (Data.WarmTimeStamp, Data.LaunchTimeStamp) = (next == ActivityState.Notice ? TimeUtil.Now : 0, next == ActivityState.Launch ? TimeUtil.Now : 0);
        switch (next)
        {
            case ActivityState.Notice:
                OnWarmUp();
                Tell(Report.activity_warmup);
                CommonMsgDispatcher.SendMessage(GlobalEventType.CommonModule_Activity_WarmOnceOnLT, config.id);
                break;
            case ActivityState.Launch:
                OnLaunch();
                Tell(Report.activity_unlock);
                CommonMsgDispatcher.SendMessage(GlobalEventType.CommonModule_Activity_Lunch, config.id);
                break;
            case ActivityState.Over:
                OnOver();
                Tell(Report.activity_complete);
                break;
            default:
                Data.noticePop = Data.launchPop = false;
                if (before == ActivityState.Over)
                    OnReset();
                CommonMsgDispatcher.SendMessage(GlobalEventType.CommonActivity_Close, config.id);
                break;
        }
        ActivityControl.I.Save();
    }

    static bool IsMet(ActivityCondition[] conditions) => Array.TrueForAll(conditions, static condition => condition.IsMet);
}
