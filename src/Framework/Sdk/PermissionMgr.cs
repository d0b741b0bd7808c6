namespace GameFrame;

public enum PermissionType { Push, IDFA }

/// <summary>
/// Asks the player for permissions, one at a time, and only for those that a feature needs. It waits until the player has played
/// for a while and is back on the start screen.
/// </summary>
public static class PermissionMgr
{
    static readonly Dictionary<PermissionType, PermissionRequestBase> requests = [];

    /// <summary>Whether the player allows notifications.</summary>
    public static bool UserNotificationPermission => SdkBridge.Call<int>("isAllowedUserNotificationStatic") == 1;

    /// <summary>Whether adverts may track the player.</summary>
    public static bool IDFAPermission => SdkBridge.Call<int>("getATTrackStateStatic") == 1;

    /// <summary>Registers a permission that a feature needs.</summary>
    public static void DefineRequestPermission(PermissionType type)
    {
        if (!requests.ContainsKey(type))
            requests[type] = type == PermissionType.Push ? new NotificationPermissionRequest() : new IDFAPermissionRequest();
    }

    /// <summary>Asks for a registered permission immediately.</summary>
    public static void ActivelyRequestPermission(PermissionType type) => requests.GetValueOrDefault(type)?.RequestPermission();

    /// <summary>Asks for the most important permission that is due. Called when the start screen opens.</summary>
    /// <param name="openHomeUITimes">Number of times that the start screen has opened in this run.</param>
    /// <param name="gameTimes">Seconds since the start of this run.</param>
    public static void TryRequestPermission(int openHomeUITimes, float gameTimes) => requests.Values
        .Where(request => request.CanRequest(openHomeUITimes, gameTimes)).MaxBy(static request => request.Priority)?.RequestPermission();

    public static void ClearPermissions() => requests.Clear();
}
