namespace Zoqa.LevelUI;

/// <summary>The pop-ups over a level, by the names of their screens; of several that wait, the one with the smallest value comes first.</summary>
public enum MainFunUIPopType
{
    RewardInfoRemindUI = 0,
    FailRemindUI = 1,
    collectionUI = 2,
    WeekChallGameSettleUI = 3,
    MulCollectionUI = 4,

    /// <summary>The reward of an event's grade, which the event shows with a screen of its own.</summary>
    EventRewardUI = 5,
    PropUnlockUI = 8,
    GetItemUI = 9,
    foodRemindUI = 10,
    NewSettingUI = 11,
    ShakeUI = 12,
    CoinLackUI = 13,
    clearRemindUI = 14,
}
