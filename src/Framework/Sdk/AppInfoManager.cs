using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Information about the device and the store that the program came from, and the online parameters that the operator sets.
/// </summary>
public static class AppInfoManager
{
    const int MaxParamsSize = 1 << 20;

    /// <summary>The known stores in the order of their numbers, which begin with 1.</summary>
    static readonly string[] stores = ["oppo", "vivo", "xiaomi", "huawei", "google", "toutiao"];

    /// <summary>Parameters whose use has been reported in this run.</summary>
    static readonly ConcurrentDictionary<string, bool> asked = [];

    public static string GetDeviceId() => SdkBridge.Call<string>("getDeviceId") ?? "";

    /// <summary>Store that the program came from, with the number of its branch, such as "huawei3".</summary>
    public static string GetAppChannel() => SdkBridge.Call<string>("getAppChannel") ?? "";

    public static string GetVersionName() => SdkBridge.Call<string>("getVersionName") ?? "";

    /// <summary>Description of the operating system.</summary>
    public static string GetPhoneInfo() => SdkBridge.Call<string>("getPhoneInfo") ?? "";

    /// <summary>Country code of two letters; empty if unknown.</summary>
    public static string GetOsCountryCode() => SdkBridge.Call<string>("getOsCountryCode") ?? "";

    /// <summary>Type of the network: "wifi", "ethernet", or empty without a connection.</summary>
    public static string GetNetworkTypeStatic() => SdkBridge.Call<string>("getNetworkTypeStatic") ?? "";

    /// <summary>Id of the account that the player wants to use; empty for none.</summary>
    public static string GetAccount() => SdkBridge.Call<string>("getAccount") ?? "";

    public static void SetAccount(string words) => SdkBridge.Call("setAccount", words);

    /// <summary>Deletes the device's data about the player, so that the game starts with a new one.</summary>
    public static void ForgetPlayer() => SdkBridge.Call("forgetPlayer");

    /// <summary>Value of an online parameter; empty if it is not set.</summary>
    public static string GetOnlineConfigParams(string param)
    {
        var value = SdkBridge.Call<string>("getOnlineConfigParams", param) ?? "";
        var result = value == "" ? "0" : "1";
        if (asked.TryAdd(param, true))
            MainThread.Post(() => ReportManager.Send(Report.client_online_config_params, new() { parameter_name = param, result = result }));
        return value;
    }

    /// <summary>Downloads the online parameters for this version of the game. If that fails, the last ones stay valid.</summary>
    public static async Task FetchOnlineConfigParams()
    {
        if (HttpManager.VersionFiles is not { } folder)
            return;
        if (await HttpManager.Load(new(folder, "parameters.json"), MaxParamsSize, HttpManager.Timeout) is { } bytes)
            SdkBridge.Call("setOnlineConfigParams", Encoding.UTF8.GetString(bytes));
    }

    /// <summary>All parameters in one text, for the log.</summary>
    public static string GetAllOnlineConfigParamsStatic() => SdkBridge.Call<string>("getAllOnlineConfigParamsStatic") ?? "";

    /// <summary>Numbers of the store and its branch, such as (4, 3) for "huawei3"; (0, 0) if the store is unknown.</summary>
    public static (int Type, int Branch) GetAppChannel_Override()
    {
        var channel = GetAppChannel();
        var store = Array.FindIndex(stores, channel.Contains);
        if (store < 0)
            return (0, 0);
        _ = int.TryParse(channel.Replace(stores[store], ""), CultureInfo.InvariantCulture, out var branch);
        return (store + 1, branch);
    }
}
