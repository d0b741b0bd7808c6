using System.Globalization;

namespace GameFrame;

/// <summary>Facts about the device and the shop that the program came from, and the parameters that the operator sets.</summary>
public static class AppInfoManager
{
    /// <summary>A shop's number is its place, counted from 1.</summary>
    static readonly string[] shops = ["oppo", "vivo", "xiaomi", "huawei", "google", "toutiao"];

    public static string GetDeviceId() => SdkBridge.Call<string>("getDeviceId") ?? "";

    /// <summary>The shop that the program came from, with its branch: "huawei3".</summary>
    public static string GetAppChannel() => SdkBridge.Call<string>("getAppChannel") ?? "";

    public static string GetVersionName() => SdkBridge.Call<string>("getVersionName") ?? "";

    /// <summary>The account that the player wants to play with; empty for none.</summary>
    public static string GetAccount() => SdkBridge.Call<string>("getAccount") ?? "";

    public static void SetAccount(string words) => SdkBridge.Call("setAccount", words);

    /// <summary>Who plays here next is somebody new.</summary>
    public static void ForgetPlayer() => SdkBridge.Call("forgetPlayer");

    /// <summary>Empty when nothing is set.</summary>
    public static string GetOnlineConfigParams(string param) => SdkBridge.Call<string>("getOnlineConfigParams", param) ?? "";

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
