namespace GameFrame;

/// <summary>A link to the game, for somebody else.</summary>
/// <param name="urlparam">What the game is told when he follows it; empty for nothing.</param>
public sealed record DynamicLinksData(string title, string content, string urlparam);

/// <summary>What a device does for its player as a person, and when he may be asked how he likes the game.</summary>
public static class AppUserManager
{
    /// <summary>"0" never asks, nor do those that promise a reward: their <see cref="IDriveEvaluateProcedure"/> asks by itself. The others choose how.</summary>
    const string StyleParameter = "pingjia2020";

    static IDriveEvaluateProcedure? driveEvaluate;

    /// <summary>So many seconds after its start the program asks at the earliest.</summary>
    public static float FirstEvaluateTimes { get; set; }

    static string Style => AppInfoManager.GetOnlineConfigParams(StyleParameter);

    /// <summary>Once a day, until he has answered, and only where his answer leads somewhere.</summary>
    public static bool IsCanShowEvaluate()
    {
        GlobalData.CheckNewDay();
        return GlobalData.IsShowEvaluate != 1 && GlobalData.LastShowEvaluateUIDay < GlobalData.Day
            && SDKToolManager.GetDurationTimeStatic() >= FirstEvaluateTimes && Style is not ("0" or "3.4" or "3.5")
            && SDKExtension.IsOpen(SDKOpenFunction.ShowEvaluate) && AppInfoManager.GetNetworkTypeStatic() != "";
    }

    /// <returns>Whether he is asked.</returns>
    public static bool ShowEvaluate_M()
    {
        if (!IsCanShowEvaluate())
            return false;
        GameFrameEntry.GetModule<UIModule>().Show<EvaluateUI>(Style);
        return true;
    }

    /// <summary>From now on the stars of an <see cref="EvaluateUI"/> that promises a reward go there.</summary>
    public static void SetDriveEvaluateProcedure(IDriveEvaluateProcedure procedure) => driveEvaluate = procedure;

    public static void DriveEvaluateUserChoise(int stars) => driveEvaluate?.OnUserChoice(stars);

    /// <summary>The player has earned something that the device may show to his friends.</summary>
    public static void UnlockAchievement(string id) => SdkBridge.Call("gameServiceUnlockAchievements", id);

    /// <summary>Shows him all that he has earned.</summary>
    /// <returns>False where he cannot see it now.</returns>
    public static bool ShowAchievements() => SdkBridge.Call<bool>("gameServiceShowAchievements");

    /// <summary>Tells him that there is a newer program, where there is one.</summary>
    public static void ShowUpdateDalogStatic() => SdkBridge.Call("showUpdateDalogStatic");

    /// <summary>Lets him say who he is, where the law wants to know it.</summary>
    public static void CheckNeedCertification()
    {
        if (SdkBridge.Call<bool>("checkNeedCertification"))
            SdkBridge.Call("showCertification");
    }

    /// <summary>Lets him send a link to a friend.</summary>
    /// <returns>False when there is nothing that it could lead to.</returns>
    public static bool ShareLink(DynamicLinksData link) => SdkBridge.Call<bool>("gameShareDynamicLinks", Json.ToJson(link));

    /// <summary>What the link says that has led him here; empty when he came by himself.</summary>
    public static string GetLink() => SdkBridge.Call<string>("gameGetCurDynamicLinks") ?? "";
}
