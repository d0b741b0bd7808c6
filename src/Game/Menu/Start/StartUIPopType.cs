namespace Zoqa.MainMenu;

/// <summary>What opens over the start screen. Of several that wait the smallest value comes first.</summary>
public enum StartUIPopType
{
    None = 0,
    OnlineRewardUI = 1,
    BackPackageUI = 2,

    /// <summary>Whatever an activity has to tell.</summary>
    ActivityPopUI = 3,
    ChristmasNoticeUI = 4,
    ChristmasBeginUI = 5,
    MidAutumnLaunchUI = 6,
    MidAutumnActivityUI = 7,
    ChristmasActivityUI = 8,
    TabStore2UI = 10,
    MilkTeaIllustrateUI = 20,
    CitysIllustrateUI = 21,
    HangUpProfitUI = 22,
    settingUI = 23,
    LoginRewardUI = 24,
    WXCollectionGuideUI = 25,
    WeekChallNoticeUI = 26,
    WeekChallStartUI = 27,
    CoinActivityHomeUI = 28,
    CoinActivitySettleUI = 29,
    CoinActivityUnlockUI = 30,
    PersonalizeSettingUI = 31,
    CityEventHomeUI = 32,
    EmailUI = 33,
    JumpWeiBoUI = 34,
    StackActivityUI = 35,
    AssistantUI = 36,
    WxFriendRankUI = 37,
    PersonalInfoUI = 38,
    TravelFundUI = 40,
    AchieveUI = 41,
    CoinActivityPlayUI = 42,
    CityEventLevelUI = 43,
    IDFAUI = 44,
}
