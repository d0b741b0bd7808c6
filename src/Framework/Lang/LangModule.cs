using System.Globalization;

namespace GameFrame;

/// <summary>Holds the player's language and the game's texts.</summary>
public sealed class LangModule : GameFrameModule
{
    const string ChosenLanguage = "ELangType";

    /// <summary>
    /// The languages of devices: their name in the system, and the language of the game. Either can be missing. The index is the
    /// language's code in <see cref="IDeviceServices.LocaleLanguageCode"/>.
    /// </summary>
    internal static readonly (string? System, ELangType? Game)[] DeviceLanguages =
    [
        ("en", ELangType.EN), ("zh", ELangType.ZH_CN), (null, ELangType.ZH_TW), ("fr", ELangType.Fr), ("it", ELangType.It),
        ("de", ELangType.Ge), ("es", ELangType.SP), (null, ELangType.SP), ("nl", ELangType.Nl), ("ru", ELangType.RU),
        ("ko", ELangType.KO), ("ja", ELangType.JA), ("hu", ELangType.Hu), ("pt", ELangType.Po), ("ar", ELangType.AR),
        ("nb", ELangType.Nb), ("pl", ELangType.PL), ("tr", ELangType.Tr), (null, null), ("ro", ELangType.Ro),
        (null, null), (null, null), ("id", ELangType.In), ("vi", ELangType.Vi), (null, null),
        ("ms", ELangType.Ma), ("th", ELangType.Th), ("sv", ELangType.Sv), ("fi", ELangType.Fi), ("cs", ELangType.Cs),
    ];

    static readonly string[] emptyImageData = ["", ""];

    Dictionary<string, LangData>? langDataDic;
    Dictionary<string, ImageData>? imageDataDic;

    /// <summary>
    /// Raised when the player has chosen another language, or texts were replaced. Everything that shows a text has to update it.
    /// </summary>
    public static event Action? LanguageChanged;

    /// <summary>The current language.</summary>
    public static ELangType LangTypeStatic
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = value;
            TMPFontRecord.Update();
        }
    } = ELangType.EN;

    public static bool IsChinese => LangTypeStatic is ELangType.ZH_CN or ELangType.ZH_TW;

    /// <summary>Language for players whose own language the build does not contain.</summary>
    public static ELangType DefaultLangTypeStatic { get; private set; } = ELangType.EN;

    /// <summary>
    /// Whether the game starts in the device's language instead of the player's choice. Ends when the player chooses a language.
    /// </summary>
    public static bool IgnoresSavedChoice { get; set; }

    public static LocalELangLibrary LocalLangLibraryStatic { get; private set; } = LocalELangLibrary.EN;

    /// <summary>Whether the device and the game are both set to Simplified Chinese.</summary>
    public static bool IsChinaPhone { get; private set; } = true;

    public override int Priority => 30;

    /// <summary>
    /// The current language. Setting it updates all texts and saves the choice. If the build does not contain the language, the
    /// default is used.
    /// </summary>
    public ELangType LangType
    {
        get => LangTypeStatic;
        set
        {
            if (!IsInBuild(value))
            {
                CLog.LangLog("当前选择的语言，本地没有相应的语言库，即将使用默认语言");
                value = DefaultLangTypeStatic;
            }
            if (value == LangTypeStatic)
                return;
            LangTypeStatic = value;
            IgnoresSavedChoice = false;
            LanguageChanged?.Invoke();
            UserDataPrefs.SetInt(ChosenLanguage, (int)value);
            UserDataPrefs.OnSave();
            CLog.LangLog($"主动设置语言={value}");
        }
    }

    /// <summary>The language after the current one, among those that the build contains.</summary>
    public ELangType NextLanguage
    {
        get
        {
            var languages = Enum.GetValues<ELangType>();
            return languages.Skip((int)LangType + 1).Concat(languages).First(IsInBuild);
        }
    }

    public void SwitchToNextLanguage() => LangType = NextLanguage;

    /// <summary>
    /// Sets the language at the start: the player's choice, even if the build does not contain it. Without a choice, uses the
    /// language of the device, or the default if the build does not contain that.
    /// </summary>
    public static ELangType GetAPPLangType(LocalELangLibrary library, ELangType defaultLang)
    {
        if (AppSetting.PSetting is { } release && release.VerifyLangValue())
        {
            library = release.LangLibrary;
            defaultLang = release.DefaultLang;
            CLog.LangLog($"使用工程配置文件里面填写的语言设置：DefaultLang=[{defaultLang}] LangLibrary=[{library}]");
        }
        LocalLangLibraryStatic = library;
        DefaultLangTypeStatic = defaultLang;
        var chosen = IgnoresSavedChoice ? -1 : UserDataPrefs.GetInt(ChosenLanguage, -1);
        LangTypeStatic = Enum.IsDefined((ELangType)chosen) ? (ELangType)chosen : LanguageOfDevice();
        CLog.LangLog($"APP语言环境为:{LangTypeStatic}");
        return LangTypeStatic;
    }

    /// <summary>Reads a language that somebody has typed, such as "zh-CN", "zh_cn" or "ZH".</summary>
    /// <returns>Its name in the system, such as "zh-CN".</returns>
    /// <exception cref="FormatException">There is no such language.</exception>
    public static string ReadSystemName(string text)
    {
        var parts = text.ToUpperInvariant().Split('-', '_');
        parts[0] = parts[0].ToLowerInvariant();
        return Array.Exists(DeviceLanguages, language => language.System == parts[0])
            ? string.Join('-', parts)
            : throw new FormatException($"There is no language '{text}'; try en or zh-CN");
    }

    public static bool CheckIsChinaPhone() =>
        IsChinaPhone &= GlobalData.Device.SystemLanguage == 1 && LangTypeStatic == ELangType.ZH_CN;

    /// <summary>Called once, when the settings and the device's services are available.</summary>
    public void SetLocalLangLibrary(LocalELangLibrary library, ELangType defaultLang)
    {
        GetAPPLangType(library, defaultLang);
        CheckIsChinaPhone();
    }

    public override void Shutdown() => langDataDic = null;

    /// <summary>Returns the text in the current language, or the key if there is no text.</summary>
    public string Get(string? key) => BreakLines(Get(key, LangTypeStatic));

    /// <summary>Returns the text as it is written in the table, with "\n" for a line break.</summary>
    public string Get(string? key, ELangType language)
    {
        if (string.IsNullOrEmpty(key))
            return "";
        langDataDic ??= Load<LangData>("LanguageConfig");
        if (langDataDic == null)
            ClientError.Report(ClientError.NoTexts, "多语言集合为空");
        return langDataDic != null && langDataDic.TryGetValue(key, out var text) ? text.Get(language) ?? "" : key;
    }

    public string GetFormat(string key, params object?[] args) => GetFormat(key, LangTypeStatic, args);

    public string GetFormat(string key, ELangType language, params object?[] args)
    {
        var text = BreakLines(Get(key, language));
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, args);
        }
        catch (FormatException)
        {
            CLog.Error($"The text '{key}' in {language} asks for more than the {args.Length} values it gets");
            return text;
        }
    }

    /// <summary>Returns the names of the images for a key, or two empty names if there are none.</summary>
    public string[] GetImageData(string key) => GetImageData(key, LangTypeStatic);

    public string[] GetImageData(string key, ELangType language)
    {
        imageDataDic ??= Load<ImageData>("MLanguageImageConfig");
        return imageDataDic?.GetValueOrDefault(key)?.Get(language) ?? emptyImageData;
    }

    public void SetLangData(Dictionary<string, LangData> texts) => langDataDic = texts;

    public void SetImageData(Dictionary<string, ImageData> images) => imageDataDic = images;

    /// <summary>Replaces texts and images with others, such as a translator's, until the game is restarted.</summary>
    public void ReplaceTexts(IEnumerable<LangServerConfig> texts, IEnumerable<LangImageServerConfig> images)
    {
        ReplaceTexts(langDataDic ??= Load<LangData>("LanguageConfig"), texts);
        ReplaceTexts(imageDataDic ??= Load<ImageData>("MLanguageImageConfig"), images);
        LanguageChanged?.Invoke();
    }

    internal static string BreakLines(string text) => text.Replace("\\n", "\n");

    static ELangType LanguageOfDevice()
    {
        var code = GlobalData.Device.LocaleLanguageCode;
        CLog.LangLog($"系统语言：{code}");
        if (code < 0 || code >= DeviceLanguages.Length || DeviceLanguages[code].Game is not { } language)
            return DefaultLangTypeStatic;
        if (IsInBuild(language))
            return language;
        return language == ELangType.ZH_CN && IsInBuild(ELangType.ZH_TW) ? ELangType.ZH_TW : DefaultLangTypeStatic;
    }

    static bool IsInBuild(ELangType language) => ((int)LocalLangLibraryStatic >> (int)language & 1) != 0;

    static void ReplaceTexts<TRow, T>(Dictionary<string, TRow>? rows, IEnumerable<BasicLanguageRow<T>> words)
        where TRow : LanguageRow<T>, new() where T : class
    {
        if (rows == null)
            return;
        foreach (var word in words)
        {
            if (!rows.TryGetValue(word.id, out var row))
                rows.Add(word.id, row = new() { id = word.id });
            word.CopyTo(row);
        }
    }

    /// <summary>Returns null while the configuration is not available. In that case, the next access tries again.</summary>
    static Dictionary<string, T>? Load<T>(string table) where T : BaseConfig
    {
        if (ConfigRead.Source == null)
        {
            CLog.Error("Lang:配置文件AB资源为null");
            return null;
        }
        var rows = new Dictionary<string, T>();
        ConfigRead.AddRows(rows, ConfigRead.or<T>(table) ?? []);
        return rows;
    }
}
