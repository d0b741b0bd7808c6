namespace GameFrame;

public enum PermissionType { Push, IDFA }

/// <summary>
/// Asks the player for what a device allows only with his consent, at a good moment: he is back on his map, and knows the
/// game by now. He is asked one thing at a time, and only for what a feature needs.
/// </summary>
public static class PermissionMgr
{
    static readonly Dictionary<PermissionType, PermissionRequestBase> requests = [];

    /// <summary>Notes may call the player when he is elsewhere.</summary>
    public static bool UserNotificationPermission => SdkBridge.Call<int>("isAllowedUserNotificationStatic") == 1;

    /// <summary>Adverts may remember what he likes.</summary>
    public static bool IDFAPermission => SdkBridge.Call<int>("getATTrackStateStatic") == 1;

    /// <summary>A feature needs it from now on.</summary>
    public static void DefineRequestPermission(PermissionType type)
    {
        if (!requests.ContainsKey(type))
            requests[type] = type == PermissionType.Push ? new NotificationPermissionRequest() : new IDFAPermissionRequest();
    }

    /// <summary>The player wants to decide now.</summary>
    public static void ActivelyRequestPermission(PermissionType type) => requests.GetValueOrDefault(type)?.RequestPermission();

    /// <summary>The player has come home.</summary>
    /// <param name="openHomeUITimes">How often in this run.</param>
    /// <param name="gameTimes">Seconds of this run.</param>
    public static void TryRequestPermission(int openHomeUITimes, float gameTimes) => requests.Values
        .Where(request => request.CanRequest(openHomeUITimes, gameTimes)).MaxBy(static request => request.Priority)?.RequestPermission();

    public static void ClearPermissions() => requests.Clear();
}
