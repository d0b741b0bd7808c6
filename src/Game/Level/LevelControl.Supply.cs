/*
 * Keeps the stock of cards and, once it is used up, a timed wait that ends by refilling it.
 * Setting WaitCardNum starts or stops the wait, and a start time above 0 in the saved data marks
 * it as running. Updata counts the seconds down, while CatchUpWithClock works them out from that
 * start time after loading or a pause. Both pass the result to ShowCardWait, which refills the
 * stock at zero.
 */
namespace Zoqa.Level;

/// <summary>The cards that wait to be dealt. When they are used up new ones come after a while, each time a longer one.</summary>
public sealed partial class LevelControl
{
    DynamicIngredientsParamData supplyParam = new();
    float waitElapsed;

    public int WaitCardNum
    {
        get => Math.Max(0, Data.waitCardNum);
        set
        {
            // Setting 0 again leaves a running wait as it is.
            if (Data.waitCardNum == value)
                return;
            Data.waitCardNum = value;
            if (value > 0)
                StopCardWait();
            else
                StartCardWait();
            OnSave();
        }
    }

    /// <summary>Seconds until new cards come; 0 while nobody waits for them.</summary>
    public int CurWaitCardTimeCount { get; private set; }

    bool IsWaiting => Data.startWaitCardTimeSpan > 0;

    /// <summary>
    /// An index past the end of the table uses the last entry: with minutes [5, 10], index 4 gives
    /// 600 seconds.
    /// </summary>
    int SecondsToWait => supplyParam is { isOpen: true, addCardTimeMins: { Count: > 0 } minutes }
        ? minutes[Math.Clamp(Data.curWaitCardTimeIndex, 0, minutes.Count - 1)] * 60
        : Config.settingConfig.noFoodCardTimer * 60;

    static long Now => NormalTimeHelper.GetCurTimeSpan();

    public void AddWaitCardNum(int count) => WaitCardNum = Math.Max(0, WaitCardNum + count);

    /// <summary>Cards came before their time: the next wait is a short one again.</summary>
    public void EndCardWait()
    {
        // Tested before StopCardWait clears the start time that IsWaiting reads.
        if (IsWaiting)
            Data.curWaitCardTimeIndex = 0;
        StopCardWait();
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        if (!IsWaiting || (waitElapsed += realElapsed) < 1)
            return;
        // The fraction is carried over: 1.3 takes off one second and leaves 0.3.
        var seconds = (int)waitElapsed;
        waitElapsed -= seconds;
        ShowCardWait(CurWaitCardTimeCount - seconds);
    }

    void ReadSupply()
    {
        // Read first, because catching up needs the table through SecondsToWait.
        supplyParam = new DynamicIngredientsParam().ReadConfig();
        if (IsWaiting)
            CatchUpWithClock();
        else if (Data.waitCardNum < 1)
            WaitCardNum = Config.settingConfig.addFoolTimerOver;
        // Removing first keeps a repeated call from registering the handler twice.
        MsgDispatcher.RemoveEventListener(GlobalEventType.GamePause, OnGamePause);
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, OnGamePause);
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.GamePause, OnGamePause);
        base.OnDispose();
    }

    void OnGamePause(object[] args)
    {
        if (args is [false, ..] && IsWaiting)
            CatchUpWithClock();
    }

    /// <summary>The wait goes on while nobody plays. A clock that was set back ends it.</summary>
    void CatchUpWithClock()
    {
        // Milliseconds become seconds: of a 300-second wait, 90,000 ms passed leave 210.
        var passed = (Now - Data.startWaitCardTimeSpan) / 1000;
        ShowCardWait(passed < 0 ? 0 : (int)Math.Max(0, SecondsToWait - passed));
    }

    void StartCardWait()
    {
        if (IsWaiting)
            return;
        // Set before ShowCardWait, so that a wait of 0 seconds ends there at once.
        Data.startWaitCardTimeSpan = Now;
        waitElapsed = 0;
        ShowCardWait(SecondsToWait);
    }

    void StopCardWait()
    {
        Data.startWaitCardTimeSpan = 0;
        ShowCardWait(0);
    }

    void ShowCardWait(int seconds)
    {
        CurWaitCardTimeCount = Math.Max(0, seconds);
        if (IsWaiting && CurWaitCardTimeCount == 0)
        {
            Data.curWaitCardTimeIndex = Math.Min(Data.curWaitCardTimeIndex + 1, Math.Max(0, supplyParam.addCardTimeMins.Count - 1));
            // A positive amount makes the setter clear the start time, so its nested ShowCardWait
            // call skips this block.
            WaitCardNum = Config.settingConfig.addFoolTimerOver;
        }
        MsgDispatcher.SendMessage(GlobalEventType.FreshTimerText);
    }
}
