namespace Zoqa.Activities;

/// <summary>
/// An activity, such as a store or an event. Its conditions in the table decide when it is announced, launched, over and closed.
/// Derived classes add behaviour; see <see cref="ActivityControl.Kinds"/>.
/// </summary>
public class ActivityBase(PubActivityConfig config)
{
    /// <summary>Values of <see cref="PubActivityConfig.launchPopType"/>.</summary>
    const int OpensAlways = 1, OpensAfterLevel = 2;

    readonly ActivityCondition[] notice = ActivityCondition.ParseAll(config.noticeType, config.noticeParams),
        launch = ActivityCondition.ParseAll(config.launchType, config.launchParams),
        over = ActivityCondition.ParseAll(config.overType, config.overParams),
        close = ActivityCondition.ParseAll(config.closeType, config.closeParams);

    public PubActivityConfig Config => config;

    public ActivityItemData Data => ActivityControl.I.GetItemData(config.id);

    public ActivityState State => Data.state;

    public bool IsLaunched => State == ActivityState.Launch;

    /// <summary>When the activity begins, in milliseconds since 1970; 0 if it does not begin on a date.</summary>
    public long LaunchDate => launch is [{ Key: StatisticsEvent.Date } date] ? date.Minimum : 0;

    /// <summary>Text with the time until an announced activity begins; empty if it is not announced, or has no date.</summary>
    public string Countdown
    {
        get
        {
            if (State != ActivityState.Notice || LaunchDate == 0)
                return "";
            var time = TimeHelper.ToDDHHMMSS((int)(Math.Max(0, LaunchDate - TimeUtil.Now) / 1000));
            return config.noticeDes.key == "" ? time : Lang.Text(config.noticeDes.key, time);
        }
    }

    /// <summary>
    /// Whether the screen of the activity should open by itself. It does so once for the announcement and once for the launch.
    /// </summary>
    internal bool ShouldOpenScreen => State switch
    {
        ActivityState.Notice => config.noticeAutoPop == 1 && !Data.noticePop,
        ActivityState.Launch => !Data.launchPop && MayOpenOnStartScreen,
        _ => false,
    };

    bool MayOpenOnStartScreen => config.launchPopType == OpensAlways || (config.launchPopType == OpensAfterLevel && Home.IsBackFromLevel);

    /// <summary>The activities to which this one belongs. If one of them closes, this one closes too.</summary>
    IEnumerable<ActivityBase> Parents => config.parentActivityID.Select(ActivityControl.I.GetActivity<ActivityBase>).OfType<ActivityBase>();

    /// <summary>Whether the conditions for the end are met. Without conditions, the activity never ends.</summary>
    bool ShouldEnd => over.Length > 0 && IsMet(over);

    /// <summary>Whether the conditions for closing are met. Without conditions, the activity never closes.</summary>
    bool ShouldClose => close.Length > 0 && IsMet(close);

    /// <summary>Whether the activity is switched off, or belongs to one that is closed.</summary>
    bool IsDisabled => config.open != 1 || Parents.Any(static parent => parent.State == ActivityState.Close);

    /// <summary>The activities that belong to this one, such as the stores of the shop.</summary>
    public IEnumerable<T> Parts<T>() where T : ActivityBase =>
        ActivityControl.I.All<T>().Where(part => part.Config.parentActivityID.Contains(config.id));

    /// <summary>
    /// Called when the player gets an item. Returns what they get instead, or null if the activity does not change the item.
    /// </summary>
    public virtual IEnumerable<RewardData>? ReplacementFor(RewardData item) => null;

    /// <summary>Shows the opening date. Call it when the player taps a button that has no screen to open yet.</summary>
    public void ShowOpeningDate()
    {
        if (Countdown != "" && TimeHelper.ToDateTime(LaunchDate) is var day)
            ILevelScreen.Current.ShowTip("ChristmasActivityUI_Tip8", LangConfigHelper.GetMonthLangValue(day.Month), day.Day);
    }

    /// <summary>
    /// Called when the game starts. If the conditions have changed since the last time, the activity may start again.
    /// </summary>
    internal void Begin()
    {
        var isPostponed = State == ActivityState.Launch && !IsMet(launch) && IsMet(notice);
        var isRepeated = State == ActivityState.Over && !ShouldEnd && (IsMet(launch) || IsMet(notice));
        if (isPostponed || isRepeated)
            Data.state = ActivityState.Close;
        if (Data.uniqueId != config.uniqueId)
        {
            Data.uniqueId = config.uniqueId;
            Data.LaunchTimeStamp = 0;
            Data.noticePop = false;
            Data.launchPop = false;
            OnReset();
        }
        OnBegin();
        Advance();
    }

    /// <summary>Changes the state until it is the latest one that the conditions allow.</summary>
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

    internal void SendReport(Report report, string? what = null, string? howMany = null) => ReportManager.Send(report, new()
    {
        activity_name = config.activityName.GetValue(ELangType.ZH_CN),
        activity_father_name = string.Join("_", Parents.Select(static parent => parent.Config.activityName.Value)),
        activity_param1 = what,
        activity_param2 = howMany,
    });

    /// <summary>Called when the game starts, while the activity is still in the state of the last session.</summary>
    protected virtual void OnBegin() { }

    /// <summary>Called every second, in every state.</summary>
    protected internal virtual void OnSecond() { }

    protected virtual void OnWarmUp() { }

    protected virtual void OnLaunch() { }

    protected virtual void OnOver() { }

    /// <summary>Called when the activity closes after its end, and when its <c>uniqueId</c> in the table has changed.</summary>
    protected virtual void OnReset() { }

    /// <summary>
    /// The next state, or the current one if nothing changes. Even after a long absence, a launched activity is over before it
    /// closes, unless it is disabled.
    /// </summary>
    ActivityState Next() => State switch
    {
        _ when IsDisabled => ActivityState.Close,
        ActivityState.Close when ShouldClose => ActivityState.Close,
        ActivityState.Close when IsMet(notice) => ActivityState.Notice,
        ActivityState.Close or ActivityState.Notice when IsMet(launch) => ActivityState.Launch,
        ActivityState.Close or ActivityState.Notice or ActivityState.Launch when ShouldEnd => ActivityState.Over,
        _ when ShouldClose => ActivityState.Close,
        var current => current,
    };

    void Enter(ActivityState next)
    {
        var before = State;
        Data.state = next;
        Data.WarmTimeStamp = next == ActivityState.Notice ? TimeUtil.Now : 0;
        Data.LaunchTimeStamp = next == ActivityState.Launch ? TimeUtil.Now : 0;
        switch (next)
        {
            case ActivityState.Notice:
                OnWarmUp();
                SendReport(Report.activity_warmup);
                CommonMsgDispatcher.SendMessage(GlobalEventType.CommonModule_Activity_WarmOnceOnLT, config.id);
                break;
            case ActivityState.Launch:
                OnLaunch();
                SendReport(Report.activity_unlock);
                CommonMsgDispatcher.SendMessage(GlobalEventType.CommonModule_Activity_Lunch, config.id);
                break;
            case ActivityState.Over:
                OnOver();
                SendReport(Report.activity_complete);
                break;
            default:
                Data.noticePop = false;
                Data.launchPop = false;
                if (before == ActivityState.Over)
                    OnReset();
                CommonMsgDispatcher.SendMessage(GlobalEventType.CommonActivity_Close, config.id);
                break;
        }
        ActivityControl.I.Save();
    }

    static bool IsMet(ActivityCondition[] conditions) => Array.TrueForAll(conditions, static condition => condition.IsMet);
}
