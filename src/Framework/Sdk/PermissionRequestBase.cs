using System.Globalization;

namespace GameFrame;

/// <summary>
/// Decides when and how the player is asked for a permission. A parameter such as "3_120" sets the time: at the third visit to
/// the start screen, after at least 120 seconds of play.
/// </summary>
abstract class PermissionRequestBase
{
    int needOpenUICount = 2;
    float needGameTimes = 60;

    /// <summary>If several requests are due, the one with the highest priority comes first.</summary>
    public abstract int Priority { get; }

    protected abstract bool IsOpen { get; }

    public bool CanRequest(int openHomeUITimes, float gameTimes) => openHomeUITimes >= needOpenUICount && gameTimes >= needGameTimes && IsOpen;

    public abstract void RequestPermission();

    /// <returns>False if the text is invalid.</returns>
    protected bool ParsingParams(string text)
    {
        if (text.Split('_') is not [var count, var seconds] || !int.TryParse(count, CultureInfo.InvariantCulture, out var visits)
            || !float.TryParse(seconds, CultureInfo.InvariantCulture, out var time))
            return false;
        needOpenUICount = visits;
        needGameTimes = time;
        return true;
    }
}

/// <summary>Asks once for permission to show notifications. By default, this is at the first visit to the start screen.</summary>
sealed class NotificationPermissionRequest : PermissionRequestBase
{
    public NotificationPermissionRequest()
    {
        var moment = AppInfoManager.GetOnlineConfigParams("Notice_touchtime");
        if (ParsingParams(moment))
            GlobalData.NoticeTouchtime = moment;
        else if (moment == "" || !ParsingParams(GlobalData.NoticeTouchtime))
            ParsingParams("1_0");
    }

    public override int Priority => 10;

    protected override bool IsOpen => GlobalData.NoticeCount == 0 && !PermissionMgr.UserNotificationPermission;

    public override void RequestPermission()
    {
        GlobalData.NoticeCount = 1;
        SdkBridge.Call("showAllowedUserNotificationStatic");
    }
}

/// <summary>
/// Asks whether adverts may track the player, if the operator has set a time for it and the player has not been asked yet.
/// </summary>
sealed class IDFAPermissionRequest : PermissionRequestBase
{
    const int NotAsked = -1;

    readonly bool isWanted;

    public IDFAPermissionRequest()
    {
        var moment = AppInfoManager.GetOnlineConfigParams("IDFA_touchtime");
        isWanted = ParsingParams(moment);
        if (isWanted)
            GlobalData.IDFATouchtime = moment;
    }

    public override int Priority => 20;

    protected override bool IsOpen => isWanted && SdkBridge.Call<int>("getATTrackStateStatic") == NotAsked;

    public override void RequestPermission() => SdkBridge.Call("showAllowedUserATTrackStatic");
}
