using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace GameFrame;

/// <summary>
/// The services of a device without network, account and shop: everything stays on this machine, and what it lacks it says to
/// lack. The methods carry the names by which <see cref="SdkBridge"/> calls them.
/// </summary>
public partial class OfflineServices
{
    const string DeviceId = "device", FirstLaunch = "first-launch", FirstVersion = "first-version", TestGroup = "test-group", Online = "online-parameters";

    /// <summary>What the player has allowed.</summary>
    protected const string Tracking = "tracking", Notices = "notices";

    const string ServicesFile = "services.json";

    /// <summary>At the place of each code that <see cref="LangModule"/> understands, what systems call that language.</summary>
    static readonly string?[] languages =
    [
        "en", "zh", null, "fr", "it", "de", "es", null, "nl", "ru", "ko", "ja", "hu", "pt", "ar", "nb",
        "pl", "tr", null, "ro", null, null, "id", "vi", null, "ms", "th", "sv", "fi", "cs",
    ];

    /// <summary>In the player's folder: {"ZoqaMapFogParam": "0"}.</summary>
    readonly Lazy<JsonObject> parameters = new(static () => Read("parameters.json"));

    /// <summary>Beside it: {"host": "example.org", "account": "words that only the player knows"}, or a <see cref="GameDomainInfo"/>.</summary>
    readonly Lazy<JsonObject> services = new(static () => Read(ServicesFile));

    readonly Lazy<GameDomainInfo> domains;

    JsonObject? online;

    public OfflineServices() => domains = new(() => Json.ToObject<GameDomainInfo>(services.Value.ToJsonString()) ?? new());

    /// <summary>What the game reported. Nobody else learns of it.</summary>
    public ReportLog Reports { get; } = new();

    public bool IsTestBuild { get; init; }

    protected GameDomainInfo Domains => domains.Value;

    /// <summary>What the server has set for everybody.</summary>
    JsonObject OnlineParameters => online ??= Json.ToObject<JsonObject>(Prefs.Get(Online)) ?? [];

    /// <summary>A test wants to see adverts, and nobody else does.</summary>
    protected bool HasAdverts => getOnlineConfigParams("adverts") == "1";

    string Host => getGameBizDomainStatic(HttpManager.Game, GameDomainInfo.DefaultBiz);

    static string Version => $"{typeof(OfflineServices).Assembly.GetName().Version}";

    /// <summary>English for a language that <see cref="LangModule"/> does not know.</summary>
    public int getLocaleLanguageCode() => Platform.Language switch
    {
        "zh-TW" or "zh-HK" => 2,
        var language => Math.Max(0, Array.IndexOf(languages, language.Split('-')[0])),
    };

    public int getSystemLanguage() => getLocaleLanguageCode() == 1 ? 1 : 0;

    /// <summary>In digits, as a new player is called after the last of them.</summary>
    public string getDeviceId() => Kept(DeviceId, static () => RandomNumberGenerator.GetString("0123456789", 32));

    /// <summary>Days on the player's calendar, so that a new one begins when everything else does.</summary>
    public int getDaysByFirstLaunch()
    {
        var first = Kept(FirstLaunch, static () => TimeHelper.Now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));
        return DateTime.TryParse(first, CultureInfo.InvariantCulture, out var day) ? Math.Max(0, (TimeHelper.Now.Date - day).Days) : 0;
    }

    public long getServerTimeStatic() => TimeHelper.NowTimestamp;

    public int getDurationTimeStatic() => (int)Time.RealNow;

    /// <summary>0: there is none.</summary>
    public int getNetworkingStateStatic() => Host == "" ? 0 : 1;

    /// <summary>Empty for a business without a host of its own. "log" collects what a game with a server logs.</summary>
    public string getGameBizDomainStatic(string game, string business) =>
        Domains.GetGameDomain(game, business, Enum.TryParse<DType>(getOnlineConfigParams(HttpManager.DomainType), out var type) ? type : DType.RD);

    public string getGameCDNDomainStatic(string key) => Domains.cdn.GetValueOrDefault(key)?.domain ?? "";

    public string getSDKDomain(string service) => Domains.sdk.GetValueOrDefault(service)?.domain ?? "";

    public string getGameNetGroup() => $"{services.Value["group"]}";

    public string getVersionName() => Version;

    /// <summary>This copy of the game has not been updated yet: no older version knew its player's group.</summary>
    public bool isInstallVersion() => Kept(FirstVersion, static () => Version) == Version;

    /// <summary>The group of a test that this player belongs to; -1 for none.</summary>
    public int getAppChannelId() => int.TryParse(Prefs.Get(TestGroup), CultureInfo.InvariantCulture, out var group) ? group : -1;

    public void setAppChannelId(int group) => Prefs.Set(TestGroup, $"{group}");

    public string getAppChannel() => "google";

    /// <summary>Whoever tests the game sets a parameter in a file; for all others the server may do so.</summary>
    public string getOnlineConfigParams(string key) => $"{parameters.Value[key] ?? OnlineParameters[key]}";

    public string getAllOnlineConfigParamsStatic() => string.Join(", ", parameters.Value.UnionBy(OnlineParameters, static parameter => parameter.Key).Select(static parameter => $"{parameter.Key}={parameter.Value}"));

    /// <summary>They hold without the server, too.</summary>
    public void setOnlineConfigParams(string json)
    {
        if (Json.ToObject<JsonObject>(json) is not { } sent)
            return;
        // A server that sends the game to another one could never call it back.
        sent.Remove(HttpManager.DomainType);
        online = sent;
        Prefs.Set(Online, sent.ToJsonString());
    }

    public bool isDebugVersion() => IsTestBuild;

    public bool isSupportLogStatic() => false;

    public virtual bool isShowVideoStatic() => false;

    public virtual bool isVideoReadyStatic() => false;

    public virtual bool isShowPolicy() => false;

    public virtual bool isShowEvaluate() => false;

    public virtual bool isShowFeedback() => false;

    public virtual bool isShowFollow() => false;

    public virtual bool isShowShare() => false;

    public virtual string getHomepage() => "";

    /// <summary>There is something to sign in to.</summary>
    public bool showLogin() => Host != "";

    public string getAccount() => Host == "" ? "" : $"{services.Value["account"]}";

    /// <summary>For this run and the next ones.</summary>
    public void setAccount(string words)
    {
        services.Value["account"] = words;
        AtomicFile.Write(Path.Combine(Platform.UserFolder, ServicesFile), Encoding.UTF8.GetBytes(services.Value.ToJsonString()));
    }

    public void forgetPlayer()
    {
        foreach (var kept in (string[])[DeviceId, FirstLaunch, FirstVersion, TestGroup, Tracking, Notices, Starts, LastStart, NewestVersion, VersionBefore, Online, ReportLog.Once, ReportManager.GamesPlayed])
            Prefs.Set(kept, "");
        Prefs.Save();
        if (getAccount() != "")
            setAccount("");
    }

    /// <summary>Nobody else has to know what the player has earned.</summary>
    public void gameServiceUnlockAchievements(string id) { }

    public virtual bool gameServiceShowAchievements() => false;

    /// <summary>Whoever has this machine may play.</summary>
    public bool checkNeedCertification() => false;

    public virtual bool gameShareDynamicLinks(string link) => false;

    /// <summary>A program is led by what it was started with.</summary>
    public string gameGetCurDynamicLinks() => SDKToolManager.GlobeIntent;

    /// <summary>In China a game says for whom it is made. 0: everybody may play.</summary>
    public int getUnderAgeLimitLevelStatic() => getSystemLanguage() == 1 && LangModule.LangTypeStatic == ELangType.ZH_CN ? 8 : 0;

    /// <summary>2 when the device has a page of its own for public notices.</summary>
    public int getAppInfoPageVersion() => 0;

    /// <summary>-1 before the player was asked, 1 once he has allowed it, 0 if not. 2: there are no adverts that could remember him, unless a test invents some.</summary>
    public int getATTrackStateStatic() => !HasAdverts ? 2 : int.TryParse(Prefs.Get(Tracking), CultureInfo.InvariantCulture, out var state) ? state : -1;

    /// <summary>1 when notes may call the player.</summary>
    public int isAllowedUserNotificationStatic() => Prefs.Get(Notices) == "1" ? 1 : 0;

    public virtual void showAllowedUserATTrackStatic() { }

    public virtual void showAllowedUserNotificationStatic() { }

    public virtual void showUpdateDalogStatic() { }

    /// <summary>The player may change his mind.</summary>
    public void showPreferences() => showAllowedUserATTrackStatic();

    public void setGameId(int gameId) { }

    public void onEvent(string name, string label, int count) => Reports.Add(name, count == 1 ? label : $"{label} x{count}");

    public void onEventOnlyOnce(string name, string label) => Reports.AddOnce(name, label, label);

    public void onEventDuration(string name, string label, int milliseconds) => Reports.Add(name, $"{label} {milliseconds} ms");

    public void onNewEvent(string name, string keys) => Reports.Add(name, keys);

    public void onNewEventOnlyOnce(string name, string keys) => Reports.AddOnce(name, keys);

    public void setUserProperty(string properties, bool isKept) => Reports.Add("player", properties);

    /// <summary>Nothing here could be shown.</summary>
    public virtual void showInterstitialResult(string place) => AdsManager.showInterstitialResult("""{"result": "0"}""");

    /// <summary>False when it is not time for one.</summary>
    public virtual bool showTimerInterstitial(string place) => false;

    public virtual void showBannerStatic(int place) { }

    public virtual void hideBannerStatic() { }

    public virtual float getBannerSizeScale(int place) => 0;

    public virtual bool showAdsStatic(RectTransform place) => false;

    public virtual void removeAdsWidgetStatic(RectTransform place) { }

    /// <summary>1 when there are videos to look on.</summary>
    public virtual int getDrawVideoButtonStatusStatic() => 0;

    /// <param name="shakeLevel">From 1, hardly felt, to 3.</param>
    public void vibrateStatic(long milliseconds, int shakeLevel)
    {
        const float Strongest = 3;
        Platform.Handheld?.Vibrate(shakeLevel / Strongest, (int)milliseconds);
    }

    public bool canVibrate()
    {
        Platform.Handheld?.Find();
        return Platform.Handheld is { CanVibrate: true };
    }

    public bool openUrl(string url) => Platform.OpenPage(url);

    public Texture? createQRcodeSyncStatic(string text) => QrCode.Picture(text);

    public void copyMsgToClipboard(string text) => Platform.ClipboardText = text;

    public string getClipboardMsg() => Platform.ClipboardText;

    /// <summary>Strangers learn neither a child's number nor his address.</summary>
    public string checkSensitiveWord(string text) => Contact().Replace(text, "***");

    /// <summary>Any program can paste it, and it lies among the player's pictures.</summary>
    public string sharePicture(byte[] png)
    {
        var file = Path.Combine(Platform.PicturesFolder, $"Zoqa {TimeHelper.Now:yyyy-MM-dd HH.mm.ss}.png");
        Directory.CreateDirectory(Platform.PicturesFolder);
        File.WriteAllBytes(file, png);
        Platform.CopyPicture(png);
        return file;
    }

    public void fileSelectorStatic(string kinds, Action<string> chosen) => FileDialog.Open(kinds, chosen);

    /// <summary>A file that is missing or makes no sense says nothing.</summary>
    static JsonObject Read(string file)
    {
        var text = FileManager.ReadFileText(Path.Combine(Platform.UserFolder, file));
        var members = Json.ToObject<JsonObject>(text);
        if (members == null && text != "")
            Log.Warning($"'{file}' in the player's folder makes no sense");
        return members ?? [];
    }

    /// <summary>Seven digits or more, an address of the web or of mail. New players are called after six.</summary>
    [GeneratedRegex(@"(\d[ .-]?){7,}|\S+@\S+|(https?:|www\.)\S+", RegexOptions.IgnoreCase)]
    private static partial Regex Contact();

    static string Kept(string name, Func<string> make)
    {
        if (Prefs.Get(name) is not "" and var known)
            return known;
        var made = make();
        Prefs.Set(name, made);
        return made;
    }
}
