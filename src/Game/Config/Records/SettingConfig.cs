namespace Zoqa.Config;

/// <summary>
/// General settings of the game. Fields that end in _JA and _US are for players who start in Japan or the United States.
/// </summary>
public sealed class SettingConfig : BaseConfig
{
    public int[] passParem = [];
    public int foodRemind_addFoodNum;
    public string cardUpT = "";
    public string cardDownT = "";
    public string cardUpValue = "";
    public string moveCurH = "";
    public int ad_everyLevel;
    public string[] guideCardData = [];
    public string[] guideCardData_JA = [];
    public string[] guideCardData_US = [];
    public string[] diyGuideCardData = [];
    public string[] diyGuideCardData_JA = [];
    public int vibrativeType;
    public int vibrativeTime;
    public int vibrativeType_click;
    public int vibrativeTime_click;
    public int vibrativeType_comit;
    public int vibrativeTime_comit;

    /// <summary>Maximum number of cards that one deal adds to a tray.</summary>
    public int perAddPutMaxNum;

    /// <summary>Number of cards up to which a deal fills a tray. The player can still add more.</summary>
    public int putMaxNum;

    /// <summary>
    /// Chance in percent that a dealt card is the same as the one before. The first value is for the second equal card in a row,
    /// the next for the third, and so on. The last value is used for all others.
    /// </summary>
    public int[] sameProbConfigs = [];
    public int clearCardNum;
    public double rejectTextShowTime;
    public int failRemind_canClearNum;
    public int noAnyOperatCD;
    public int remindComitCard;

    /// <summary>Minutes until new cards arrive in a city.</summary>
    public int noFoodCardTimer;

    /// <summary>Number of cards with which a city begins, and of those that arrive after the wait.</summary>
    public int addFoolTimerOver;
    public int addCoinMultiple;
    public int[] guide_chaimage = [];
    public int[] guide_chaimage_JA = [];
    public int[] guide_chaimage_US = [];

    /// <summary>
    /// Weight of a drink that no guest is waiting for, and of one that a guest is waiting for, when the next order is drawn.
    /// </summary>
    public int[] random_weight = [];
    public int clearUIFWTimer;
    public double ClearCardTime;
    public double IdleToAngryTime;

    /// <summary>Seconds for which a guest is happy about an ingredient.</summary>
    public double HappyToIdelTime;
    public int VideoAddPropNum;
    public int GetCoinMaxMul;
    public int GetCoinMinMul;
    public int ShowEvulateLevel;

    /// <summary>Seconds until the savings jar is full.</summary>
    public int maxHangUpTime;
    public double lackCoin_config1;

    /// <summary>Milliseconds for which a guest is happy about a complete drink, before leaving.</summary>
    public int HappyToExitTime;

    /// <summary>Seconds between two rewards that appear one after the other.</summary>
    public double RewardRmindAnimationSpeed;
    public double CityTipExitTime;
    public int CompletedLevelOfPopUpActivity;
    public int CoinPlayMergeSpawnCount;
    public int CoinPlayDealItemCount;
    public int CoinPlaySettleMergeValue;
    public int CoinPlayContainerCapacity;
    public double CoinPlayMergeAniTime;
    public int[] CoinPlayContinuitySameProArray = [];
    public int EmailLimit;

    /// <summary>Seconds between two checks for new letters.</summary>
    public double EmailInterval;
    public string weekChall_preTime = "5/0:00:00_5/18:00:00";
    public string weekChall_time = "5/18:00:00_1/0:00:00";
    public long[] weekChall_boxState = [];
    public int[] weekChall_levelGet = [];
    public int weekChall_addFoodNum;
    public int weekChall_initCardNum;

    /// <summary>Seconds until new cards arrive in the level of an event.</summary>
    public int weekChall_noFoodCardTimer;
    public int weekChall_guideMilkID;
    public string[] weekChall_guideCardData = [];
    public int MaxVipNum;
    public int MapDefalutSize;
    public int[] MapScaleRange = [];
    public int[] clearPopUIList = [];
    public string carMoveSp = "";

    /// <summary>Maximum duration of a drive on the map, in milliseconds.</summary>
    public int carMoveMaxT;
    public int LoginRewardUIShare;
    public int FailRemindUIShare;
    public int MulCollectionUIShare;
    public int ShareAddFoodCount;
    public string cardMoveT_M = "";
    public string cardMoveGap_M = "";
    public string cardMoveMaxT = "";
    public int CurLevelShakeAddFoodLimit;
    public int ShareAddFoodLimit;
    public int CityEventEntranceOpenLevel;
    public int showDownNum;
    public int topVideoBoxCoinV;
    public int[] normalVideoBoxV = [];
    public List<ListArrayInt> MidAutumnLevelUnlock = [];
    public int[] midAutumnCharacters = [];
    public int[] activityMilkSortR = [];
    public int moonCakeRatio2;
    public string[] LanternGreetings = [];
    public int[] LanternRewardCount = [];
    public int DailyDropLanternCoinCount;
    public int DailyDropLanternPercent;

    /// <summary>Seconds until there is another free lantern coin.</summary>
    public int LanternCoinRefreshTime;
    public string[] midAutumnLevelGetNum = [];
    public int JumpWeiboItemID;
    public int StackContainerCapacityInDeal;
    public int StackDealCardCount;
    public double StackCardMoveMaxTime;
    public double StackCardMoveTime;
    public double StackCardMoveGapTime;
    public double StackMinScale;
    public int[] StackCardSizeParam = [];
    public double[] StackCardSizeScaleParam = [];
    public int[] StackCardPosOffYParam = [];
    public double[] StackCardPosOffYScaleParam = [];
    public int StackSelectCardTypeCount;
    public int StackInitCardCount;
    public int StackSupplyCardCount;

    /// <summary>Minutes until new cards arrive on the roof.</summary>
    public int StackSupplyInterval;
    public int StackSuperMagnetAvailableCount;
    public int StackSuperArrangeAvailableCount;
    public int StackReviveAvailableCount;
    public int StackFreeChallengeCount;
    public string[] StackCharacterInfos = [];
    public int StackInsertCom;
    public int[] StackCharacterInitType = [];
    public string[] StackSettleDescLangKey = [];
    public string StackMergerMaxTime = "";
    public string StackMergerGapTime = "";
    public long randomNameCoin;
    public int randomNameLimt;
    public int[] PersonalMilksSortR = [];
    public int StackRankItemCount;
    public string[] firstPutCardData = [];
    public string[] firstPutCardData_JA = [];
    public string[] firstPutCardData_US = [];
    public double cityEventChatRectH;
    public double midAutumnChatRectH;
    public List<ListArrayInt> BackPackReward = [];
    public List<ListArrayInt> StorePageData = [];
    public List<ListArrayInt> OnLineRewardData = [];
    public double startUIBtnGap_CN;
    public double startUIBtnGap_noCN;
    public int[] danceRoleStageSort = [];
    public int[] christmasCharacters = [];
    public int gingerbreadRatio;
    public string[] christmasLevelGetNum = [];
    public string[] christmasLevelGetNum_PO = [];
    public string[] christmasSignReward = [];
    public int christmasSignDTimes;
    public string[] christmasSignGift = [];
    public int christmasGetDescNum;

    /// <summary>Seconds until there is another decoration in the sack.</summary>
    public int christmasGetDescTime;
    public int DailyDropDescoPercent;
    public int ChristmasDescoReward;
    public int christmasOwnedReward;
    public int[] ChristmasLevelUnlock = [];

    /// <summary>Milliseconds in which the map moves back to the van.</summary>
    public int mapResetMoveT;

    /// <summary>Milliseconds until a place on the start screen shows the next of its buttons.</summary>
    public int startUIBtnGroupMoveGapT;

    /// <summary>Milliseconds for the movement to the next button.</summary>
    public int startUIBtnGroupMoveT;

    // Unused, but part of the agreed format of the tables.
    public int perLevelWaitCardNum;
    public int comAddWaitCardNum;
    public string cardMoveT = "";
    public string cardScaleV = "";
    public int ad_allNum;
    public int clearCd;
    public int appraiseNum;
    public int guideRemindCardLevel;
    public int guideRemindCardMoveLevel;
    public int guideRemindCardMoveTimer;
    public int guideRemindDeal;
    public double rewardRemindUI_rejectShowTime;
    public int weakeGuide_level;
    public int weakeGuide_time;
    public double FadeLastCardTime;
    public int endLevel_coinMax;
    public int lackCoin_config2;
    public int showCollectGuideWX;
    public string EmailTag = "";
    public int weekChallUnlockLv;
    public int[] initCharacterIDs = [];
    public string itemCardMoveT = "";
    public int[] weakGuideShowValue = [];
    public List<ListArrayInt> TravelFundRewardsPre = [];
    public int moonCakeRatio1;
    public int StackBottomShowCount;
    public double danceRoleGapRatio;

    public override object UniqueID => passParem;
}
