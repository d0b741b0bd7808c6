namespace Zoqa.Config;

// Settings under the names that the features use.
public sealed partial class ConfigMgr
{
    /// <summary>Limit of super magnets in the rooftop game, for tests. From 1 on, it replaces the setting.</summary>
    public int StackSuperMagnetAvailableCount { get; set; }

    /// <summary>Limit of super sorters in the rooftop game, for tests. From 1 on, it replaces the setting.</summary>
    public int StackSuperArrangeAvailableCount { get; set; }

    public int GetCityEventEntranceOpenLevel => settingConfig.CityEventEntranceOpenLevel;
    public int GetReviveLimited => settingConfig.StackReviveAvailableCount;
    public float GetStackCardMoveGapTime => (float)settingConfig.StackCardMoveGapTime;
    public int GetStackCardInitCardCount => settingConfig.StackInitCardCount;
    public int GetStackSupplyCardCount => settingConfig.StackSupplyCardCount;
    public int GetStackContainerCapacity => settingConfig.StackContainerCapacityInDeal;
    public float GetGlobalMinScale => (float)settingConfig.StackMinScale;
    public float GetStackCardMoveMaxTime => (float)settingConfig.StackCardMoveMaxTime;
    public int GetStackDealCardCount => settingConfig.StackDealCardCount;
    public int GetSettleMergeValue => settingConfig.CoinPlaySettleMergeValue;
    public int GetFreeChallengeLimited => settingConfig.StackFreeChallengeCount;
    public int GetContainerCapacity => settingConfig.CoinPlayContainerCapacity;
    public float GetStackCardMoveTime => (float)settingConfig.StackCardMoveTime;
    public int GetSupplyInterval => settingConfig.StackSupplyInterval;
    public float GetDailyCoinMergeAniTime => (float)settingConfig.CoinPlayMergeAniTime;
    public int GetBottomCardCount => settingConfig.showDownNum;
    public int GetStackSelectCardTypeCount => settingConfig.StackSelectCardTypeCount;

    public int GetUseMagnetLimited() =>
        Limit(StackSuperMagnetAvailableCount, settingConfig.StackSuperMagnetAvailableCount, "获取使用磁铁道具的限制数量当前使用测试配置[{0}]");

    public int GetUseArrangeLimited() =>
        Limit(StackSuperArrangeAvailableCount, settingConfig.StackSuperArrangeAvailableCount, "叠高活动超级整理道具可用数量[{0}]");

    /// <summary>Chance in percent that the counting table deals the same coin again.</summary>
    /// <param name="index">How often the coin has already been repeated.</param>
    public int GetDailyCoinContinuitySamePro(int index)
    {
        if (index < settingConfig.CoinPlayContinuitySameProArray.Length)
            return settingConfig.CoinPlayContinuitySameProArray[index];
        CLog.Error($"获取连张概率越界： {index}");
        return 0;
    }

    public int GetLevelCount() => dicStackLevel.Count;

    static int Limit(int forTests, int setting, string message)
    {
        if (forTests < 1)
            return setting;
        CLog.Warning(string.Format(message, forTests));
        return forTests;
    }
}
