namespace Zoqa.Engine;

/// <summary>Calls code that may fail: exceptions are logged with the object at fault, and the caller continues.</summary>
public static class Safely
{
    public static void Call<T>(T culprit, Action<T> call) where T : notnull =>
        Call(culprit, call, static (culprit, call) => call(culprit));

    public static void Call<T, TArgs>(T culprit, TArgs args, Action<T, TArgs> call) where T : notnull
    {
        try
        {
            call(culprit, args);
        }
        catch (Exception error)
        {
            Log.Error(culprit, error);
        }
    }

    /// <summary>Calls all handlers in order, even if one of them fails.</summary>
    public static void Each<T, TArgs>(T? handlers, TArgs args, Action<T, TArgs> call) where T : Delegate
    {
        if (handlers != null)
            foreach (var handler in Delegate.EnumerateInvocationList(handlers))
                Call(handler, args, call);
    }
}
