namespace Zoqa.Common;

/// <summary>A callback for a certain time.</summary>
public sealed class PivotalTimestampEvent(long utcMilliSeconds, Action callback)
{
    public event Action? Action = callback;

    public long PivotalTimestampMilliSeconds => utcMilliSeconds;

    internal void InvokeAction() => Action?.Invoke();
}
