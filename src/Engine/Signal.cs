namespace Zoqa.Engine;

/// <summary>
/// An event as a thing: widgets and features offer one, others listen with +=. All listeners are called, in the order
/// they came; an error in one is logged.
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
            World.Guard(listener, static l => l());
    }
}

/// <summary>A <see cref="Signal"/> that says something.</summary>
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
            World.Guard(listener, value, static (l, v) => l(v));
    }
}
