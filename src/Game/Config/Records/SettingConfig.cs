namespace Zoqa.Config;

/// <summary>
/// General settings of the game. Fields that end in _JA and _US are for players who start in Japan or the United States.
/// </summary>
public sealed class SettingConfig : BaseConfig
{
    public int[] passParem = [];

    /// <summary>Number of cards that the player gets for a short break.</summary>
    public int foodRemind_addFoodNum;

    /// <summary>Seconds in which cards are raised and lowered, and the distance in world units.</summary>
    public string cardUpT = "", cardDownT = "", cardUpValue = "";
    public string moveCurH = "";

    /// <summary>Grade from which a short break without a reward can follow a completed grade.</summary>
    public int ad_everyLevel;

    /// <summary>Cards on the board when the tutorial begins, such as "3_1001_4": slot, ingredient and number.</summary>
    public string[] guideCardData = [];
    public string[] guideCardData_JA = [];
    public string[] guideCardData_US = [];

    /// <summary>The same for the tutorial in which players create their own drink.</summary>
    public string[] diyGuideCardData = [];
    public string[] diyGuideCardData_JA = [];

    /// <summary>Strength and milliseconds of the vibration when cards move.</summary>
    public int vibrativeType, vibrativeTime;

    /// <summary>Strength and milliseconds of the vibration when the player taps a button.</summary>
    public int vibrativeType_click, vibrativeTime_click;

    /// <summary>Strength and milliseconds of the vibration when a guest gets cards.</summary>
    public int vibrativeType_comit, vibrativeTime_comit;

    /// <summary>Maximum number of cards that one deal adds to a tray.</summary>
    public int perAddPutMaxNum;

    /// <summary>Number of cards up to which a deal fills a tray. The player can still add more.</summary>
    public int putMaxNum;

    /// <summary>
    /// Chance in percent that a dealt card is the same as the one before. The first value is for the second equal card in a row,
    /// the next for the third, and so on. The last value is used for all others.
    /// </summary>
    public int[] sameProbConfigs = [];

    /// <summary>Number of ingredients whose cards are removed when the player clears the board.</summary>
    public int clearCardNum;

    /// <summary>Seconds until the button appears that declines the offer to clear the board.</summary>
    public double rejectTextShowTime;

    /// <summary>Number of trays that are emptied so that a lost level can continue.</summary>
    public int failRemind_canClearNum;

    /// <summary>Seconds until the game offers help if the board is stuck.</summary>
    public int noAnyOperatCD;

    /// <summary>Seconds after which complete groups glitter if the player does not use them.</summary>
    public int remindComitCard;

    /// <summary>Minutes until new cards arrive in a city.</summary>
    public int noFoodCardTimer;

    /// <summary>Number of cards with which a city begins, and of those that arrive after the wait.</summary>
    public int addFoolTimerOver;

    /// <summary>Factor by which a short break multiplies the coins for a grade.</summary>
    public int addCoinMultiple;
    public int[] guide_chaimage = [];
    public int[] guide_chaimage_JA = [];
    public int[] guide_chaimage_US = [];

    /// <summary>
    /// Weight of a drink that no guest is waiting for, and of one that a guest is waiting for, when the next order is drawn.
    /// </summary>
    public int[] random_weight = [];

    /// <summary>Seconds for which the player can still clear the board after declining the offer.</summary>
    public int clearUIFWTimer;

    /// <summary>Maximum number of seconds between two cards of a complete group when they disappear.</summary>
    public double ClearCardTime;

    /// <summary>Seconds after which a waiting guest gets angry.</summary>
    public double IdleToAngryTime;

    /// <summary>Seconds for which a guest is happy about an ingredient.</summary>
    public double HappyToIdelTime;

    /// <summary>Number of props that the player gets for a short break.</summary>
    public int VideoAddPropNum;
    public int GetCoinMaxMul;
    public int GetCoinMinMul;

    /// <summary>Grade at which the player is asked to rate the game.</summary>
    public int ShowEvulateLevel;

    /// <summary>Seconds until the savings jar is full.</summary>
    public int maxHangUpTime;

    /// <summary>
    /// Maximum number of coins that a short break brings if the player cannot afford a slot, as a multiple of the price of the
    /// cheapest slot.
    /// </summary>
    public double lackCoin_config1;

    /// <summary>Milliseconds for which a guest is happy about a complete drink, before leaving.</summary>
    public int HappyToExitTime;

    /// <summary>Seconds between two rewards that appear one after the other.</summary>
    public double RewardRmindAnimationSpeed;

    /// <summary>Seconds for which a speech bubble is visible.</summary>
    public double CityTipExitTime;

    /// <summary>Number of cities that the player must complete to unlock the counting table.</summary>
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

    /// <summary>Maximum number of favourite guests.</summary>
    public int MaxVipNum;

    /// <summary>Half of the height that the map shows at first, and its minimum and maximum, in world units.</summary>
    public int MapDefalutSize;
    public int[] MapScaleRange = [];

    /// <summary>The kinds of help on a stuck board, which take turns. Each is a <see cref="ClearRemindUIType"/>.</summary>
    public int[] clearPopUIList = [];

    /// <summary>Speed of the van on the map, in world units per 1/60 second.</summary>
    public string carMoveSp = "";

    /// <summary>Maximum duration of a drive on the map, in milliseconds.</summary>
    public int carMoveMaxT;

    /// <summary>How often each of these pop-ups appears before it offers to share a picture.</summary>
    public int LoginRewardUIShare, FailRemindUIShare, MulCollectionUIShare;

    /// <summary>Number of cards that the player gets for sharing a picture.</summary>
    public int ShareAddFoodCount;

    /// <summary>
    /// Seconds in which a card moves to another slot, seconds between two cards, and the maximum for all cards together. To keep
    /// to it, many cards move faster.
    /// </summary>
    public string cardMoveT_M = "", cardMoveGap_M = "", cardMoveMaxT = "";
    public int CurLevelShakeAddFoodLimit;

    /// <summary>Number of times a day that the player gets cards for sharing a picture.</summary>
    public int ShareAddFoodLimit;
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

    /// <summary>The heights between which the cards of growing towers get smaller.</summary>
    public int[] StackCardSizeParam = [];

    /// <summary>The smallest and the largest size of the cards. The lowest towers have the largest.</summary>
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

    /// <summary>Price of a random name, and the number of them that the player can buy per day.</summary>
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
    public int CityEventEntranceOpenLevel;
    public int showDownNum;
    public int[] weakGuideShowValue = [];
    public List<ListArrayInt> TravelFundRewardsPre = [];
    public int moonCakeRatio1;
    public double StackMinScale;
    public int StackBottomShowCount;
    public double danceRoleGapRatio;

    public override object UniqueID => passParem;
}
