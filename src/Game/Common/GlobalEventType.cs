namespace Zoqa;

/// <summary>The messages that the controllers and screens of the game send each other.</summary>
public abstract partial class GlobalEventType : GameFrame.GlobalEventType
{
    public const string OnEnterGame = nameof(OnEnterGame);
    public const string ComOneOrder = nameof(ComOneOrder);
    public const string StartNextOrderRefresh = nameof(StartNextOrderRefresh);
    public const string GetCityReward = nameof(GetCityReward);
    public const string CoinRewardTextAct = nameof(CoinRewardTextAct);
    public const string FreshCointext = nameof(FreshCointext);
    public const string RefreshBoxStateShow = nameof(RefreshBoxStateShow);
    public const string OnGradeChange = nameof(OnGradeChange);

    /// <summary>
    /// Sent when the player has completed a grade in the shop. The arguments are the new grade, and whether it has opened the
    /// next city. After the last grade, there are no arguments. Rewards that a listener gives are saved together with the grade.
    /// </summary>
    public const string GradeRaised = nameof(GradeRaised);

    // The next six are sent for levels of every kind.
    public const string LevelBegun = nameof(LevelBegun);
    public const string LevelRestarted = nameof(LevelRestarted);
    public const string LevelLeft = nameof(LevelLeft);
    public const string LevelPassed = nameof(LevelPassed);
    public const string IngredientAdded = nameof(IngredientAdded);
    public const string DrinkServed = nameof(DrinkServed);
    public const string CloseTransitionUI = nameof(CloseTransitionUI);
    public const string CoinRollActionComplete = nameof(CoinRollActionComplete);
    public const string FreshMaterialAnimation = nameof(FreshMaterialAnimation);
    public const string FreshTimerText = nameof(FreshTimerText);
    public const string SetClearFW = nameof(SetClearFW);
    public const string RefreshPlayUIInfo = nameof(RefreshPlayUIInfo);
    public const string DailyCoinShowBlock = nameof(DailyCoinShowBlock);
    public const string DailyCoinHideBlock = nameof(DailyCoinHideBlock);
    public const string EmailClickDetail = nameof(EmailClickDetail);
    public const string RefreshWeekChallState = nameof(RefreshWeekChallState);
    public const string RefreshWeekChallLevelComPro = nameof(RefreshWeekChallLevelComPro);
    public const string RefreshPersonalizeTopic = nameof(RefreshPersonalizeTopic);
    public const string RefreshPersonalizeBox = nameof(RefreshPersonalizeBox);
    public const string RefreshPersonalizeMapBgm = nameof(RefreshPersonalizeMapBgm);
    public const string RefreshPersonalizeGameBgm = nameof(RefreshPersonalizeGameBgm);
    public const string ShareComplete = nameof(ShareComplete);
    public const string CityItemClick = nameof(CityItemClick);
    public const string CharacterItemClick = nameof(CharacterItemClick);
    public const string RefreshPersonalMilkTeaLoopItem = nameof(RefreshPersonalMilkTeaLoopItem);
    public const string TitleLoopItemClick = nameof(TitleLoopItemClick);
    public const string AvatarFrameLoopItemClick = nameof(AvatarFrameLoopItemClick);
    public const string UndatePlayerNameInfo = nameof(UndatePlayerNameInfo);
    public const string RefreshSignInUI = nameof(RefreshSignInUI);
    public const string WXStartUI_RefreshLoadShow = nameof(WXStartUI_RefreshLoadShow);
    public const string UnlockArraPropShow = nameof(UnlockArraPropShow);
    public const string UnlockMagentPropShow = nameof(UnlockMagentPropShow);
    public const string RefreshGoogleLoginState = nameof(RefreshGoogleLoginState);
    public const string RefreshTabStore2UIMask = nameof(RefreshTabStore2UIMask);
    public const string ItemUI_ProductReset = nameof(ItemUI_ProductReset);
    public const string ItemUI_ProductReward = nameof(ItemUI_ProductReward);
    public const string CommonActivity_Close = nameof(CommonActivity_Close);
    public const string CommonGameModule_Store_RefreshShopList = nameof(CommonGameModule_Store_RefreshShopList);
    public const string CommonModule_Activity_WarmOnceOnLT = nameof(CommonModule_Activity_WarmOnceOnLT);
    public const string CommonModule_Activity_Lunch = nameof(CommonModule_Activity_Lunch);
    public const string CommonModule_StatisticsData_Refresh = nameof(CommonModule_StatisticsData_Refresh);
    public const string GetItemComplete = nameof(GetItemComplete);
    public const string Item_ItemChange = nameof(Item_ItemChange);
    public const string Item_Use = nameof(Item_Use);
    public const string MidAutumnActStateChange = nameof(MidAutumnActStateChange);
    public const string MidAutumnMainFunFlykMoonCake = nameof(MidAutumnMainFunFlykMoonCake);
    public const string MidAutumnActDayChange = nameof(MidAutumnActDayChange);

    /// <summary>The arguments are the <see cref="Zoqa.Achievements.AchieveTaskEnum"/> and the added progress.</summary>
    public const string Achieve_OnAchieveTaskProgressChange = nameof(Achieve_OnAchieveTaskProgressChange);
    public const string Achieve_OnAchieveClaimTaskReward = nameof(Achieve_OnAchieveClaimTaskReward);
    public const string Achieve_OnClaimAchieveReward = nameof(Achieve_OnClaimAchieveReward);
    public const string BtnVideoClick = nameof(BtnVideoClick);
    public const string BtnVideoPlayFail = nameof(BtnVideoPlayFail);
    public const string BtnVideoPlaySucess = nameof(BtnVideoPlaySucess);
    public const string ShowCharacterUnlockTip = nameof(ShowCharacterUnlockTip);
    public const string NewCitysIllDetail_Locat = nameof(NewCitysIllDetail_Locat);
    public const string RefreshOnlineRewardUI = nameof(RefreshOnlineRewardUI);
    public const string ChristmasActStateChange = nameof(ChristmasActStateChange);
    public const string RefreshChangeAllVideoBtn = nameof(RefreshChangeAllVideoBtn);
    public const string AfterDisplayGetItem = nameof(AfterDisplayGetItem);
    public const string ChristmasTravelClickProReward = nameof(ChristmasTravelClickProReward);
}
