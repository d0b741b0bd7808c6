using Zoqa.Engine;

namespace GameFrame;

static class Answers
{
    /// <summary>Hands the result over when it is there: within this call if it already is.</summary>
    public static async void Answer<T>(this Task<T> work, Action<T>? callback)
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
