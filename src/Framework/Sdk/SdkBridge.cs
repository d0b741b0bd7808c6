using System.Reflection;
using System.Text.Json.Nodes;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Calls the services of the device by the names of their methods. One object answers all calls.</summary>
public static class SdkBridge
{
    public static object Services { get; set; } = new OfflineServices();

    /// <summary>A service that is missing or fails answers with the type's default, and the log says so.</summary>
    public static T? Call<T>(string method, params object[] args)
    {
        TryCall<T>(method, out var answer, args);
        return answer;
    }

    /// <returns>Whether the service did it.</returns>
    public static bool Call(string method, params object[] args) => TryCall<object>(method, out _, args);

    /// <summary>What a service sends later: the members of a JSON object, as texts. Of anything else there are none.</summary>
    /// <param name="sender">Named in the log when the text makes no sense.</param>
    public static Func<string, string> Read(string sender, string text)
    {
        JsonObject? members = null;
        try
        {
            members = JsonNode.Parse(text) as JsonObject;
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or ArgumentNullException)
        {
        }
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
