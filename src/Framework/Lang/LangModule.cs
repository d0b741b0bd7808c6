using System.Globalization;

namespace GameFrame;

/// <summary>Knows the player's language and the texts of the game in it.</summary>
public sealed class LangModule : GameFrameModule
{
    const string ChosenLanguage = "ELangType";

    /// <summary>The language behind each code of the device; codes without one have no language here.</summary>
    static readonly ELangType?[] languageOfCode =
    [
        ELangType.EN, ELangType.ZH_CN, ELangType.ZH_TW, ELangType.Fr, ELangType.It, ELangType.Ge, ELangType.SP, ELangType.SP,
        ELangType.Nl, ELangType.RU, ELangType.KO, ELangType.JA, ELangType.Hu, ELangType.Po, ELangType.AR, ELangType.Nb,
        ELangType.PL, ELangType.Tr, null, ELangType.Ro, null, null, ELangType.In, ELangType.Vi,
        null, ELangType.Ma, ELangType.Th, ELangType.Sv, ELangType.Fi, ELangType.Cs,
    ];

    static readonly string[] emptyImageData = ["", ""];

    Dictionary<string, LangData>? langDataDic;
    Dictionary<string, ImageData>? imageDataDic;

    /// <summary>Another language was chosen: everything that shows a text shows it anew.</summary>
    public static event Action? LanguageChanged;

    /// <summary>The language of the moment.</summary>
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

    /// <summary>Serves players whose language the build does not ship.</summary>
    public static ELangType DefaultLangTypeStatic { get; private set; } = ELangType.EN;

    public static LocalELangLibrary LocalLangLibraryStatic { get; private set; } = LocalELangLibrary.EN;

    /// <summary>Whether the device and the game both speak Simplified Chinese.</summary>
    public static bool IsChinaPhone { get; private set; } = true;

    public override int Priority => 30;

    /// <summary>Choosing a language shows it at once and keeps it for the next start. One that is not shipped gives the default.</summary>
    public ELangType LangType
    {
        get => LangTypeStatic;
        set
        {
            if (!IsShipped(value))
            {
                CLog.LangLog("当前选择的语言，本地没有相应的语言库，即将使用默认语言");
                value = DefaultLangTypeStatic;
            }
            if (value == LangTypeStatic)
                return;
            LangTypeStatic = value;
            LanguageChanged?.Invoke();
            UserDataPrefs.SetInt(ChosenLanguage, (int)value);
            UserDataPrefs.OnSave();
            CLog.LangLog($"主动设置语言={value}");
        }
    }

    /// <summary>Goes on to the next language that the build ships.</summary>
    public void ChooseNext()
    {
        var languages = Enum.GetValues<ELangType>();
        LangType = languages.Skip((int)LangType + 1).Concat(languages).First(IsShipped);
    }

    /// <summary>The language for a start: what the player chose, else that of the device if it is shipped.</summary>
    public static ELangType GetAPPLangType(LocalELangLibrary library, ELangType defaultLang)
    {
        if (AppSetting.PSetting is { } release && release.VerifyLangValue())
        {
            (library, defaultLang) = (release.LangLibrary, release.DefaultLang);
            CLog.LangLog($"使用工程配置文件里面填写的语言设置：DefaultLang=[{defaultLang}] LangLibrary=[{library}]");
        }
        (LocalLangLibraryStatic, DefaultLangTypeStatic) = (library, defaultLang);
        var chosen = UserDataPrefs.GetInt(ChosenLanguage, -1);
        LangTypeStatic = Enum.IsDefined((ELangType)chosen) ? (ELangType)chosen : LanguageOfDevice();
        CLog.LangLog($"APP语言环境为:{LangTypeStatic}");
        return LangTypeStatic;
    }

    public static bool CheckIsChinaPhone() =>
        IsChinaPhone &= GlobalData.Device.SystemLanguage == 1 && LangTypeStatic == ELangType.ZH_CN;

    /// <summary>Called once, when the settings and the device's services are there.</summary>
    public void SetLocalLangLibrary(LocalELangLibrary library, ELangType defaultLang)
    {
        GetAPPLangType(library, defaultLang);
        CheckIsChinaPhone();
    }

    public override void Shutdown() => langDataDic = null;

    /// <summary>The text of the key, or the key itself when there is none.</summary>
    public string Get(string? key) => BreakLines(Get(key, LangTypeStatic));

    /// <summary>The same as it stands in the table, with "\n" for a line break.</summary>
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

    /// <summary>The pictures of the key: two empty names when there are none.</summary>
    public string[] GetImageData(string key) => GetImageData(key, LangTypeStatic);

    public string[] GetImageData(string key, ELangType language)
    {
        imageDataDic ??= Load<ImageData>("MLanguageImageConfig");
        return imageDataDic?.GetValueOrDefault(key)?.Get(language) ?? emptyImageData;
    }

    public void SetLangData(Dictionary<string, LangData> texts) => langDataDic = texts;

    public void SetImageData(Dictionary<string, ImageData> images) => imageDataDic = images;

    /// <summary>Words from outside take the place of the game's own until it begins anew.</summary>
    public void Take(IEnumerable<LangServerConfig> texts, IEnumerable<LangImageServerConfig> images)
    {
        Take(langDataDic ??= Load<LangData>("LanguageConfig"), texts);
        Take(imageDataDic ??= Load<ImageData>("MLanguageImageConfig"), images);
        LanguageChanged?.Invoke();
    }

    internal static string BreakLines(string text) => text.Replace("\\n", "\n");

    static ELangType LanguageOfDevice()
    {
        var code = GlobalData.Device.LocaleLanguageCode;
        CLog.LangLog($"系统语言：{code}");
        if (code < 0 || code >= languageOfCode.Length || languageOfCode[code] is not { } language)
            return DefaultLangTypeStatic;
        if (IsShipped(language))
            return language;
        return language == ELangType.ZH_CN && IsShipped(ELangType.ZH_TW) ? ELangType.ZH_TW : DefaultLangTypeStatic;
    }

    static bool IsShipped(ELangType language) => ((int)LocalLangLibraryStatic >> (int)language & 1) != 0;

    static void Take<TRow, T>(Dictionary<string, TRow>? rows, IEnumerable<ServerRow<T>> words) where TRow : LanguageRow<T>, new() where T : class
    {
        if (rows == null)
            return;
        foreach (var word in words)
        {
            if (!rows.TryGetValue(word.id, out var row))
                rows.Add(word.id, row = new() { id = word.id });
            word.PutInto(row);
        }
    }

    /// <summary>Null while the configuration is not there yet; the next look-up tries again.</summary>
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
