/*
 * Adds message keys to the partial class GlobalEventType, so they are reached through the same
 * class name as the messages in use. Each key carries the Obsolete attribute with the text in
 * Reserved, so code elsewhere that refers to it, whether to send or to listen, compiles with a
 * warning that shows this text. The warning does not stop the build unless warnings count as
 * errors. A name can be declared only once in the whole class, so moving a key means deleting it
 * here and dropping the attribute there.
 */
namespace Zoqa;

// Agreed names of messages that no code sends. If you send one of them, move it to the main file.
public abstract partial class GlobalEventType
{
    /// <summary>
    /// The warning text, not a message key. It is private, as no modifier is given, so it cannot be
    /// mistaken for a key outside the class. An attribute argument must be a compile-time constant,
    /// so a static readonly field would not compile here.
    /// </summary>
    const string Reserved = "No code sends this message.";

    /// <summary>
    /// The key is the identifier itself, here the text "GamePause_Video" with its underscore.
    /// Renaming such a constant therefore changes the key too: code that uses the constant follows
    /// when it is compiled again, but the same key written as a literal string does not.
    /// </summary>
    [Obsolete(Reserved)] public const string GamePause_Video = nameof(GamePause_Video);
    [Obsolete(Reserved)] public const string FlactionCard = nameof(FlactionCard);
    [Obsolete(Reserved)] public const string RemoveBoxAllCards = nameof(RemoveBoxAllCards);
    [Obsolete(Reserved)] public const string ScenePutCardIsShow = nameof(ScenePutCardIsShow);
    [Obsolete(Reserved)] public const string CloseStartUIPopUI = nameof(CloseStartUIPopUI);
    [Obsolete(Reserved)] public const string CityTipClose = nameof(CityTipClose);
    [Obsolete(Reserved)] public const string CreateCityTip = nameof(CreateCityTip);
    [Obsolete(Reserved)] public const string CoinFlyCallBack = nameof(CoinFlyCallBack);
    [Obsolete(Reserved)] public const string RecycleOneMterialItem = nameof(RecycleOneMterialItem);
    [Obsolete(Reserved)] public const string SetRefreshOrderBtnShow = nameof(SetRefreshOrderBtnShow);
    [Obsolete(Reserved)] public const string SetPropBtnGrayTipHid = nameof(SetPropBtnGrayTipHid);
    [Obsolete(Reserved)] public const string ShowMaterialTip_SpecialCoinFlg = nameof(ShowMaterialTip_SpecialCoinFlg);
    [Obsolete(Reserved)] public const string SetMainLevelPlayUIMask = nameof(SetMainLevelPlayUIMask);
    /// <summary>
    /// The value is written out because it differs from the name: the key ends in "Completd".
    /// Replacing it with nameof would change the key, while renaming the constant leaves it as it
    /// is.
    /// </summary>
    [Obsolete(Reserved)] public const string CarMoveCompleted = "CarMoveCompletd";
    [Obsolete(Reserved)] public const string DailyCoinSettleCoinFly = nameof(DailyCoinSettleCoinFly);
    [Obsolete(Reserved)] public const string CheckDailyCoinSettle = nameof(CheckDailyCoinSettle);
    [Obsolete(Reserved)] public const string WeekChallEnterRedPointShow = nameof(WeekChallEnterRedPointShow);
    [Obsolete(Reserved)] public const string WeekChallShopRedPointShow = nameof(WeekChallShopRedPointShow);
    [Obsolete(Reserved)] public const string ComOneRefreshFunItemMono = nameof(ComOneRefreshFunItemMono);
    [Obsolete(Reserved)] public const string SetMilkCupEffShow = nameof(SetMilkCupEffShow);
    [Obsolete(Reserved)] public const string SetGarbageEffShow = nameof(SetGarbageEffShow);
    /// <summary>
    /// A key of its own beside SetGarbageEffShow. The shared beginning does not link the two, so a
    /// listener for one is not registered for the other.
    /// </summary>
    [Obsolete(Reserved)] public const string SetGarbageEffShow_UI = nameof(SetGarbageEffShow_UI);
    [Obsolete(Reserved)] public const string RemoveCommitFlyCard_Chall = nameof(RemoveCommitFlyCard_Chall);
    [Obsolete(Reserved)] public const string PassLevelStateChanged = nameof(PassLevelStateChanged);
    [Obsolete(Reserved)] public const string RefreshPersonalizeCharacter = nameof(RefreshPersonalizeCharacter);
    [Obsolete(Reserved)] public const string PreferInfoMilkTeaItemSelect = nameof(PreferInfoMilkTeaItemSelect);
    [Obsolete(Reserved)] public const string AvatarFrameSelectPosFlg = nameof(AvatarFrameSelectPosFlg);
    [Obsolete(Reserved)] public const string AccelerometerStateChanged = nameof(AccelerometerStateChanged);
    [Obsolete(Reserved)] public const string EventCityRefreshChat = nameof(EventCityRefreshChat);
    [Obsolete(Reserved)] public const string RefreshCityEventLevelInfo = nameof(RefreshCityEventLevelInfo);
    [Obsolete(Reserved)] public const string RefreshCityEventLevelPoint = nameof(RefreshCityEventLevelPoint);
    [Obsolete(Reserved)] public const string RefreshCityEventLevelShowUnlockTip = nameof(RefreshCityEventLevelShowUnlockTip);
    [Obsolete(Reserved)] public const string AfterGetPassLevelReward = nameof(AfterGetPassLevelReward);
    [Obsolete(Reserved)] public const string ShopTimeTick = nameof(ShopTimeTick);
    [Obsolete(Reserved)] public const string TransitionCloseOthers = nameof(TransitionCloseOthers);
    [Obsolete(Reserved)] public const string ShowCardTip = nameof(ShowCardTip);
    [Obsolete(Reserved)] public const string RefreshRefreshOrderBtnShow = nameof(RefreshRefreshOrderBtnShow);
    [Obsolete(Reserved)] public const string PersonalizeSettingUIHideTip = nameof(PersonalizeSettingUIHideTip);
    [Obsolete(Reserved)] public const string JumpWeiboCom = nameof(JumpWeiboCom);
    [Obsolete(Reserved)] public const string MidAutumnActUnlockLevelChange = nameof(MidAutumnActUnlockLevelChange);
    [Obsolete(Reserved)] public const string MidAutumnSignRefreshMilkList = nameof(MidAutumnSignRefreshMilkList);
    [Obsolete(Reserved)] public const string AchieveFlyPoint = nameof(AchieveFlyPoint);
    [Obsolete(Reserved)] public const string GetRankDataResponse = nameof(GetRankDataResponse);
    [Obsolete(Reserved)] public const string StackRefreshTimes = nameof(StackRefreshTimes);
    [Obsolete(Reserved)] public const string StackEntryShow = nameof(StackEntryShow);
    [Obsolete(Reserved)] public const string RefreshStickerItemNum = nameof(RefreshStickerItemNum);
    [Obsolete(Reserved)] public const string RefreshCurSelectCharacterDetail = nameof(RefreshCurSelectCharacterDetail);
    [Obsolete(Reserved)] public const string NewCitysIllDetail_RefreshRedPoint = nameof(NewCitysIllDetail_RefreshRedPoint);
    [Obsolete(Reserved)] public const string RefreshStartUISliderRP = nameof(RefreshStartUISliderRP);
    [Obsolete(Reserved)] public const string RefreshStartUISliderHeight = nameof(RefreshStartUISliderHeight);
    [Obsolete(Reserved)] public const string RefreshStageDaceRoleInfo = nameof(RefreshStageDaceRoleInfo);
    [Obsolete(Reserved)] public const string ChristmasSignStateChange = nameof(ChristmasSignStateChange);
    [Obsolete(Reserved)] public const string ChristmasActUnlockLevelChange = nameof(ChristmasActUnlockLevelChange);
    [Obsolete(Reserved)] public const string ChristmasTreeSelectDescoID = nameof(ChristmasTreeSelectDescoID);
    /// <summary>
    /// The key contains "Tree" although the name does not, so a search for the constant's name does
    /// not find places that use the literal text. Keep the literal when moving this line, because
    /// nameof would give "ChristmasRefreshProReward" instead.
    /// </summary>
    [Obsolete(Reserved)] public const string ChristmasRefreshProReward = "ChristmasTreeRefreshProReward";
    [Obsolete(Reserved)] public const string ChristmasTreeRefreshDropNum = nameof(ChristmasTreeRefreshDropNum);
    [Obsolete(Reserved)] public const string FreshChristmasTravelDicetext = nameof(FreshChristmasTravelDicetext);
    [Obsolete(Reserved)] public const string AfterEnterChristmasOneActivity = nameof(AfterEnterChristmasOneActivity);
    [Obsolete(Reserved)] public const string FunEntryScrolViewItem_CheckBtn = nameof(FunEntryScrolViewItem_CheckBtn);
}
