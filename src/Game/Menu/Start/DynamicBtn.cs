namespace Zoqa.MainMenu;

/// <summary>The ways from the start screen to the features, by their numbers in the table "HomeUIDyBtnConfig".</summary>
public enum DynamicBtn
{
    CoinActivityItem = 1,
    WeekChallItem = 2,
    StickerShopItem = 3,
    EmailItem = 5,
    PersonalizeSetItem = 6,
    CityIllustrateItem = 7,
    IllustratedItem = 8,
    PosistionItem = 9,
    HangUpProfitItem = 10,
    CityEventItem = 12,
    SignEntryItem = 13,
    MidAutumnItem = 17,
    WeiboItem = 18,
    ArchieveItem = 19,
    StackEntryItem = 20,
    ChristmasItem = 21,
    OnlineItem = 23,
    WxRank = 24,
    TravelFundItem = 25,
}

/// <summary>Where they stand: above and below at either side.</summary>
public enum DynamicBtnAreaType { LeftUp = 1, RightUp, LeftDown, RightDown }
