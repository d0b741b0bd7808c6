using System.Text;
using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>A notification that the player gets at a certain time.</summary>
/// <param name="startTimeStr">Local time by the game's clock, such as "2027-03-10 12:00:00".</param>
public sealed record NotifyData(string notifyId, string content, string startTimeStr)
{
    /// <summary>
    /// Number of days after which the notification is repeated, until <see cref="endTimeStr"/>; 0 for no repetition.
    /// </summary>
    public int repeatType { get; init; }

    public string? endTimeStr { get; init; }

    public string? title { get; init; }

    /// <summary>What the game opens if the notification brings the player back: <see cref="NotifyParams"/> as JSON.</summary>
    public string? mParams { get; init; }
}

/// <summary>What the game opens when a notification brings the player back.</summary>
/// <param name="CM_ACTION">Name of the feature to open.</param>
public sealed record NotifyParams(string? CM_TYPE, string? CM_ACTION, string? CM_DATAFIELD);

/// <summary>Services of the device, such as notifications, vibration, sharing and the clipboard.</summary>
public static partial class SDKToolManager
{
    const int MaxCheckSize = 1 << 16;

    /// <summary>
    /// <see cref="NotifyParams"/> as JSON, from a notification or from the start of the program; empty for none.
    /// </summary>
    public static string GlobeIntent { get; set; } = "";

    /// <summary>UTC time in milliseconds since 1970; below 1 if unknown.</summary>
    public static long GetServerTimeStaticZeroZone() => SdkBridge.Call<long>("getServerTimeStatic");

    /// <summary>Seconds since the program started.</summary>
    public static int GetDurationTimeStatic() => SdkBridge.Call<int>("getDurationTimeStatic");

    /// <summary>Host of the game's server, or of one of its services; empty if there is none.</summary>
    public static string GetGameBizDomainStatic(string game, string business = GameDomainInfo.DefaultBiz) =>
        SdkBridge.Call<string>("getGameBizDomainStatic", game, business) ?? "";

    /// <summary>Letter of the server group that the game uses; empty if unknown.</summary>
    public static string GetGameNetGroup() => SdkBridge.Call<string>("getGameNetGroup") ?? "";

    /// <summary>Host of large files; empty if they are on the game's server.</summary>
    public static string GetGameCDNDomainStatic(string key = "new") => SdkBridge.Call<string>("getGameCDNDomainStatic", key) ?? "";

    /// <summary>0 if the game is offline.</summary>
    public static int GetNetworkingStateStatic() => SdkBridge.Call<int>("getNetworkingStateStatic");

    /// <summary>Whether the device can vibrate, as handheld computers and controllers do.</summary>
    public static bool CanVibrate() => SdkBridge.Call<bool>("canVibrate");

    public static void VibrateStatic(long milliseconds, int shakeLevel) => SdkBridge.Call("vibrateStatic", milliseconds, shakeLevel);

    /// <summary>Reports properties of the player, such as their grade.</summary>
    /// <param name="properties">Names and values as JSON.</param>
    /// <param name="isKept">Whether the properties also apply to later runs.</param>
    public static void SetUserProperty(string properties, bool isKept) => SdkBridge.Call("setUserProperty", properties, isKept);

    /// <summary>Shows the player a short message on top of everything else.</summary>
    public static void ShowToast(string text) => SdkBridge.Call("showToast", text);

    /// <summary>Asks the player whether to leave the game.</summary>
    public static void ShowExitDialog() => SdkBridge.Call("showExitDialog");

    /// <summary>Opens a web page.</summary>
    /// <returns>Whether it opened.</returns>
    public static bool OpenUrl(string url) => SdkBridge.Call<bool>("openUrl", url);

    public static void CopyMsgToClipboard(string text) => SdkBridge.Call("copyMsgToClipboard", text);

    /// <summary>Lets the player share a picture.</summary>
    /// <param name="png">Content of a PNG file.</param>
    /// <returns>Path of the saved picture; empty if the device could not share it.</returns>
    public static string SharePicture(byte[] png) => SdkBridge.Call<string>("sharePicture", png) ?? "";

    /// <summary>Address of the game's web page; empty if there is none.</summary>
    public static string GetHomepage() => SdkBridge.Call<string>("getHomepage") ?? "";

    /// <summary>Converts a text to a QR code. Returns null if the text is too long.</summary>
    public static Texture? CreateQRcode(string text) => SdkBridge.Call<Texture>("createQRcodeSyncStatic", text);

    /// <summary>Schedules a notification. It replaces an earlier one with the same id.</summary>
    public static void CreateNotify(NotifyData notice)
    {
        PermissionMgr.DefineRequestPermission(PermissionType.Push);
        SdkBridge.Call("gameShowDelayNotify", Json.ToJson(notice));
    }

    public static void ClearNotify(string notifyId) => SdkBridge.Call("gameClearLocalNotify", notifyId);

    /// <summary>Content of <see cref="GlobeIntent"/>; null for none.</summary>
    public static NotifyParams? GetNotifyParams() => GlobeIntent == "" ? null : Json.ToObject<NotifyParams>(GlobeIntent);

    /// <summary>Opens the page on which players can follow the game.</summary>
    /// <returns>Whether it opened.</returns>
    public static bool Follow() => SdkBridge.Call<bool>("showFollow");

    /// <summary>Hides the parts of a player's text that others may not read.</summary>
    public static string CheckSensitiveWord(string text) => SdkBridge.Call<string>("checkSensitiveWord", text) ?? text;

    /// <summary>Asks the service "wordcheck" whether others may read a text. Without this service, the answer is yes.</summary>
    public static async Task<bool> CheckThirdSensitiveInfo(string text)
    {
        if (HttpManager.AddressOf(SdkBridge.Call<string>("getSDKDomain", "wordcheck") ?? "") is not { } service)
            return true;
        var answer = await HttpManager.SendBytes(new(service, "wordcheck"), new { checkInfo = text }, MaxCheckSize, HttpManager.Timeout, default, []);
        return Json.ToObject<SensitiveCheckResponse>(Encoding.UTF8.GetString(answer ?? [])) is { code: "200", data.levelFlag: true };
    }

    public static string GetClipboardMsg() => SdkBridge.Call<string>("getClipboardMsg") ?? "";

    /// <summary>Lets the player choose a file.</summary>
    /// <param name="kinds">Extensions of the files to show, such as "png;jpg"; empty for all files.</param>
    /// <param name="chosen">Called in a later frame with the path; empty if the player has chosen none.</param>
    public static void FileSelector(string kinds, Action<string> chosen)
    {
        if (!SdkBridge.Call("fileSelectorStatic", kinds, chosen))
            chosen("");
    }

    sealed record SensitiveCheckResponse(string code, SensitiveCheckData? data);

    /// <param name="levelFlag">Whether others may read the text.</param>
    sealed record SensitiveCheckData(bool levelFlag);
}
