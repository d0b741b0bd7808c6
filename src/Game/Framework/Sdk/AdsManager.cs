using System.Collections;
using System.Text.Json;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>What a watched video pays for.</summary>
public enum VideFlag { Flag1, Flag2, Flag3 }

/// <summary>Videos that the device shows for a reward. It answers in a later frame.</summary>
public static class AdsManager
{
    const float PauseBefore = 0.2f;

    static Action<bool>? videoPlayAction;

    /// <summary>There is one, and no other is under way.</summary>
    public static bool isVideoReady => videoPlayAction == null && SdkBridge.Call<bool>("isVideoReadyStatic");

    /// <summary>Ask <see cref="isVideoReady"/> first.</summary>
    /// <param name="callBack">Told once whether it was watched to its end.</param>
    public static void ShowVide(VideFlag videFlag, Action<bool> callBack)
    {
        videoPlayAction = callBack;
        UpdateManager.Instance.StartRoutine(Show(videFlag));
    }

    /// <summary>The device's answer: {"videoFlag": "0", "result": "0"}; any other result counts as not watched.</summary>
    public static void afterVideo(string data)
    {
        GlobalData.IsLookVideo = false;
        var success = JsonDocument.Parse(data).RootElement.TryGetProperty("result", out var result) && result.ToString() == "0";
        var callBack = videoPlayAction;
        videoPlayAction = null;
        MsgDispatcher.SendMessage(GlobalEventType.AdsPlayCallBack, success);
        callBack?.Invoke(success);
    }

    static IEnumerator Show(VideFlag videFlag)
    {
        yield return Wait.RealSeconds(PauseBefore);
        MsgDispatcher.SendMessage(GlobalEventType.ShowAdsVideo);
        GlobalData.IsLookVideo = true;
        SdkBridge.Call("showVideoStatic", (int)videFlag);
    }
}
