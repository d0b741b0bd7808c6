using Zoqa.Engine;

namespace GameFrame;

static class TaskCallbacks
{
    /// <summary>
    /// Calls back with the result of a task: immediately if it is complete, otherwise later. Errors are logged.
    /// </summary>
    public static async void Then<T>(this Task<T> work, Action<T>? callback)
    {
        try
        {
            var result = await work;
            callback?.Invoke(result);
        }
        catch (Exception error)
        {
            Log.Error(callback, error);
        }
    }
}
