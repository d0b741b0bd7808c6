namespace Zoqa.Flow;

/// <summary>
/// Gets the server's time for the game's clock. The game's clock does not depend on changes to the computer's clock.
/// </summary>
/// <param name="atLogin">Answer to the first request: the server's time, which the login has already received.</param>
sealed class ServerClock(long atLogin, CancellationToken cancellation) : TimeProviderBase
{
    /// <summary>Range of valid times, in milliseconds since 1970. Other values have the wrong unit or are missing.</summary>
    const long Year2000 = 946_684_800_000, Year2100 = 4_102_444_800_000;

    long? known = atLogin;
    bool isAsking;

    /// <returns>The server's time in milliseconds since 1970; null without a valid answer.</returns>
    public static async Task<long?> RequestTime(LoginTransmitter server)
    {
        var answer = await server.RequestServerTime();
        if (!answer.IsOk)
            return null;
        if (answer.Data.nowTime is >= Year2000 and <= Year2100 and var now)
            return now;
        CLog.ErrorNoBugly($"The server's time {answer.Data.nowTime} is invalid");
        return null;
    }

    public override async void RequestServerTimeStamp()
    {
        if (isAsking)
            return;
        isAsking = true;
        var now = known ?? await RequestTime(new("", cancellation));
        // The game has ended or no longer uses the server. No further request follows, because isAsking stays true.
        if (cancellation.IsCancellationRequested)
            return;
        known = null;
        isAsking = false;
        if (now is { } time)
            ReportSuccess(time);
        else
            ReportFailure();
    }
}
