namespace Zoqa.Common;

/// <summary>A source of time that answers later, each question with one report.</summary>
public abstract class TimeProviderBase
{
    public abstract void RequestServerTimeStamp();

    protected static void ReportSuccess(long utcMilliSeconds) => TimeControl.I.SyncTimeSuccess(utcMilliSeconds);

    protected static void ReportFailure() => TimeControl.I.SyncTimeFail();
}
