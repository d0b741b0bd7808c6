using Zoqa.Engine;

namespace GameFrame;

/// <summary>Runs somebody's code: when it fails, the log names him and the caller goes on.</summary>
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

    /// <summary>All handlers in order, each on its own.</summary>
    public static void Each<T, TArgs>(T? handlers, TArgs args, Action<T, TArgs> call) where T : Delegate
    {
        if (handlers != null)
            foreach (var handler in Delegate.EnumerateInvocationList(handlers))
                Call(handler, args, call);
    }
}
