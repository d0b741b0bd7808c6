using System.Text;
using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>Something that the player is told at its time.</summary>
/// <param name="startTimeStr">On the game's clock and the player's calendar: "2027-03-10 12:00:00".</param>
public sealed record NotifyData(string notifyId, string content, string startTimeStr)
{
    /// <summary>Comes again after so many days, until <see cref="endTimeStr"/>; 0 for once.</summary>
    public int repeatType { get; init; }

    public string? endTimeStr { get; init; }

    public string? title { get; init; }

    /// <summary>Where it leads a player whom it has called: <see cref="NotifyParams"/> as JSON.</summary>
    public string? mParams { get; init; }
}

/// <summary>Why the player has come to the game.</summary>
/// <param name="CM_ACTION">What he wants to see.</param>
public sealed record NotifyParams(string? CM_TYPE, string? CM_ACTION, string? CM_DATAFIELD);

/// <summary>What the device does for the player.</summary>
public static class SDKToolManager
{
    const int LargestCheck = 1 << 16;

    /// <summary>What the player was called with, or what the program was started with; empty for nothing.</summary>
    public static string GlobeIntent { get; set; } = "";

    /// <summary>UTC in milliseconds since 1970; below 1 when nobody knows it.</summary>
    public static long GetServerTimeStaticZeroZone() => SdkBridge.Call<long>("getServerTimeStatic");

    /// <summary>Seconds since the program started.</summary>
    public static int GetDurationTimeStatic() => SdkBridge.Call<int>("getDurationTimeStatic");

    /// <summary>The host of the game's server, or of one of its services; empty when there is none.</summary>
    public static string GetGameBizDomainStatic(string game, string business = GameDomainInfo.DefaultBiz) =>
        SdkBridge.Call<string>("getGameBizDomainStatic", game, business) ?? "";

    /// <summary>Whose servers answer, by a letter; empty when nobody says.</summary>
    public static string GetGameNetGroup() => SdkBridge.Call<string>("getGameNetGroup") ?? "";

    /// <summary>The host of large files; empty when the game's server has them.</summary>
    public static string GetGameCDNDomainStatic(string key = "new") => SdkBridge.Call<string>("getGameCDNDomainStatic", key) ?? "";

    /// <summary>0 without a network.</summary>
    public static int GetNetworkingStateStatic() => SdkBridge.Call<int>("getNetworkingStateStatic");

    /// <summary>Handheld machines and controllers have a motor, most others none.</summary>
    public static bool CanVibrate() => SdkBridge.Call<bool>("canVibrate");

    public static void VibrateStatic(long milliseconds, int shakeLevel) => SdkBridge.Call("vibrateStatic", milliseconds, shakeLevel);

    /// <summary>Says what the player is, beside the reports of what he does.</summary>
    /// <param name="properties">As JSON.</param>
    /// <param name="isKept">For later runs too.</param>
    public static void SetUserProperty(string properties, bool isKept) => SdkBridge.Call("setUserProperty", properties, isKept);

    /// <summary>A short message over everything else.</summary>
    public static void ShowToast(string text) => SdkBridge.Call("showToast", text);

    /// <summary>Asks the player whether to leave the game.</summary>
    public static void ShowExitDialog() => SdkBridge.Call("showExitDialog");

    /// <summary>Shows a page of the web.</summary>
    /// <returns>Whether it opened.</returns>
    public static bool OpenUrl(string url) => SdkBridge.Call<bool>("openUrl", url);

    public static void CopyMsgToClipboard(string text) => SdkBridge.Call("copyMsgToClipboard", text);

    /// <summary>Lets the player send a picture to somebody.</summary>
    /// <param name="png">Encoded.</param>
    /// <returns>The file that holds it; empty when the device could not.</returns>
    public static string SharePicture(byte[] png) => SdkBridge.Call<string>("sharePicture", png) ?? "";

    /// <summary>The game's page on the web; empty when it has none.</summary>
    public static string GetHomepage() => SdkBridge.Call<string>("getHomepage") ?? "";

    /// <summary>A text for cameras; null for one that is too long.</summary>
    public static Texture? CreateQRcode(string text) => SdkBridge.Call<Texture>("createQRcodeSyncStatic", text);

    /// <summary>Tells the player something when it is time for it. Another one of the same id takes its place.</summary>
    public static void CreateNotify(NotifyData notice)
    {
        PermissionMgr.DefineRequestPermission(PermissionType.Push);
        SdkBridge.Call("gameShowDelayNotify", Json.ToJson(notice));
    }

    public static void ClearNotify(string notifyId) => SdkBridge.Call("gameClearLocalNotify", notifyId);

    /// <summary>Null when he came by himself.</summary>
    public static NotifyParams? GetNotifyParams() => GlobeIntent == "" ? null : Json.ToObject<NotifyParams>(GlobeIntent);

    /// <summary>Shows where the player can follow the game.</summary>
    /// <returns>Whether it opened.</returns>
    public static bool Follow() => SdkBridge.Call<bool>("showFollow");

    /// <summary>What others may read of a text that the player has written.</summary>
    public static string CheckSensitiveWord(string text) => SdkBridge.Call<string>("checkSensitiveWord", text) ?? text;

    /// <summary>Asks a service that knows more than this machine whether strangers may read a text; without one they may.</summary>
    public static async Task<bool> CheckThirdSensitiveInfo(string text)
    {
        if (HttpManager.AddressOf(SdkBridge.Call<string>("getSDKDomain", "wordcheck") ?? "") is not { } service)
            return true;
        var answer = await HttpManager.SendBytes(new(service, "wordcheck"), new { checkInfo = text }, LargestCheck, HttpManager.Patience, default, []);
        return Json.ToObject<SensitiveCheckResponse>(Encoding.UTF8.GetString(answer ?? [])) is { code: "200", data.levelFlag: true };
    }

    public static string GetClipboardMsg() => SdkBridge.Call<string>("getClipboardMsg") ?? "";

    /// <param name="kinds">Ends of names that fit, such as "png;jpg"; empty for all files.</param>
    /// <param name="chosen">Told the path in a later frame; empty for none.</param>
    public static void FileSelector(string kinds, Action<string> chosen)
    {
        if (!SdkBridge.Call("fileSelectorStatic", kinds, chosen))
            chosen("");
    }

    sealed record SensitiveCheckResponse(string code, SensitiveCheckData? data);

    /// <param name="levelFlag">There is nothing to say against the text.</param>
    sealed record SensitiveCheckData(bool levelFlag);
}
