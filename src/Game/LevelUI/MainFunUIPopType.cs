namespace Zoqa.LevelUI;

/// <summary>
/// The pop-ups over a level, named after their screens. If several are waiting, the one with the smallest value opens first.
/// </summary>
public enum MainFunUIPopType
{
    RewardInfoRemindUI = 0,
    FailRemindUI = 1,
    collectionUI = 2,
    WeekChallGameSettleUI = 3,
    MulCollectionUI = 4,

    /// <summary>The reward for a grade of an event. Each event has its own screen for it.</summary>
    EventRewardUI = 5,
    PropUnlockUI = 8,
    GetItemUI = 9,
    foodRemindUI = 10,
    NewSettingUI = 11,
    ShakeUI = 12,
    CoinLackUI = 13,
    clearRemindUI = 14,
}
