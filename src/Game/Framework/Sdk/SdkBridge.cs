using System.Reflection;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Calls the services of the device by the names of their methods. One object answers all calls.</summary>
public static class SdkBridge
{
    public static object Services { get; set; } = new OfflineServices();

    /// <summary>A service that is missing or fails answers with the type's default, and the log says so.</summary>
    public static T? Call<T>(string method, params object[] args)
    {
        try
        {
            var service = Services.GetType().GetMethod(method, Array.ConvertAll(args, static arg => arg.GetType()))
                ?? throw new MissingMethodException(Services.GetType().Name, method);
            return (T?)service.Invoke(Services, BindingFlags.DoNotWrapExceptions, null, args, null);
        }
        catch (Exception error)
        {
            Log.Error("The device's service " + method, error);
            return default;
        }
    }

    public static void Call(string method, params object[] args) => Call<object>(method, args);
}
