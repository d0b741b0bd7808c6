namespace GameFrame;

/// <summary>Flags of the running program, and the framework's settings by name.</summary>
public static class GlobalData
{
    static bool jumpVideo;
    static bool hideVideo;

    /// <summary>Services of the device. The program that runs the game sets them.</summary>
    public static IDeviceServices Device { get; set; } = new NoServices();

    /// <summary>Raised when the login user id is set, with the old and the new id.</summary>
    public static event Action<string, string>? LoginUserIDChanged;

    /// <summary>First scene of the game that was chosen from a menu.</summary>
    public static string MineAppName { get; set; } = "";

    /// <summary>Whether this is the first start of the game since the program was started.</summary>
    public static bool IsFirstStartGame { get; set; } = true;

    /// <summary>Whether the game pauses while its window is not focused.</summary>
    public static bool IsUseApplicationFocus { get; set; } = true;

    /// <summary>Whether a short break with a reward is running. Losing the focus does not pause the game then.</summary>
    public static bool IsLookVideo { get; set; }

    /// <summary>1 if the player has switched on vibration, otherwise 0.</summary>
    public static int Vibration { get => Int(UserDataKey.Vibration); set => Set(UserDataKey.Vibration, value); }

    /// <summary>Volume of the music, from 0 to 1.</summary>
    public static float MusicGameVolume { get => Float(UserDataKey.MusicGameVolume); set => Set(UserDataKey.MusicGameVolume, value); }

    /// <summary>Volume of all other sounds, from 0 to 1.</summary>
    public static float SoundGameVolume { get => Float(UserDataKey.SoundGameVolume); set => Set(UserDataKey.SoundGameVolume, value); }

    /// <summary>0 before the very first start has been reported, 1 afterwards.</summary>
    public static int IsFirstStart { get => Int(UserDataKey.FirstStart); set => Set(UserDataKey.FirstStart, value); }

    /// <summary>Day of the last <see cref="CheckNewDay"/>, counted from the first launch.</summary>
    public static int Day { get => Int(UserDataKey.Day); set => Set(UserDataKey.Day, value); }

    /// <summary>1 if the player must not be asked for a rating any more, otherwise 0.</summary>
    public static int IsShowEvaluate { get => Int(UserDataKey.IsShowEvaluate); set => Set(UserDataKey.IsShowEvaluate, value); }

    /// <summary>Day on which the player was last asked for a rating, as in <see cref="Day"/>; -1 if never.</summary>
    public static int LastShowEvaluateUIDay
    {
        get => UserDataPrefs.GetInt(UserDataKey.LastShowEvaluateUIDay, -1);
        set => Set(UserDataKey.LastShowEvaluateUIDay, value);
    }

    /// <summary>Number of times that the player has been asked for a rating.</summary>
    public static int ShowEvaluateUICount { get => Int(UserDataKey.ShowEvaluateUICount); set => Set(UserDataKey.ShowEvaluateUICount, value); }

    /// <summary>When to ask for permission to track the player, as in <see cref="PermissionRequestBase"/>.</summary>
    public static string IDFATouchtime { get => Text(UserDataKey.IDFA_Touchtime); set => Set(UserDataKey.IDFA_Touchtime, value); }

    /// <summary>1 if the player allowed tracking at the last check, otherwise 0.</summary>
    public static int IDFAIsOpen { get => Int(UserDataKey.IDFAIsOpen); set => Set(UserDataKey.IDFAIsOpen, value); }

    /// <summary>1 if the player has received the reward for allowing tracking, otherwise 0.</summary>
    public static int IDFAReceiveAward { get => Int(UserDataKey.IDFAReceiveAward); set => Set(UserDataKey.IDFAReceiveAward, value); }

    /// <summary>When to ask for permission to show notifications, as in <see cref="PermissionRequestBase"/>.</summary>
    public static string NoticeTouchtime { get => Text(UserDataKey.Notice_Touchtime); set => Set(UserDataKey.Notice_Touchtime, value); }

    /// <summary>1 if the player has been asked for permission to show notifications, otherwise 0.</summary>
    public static int NoticeCount { get => Int(UserDataKey.NoticeCount); set => Set(UserDataKey.NoticeCount, value); }

    // The next three settings are only for other games.
    public static int CommonGold { get => Int(UserDataKey.CommonGold); set => Set(UserDataKey.CommonGold, value); }

    public static int ClickUserProtocol { get => Int(UserDataKey.ClickUserProtocol); set => Set(UserDataKey.ClickUserProtocol, value); }

    public static string MineGameMainGame { get => Text(UserDataKey.MineGameMainGame); set => Set(UserDataKey.MineGameMainGame, value); }

    /// <summary>
    /// Id of the current player; empty for none. It names the folder of their records, so only letters and digits are allowed.
    /// </summary>
    public static string LoginUserID
    {
        get
        {
            var id = Text(UserDataKey.LoginUserID);
            return IsUserId(id) ? id : "";
        }
        set
        {
            if (!IsUserId(value))
            {
                CLog.Error("The login user id is refused: it holds more than letters and digits");
                return;
            }
            LoginUserIDChanged?.Invoke(LoginUserID, value);
            Set(UserDataKey.LoginUserID, value);
            GamePath.ReshMineGameDataPath(value);
        }
    }

    /// <summary>
    /// Lets a game remember that it has uploaded the records of this computer to an account. Has the same key as
    /// <see cref="LoginUserID"/>. This works because a key can hold both a text and a number.
    /// </summary>
    public static int IsSynLocalData { get => Int(UserDataKey.LoginUserID); set => Set(UserDataKey.LoginUserID, value); }

    public static bool IsReleaseVersion => AppSetting.IsVersionPackage || !Device.IsDebugVer;

    /// <summary>Whether short breaks are skipped and still rewarded. Only in test builds.</summary>
    public static bool JumpVideo { get => jumpVideo && !IsReleaseVersion; set => jumpVideo = value; }

    /// <summary>Whether a game hides its short breaks. Only in test builds, and unused by this game.</summary>
    public static bool HideVideo { get => hideVideo && !IsReleaseVersion; set => hideVideo = value; }

    /// <summary>Whether the player can take short breaks for a reward.</summary>
    public static bool ActiveVideoBtn => Device.IsVideoOpen;

    /// <summary>Number of days since the first start of the game.</summary>
    public static int InstallDay => Device.DaysByFirstLaunch;

    public static bool IsGamePause => GameFrameEntry.IsPauseGame;

    public static void PauseGame(bool pause) => GameFrameEntry.PauseGame(pause, true);

    /// <summary>Sends <see cref="GlobalEventType.GameEnterNewDay"/> if the day has changed since the last check.</summary>
    public static void CheckNewDay()
    {
        var before = Day;
        var today = InstallDay;
        if (before == today)
            return;
        Day = today;
        MsgDispatcher.SendMessage(GlobalEventType.GameEnterNewDay, today, before);
    }

    static bool IsUserId(string id) => id.All(char.IsAsciiLetterOrDigit);

    static int Int(string key) => UserDataPrefs.GetInt(key);

    static float Float(string key) => UserDataPrefs.GetFloat(key, 1);

    static string Text(string key) => UserDataPrefs.GetString(key);

    static void Set(string key, int value) => UserDataPrefs.SetInt(key, value);

    static void Set(string key, float value) => UserDataPrefs.SetFloat(key, value);

    static void Set(string key, string value) => UserDataPrefs.SetString(key, value);

    sealed class NoServices : IDeviceServices;
}
