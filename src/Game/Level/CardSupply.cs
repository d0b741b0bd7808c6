namespace Zoqa.Level;

/// <summary>What a level saves of the cards that wait to be dealt.</summary>
public class CardSupplyData
{
    /// <summary>-1 before the first level.</summary>
    public int waitCardNum = -1;

    /// <summary>When the wait for cards began; 0 while there is none.</summary>
    public long startWaitCardTimeSpan;
    public int curWaitCardTimeIndex;
}

/// <summary>How many cards a level begins with, how many come after a wait, and how long that is where no list of waits holds.</summary>
public readonly record struct SupplyAmounts(int Start, int Refill, int WaitSeconds)
{
    /// <summary>How many come when a wait ends because the clock was set back.</summary>
    public int RefillTooEarly { get; init; } = Refill;
}

/// <summary>The cards that wait to be dealt. When they are used up new ones come after a while, and later ones may take longer.</summary>
/// <param name="getData">The record of the level, which may be loaded anew.</param>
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

    /// <summary>Seconds until new cards come; 0 while nobody waits for them.</summary>
    public int CurWaitCardTimeCount { get; private set; }

    CardSupplyData Data => getData();

    bool IsWaiting => Data.startWaitCardTimeSpan > 0;

    int SecondsToWait => supplyParam is { isOpen: true, addCardTimeMins: { Count: > 0 } minutes }
        ? minutes[Math.Clamp(Data.curWaitCardTimeIndex, 0, minutes.Count - 1)] * 60
        : amounts().WaitSeconds;

    /// <summary>Less than nothing when the clock was set back.</summary>
    long SecondsWaited => (TimeUtil.Now - Data.startWaitCardTimeSpan) / 1000;

    /// <summary>The saved record is there.</summary>
    public void Open()
    {
        supplyParam = new DynamicIngredientsParam().ReadConfig();
        CatchUp();
        if (!IsWaiting && Data.waitCardNum < 1)
            WaitCardNum = amounts().Refill;
    }

    /// <summary>A wait has gone on while nobody counted. A clock that was set back ends it.</summary>
    public void CatchUp()
    {
        if (IsWaiting && SecondsWaited < 0)
            EndWait(amounts().RefillTooEarly);
        else
            ShowCardWait(IsWaiting ? SecondsToWait - SecondsWaited : 0);
    }

    /// <summary>For a level that begins anew.</summary>
    public void Reset()
    {
        StopCardWait();
        WaitCardNum = amounts().Start;
    }

    public void AddWaitCardNum(int count) => WaitCardNum = Math.Max(0, WaitCardNum + count);

    /// <summary>Cards came before their time: the next wait is a short one again.</summary>
    public void EndCardWait()
    {
        if (IsWaiting)
            Data.curWaitCardTimeIndex = 0;
        StopCardWait();
    }

    /// <summary>Counts frames, so that nothing is lost when the clock is set back; only the clock knows how long the machine has slept.</summary>
    public void Update(float realElapsed)
    {
        if (!IsWaiting || (waitElapsed += realElapsed) < 1)
            return;
        var seconds = (int)waitElapsed;
        waitElapsed -= seconds;
        ShowCardWait(Math.Min(CurWaitCardTimeCount - seconds, SecondsToWait - SecondsWaited));
    }

    void StartCardWait()
    {
        if (IsWaiting)
            return;
        Data.startWaitCardTimeSpan = TimeUtil.Now;
        waitElapsed = 0;
        ShowCardWait(SecondsToWait);
    }

    void StopCardWait()
    {
        Data.startWaitCardTimeSpan = 0;
        ShowCardWait(0);
    }

    void ShowCardWait(long seconds)
    {
        CurWaitCardTimeCount = (int)Math.Max(0, seconds);
        if (IsWaiting && CurWaitCardTimeCount == 0)
            EndWait(amounts().Refill);
        MsgDispatcher.SendMessage(GlobalEventType.FreshTimerText);
    }

    /// <summary>New cards are here. The next ones may take longer.</summary>
    void EndWait(int cards)
    {
        Data.curWaitCardTimeIndex = Math.Min(Data.curWaitCardTimeIndex + 1, Math.Max(0, supplyParam.addCardTimeMins.Count - 1));
        WaitCardNum = cards;
    }
}
