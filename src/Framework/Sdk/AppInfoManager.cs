using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Facts about the device and the shop that the program came from, and the parameters that the operator sets.</summary>
public static class AppInfoManager
{
    const int LargestParams = 1 << 20;

    /// <summary>A shop's number is its place, counted from 1.</summary>
    static readonly string[] shops = ["oppo", "vivo", "xiaomi", "huawei", "google", "toutiao"];

    /// <summary>Parameters that somebody has asked for in this run.</summary>
    static readonly ConcurrentDictionary<string, bool> asked = [];

    public static string GetDeviceId() => SdkBridge.Call<string>("getDeviceId") ?? "";

    /// <summary>The shop that the program came from, with its branch: "huawei3".</summary>
    public static string GetAppChannel() => SdkBridge.Call<string>("getAppChannel") ?? "";

    public static string GetVersionName() => SdkBridge.Call<string>("getVersionName") ?? "";

    /// <summary>The system, in words.</summary>
    public static string GetPhoneInfo() => SdkBridge.Call<string>("getPhoneInfo") ?? "";

    /// <summary>Two letters; empty when nobody knows.</summary>
    public static string GetOsCountryCode() => SdkBridge.Call<string>("getOsCountryCode") ?? "";

    /// <summary>"wifi", "ethernet", or empty without any.</summary>
    public static string GetNetworkTypeStatic() => SdkBridge.Call<string>("getNetworkTypeStatic") ?? "";

    /// <summary>The account that the player wants to play with; empty for none.</summary>
    public static string GetAccount() => SdkBridge.Call<string>("getAccount") ?? "";

    public static void SetAccount(string words) => SdkBridge.Call("setAccount", words);

    /// <summary>Who plays here next is somebody new.</summary>
    public static void ForgetPlayer() => SdkBridge.Call("forgetPlayer");

    /// <summary>Empty when nothing is set.</summary>
    public static string GetOnlineConfigParams(string param)
    {
        var value = SdkBridge.Call<string>("getOnlineConfigParams", param) ?? "";
        if (asked.TryAdd(param, true))
            MainThread.Post(() => ReportManager.Send(Report.client_online_config_params, new() { parameter_name = param, result = value == "" ? "0" : "1" }));
        return value;
    }

    /// <summary>Fetches what the operator of the server sets for everybody with this version. Without an answer the last ones stay.</summary>
    public static async Task FetchOnlineConfigParams()
    {
        if (HttpManager.VersionFiles is { } folder && await HttpManager.Load(new(folder, "parameters.json"), LargestParams, HttpManager.Patience) is { } bytes)
            SdkBridge.Call("setOnlineConfigParams", Encoding.UTF8.GetString(bytes));
    }

    /// <summary>All parameters in one text, for the log.</summary>
    public static string GetAllOnlineConfigParamsStatic() => SdkBridge.Call<string>("getAllOnlineConfigParamsStatic") ?? "";

    /// <summary>The shop's number and that of its branch, both 0 when unknown: "huawei3" is (4, 3).</summary>
    public static (int Type, int Branch) GetAppChannel_Override()
    {
        var channel = GetAppChannel();
        var shop = Array.FindIndex(shops, channel.Contains);
        if (shop < 0)
            return (0, 0);
        _ = int.TryParse(channel.Replace(shops[shop], ""), CultureInfo.InvariantCulture, out var branch);
        return (shop + 1, branch);
    }
}
