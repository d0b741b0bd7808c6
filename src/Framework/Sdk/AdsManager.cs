using System.Collections;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>What a watched video pays for.</summary>
public enum VideFlag { Flag1, Flag2, Flag3 }

/// <summary>Videos that the device shows for a reward, one at a time. Whoever asks for one hears once how it ended, in a later frame.</summary>
public static partial class AdsManager
{
    const float PauseBefore = 0.2f;

    /// <summary>Seconds after which a device that says nothing has shown nothing.</summary>
    const float LongestSilence = 120;

    static Request? running;

    /// <summary>Somebody has asked for one, and has not heard yet how it ended.</summary>
    public static bool IsRunning => running != null;

    /// <summary>There is one, and no other is under way.</summary>
    public static bool isVideoReady => !IsRunning && SdkBridge.Call<bool>("isVideoReadyStatic");

    /// <summary>The device has videos at all; otherwise nothing is offered for one.</summary>
    public static bool IsCanShowVideo => SdkBridge.Call<bool>("isShowVideoStatic");

    /// <summary>Counts each watched one, for a game whose buttons do not.</summary>
    public static bool IsOpenAdsRepory { get; set; }

    /// <param name="callBack">Told whether it was watched to its end.</param>
    public static void ShowVide(VideFlag videFlag, Action<bool> callBack)
    {
        var request = new Request(videFlag, callBack);
        if (running == null)
            running = request;
        UpdateManager.Instance.StartRoutine(running == request ? Show(request) : Refuse(request));
    }

    /// <summary>The device's answer: {"videoFlag": "0", "result": "0"}; any other result counts as not watched.</summary>
    public static void afterVideo(string data)
    {
        var member = SdkBridge.Read(nameof(afterVideo), data);
        if (running is { IsShown: true } request && member("videoFlag") is var flag && (flag == "" || flag == $"{(int)request.Flag}"))
            End(request, member("result") == "0");
        else
            CLog.Warning($"{nameof(afterVideo)}: nobody waits for this answer");
    }

    /// <summary>So many seconds after its start the program shows the first break that nobody asked for.</summary>
    public static int FirstInterstTimes { get; set; }

    static bool CanShowInterst => !IsRunning && SDKToolManager.GetDurationTimeStatic() >= FirstInterstTimes;

    /// <summary>A break between two levels, where the device has such. One that the player has asked for comes first.</summary>
    /// <param name="place">Where in the game.</param>
    public static void ShowInterstNew(string place)
    {
        if (!CanShowInterst)
            return;
        MsgDispatcher.SendMessage(GlobalEventType.ShowInterst);
        SdkBridge.Call("showInterstitialResult", place);
    }

    /// <summary>A break that comes by the clock. Ask whenever it would not disturb: the device knows when it is time.</summary>
    /// <inheritdoc cref="ShowInterstNew"/>
    public static void ShowTimerInterst(string place)
    {
        if (CanShowInterst && SdkBridge.Call<bool>("showTimerInterstitial", place))
            MsgDispatcher.SendMessage(GlobalEventType.ShowInterst);
    }

    /// <summary>The device's answer to a break that pays nothing: {"result": "1"} when it has come.</summary>
    public static void showInterstitialResult(string data) =>
        MsgDispatcher.SendMessage(GlobalEventType.InterstPlayCallBack, SdkBridge.Read(nameof(showInterstitialResult), data)("result") == "1");

    /// <summary>It is over.</summary>
    public static void showInterstitialClose() => MsgDispatcher.SendMessage(GlobalEventType.InterstCloseCallBack);

    /// <summary>Nothing of an earlier run is waited for.</summary>
    public static void Reset() => (running, GlobalData.IsLookVideo) = (null, false);

    static IEnumerator Show(Request request)
    {
        // Who could leave by another tap or Escape would have a game begun anew in the wrong place.
        var screens = GameFrameEntry.GetModule<UIModule>();
        screens.ShowLoading(request, true);
        yield return Wait.RealSeconds(PauseBefore);
        screens.ShowLoading(request, false);
        MsgDispatcher.SendMessage(GlobalEventType.ShowAdsVideo);
        (request.IsShown, GlobalData.IsLookVideo) = (true, true);
        if (GlobalData.JumpVideo)
            End(request, true);
        else if (!SdkBridge.Call("showVideoStatic", (int)request.Flag))
            End(request, false);
        var latest = Time.UnscaledNow + LongestSilence;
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
