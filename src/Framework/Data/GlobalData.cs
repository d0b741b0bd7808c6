namespace GameFrame;

/// <summary>Flags of the running program, and the framework's settings by name.</summary>
public static class GlobalData
{
    static bool jumpVideo;
    static bool hideVideo;

    /// <summary>Who answers for the device; the host of the game sets it.</summary>
    public static IDeviceServices Device { get; set; } = new NoServices();

    /// <summary>Somebody else logged in: the old id and the new one.</summary>
    public static event Action<string, string>? LoginUserIDChanged;

    /// <summary>The game that was chosen from a menu, by its first scene.</summary>
    public static string MineAppName { get; set; } = "";

    /// <summary>The program has begun, and not the game once more.</summary>
    public static bool IsFirstStartGame { get; set; } = true;

    /// <summary>The game pauses while the player looks elsewhere.</summary>
    public static bool IsUseApplicationFocus { get; set; } = true;

    /// <summary>While a rewarded video plays, losing the focus does not pause the game.</summary>
    public static bool IsLookVideo { get; set; }

    public static int Vibration { get => Int(UserDataKey.Vibration); set => Set(UserDataKey.Vibration, value); }

    public static float MusicGameVolume { get => Float(UserDataKey.MusicGameVolume); set => Set(UserDataKey.MusicGameVolume, value); }

    public static float SoundGameVolume { get => Float(UserDataKey.SoundGameVolume); set => Set(UserDataKey.SoundGameVolume, value); }

    public static int IsFirstStart { get => Int(UserDataKey.FirstStart); set => Set(UserDataKey.FirstStart, value); }

    /// <summary>The last day that <see cref="CheckNewDay"/> saw.</summary>
    public static int Day { get => Int(UserDataKey.Day); set => Set(UserDataKey.Day, value); }

    public static int CommonGold { get => Int(UserDataKey.CommonGold); set => Set(UserDataKey.CommonGold, value); }

    public static int IsShowEvaluate { get => Int(UserDataKey.IsShowEvaluate); set => Set(UserDataKey.IsShowEvaluate, value); }

    public static int LastShowEvaluateUIDay
    {
        get => UserDataPrefs.GetInt(UserDataKey.LastShowEvaluateUIDay, -1);
        set => Set(UserDataKey.LastShowEvaluateUIDay, value);
    }

    public static int ShowEvaluateUICount { get => Int(UserDataKey.ShowEvaluateUICount); set => Set(UserDataKey.ShowEvaluateUICount, value); }

    public static int ClickUserProtocol { get => Int(UserDataKey.ClickUserProtocol); set => Set(UserDataKey.ClickUserProtocol, value); }

    public static string IDFATouchtime { get => Text(UserDataKey.IDFA_Touchtime); set => Set(UserDataKey.IDFA_Touchtime, value); }

    public static int IDFAIsOpen { get => Int(UserDataKey.IDFAIsOpen); set => Set(UserDataKey.IDFAIsOpen, value); }

    public static int IDFAReceiveAward { get => Int(UserDataKey.IDFAReceiveAward); set => Set(UserDataKey.IDFAReceiveAward, value); }

    public static string NoticeTouchtime { get => Text(UserDataKey.Notice_Touchtime); set => Set(UserDataKey.Notice_Touchtime, value); }

    public static int NoticeCount { get => Int(UserDataKey.NoticeCount); set => Set(UserDataKey.NoticeCount, value); }

    public static string MineGameMainGame { get => Text(UserDataKey.MineGameMainGame); set => Set(UserDataKey.MineGameMainGame, value); }

    /// <summary>Names the folder of the player's records, so it may hold letters and digits only; any other id is refused.</summary>
    public static string LoginUserID
    {
        get => Text(UserDataKey.LoginUserID) is var id && IsUserId(id) ? id : "";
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

    /// <summary>Stored beside the login user id, under the same key.</summary>
    public static int IsSynLocalData { get => Int(UserDataKey.LoginUserID); set => Set(UserDataKey.LoginUserID, value); }

    public static bool IsReleaseVersion => AppSetting.IsVersionPackage || !Device.IsDebugVer;

    /// <summary>Test builds can get the reward of a video without watching it.</summary>
    public static bool JumpVideo { get => jumpVideo && !IsReleaseVersion; set => jumpVideo = value; }

    public static bool HideVideo { get => hideVideo && !IsReleaseVersion; set => hideVideo = value; }

    public static bool ActiveVideoBtn => Device.IsVideoOpen;

    public static int InstallDay => Device.DaysByFirstLaunch;

    public static bool IsGamePause => GameFrameEntry.IsPauseGame;

    public static void PauseGame(bool pause) => GameFrameEntry.PauseGame(pause, true);

    /// <summary>Tells everybody when the day is another one than at the last check.</summary>
    public static void CheckNewDay()
    {
        var (before, today) = (Day, InstallDay);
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
