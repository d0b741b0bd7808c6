namespace Zoqa.Flow;

/// <summary>Asks the server whenever the game's clock wants to know the time. That runs on steadily in between, whoever turns this machine's.</summary>
/// <param name="atLogin">The first answer: the login has asked already.</param>
sealed class ServerClock(long atLogin, CancellationToken end) : TimeProviderBase
{
    /// <summary>Where they begin, in milliseconds. A time outside was sent in another unit, or not at all.</summary>
    const long Year2000 = 946_684_800_000, Year2100 = 4_102_444_800_000;

    long? known = atLogin;
    bool isAsking;

    /// <returns>The server's present in milliseconds; null without an answer that makes sense.</returns>
    public static async Task<long?> Ask(LoginTransmitter server)
    {
        var answer = await server.RequestServerTime();
        if (!answer.IsOk)
            return null;
        if (answer.Data.nowTime is >= Year2000 and <= Year2100 and var now)
            return now;
        CLog.ErrorNoBugly($"The server's time {answer.Data.nowTime} makes no sense");
        return null;
    }

    public override async void RequestServerTimeStamp()
    {
        if (isAsking)
            return;
        isAsking = true;
        var now = known ?? await Ask(new("", end));
        // The game has left the server, or has ended: nobody asks any more.
        if (end.IsCancellationRequested)
            return;
        (known, isAsking) = (null, false);
        if (now is { } time)
            ReportSuccess(time);
        else
            ReportFailure();
    }
}
