using System.Reflection;
using System.Text.Json.Nodes;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Calls the services of the device, which are methods of a single object, by their names.</summary>
public static class SdkBridge
{
    public static object Services { get; set; } = new OfflineServices();

    /// <summary>
    /// Calls a service and returns its result. If the service is missing or throws, logs an error and returns the default value.
    /// </summary>
    public static T? Call<T>(string method, params object[] args)
    {
        TryCall<T>(method, out var answer, args);
        return answer;
    }

    /// <returns>Whether the service exists and has not thrown.</returns>
    public static bool Call(string method, params object[] args) => TryCall<object>(method, out _, args);

    /// <summary>
    /// Parses a JSON object that a service has sent. The returned function finds a member's text by name; empty if there is none.
    /// </summary>
    /// <param name="sender">Name of the service, for a warning if the text is no JSON object.</param>
    public static Func<string, string> Read(string sender, string text)
    {
        var members = Json.ToObject(text) as JsonObject;
        if (members == null)
            CLog.Warning($"The device's answer '{sender}' is no JSON object");
        return name => $"{members?[name]}";
    }

    static bool TryCall<T>(string method, out T? answer, object[] args)
    {
        answer = default;
        if (AppSetting.IsIgnoreSDK)
            return false;
        try
        {
            var service = Services.GetType().GetMethod(method, Array.ConvertAll(args, static arg => arg.GetType()))
                ?? throw new MissingMethodException(Services.GetType().Name, method);
            answer = (T?)service.Invoke(Services, BindingFlags.DoNotWrapExceptions, null, args, null);
            return true;
        }
        catch (Exception error)
        {
            Log.Error("The device's service " + method, error);
            return false;
        }
    }
}
