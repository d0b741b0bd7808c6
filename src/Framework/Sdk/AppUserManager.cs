namespace GameFrame;

/// <summary>When the player may be asked how he likes the game.</summary>
public static class AppUserManager
{
    /// <summary>"0" never asks, nor do those that promise a reward: their <see cref="IDriveEvaluateProcedure"/> asks by itself. The others choose how.</summary>
    const string StyleParameter = "pingjia2020";

    static IDriveEvaluateProcedure? driveEvaluate;

    static string Style => AppInfoManager.GetOnlineConfigParams(StyleParameter);

    /// <summary>Once a day, until he has answered, and only where his answer leads somewhere.</summary>
    public static bool IsCanShowEvaluate()
    {
        GlobalData.CheckNewDay();
        return GlobalData.IsShowEvaluate != 1 && GlobalData.LastShowEvaluateUIDay < GlobalData.Day
            && SDKExtension.IsOpen(SDKOpenFunction.ShowEvaluate) && Style is not ("0" or "3.4" or "3.5");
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
}
