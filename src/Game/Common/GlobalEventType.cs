namespace Zoqa;

/// <summary>The messages that the controllers and screens of the game send each other.</summary>
public abstract partial class GlobalEventType : GameFrame.GlobalEventType
{
    /// <summary>The game starts. All tables and saved data are loaded.</summary>
    public const string OnEnterGame = nameof(OnEnterGame);

    /// <summary>The experience bar fills. Argument: the progress as a <c>float</c>; 1 if the grade is complete.</summary>
    public const string ComOneOrder = nameof(ComOneOrder);

    /// <summary>The guest of an order leaves, and the next one comes. Argument: the index of the order.</summary>
    public const string StartNextOrderRefresh = nameof(StartNextOrderRefresh);

    /// <summary>The player has completed a city. Argument: the id of the next one.</summary>
    public const string GetCityReward = nameof(GetCityReward);

    /// <summary>The player has got coins. Arguments: the new number, the <see cref="CoinActionType"/>, the difference.</summary>
    public const string CoinRewardTextAct = nameof(CoinRewardTextAct);
    public const string FreshCointext = nameof(FreshCointext);

    /// <summary>Slots or their prices have changed. Argument: the number of the slot, if only one has changed.</summary>
    public const string RefreshBoxStateShow = nameof(RefreshBoxStateShow);
    public const string OnGradeChange = nameof(OnGradeChange);

    /// <summary>
    /// The player has completed a grade in the shop. Arguments: the new grade, and whether it has opened the next city; none
    /// after the last grade. Rewards that a listener gives are saved together with the grade.
    /// </summary>
    public const string GradeRaised = nameof(GradeRaised);

    // The next six messages are sent in levels of every kind.
    public const string LevelBegun = nameof(LevelBegun);
    public const string LevelRestarted = nameof(LevelRestarted);
    public const string LevelLeft = nameof(LevelLeft);
    public const string LevelPassed = nameof(LevelPassed);
    public const string IngredientAdded = nameof(IngredientAdded);
    public const string DrinkServed = nameof(DrinkServed);
    public const string CloseTransitionUI = nameof(CloseTransitionUI);
    public const string CoinRollActionComplete = nameof(CoinRollActionComplete);

    /// <summary>An order appears or disappears. Arguments: its index, and whether it appears.</summary>
    public const string FreshMaterialAnimation = nameof(FreshMaterialAnimation);
    public const string FreshTimerText = nameof(FreshTimerText);

    /// <summary>The offer to clear the board has changed. Arguments: whether it is visible, and the seconds left.</summary>
    public const string SetClearFW = nameof(SetClearFW);
    public const string RefreshPlayUIInfo = nameof(RefreshPlayUIInfo);
    public const string DailyCoinShowBlock = nameof(DailyCoinShowBlock);
    public const string DailyCoinHideBlock = nameof(DailyCoinHideBlock);

    /// <summary>The player opens a letter. Argument: the <see cref="EmailData"/>.</summary>
    public const string EmailClickDetail = nameof(EmailClickDetail);
    public const string RefreshWeekChallState = nameof(RefreshWeekChallState);
    public const string RefreshWeekChallLevelComPro = nameof(RefreshWeekChallLevelComPro);
    public const string RefreshPersonalizeTopic = nameof(RefreshPersonalizeTopic);
    public const string RefreshPersonalizeBox = nameof(RefreshPersonalizeBox);
    public const string RefreshPersonalizeMapBgm = nameof(RefreshPersonalizeMapBgm);
    public const string RefreshPersonalizeGameBgm = nameof(RefreshPersonalizeGameBgm);

    /// <summary>
    /// The screen for sharing closes. Arguments: the name of the screen that opened it, and whether the player has shared.
    /// </summary>
    public const string ShareComplete = nameof(ShareComplete);
    public const string CityItemClick = nameof(CityItemClick);
    public const string CharacterItemClick = nameof(CharacterItemClick);
    public const string RefreshPersonalMilkTeaLoopItem = nameof(RefreshPersonalMilkTeaLoopItem);
    public const string TitleLoopItemClick = nameof(TitleLoopItemClick);
    public const string AvatarFrameLoopItemClick = nameof(AvatarFrameLoopItemClick);
    public const string UndatePlayerNameInfo = nameof(UndatePlayerNameInfo);
    public const string RefreshSignInUI = nameof(RefreshSignInUI);

    /// <summary>The login takes longer. Argument: 1 for a second attempt, 2 if the game starts without it.</summary>
    public const string WXStartUI_RefreshLoadShow = nameof(WXStartUI_RefreshLoadShow);
    public const string UnlockArraPropShow = nameof(UnlockArraPropShow);
    public const string UnlockMagentPropShow = nameof(UnlockMagentPropShow);
    public const string RefreshGoogleLoginState = nameof(RefreshGoogleLoginState);

    /// <summary>The party's tutorial has reached the store. Argument: whether the store is covered.</summary>
    public const string RefreshTabStore2UIMask = nameof(RefreshTabStore2UIMask);

    /// <summary>The player can buy a product again. Argument: the id of the product.</summary>
    public const string ItemUI_ProductReset = nameof(ItemUI_ProductReset);

    /// <summary>The player has got a product. Arguments: its id, how many times, and the id of the store.</summary>
    public const string ItemUI_ProductReward = nameof(ItemUI_ProductReward);

    /// <summary>An activity has closed. Argument: its id. Sent by <see cref="CommonMsgDispatcher"/>.</summary>
    public const string CommonActivity_Close = nameof(CommonActivity_Close);

    /// <summary>The products of a store have changed. Argument: the id of the store.</summary>
    public const string CommonGameModule_Store_RefreshShopList = nameof(CommonGameModule_Store_RefreshShopList);

    /// <summary>An activity is announced. Argument: its id. Sent by <see cref="CommonMsgDispatcher"/>.</summary>
    public const string CommonModule_Activity_WarmOnceOnLT = nameof(CommonModule_Activity_WarmOnceOnLT);

    /// <summary>An activity has begun. Argument: its id. Sent by <see cref="CommonMsgDispatcher"/>.</summary>
    public const string CommonModule_Activity_Lunch = nameof(CommonModule_Activity_Lunch);
    public const string CommonModule_StatisticsData_Refresh = nameof(CommonModule_StatisticsData_Refresh);
    public const string GetItemComplete = nameof(GetItemComplete);

    /// <summary>The number of an item has changed. Arguments: the id of the item, and the change as a <c>long</c>.</summary>
    public const string Item_ItemChange = nameof(Item_ItemChange);

    /// <summary>The player has opened packages. Arguments: the id of the item, and their number as a <c>long</c>.</summary>
    public const string Item_Use = nameof(Item_Use);
    public const string MidAutumnActStateChange = nameof(MidAutumnActStateChange);

    /// <summary>A festival's currency flies to its counter. Arguments: the start in world coordinates, and the amount.</summary>
    public const string MidAutumnMainFunFlykMoonCake = nameof(MidAutumnMainFunFlykMoonCake);
    public const string MidAutumnActDayChange = nameof(MidAutumnActDayChange);

    /// <summary>A badge has made progress. Arguments: its <see cref="AchieveTaskEnum"/>, and the added progress.</summary>
    public const string Achieve_OnAchieveTaskProgressChange = nameof(Achieve_OnAchieveTaskProgressChange);
    public const string Achieve_OnAchieveClaimTaskReward = nameof(Achieve_OnAchieveClaimTaskReward);
    public const string Achieve_OnClaimAchieveReward = nameof(Achieve_OnClaimAchieveReward);

    /// <summary>The player asks for a short break. Argument: whether one is available.</summary>
    public const string BtnVideoClick = nameof(BtnVideoClick);
    public const string BtnVideoPlayFail = nameof(BtnVideoPlayFail);
    public const string BtnVideoPlaySucess = nameof(BtnVideoPlaySucess);

    /// <summary>The album shows a speech bubble. Arguments: the text, and its position in world coordinates.</summary>
    public const string ShowCharacterUnlockTip = nameof(ShowCharacterUnlockTip);

    /// <summary>The player reads the postcard of a place. Argument: its <see cref="CityConfig"/>.</summary>
    public const string NewCitysIllDetail_Locat = nameof(NewCitysIllDetail_Locat);
    public const string RefreshOnlineRewardUI = nameof(RefreshOnlineRewardUI);
    public const string ChristmasActStateChange = nameof(ChristmasActStateChange);
    public const string RefreshChangeAllVideoBtn = nameof(RefreshChangeAllVideoBtn);
    public const string AfterDisplayGetItem = nameof(AfterDisplayGetItem);

    /// <summary>The player has tapped a gift that is still closed. Argument: the <see cref="ChristmasGiftItem"/>.</summary>
    public const string ChristmasTravelClickProReward = nameof(ChristmasTravelClickProReward);
}
