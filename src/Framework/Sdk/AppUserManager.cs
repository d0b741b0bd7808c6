namespace GameFrame;

/// <summary>A link to the game that the player can send to others.</summary>
/// <param name="urlparam">Parameter that the game gets when a player follows the link; empty for none.</param>
public sealed record DynamicLinksData(string title, string content, string urlparam);

/// <summary>Asks the player for a rating, and offers services of the device such as achievements and links.</summary>
public static class AppUserManager
{
    /// <summary>
    /// Online parameter that selects the form of the question for a rating. "0" turns it off. With "3.4" and "3.5", which promise
    /// a reward, an <see cref="IDriveEvaluateProcedure"/> asks instead.
    /// </summary>
    const string StyleParameter = "pingjia2020";

    static IDriveEvaluateProcedure? driveEvaluate;

    /// <summary>Minimum number of seconds from the start of the program to the question for a rating.</summary>
    public static float FirstEvaluateTimes { get; set; }

    static string Style => AppInfoManager.GetOnlineConfigParams(StyleParameter);

    /// <summary>Whether the player can be asked for a rating now. That is at most once a day, until they have answered.</summary>
    public static bool IsCanShowEvaluate()
    {
        GlobalData.CheckNewDay();
        return GlobalData.IsShowEvaluate != 1 && GlobalData.LastShowEvaluateUIDay < GlobalData.Day
            && SDKToolManager.GetDurationTimeStatic() >= FirstEvaluateTimes && Style is not ("0" or "3.4" or "3.5")
            && SDKExtension.IsOpen(SDKOpenFunction.ShowEvaluate) && AppInfoManager.GetNetworkTypeStatic() != "";
    }

    /// <returns>Whether the player is asked.</returns>
    public static bool ShowEvaluate_M()
    {
        if (!IsCanShowEvaluate())
            return false;
        GameFrameEntry.GetModule<UIModule>().Show<EvaluateUI>(Style);
        return true;
    }

    /// <summary>Sets the procedure that handles ratings for which the player gets a reward.</summary>
    public static void SetDriveEvaluateProcedure(IDriveEvaluateProcedure procedure) => driveEvaluate = procedure;

    public static void DriveEvaluateUserChoise(int stars) => driveEvaluate?.OnUserChoice(stars);

    /// <summary>Tells the device about an achievement, which it can show to the player's friends.</summary>
    public static void UnlockAchievement(string id) => SdkBridge.Call("gameServiceUnlockAchievements", id);

    /// <summary>Shows the player's achievements.</summary>
    /// <returns>False if they cannot be shown now.</returns>
    public static bool ShowAchievements() => SdkBridge.Call<bool>("gameServiceShowAchievements");

    /// <summary>Tells the player about a newer version of the program, if there is one.</summary>
    public static void ShowUpdateDalogStatic() => SdkBridge.Call("showUpdateDalogStatic");

    /// <summary>Asks the player for proof of identity, if the law requires it.</summary>
    public static void CheckNeedCertification()
    {
        if (SdkBridge.Call<bool>("checkNeedCertification"))
            SdkBridge.Call("showCertification");
    }

    /// <summary>Lets the player send a link to a friend.</summary>
    /// <returns>False if the game has no web page that the link could lead to.</returns>
    public static bool ShareLink(DynamicLinksData link) => SdkBridge.Call<bool>("gameShareDynamicLinks", Json.ToJson(link));

    /// <summary>Parameter of the link by which the player has opened the game; empty if there was none.</summary>
    public static string GetLink() => SdkBridge.Call<string>("gameGetCurDynamicLinks") ?? "";
}
