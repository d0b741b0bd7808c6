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
/// Services of a device without an app store and its features. <see cref="SdkBridge"/> calls the methods by name.
/// </summary>
public partial class OfflineServices
{
    const string DeviceId = "device", FirstLaunch = "first-launch", FirstVersion = "first-version", TestGroup = "test-group",
        Online = "online-parameters";

    /// <summary>Names of the settings that remember the player's permissions.</summary>
    protected const string Tracking = "tracking", Notices = "notices";

    const string ServicesFile = "services.json";

    /// <summary>Parameters from "parameters.json" in the data folder, such as {"ZoqaMapFogParam": "0"}.</summary>
    readonly Lazy<JsonObject> parameters = new(static () => Read("parameters.json"));

    /// <summary>
    /// "services.json" in the data folder: {"host": "example.org", "account": "secret words"}, or a <see cref="GameDomainInfo"/>.
    /// </summary>
    readonly Lazy<JsonObject> services = new(static () => Read(ServicesFile));

    readonly Lazy<GameDomainInfo> domains;

    JsonObject? online;

    public OfflineServices() => domains = new(() => Json.ToObject<GameDomainInfo>(services.Value.ToJsonString()) ?? new());

    /// <summary>Reports of the game. They stay in this program.</summary>
    public ReportLog Reports { get; } = new();

    public bool IsTestBuild { get; init; }

    protected GameDomainInfo Domains => domains.Value;

    /// <summary>Parameters that the server has set for all players.</summary>
    JsonObject OnlineParameters => online ??= Json.ToObject(Prefs.Get(Online)) as JsonObject ?? [];

    /// <summary>Whether adverts are shown. Only for tests.</summary>
    protected bool HasAdverts => getOnlineConfigParams("adverts") == "1";

    string Host => getGameBizDomainStatic(HttpManager.Game, GameDomainInfo.DefaultBiz);

    static string Version => $"{typeof(OfflineServices).Assembly.GetName().Version}";

    /// <summary>Code of the system's language; 0 for English if <see cref="LangModule"/> does not know the language.</summary>
    public int getLocaleLanguageCode() => Platform.Language switch
    {
        "zh-TW" or "zh-HK" => 2,
        var language => Math.Max(0, Array.FindIndex(LangModule.DeviceLanguages, known => known.System == language.Split('-')[0])),
    };

    public int getSystemLanguage() => getLocaleLanguageCode() == 1 ? 1 : 0;

    /// <summary>
    /// Random id of this device. It consists of digits, because the last ones become part of a new player's name.
    /// </summary>
    public string getDeviceId() => GetOrCreate(DeviceId, static () => RandomNumberGenerator.GetString("0123456789", 32));

    /// <summary>Number of days since the first launch, on the player's calendar.</summary>
    public int getDaysByFirstLaunch()
    {
        var first = GetOrCreate(FirstLaunch, static () => TimeHelper.Now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));
        return DateTime.TryParse(first, CultureInfo.InvariantCulture, out var day) ? Math.Max(0, (TimeHelper.Now.Date - day).Days) : 0;
    }

    public long getServerTimeStatic() => TimeHelper.NowTimestamp;

    public int getDurationTimeStatic() => (int)Time.RealNow;

    /// <summary>0 if the game has no server, otherwise 1.</summary>
    public int getNetworkingStateStatic() => Host == "" ? 0 : 1;

    /// <summary>
    /// Host of a service; empty if the service has none. The service "log" collects the log of the game.
    /// </summary>
    public string getGameBizDomainStatic(string game, string business) =>
        Domains.GetGameDomain(game, business, Enum.TryParse<DType>(getOnlineConfigParams(HttpManager.DomainType), out var type) ? type : DType.RD);

    public string getGameCDNDomainStatic(string key) => Domains.cdn.GetValueOrDefault(key)?.domain ?? "";

    public string getSDKDomain(string service) => Domains.sdk.GetValueOrDefault(service)?.domain ?? "";

    public string getGameNetGroup() => $"{services.Value["group"]}";

    public string getVersionName() => Version;

    /// <summary>Whether the game has not been updated since it was installed.</summary>
    public bool isInstallVersion() => GetOrCreate(FirstVersion, static () => Version) == Version;

    /// <summary>Test group of the player; -1 for none.</summary>
    public int getAppChannelId() => int.TryParse(Prefs.Get(TestGroup), CultureInfo.InvariantCulture, out var group) ? group : -1;

    public void setAppChannelId(int group) => Prefs.Set(TestGroup, $"{group}");

    public string getAppChannel() => "google";

    /// <summary>Value of a parameter, from "parameters.json" or otherwise from the server; empty if it is not set.</summary>
    public string getOnlineConfigParams(string key) => $"{parameters.Value[key] ?? OnlineParameters[key]}";

    public string getAllOnlineConfigParamsStatic() => string.Join(", ", parameters.Value
        .UnionBy(OnlineParameters, static parameter => parameter.Key).Select(static parameter => $"{parameter.Key}={parameter.Value}"));

    /// <summary>Saves the server's parameters, so that they also apply while the game is offline.</summary>
    public void setOnlineConfigParams(string json)
    {
        if (Json.ToObject(json) is not JsonObject sent)
            return;
        // Ignores the parameter that selects the servers: a server that sends the game to another one could never undo it.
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

    /// <summary>Whether the player can sign in to an account.</summary>
    public bool showLogin() => Host != "";

    public string getAccount() => Host == "" ? "" : $"{services.Value["account"]}";

    /// <summary>Saves the account in "services.json".</summary>
    public void setAccount(string words)
    {
        services.Value["account"] = words;
        AtomicFile.Write(Path.Combine(Platform.UserFolder, ServicesFile), Encoding.UTF8.GetBytes(services.Value.ToJsonString()));
    }

    public void forgetPlayer()
    {
        string[] settings =
        [
            DeviceId, FirstLaunch, FirstVersion, TestGroup, Tracking, Notices, Starts, LastStart, NewestVersion, VersionBefore, Online,
            ReportLog.Once, ReportManager.GamesPlayed,
        ];
        foreach (var name in settings)
            Prefs.Set(name, "");
        Prefs.Save();
        if (getAccount() != "")
            setAccount("");
    }

    /// <summary>Does nothing, because achievements are not shared with others.</summary>
    public void gameServiceUnlockAchievements(string id) { }

    public virtual bool gameServiceShowAchievements() => false;

    /// <summary>Whether the player has to prove their identity.</summary>
    public bool checkNeedCertification() => false;

    public virtual bool gameShareDynamicLinks(string link) => false;

    /// <summary>Parameter with which the program was started. It takes the place of a link.</summary>
    public string gameGetCurDynamicLinks() => SDKToolManager.GlobeIntent;

    /// <summary>Minimum age that a game has to show in China; 0 for none.</summary>
    public int getUnderAgeLimitLevelStatic() => getSystemLanguage() == 1 && LangModule.LangTypeStatic == ELangType.ZH_CN ? 8 : 0;

    /// <summary>2 if the device shows the legal notices on a separate page.</summary>
    public int getAppInfoPageVersion() => 0;

    /// <summary>
    /// Whether adverts may track the player: 1 for yes, 0 for no, -1 if they have not been asked, 2 if there are no adverts.
    /// </summary>
    public int getATTrackStateStatic()
    {
        if (!HasAdverts)
            return 2;
        return int.TryParse(Prefs.Get(Tracking), CultureInfo.InvariantCulture, out var state) ? state : -1;
    }

    /// <summary>1 if the player allows notifications, otherwise 0.</summary>
    public int isAllowedUserNotificationStatic() => Prefs.Get(Notices) == "1" ? 1 : 0;

    public virtual void showAllowedUserATTrackStatic() { }

    public virtual void showAllowedUserNotificationStatic() { }

    public virtual void showUpdateDalogStatic() { }

    /// <summary>Asks again whether adverts may track the player.</summary>
    public void showPreferences() => showAllowedUserATTrackStatic();

    public void setGameId(int gameId) { }

    public void onEvent(string name, string label, int count) => Reports.Add(name, count == 1 ? label : $"{label} x{count}");

    public void onEventOnlyOnce(string name, string label) => Reports.AddOnce(name, label, label);

    public void onEventDuration(string name, string label, int milliseconds) => Reports.Add(name, $"{label} {milliseconds} ms");

    public void onNewEvent(string name, string keys) => Reports.Add(name, keys);

    public void onNewEventOnlyOnce(string name, string keys) => Reports.AddOnce(name, keys);

    public void setUserProperty(string properties, bool isKept) => Reports.Add("player", properties);

    /// <summary>Answers that no short break is shown.</summary>
    public virtual void showInterstitialResult(string place) => AdsManager.showInterstitialResult("""{"result": "0"}""");

    /// <summary>Shows a short break if enough time has passed since the last one; otherwise returns false.</summary>
    public virtual bool showTimerInterstitial(string place) => false;

    public virtual void showBannerStatic(int place) { }

    public virtual void hideBannerStatic() { }

    public virtual float getBannerSizeScale(int place) => 0;

    public virtual bool showAdsStatic(RectTransform place) => false;

    public virtual void removeAdsWidgetStatic(RectTransform place) { }

    /// <summary>1 if there are videos that the player can watch without a reward, otherwise 0.</summary>
    public virtual int getDrawVideoButtonStatusStatic() => 0;

    /// <param name="shakeLevel">Strength from 1 (weak) to 3 (strong).</param>
    public void vibrateStatic(long milliseconds, int shakeLevel)
    {
        const float MaxShakeLevel = 3;
        Platform.Handheld?.Vibrate(shakeLevel / MaxShakeLevel, (int)milliseconds);
    }

    public bool canVibrate()
    {
        Platform.Handheld?.Refresh();
        return Platform.Handheld is { CanVibrate: true };
    }

    /// <summary>Folder of a pack of assets from an app store. There is none, because all assets come with the program.</summary>
    public string getGoogleAssetPath(string moduleName) => "";

    /// <summary>Answers that the pack cannot be downloaded.</summary>
    public void downloadGoogleAsset(string moduleName) => SDKToolManager.downloadGoogleAssetFailCallBack(Json.ToJson(new { moduleName }));

    public long getGoogleAssetTotalSize(string moduleName) => 0;

    public long getGoogleAssetDownloadSize(string moduleName) => 0;

    public bool openUrl(string url) => Platform.OpenPage(url);

    public Texture? createQRcodeSyncStatic(string text) => QrCode.Picture(text);

    public void copyMsgToClipboard(string text) => Platform.ClipboardText = text;

    public string getClipboardMsg() => Platform.ClipboardText;

    /// <summary>Replaces telephone numbers and addresses by "***", because the players may be children.</summary>
    public string checkSensitiveWord(string text) => ContactDetails().Replace(text, "***");

    /// <summary>
    /// Saves a picture in the system's folder for pictures and copies it to the clipboard. Returns the path of the file.
    /// </summary>
    public string sharePicture(byte[] png)
    {
        var file = Path.Combine(Platform.PicturesFolder, $"Zoqa {TimeHelper.Now:yyyy-MM-dd HH.mm.ss}.png");
        Directory.CreateDirectory(Platform.PicturesFolder);
        File.WriteAllBytes(file, png);
        Platform.CopyPicture(png);
        return file;
    }

    public void fileSelectorStatic(string kinds, Action<string> chosen) => FileDialog.Open(kinds, chosen);

    /// <summary>Reads a JSON file of the data folder. Returns an empty object if it is missing or invalid.</summary>
    static JsonObject Read(string file)
    {
        var text = FileManager.ReadFileText(Path.Combine(Platform.UserFolder, file));
        var members = Json.ToObject(text) as JsonObject;
        if (members == null && text != "")
            Log.Warning($"'{file}' in the player's data folder is invalid");
        return members ?? [];
    }

    /// <summary>
    /// Matches web addresses, mail addresses, and numbers of at least seven digits. The names of new players have only six.
    /// </summary>
    [GeneratedRegex(@"(\d[ .-]?){7,}|\S+@\S+|(https?:|www\.)\S+", RegexOptions.IgnoreCase)]
    private static partial Regex ContactDetails();

    static string GetOrCreate(string name, Func<string> make)
    {
        if (Prefs.Get(name) is not "" and var known)
            return known;
        var made = make();
        Prefs.Set(name, made);
        return made;
    }
}
