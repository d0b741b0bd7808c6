namespace Zoqa.Common;

/// <summary>Something that is due at a moment.</summary>
public sealed class PivotalTimestampEvent(long utcMilliSeconds, Action callback)
{
    public event Action? Action = callback;

    public long PivotalTimestampMilliSeconds => utcMilliSeconds;

    internal void InvokeAction() => Action?.Invoke();
}
