namespace Zoqa.Ads;

/// <summary>While there is no video, a picture that the player shares can pay instead, some times a day.</summary>
public sealed partial class AdControl
{
    const string ByVideoButton = "video_fail";

    AdManager manager = new();
    Action<bool>? paidByShare;

    AdData Data => manager.data;

    int SharesToday => PerDay.Count(Data.lastRestVTSTimespan, Data.videoToShareTimes);

    /// <param name="pay">Called when the picture was shared.</param>
    /// <returns>Whether the player is asked to share.</returns>
    public bool ShareInstead(Action<bool> pay)
    {
        var offer = new ZoqaVideoToShareParam().ReadConfig();
        if (!offer.isOpen || SharesToday >= offer.LimitTimes || !SDKExtension.IsOpen(SDKOpenFunction.ShowShare))
            return false;
        paidByShare = pay;
        ShareControl.I.Share(ByVideoButton);
        return true;
    }

    void OnShared(object[] args)
    {
        var pay = paidByShare;
        paidByShare = null;
        if (pay == null || args is not [ByVideoButton, true])
            return;
        PerDay.Add(ref Data.lastRestVTSTimespan, ref Data.videoToShareTimes);
        manager.Save();
        AchieveControl.I.AddTaskProgress(AchieveTaskEnum.WatchRewardAD, 1);
        pay(true);
    }
}
