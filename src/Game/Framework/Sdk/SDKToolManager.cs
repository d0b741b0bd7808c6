namespace GameFrame;

/// <summary>Services of the device that are no facts about it.</summary>
public static class SDKToolManager
{
    /// <summary>UTC in milliseconds since 1970; below 1 when nobody knows it.</summary>
    public static long GetServerTimeStaticZeroZone() => SdkBridge.Call<long>("getServerTimeStatic");

    /// <summary>Seconds since the program started.</summary>
    public static int GetDurationTimeStatic() => SdkBridge.Call<int>("getDurationTimeStatic");

    public static void VibrateStatic(long milliseconds, int shakeLevel) => SdkBridge.Call("vibrateStatic", milliseconds, shakeLevel);

    /// <summary>Asks the player whether to leave the game.</summary>
    public static void ShowExitDialog() => SdkBridge.Call("showExitDialog");
}
