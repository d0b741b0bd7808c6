namespace Zoqa.Engine;

/// <summary>
/// An event that is an object, so that it can be passed on. Listeners are added with += and called in that order. An exception
/// in one of them is logged and does not keep the others from being called.
/// </summary>
public sealed class Signal
{
    Action? listeners;

    public static Signal operator +(Signal signal, Action listener)
    {
        signal.listeners += listener;
        return signal;
    }

    public static Signal operator -(Signal signal, Action listener)
    {
        signal.listeners -= listener;
        return signal;
    }

    public void Clear() => listeners = null;

    public void Raise()
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Safely.Call(listener, static l => l());
    }
}

/// <summary>A <see cref="Signal"/> that passes a value to its listeners.</summary>
public sealed class Signal<T>
{
    Action<T>? listeners;

    public static Signal<T> operator +(Signal<T> signal, Action<T> listener)
    {
        signal.listeners += listener;
        return signal;
    }

    public static Signal<T> operator -(Signal<T> signal, Action<T> listener)
    {
        signal.listeners -= listener;
        return signal;
    }

    public void Clear() => listeners = null;

    public void Raise(T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Safely.Call(listener, value, static (l, v) => l(v));
    }
}
