namespace GameFrame;

/// <summary>What the framework asks of the device and its services. The defaults are a device without any.</summary>
public interface IDeviceServices
{
    /// <summary>The system's language as the code of the service; 0 is English, 1 Simplified Chinese.</summary>
    int LocaleLanguageCode => 0;

    /// <summary>1 in a region that writes Simplified Chinese.</summary>
    int SystemLanguage => 0;

    bool IsDebugVer => false;

    /// <summary>Whether rewarded videos can be watched.</summary>
    bool IsVideoOpen => true;

    int DaysByFirstLaunch => 0;

    /// <summary>The value that the operator set for a parameter; null or empty when there is none.</summary>
    string? GetOnlineConfigParams(string key) => null;

    /// <summary>Whether a build for players may show its log.</summary>
    bool IsSupportLog => false;

    /// <summary>The services start.</summary>
    void InitSDK() { }

    /// <summary>The first screen is about to open.</summary>
    void EngineGameStart() { }

    void StartMineGame(int gameId) { }

    void ReportGMLogOpen() { }

    /// <summary>A short message to the player, over everything else.</summary>
    void ShowToast(string text) { }
}
