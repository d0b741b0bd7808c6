namespace Zoqa.Ads;

public enum IDFAState { NoIDFA, NoOpenIDFA, NoReceiveAward, ReceiveAward }

/// <summary>Whether adverts may remember what the player likes, and the thanks for it, which is given once.</summary>
public static class IDFAHelper
{
    /// <summary>What the device says: not asked yet, allowed, or that there are no such adverts.</summary>
    const int NotAsked = -1, Allowed = 1, Unavailable = 2;

    static int Answer => SdkBridge.Call<int>("getATTrackStateStatic");

    public static IDFAState RefreshIDFAState() => (GlobalData.IDFAReceiveAward, Answer) switch
    {
        (_, Unavailable) => IDFAState.NoIDFA,
        (1, _) => IDFAState.ReceiveAward,
        (_, Allowed) => IDFAState.NoReceiveAward,
        _ => IDFAState.NoOpenIDFA,
    };

    /// <summary>The device asks the player; who has said no before is led to its settings.</summary>
    public static void OnOpenIDFAClick() => SdkBridge.Call(Answer == NotAsked ? "showAllowedUserATTrackStatic" : "showPreferences");

    public static void ReceiveIDFAAward()
    {
        GlobalData.IDFAReceiveAward = 1;
        UserDataPrefs.OnSave();
    }
}
