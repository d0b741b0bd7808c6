namespace Zoqa.Ads;

// If no video is available, the player can share a picture instead, a limited number of times per day.
public sealed partial class AdControl
{
    const string ByVideoButton = "video_fail";

    AdManager manager = new();
    Action<bool>? pendingReward;

    AdData Data => manager.data;

    int SharesToday => PerDay.Count(Data.lastRestVTSTimespan, Data.videoToShareTimes);

    /// <param name="pay">Gives the reward. Called when the player has shared a picture.</param>
    /// <returns>Whether the player is asked to share.</returns>
    public bool ShareInstead(Action<bool> pay)
    {
        var offer = new ZoqaVideoToShareParam().ReadConfig();
        if (!offer.isOpen || SharesToday >= offer.LimitTimes || !SDKExtension.IsOpen(SDKOpenFunction.ShowShare))
            return false;
        pendingReward = pay;
        ShareControl.I.Share(ByVideoButton);
        return true;
    }

    void OnShared(object[] args)
    {
        var pay = pendingReward;
        pendingReward = null;
        if (pay == null || args is not [ByVideoButton, true])
            return;
        PerDay.Add(ref Data.lastRestVTSTimespan, ref Data.videoToShareTimes);
        manager.Save();
        AchieveControl.I.AddTaskProgress(AchieveTaskEnum.WatchRewardAD, 1);
        pay(true);
    }
}
