namespace Zoqa.Flow;

/// <summary>The server's time, without a question for each answer: it is as far ahead of this machine's as at the last login.</summary>
sealed class ServerClock(TimeSpan ahead) : TimeProviderBase
{
    /// <summary>A smaller difference is the way of the answer.</summary>
    static readonly TimeSpan least = TimeSpan.FromMinutes(1);

    /// <param name="now">The server's present in milliseconds.</param>
    public static ServerClock At(long now) => new(DateTime.UnixEpoch.AddMilliseconds(now) - DateTime.UtcNow is var ahead && ahead.Duration() > least ? ahead : default);

    public override void RequestServerTimeStamp() => ReportSuccess(TimeUtil.GetLocalUTCTimeStampMilliSecond() + (long)ahead.TotalMilliseconds);
}
