namespace Zoqa.Daily;

/// <summary>What the player has done on one day.</summary>
public sealed class DayRecord
{
    /// <inheritdoc cref="TimeUtil.Today"/>
    public int day;

    /// <summary>Whether the player has taken the pocket money.</summary>
    public bool isWelcomed;

    /// <summary>Whether the stamp card no longer has to open by itself on this day.</summary>
    public bool isGreeted;

    /// <summary>Number of starts on this day, without those during the tutorial.</summary>
    public int loginNum;

    public int onlineMins;

    /// <summary>Bit mask of the gifts for playing time that the player has taken.</summary>
    public int onlineState;
}

public sealed class SignInActivityData
{
    /// <summary>Number of days on which the player has played.</summary>
    public int SignInDayNum;

    /// <summary>
    /// The latest days of play. A date can occur again, because of a flight or a changed clock, and must not count twice.
    /// </summary>
    public List<DayRecord> days = [];

    /// <summary>Time when the latest day was added, in milliseconds since 1970.</summary>
    public long LastSignInTime;

    /// <summary>Number of full stamp cards.</summary>
    public int CurReceiveLoopCount;

    /// <summary>Amount of the reward for each place on the card; 0 if it was not taken yet.</summary>
    public long[] received = new long[SignInActivityControl.CardDays];

    /// <summary>Whether the gift for a return after a long time is waiting.</summary>
    public bool returnBackUser;
}

[ModelRegister(ModelRegister.Game)]
public sealed class SignInActivityManager : DataManager<SignInActivityData>;
