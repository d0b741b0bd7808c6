namespace Zoqa.MainMenu;

/// <summary>The buttons of the features on the start screen, with their ids in the table "HomeUIDyBtnConfig".</summary>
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

/// <summary>The four columns of buttons on the start screen.</summary>
public enum DynamicBtnAreaType { LeftUp = 1, RightUp, LeftDown, RightDown }
