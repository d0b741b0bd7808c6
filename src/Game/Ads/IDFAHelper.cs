namespace Zoqa.Ads;

public enum IDFAState { NoIDFA, NoOpenIDFA, NoReceiveAward, ReceiveAward }

/// <summary>Whether adverts may remember what the player likes, and the thanks for it, which is given once.</summary>
public static class IDFAHelper
{
    /// <summary>What the device says: not asked yet, or that there are no such adverts.</summary>
    const int NotAsked = -1, Unavailable = 2;

    static int Answer => SdkBridge.Call<int>("getATTrackStateStatic");

    /// <summary>Whether the player is invited at all: the operator wants it, and there is something to decide or to collect.</summary>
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
        return GlobalData.IDFAReceiveAward == 1 ? IDFAState.ReceiveAward : isOpen ? IDFAState.NoReceiveAward : IDFAState.NoOpenIDFA;
    }

    /// <summary>The player sees the invitation.</summary>
    public static void ClickIDFAEnterBtn() => ReportIDFAStep("Show");

    /// <summary>The device asks the player; who has said no before is led to its settings.</summary>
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
