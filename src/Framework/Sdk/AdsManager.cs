using System.Collections;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>What the player gets for a short break: a reward (Flag1), a revival (Flag2), or something unlocked (Flag3).</summary>
public enum VideFlag { Flag1, Flag2, Flag3 }

/// <summary>
/// Shows short breaks, with or without a reward, and adverts. In names, a break with a reward is called a video. Only one
/// runs at a time, and every request is answered once, in a later frame.
/// </summary>
public static partial class AdsManager
{
    const float SecondsBeforeVideo = 0.2f;

    /// <summary>Seconds after which a short break counts as skipped if the device does not answer.</summary>
    const float MaxAnswerSeconds = 120;

    static Request? running;

    /// <summary>Whether a short break with a reward was requested and has not ended yet.</summary>
    public static bool IsRunning => running != null;

    /// <summary>Whether a short break with a reward can begin now.</summary>
    public static bool isVideoReady => !IsRunning && SdkBridge.Call<bool>("isVideoReadyStatic");

    /// <summary>Whether the device has short breaks with a reward at all. If not, the game does not offer any.</summary>
    public static bool IsCanShowVideo => SdkBridge.Call<bool>("isShowVideoStatic");

    /// <summary>Whether completed short breaks are counted here, for games whose buttons do not count them.</summary>
    public static bool IsOpenAdsRepory { get; set; }

    /// <param name="callBack">Called with true if the player has stayed to the end of the break.</param>
    public static void ShowVide(VideFlag videFlag, Action<bool> callBack)
    {
        var request = new Request(videFlag, callBack);
        if (running == null)
            running = request;
        UpdateManager.Instance.StartRoutine(running == request ? Show(request) : Refuse(request));
    }

    /// <summary>
    /// Called by the device when a short break with a reward is over, with {"videoFlag": "0", "result": "0"} if the player has
    /// earned the reward.
    /// </summary>
    public static void afterVideo(string data)
    {
        var answer = SdkBridge.Read(nameof(afterVideo), data);
        var flag = answer("videoFlag");
        if (running is { IsShown: true } request && (flag == "" || flag == $"{(int)request.Flag}"))
            End(request, answer("result") == "0");
        else
            CLog.Warning($"{nameof(afterVideo)}: no video waits for this answer");
    }

    /// <summary>
    /// Minimum number of seconds from the start of the program to the first short break without a reward.
    /// </summary>
    public static int FirstInterstTimes { get; set; }

    static bool CanShowInterst => !IsRunning && SDKToolManager.GetDurationTimeStatic() >= FirstInterstTimes;

    /// <summary>
    /// Shows a short break without a reward between two levels, if the device has one and no break with a reward is running.
    /// </summary>
    /// <param name="place">Name of the place in the game.</param>
    public static void ShowInterstNew(string place)
    {
        if (!CanShowInterst)
            return;
        MsgDispatcher.SendMessage(GlobalEventType.ShowInterst);
        SdkBridge.Call("showInterstitialResult", place);
    }

    /// <summary>
    /// Shows a short break without a reward if the device finds that enough time has passed. Call it whenever a break would not
    /// disturb.
    /// </summary>
    /// <inheritdoc cref="ShowInterstNew"/>
    public static void ShowTimerInterst(string place)
    {
        if (CanShowInterst && SdkBridge.Call<bool>("showTimerInterstitial", place))
            MsgDispatcher.SendMessage(GlobalEventType.ShowInterst);
    }

    /// <summary>
    /// Called by the device after a request for a short break without a reward, with {"result": "1"} if it is shown.
    /// </summary>
    public static void showInterstitialResult(string data) =>
        MsgDispatcher.SendMessage(GlobalEventType.InterstPlayCallBack, SdkBridge.Read(nameof(showInterstitialResult), data)("result") == "1");

    /// <summary>Called by the device when a short break without a reward is over.</summary>
    public static void showInterstitialClose() => MsgDispatcher.SendMessage(GlobalEventType.InterstCloseCallBack);

    /// <summary>Forgets a short break with a reward that has not ended yet.</summary>
    public static void Reset()
    {
        running = null;
        GlobalData.IsLookVideo = false;
    }

    static IEnumerator Show(Request request)
    {
        // Blocks taps and Escape. A player who left now would get the reward, such as a new game, in the wrong place.
        var screens = GameFrameEntry.GetModule<UIModule>();
        screens.ShowLoading(request, true);
        yield return Wait.UnscaledSeconds(SecondsBeforeVideo);
        screens.ShowLoading(request, false);
        MsgDispatcher.SendMessage(GlobalEventType.ShowAdsVideo);
        request.IsShown = true;
        GlobalData.IsLookVideo = true;
        if (GlobalData.JumpVideo)
            End(request, true);
        else if (!SdkBridge.Call("showVideoStatic", (int)request.Flag))
            End(request, false);
        var latest = Time.UnscaledNow + MaxAnswerSeconds;
        yield return Wait.For(() => running != request || Time.UnscaledNow >= latest);
        if (running == request)
            End(request, false);
    }

    static IEnumerator Refuse(Request request)
    {
        yield return null;
        request.CallBack(false);
    }

    static void End(Request request, bool success)
    {
        Reset();
        if (success && IsOpenAdsRepory)
            ReportManager.ReportVideo(request.Flag);
        MsgDispatcher.SendMessage(GlobalEventType.AdsPlayCallBack, success);
        request.CallBack(success);
    }

    sealed record Request(VideFlag Flag, Action<bool> CallBack)
    {
        public bool IsShown { get; set; }
    }
}
