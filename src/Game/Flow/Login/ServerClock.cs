namespace Zoqa.Flow;

/// <summary>The server's time, without a question for each answer: it is as far ahead of this machine's as at the last login.</summary>
sealed class ServerClock(TimeSpan ahead) : TimeProviderBase
{
    /// <summary>Where they begin, in milliseconds. A time outside was sent in another unit, or not at all.</summary>
    const long Year2000 = 946_684_800_000, Year2100 = 4_102_444_800_000;

    /// <summary>A smaller difference is the way of the answer.</summary>
    static readonly TimeSpan least = TimeSpan.FromMinutes(1);

    /// <param name="now">The server's present in milliseconds.</param>
    /// <returns>Null for a time that makes no sense.</returns>
    public static ServerClock? At(long now)
    {
        if (now is < Year2000 or > Year2100)
            return null;
        var ahead = DateTime.UnixEpoch.AddMilliseconds(now) - DateTime.UtcNow;
        return new(ahead.Duration() > least ? ahead : default);
    }

    public override void RequestServerTimeStamp() => ReportSuccess(TimeUtil.GetLocalUTCTimeStampMilliSecond() + (long)ahead.TotalMilliseconds);
}
