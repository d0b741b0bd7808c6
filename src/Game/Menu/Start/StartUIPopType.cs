namespace Zoqa.MainMenu;

/// <summary>The pop-ups over the start screen. If several wait, the one with the smallest value opens first.</summary>
public enum StartUIPopType
{
    None = 0,

    /// <summary>Opens <see cref="GetNormalItemUI"/> with the gifts that the player forgot to collect.</summary>
    OnlineRewardUI = 1,
    BackPackageUI = 2,

    /// <summary>A message of an activity.</summary>
    ActivityPopUI = 3,
    ChristmasNoticeUI = 4,
    ChristmasBeginUI = 5,
    MidAutumnLaunchUI = 6,
    MidAutumnActivityUI = 7,
    ChristmasActivityUI = 8,
    TabStore2UI = 10,

    /// <summary>Opens <see cref="NewMilkTeaIllustrateUI"/>.</summary>
    MilkTeaIllustrateUI = 20,

    /// <summary>Opens <see cref="NewCitysIllustrateUI"/> if the game has fairs.</summary>
    CitysIllustrateUI = 21,
    HangUpProfitUI = 22,

    /// <summary>Opens <see cref="NewSettingUI"/>.</summary>
    settingUI = 23,

    /// <summary>Opens <see cref="SignInActUI"/>.</summary>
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

    /// <summary>Opens <see cref="StackActivityHomeUI"/>.</summary>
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
