namespace Zoqa.Level;

/// <summary>The saved state of a <see cref="CardSupply"/>.</summary>
public class CardSupplyData
{
    /// <summary>Number of cards still to be dealt; -1 before the first level.</summary>
    public int waitCardNum = -1;

    /// <summary>When the wait for new cards began, in milliseconds; 0 if there is no wait.</summary>
    public long startWaitCardTimeSpan;

    /// <summary>Index of the next wait in the online parameters' list of waiting times, if there is one.</summary>
    public int curWaitCardTimeIndex;
}

/// <summary>How many cards a level gets, and when.</summary>
/// <param name="Start">The number of cards at the start of the level.</param>
/// <param name="Refill">The number of cards that arrive after a wait.</param>
/// <param name="WaitSeconds">Seconds per wait, unless the online parameters contain a list of waiting times.</param>
public readonly record struct SupplyAmounts(int Start, int Refill, int WaitSeconds)
{
    /// <summary>The number of cards that arrive if a wait ends because the clock was set back.</summary>
    public int RefillTooEarly { get; init; } = Refill;
}

/// <summary>
/// The cards that a level still has to deal. When they run out, new ones arrive after a wait, which can be longer each time.
/// </summary>
/// <param name="getData">Returns the level's saved data. This is a function because loading replaces the object.</param>
public sealed class CardSupply(Func<CardSupplyData> getData, Func<SupplyAmounts> amounts, Action save)
{
    DynamicIngredientsParamData supplyParam = new();
    float waitElapsed;

    public int WaitCardNum
    {
        get => Math.Max(0, Data.waitCardNum);
        set
        {
            if (Data.waitCardNum == value)
                return;
            Data.waitCardNum = value;
            if (value > 0)
                StopCardWait();
            else
                StartCardWait();
            save();
        }
    }

    /// <summary>Seconds until new cards arrive; 0 if there is no wait.</summary>
    public int CurWaitCardTimeCount { get; private set; }

    CardSupplyData Data => getData();

    bool IsWaiting => Data.startWaitCardTimeSpan > 0;

    int SecondsToWait => supplyParam is { isOpen: true, addCardTimeMins: { Count: > 0 } minutes }
        ? minutes[Math.Clamp(Data.curWaitCardTimeIndex, 0, minutes.Count - 1)] * 60
        : amounts().WaitSeconds;

    /// <summary>Seconds since the wait began; negative if the clock was set back.</summary>
    long SecondsWaited => (TimeUtil.Now - Data.startWaitCardTimeSpan) / 1000;

    /// <summary>Continues with the saved state after loading. Adds cards if there are neither cards nor a wait.</summary>
    public void Open()
    {
        supplyParam = new DynamicIngredientsParam().ReadConfig();
        CatchUp();
        if (!IsWaiting && Data.waitCardNum < 1)
            WaitCardNum = amounts().Refill;
    }

    /// <summary>
    /// Catches up on the time during which <see cref="Update"/> was not called. If the clock was set back, the wait ends.
    /// </summary>
    public void CatchUp()
    {
        if (IsWaiting && SecondsWaited < 0)
            EndWait(amounts().RefillTooEarly);
        else
            SetSecondsLeft(IsWaiting ? SecondsToWait - SecondsWaited : 0);
    }

    /// <summary>Sets the number of cards for the start of a level.</summary>
    public void Reset()
    {
        StopCardWait();
        WaitCardNum = amounts().Start;
    }

    public void AddWaitCardNum(int count) => WaitCardNum = Math.Max(0, WaitCardNum + count);

    /// <summary>Ends the wait because the player got cards in another way. The next wait is short again.</summary>
    public void EndCardWait()
    {
        if (IsWaiting)
            Data.curWaitCardTimeIndex = 0;
        StopCardWait();
    }

    /// <summary>
    /// Counts the wait down by elapsed time, which works even if the clock is set back. The time that the computer has slept is
    /// added from the clock.
    /// </summary>
    public void Update(float realElapsed)
    {
        if (!IsWaiting)
            return;
        waitElapsed += realElapsed;
        if (waitElapsed < 1)
            return;
        var seconds = (int)waitElapsed;
        waitElapsed -= seconds;
        SetSecondsLeft(Math.Min(CurWaitCardTimeCount - seconds, SecondsToWait - SecondsWaited));
    }

    void StartCardWait()
    {
        if (IsWaiting)
            return;
        Data.startWaitCardTimeSpan = TimeUtil.Now;
        waitElapsed = 0;
        SetSecondsLeft(SecondsToWait);
    }

    void StopCardWait()
    {
        Data.startWaitCardTimeSpan = 0;
        SetSecondsLeft(0);
    }

    void SetSecondsLeft(long seconds)
    {
        CurWaitCardTimeCount = (int)Math.Max(0, seconds);
        if (IsWaiting && CurWaitCardTimeCount == 0)
            EndWait(amounts().Refill);
        MsgDispatcher.SendMessage(GlobalEventType.FreshTimerText);
    }

    /// <summary>Adds the new cards. The next wait may be longer.</summary>
    void EndWait(int cards)
    {
        Data.curWaitCardTimeIndex = Math.Min(Data.curWaitCardTimeIndex + 1, Math.Max(0, supplyParam.addCardTimeMins.Count - 1));
        WaitCardNum = cards;
    }
}
