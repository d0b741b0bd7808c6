using System.Globalization;
using System.Text.Json.Nodes;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// The services of a device without network, account and shop: everything stays on this machine, and what it lacks it says to
/// lack. The methods carry the names by which <see cref="SdkBridge"/> calls them.
/// </summary>
public class OfflineServices
{
    const string DeviceId = "device", FirstLaunch = "first-launch";

    /// <summary>In the player's folder: {"ZoqaMapFogParam": "0"}.</summary>
    const string ParameterFile = "parameters.json";

    readonly Lazy<JsonObject> parameters = new(static () =>
        Json.ToObject<JsonObject>(FileManager.ReadFileText(Path.Combine(Platform.UserFolder, ParameterFile))) ?? []);

    /// <summary>What the game reported. Nobody else learns of it.</summary>
    public ReportLog Reports { get; } = new();

    public bool IsTestBuild { get; init; }

    /// <summary>0 is English, 1 and 2 are Simplified and Traditional Chinese; the game ships no other.</summary>
    public int getLocaleLanguageCode() => Platform.Language switch
    {
        "zh-TW" or "zh-HK" => 2,
        ['z', 'h', ..] => 1,
        _ => 0,
    };

    public int getSystemLanguage() => getLocaleLanguageCode() == 1 ? 1 : 0;

    public string getDeviceId() => Kept(DeviceId, static () => Guid.NewGuid().ToString("N"));

    /// <summary>Days on the player's calendar, so that a new one begins when everything else does.</summary>
    public int getDaysByFirstLaunch()
    {
        var first = Kept(FirstLaunch, static () => TimeHelper.Now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));
        return DateTime.TryParse(first, CultureInfo.InvariantCulture, out var day) ? Math.Max(0, (TimeHelper.Now.Date - day).Days) : 0;
    }

    public long getServerTimeStatic() => TimeHelper.NowTimestamp;

    public int getDurationTimeStatic() => (int)Time.RealNow;

    /// <summary>0: there is none.</summary>
    public int getNetworkingStateStatic() => 0;

    public string getAppChannel() => "google";

    /// <summary>Whoever tests the game sets a parameter in a file.</summary>
    public string getOnlineConfigParams(string key) => $"{parameters.Value[key]}";

    public string getAllOnlineConfigParamsStatic() => string.Join(", ", parameters.Value.Select(static parameter => $"{parameter.Key}={parameter.Value}"));

    public bool isDebugVersion() => IsTestBuild;

    public bool isSupportLogStatic() => false;

    public virtual bool isShowVideoStatic() => false;

    public virtual bool isVideoReadyStatic() => false;

    public virtual bool isShowPolicy() => false;

    public virtual bool isShowEvaluate() => false;

    public virtual bool isShowFeedback() => false;

    public bool isShowShare() => false;

    public bool showLogin() => false;

    /// <summary>0: everybody may play.</summary>
    public int getUnderAgeLimitLevelStatic() => 0;

    /// <summary>2 when the device has a page of its own for public notices.</summary>
    public int getAppInfoPageVersion() => 0;

    public void engineGameStart() { }

    public void setGameId(int gameId) { }

    public void onEvent(string name, string label, int count) => Reports.Add(name, count == 1 ? label : $"{label} x{count}");

    public void onEventOnlyOnce(string name, string label) => Reports.AddOnce(name, label, label);

    public void onEventDuration(string name, string label, int milliseconds) => Reports.Add(name, $"{label} {milliseconds} ms");

    public void onNewEvent(string name, string keys) => Reports.Add(name, keys);

    public void onNewEventOnlyOnce(string name, string keys) => Reports.AddOnce(name, keys);

    /// <summary>There are no adverts that nobody asked for.</summary>
    public void showInterstitialResult(string place) { }

    /// <summary>Nothing here can.</summary>
    public void vibrateStatic(long milliseconds, int shakeLevel) { }

    public bool openUrl(string url) => Platform.OpenPage(url);

    public void copyMsgToClipboard(string text) => Platform.ClipboardText = text;

    public string getClipboardMsg() => Platform.ClipboardText;

    public void fileSelectorStatic(string kinds, Action<string> chosen) => FileDialog.Open(kinds, chosen);

    static string Kept(string name, Func<string> make)
    {
        if (Prefs.Get(name) is not "" and var known)
            return known;
        var made = make();
        Prefs.Set(name, made);
        return made;
    }
}
