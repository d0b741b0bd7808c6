namespace Zoqa.Daily;

/// <summary>What the player did on one day of his calendar.</summary>
public sealed class DayRecord
{
    /// <inheritdoc cref="TimeUtil.Today"/>
    public int day;

    /// <summary>He has taken his pocket money.</summary>
    public bool isWelcomed;

    /// <summary>The stamp card need not come by itself any more.</summary>
    public bool isGreeted;

    /// <summary>How often he has come since he knows the game.</summary>
    public int loginNum;

    public int onlineMins;

    /// <summary>The gifts for staying that he has taken, a bit each.</summary>
    public int onlineState;
}

public sealed class SignInActivityData
{
    /// <summary>On how many days he has played.</summary>
    public int SignInDayNum;

    /// <summary>The last of these days, so that none counts twice: on a flight or with a changed clock one may come again.</summary>
    public List<DayRecord> days = [];

    /// <summary>The beginning of the latest one, in milliseconds.</summary>
    public long LastSignInTime;

    /// <summary>How many stamp cards are full and put away.</summary>
    public int CurReceiveLoopCount;

    /// <summary>What each day of the card has brought; 0 before it was taken.</summary>
    public long[] received = new long[SignInActivityControl.CardDays];

    /// <summary>A gift for somebody who was away for long waits for him.</summary>
    public bool returnBackUser;
}

[ModelRegister(ModelRegister.Game)]
public sealed class SignInActivityManager : DataManager<SignInActivityData>;
