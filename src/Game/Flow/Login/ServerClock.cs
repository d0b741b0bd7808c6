namespace Zoqa.Flow;

/// <summary>The time of the server, so that nobody has tomorrow's gifts by setting his clock, and all his computers have the same day.</summary>
sealed class ServerClock : TimeProviderBase
{
    public override void RequestServerTimeStamp() => _ = Ask(default);

    /// <returns>Whether the server answered.</returns>
    public static async Task<bool> Ask(CancellationToken giveUp)
    {
        var answer = await HttpManager.Send<ResponseServerTime>("", LoginControl.Service + "/sys/nowTime", null, giveUp);
        if (answer is { IsOk: true, Data.nowTime: > 0 })
            ReportSuccess(answer.Data.nowTime);
        else
            ReportFailure();
        return answer.IsOk;
    }
}
