namespace Zoqa.Common;

/// <summary>An asynchronous source of time. It answers each request with one report.</summary>
public abstract class TimeProviderBase
{
    public abstract void RequestServerTimeStamp();

    protected static void ReportSuccess(long utcMilliSeconds) => TimeControl.I.SyncTimeSuccess(utcMilliSeconds);

    protected static void ReportFailure() => TimeControl.I.SyncTimeFail();
}
