namespace GameFrame;

/// <summary>Services of the device that the framework uses. The defaults describe a device without services.</summary>
public interface IDeviceServices
{
    /// <summary>Code of the system's language, such as 0 for English and 1 for Simplified Chinese.</summary>
    int LocaleLanguageCode => 0;

    /// <summary>
    /// 1 if the system's language is Simplified Chinese, otherwise 0. Only for <see cref="LangModule.CheckIsChinaPhone"/>; to
    /// choose a language, use <see cref="LocaleLanguageCode"/>.
    /// </summary>
    int SystemLanguage => 0;

    bool IsDebugVer => false;

    /// <summary>Whether the player can take short breaks for a reward.</summary>
    bool IsVideoOpen => true;

    int DaysByFirstLaunch => 0;

    /// <summary>Value of a parameter that the operator has set; null or empty if there is none.</summary>
    string? GetOnlineConfigParams(string key) => null;

    /// <summary>Whether a release build may show its log.</summary>
    bool IsSupportLog => false;

    /// <summary>Starts the services.</summary>
    void InitSDK() { }

    /// <summary>Called before the first screen opens.</summary>
    void EngineGameStart() { }

    void StartMineGame(int gameId) { }

    void ReportGMLogOpen() { }

    /// <summary>Shows the player a short message on top of everything else.</summary>
    void ShowToast(string text) { }
}
