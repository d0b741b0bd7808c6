namespace Zoqa.Ads;

public enum IDFAState
{
    /// <summary>The device has no adverts.</summary>
    NoIDFA,

    /// <summary>The player has not given permission.</summary>
    NoOpenIDFA,

    /// <summary>The player has given permission, but has no reward yet.</summary>
    NoReceiveAward,

    /// <summary>The player has received the reward.</summary>
    ReceiveAward,
}

/// <summary>Asks the player whether adverts may track them, and gives a single reward for the permission.</summary>
public static class IDFAHelper
{
    /// <summary>Answers of the device: the player has not been asked yet, or there are no adverts.</summary>
    const int NotAsked = -1, Unavailable = 2;

    static int Answer => SdkBridge.Call<int>("getATTrackStateStatic");

    /// <summary>
    /// Whether to invite the player. The operator must have turned this on, and the permission or the reward must be outstanding.
    /// </summary>
    public static bool RefreshIDFAEnterState() => AppInfoManager.GetOnlineConfigParams("IDFA_Game_" + AppSetting.MineGameName) == "1"
        && RefreshIDFAState() is IDFAState.NoOpenIDFA or IDFAState.NoReceiveAward;

    public static IDFAState RefreshIDFAState()
    {
        if (Answer == Unavailable)
            return IDFAState.NoIDFA;
        var isOpen = PermissionMgr.IDFAPermission;
        if (isOpen || GlobalData.IDFAIsOpen == 1)
            ReportIDFAStep(isOpen ? "Open" : "Close");
        GlobalData.IDFAIsOpen = isOpen ? 1 : 0;
        if (GlobalData.IDFAReceiveAward == 1)
            return IDFAState.ReceiveAward;
        return isOpen ? IDFAState.NoReceiveAward : IDFAState.NoOpenIDFA;
    }

    /// <summary>Reports that the player sees the invitation.</summary>
    public static void ClickIDFAEnterBtn() => ReportIDFAStep("Show");

    /// <summary>Makes the device ask the player for permission, or opens the device settings if it has already asked.</summary>
    public static void OnOpenIDFAClick()
    {
        ReportIDFAStep("Click");
        SdkBridge.Call(Answer == NotAsked ? "showAllowedUserATTrackStatic" : "showPreferences");
    }

    public static void ReceiveIDFAAward()
    {
        GlobalData.IDFAReceiveAward = 1;
        UserDataPrefs.OnSave();
    }

    static void ReportIDFAStep(string step) => SdkBridge.Call("onEventOnlyOnce", "IDFAreward", $"{step}_{AppSetting.MineGameName}");
}
