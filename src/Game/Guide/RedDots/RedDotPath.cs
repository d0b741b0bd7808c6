/*
 * Each path is split at its slashes into names, and RedDotSystem makes one tree node per name, so
 * paths with the same beginning share nodes that sum up the values below them. DotTrigger looks
 * its path up in Polled once, when it is created, to learn whether it runs in every frame. Of
 * leads from a button of the start screen to its path; a button without a constant gets a node
 * directly below StartUI.
 */
namespace Zoqa.Guide;

/// <summary>The paths of the red dots, on the start screen and within the features.</summary>
public static class RedDotPath
{
    public const string CityIllustrateBtn = "StartUI/RightDown/CityIllustrateBtn";
    /// <summary>
    /// Other paths continue this one, so its value is a sum. Once a node exists below it, setting
    /// its value directly throws in TreeNode.ChangedValue, so triggers belong at the ends of the
    /// branch.
    /// </summary>
    public const string MilkTeaIllustrateBtn = "StartUI/RightDown/MilkTeaIllustrateBtn";
    public const string MilkTeaMilkTeaBtn = MilkTeaIllustrateBtn + "/MilkTeaMilkTeaBtn";
    /// <summary>
    /// If this path and FestivalDrinks both have news, MilkTeaMilkTeaBtn has the value 2. With news
    /// at DaceRoleBtn as well, MilkTeaIllustrateBtn has 3.
    /// </summary>
    public const string CityDrinks = MilkTeaMilkTeaBtn + "/Cities";
    public const string FestivalDrinks = MilkTeaMilkTeaBtn + "/Festivals";
    public const string DaceRoleBtn = MilkTeaIllustrateBtn + "/DaceRoleBtn";
    public const string AchieveBtn = "StartUI/RightDown/FuncEntryArchieveItem";
    public const string DailyCoinBtn = "StartUI/LeftUp/DailyCoinBtn";
    public const string WeekChallBtn = "StartUI/LeftUp/WeekChallBtn";
    /// <summary>
    /// As a member of Polled, its trigger runs in every frame. With 20 registered triggers, one
    /// outside that list gets its turn only every 20 frames.
    /// </summary>
    public const string SignInBtn = "StartUI/LeftUp/SignInBtn";
    public const string TravelFundPath = "StartUI/LeftUp/TravelBtn";
    public const string WeiboBtn = "StartUI/LeftUp/WeiboBtn";
    public const string EmailBtn = "StartUI/LeftDown/EmailBtn";
    public const string SticketShopBtnStart = "StartUI/LeftDown/SticketShopBtn";
    public const string StackBtn = "StartUI/RightUp/StackBtn";
    public const string CityEventBtn = "StartUI/RightUp/FuncEntryCityEventItem";
    public const string MidAutumnEntry = "StartUI/RightUp/MidAutumnBtn";
    public const string ChristmasEntry = "StartUI/RightUp/ChristmasBtn";

    /// <summary>
    /// This branch starts with a different name than the start screen's, so news here does not add
    /// to CityIllustrateBtn, which needs a value of its own.
    /// </summary>
    public const string CityPostcards = "NewCitysIllustrateUI/MainCityBtn";
    public const string FairPostcards = "NewCitysIllustrateUI/ActivityBtn";

    public const string WeekChallShopBtn = "WeekChallStartUI/ShopBtn";

    /// <summary>
    /// Without a slash, the node lies directly below the root, whose value stays 0, so no other
    /// node counts this one.
    /// </summary>
    public const string CityEventQuestBtn = "CityEventQuestBtn";

    public const string MidAutumnEntry_LuckyEntry = "MidAutumnActivityUI/LuckyDrawEntry";
    public const string MidAutumnEntry_MilkTeaEntry = "MidAutumnActivityUI/MidAutumnMilkTeaEntry";
    public const string MidAutumnEntry_Lantern = "MidAutumnActivityUI/LanternNightEntry";
    public const string MidAutumnEntry_Store = "MidAutumnActivityUI/ShopBtn";

    public const string ChristmasEntry_Store = "ChristmasActivityUI/ShopBtn";
    public const string ChristmasEntry_MilkTeaEntry = "ChristmasActivityUI/ChristmasMilkTeaEntry";
    public const string ChristmasEntry_SignEntry = "ChristmasActivityUI/ChristmasEntry_SignEntry";
    public const string ChristmasEntry_TreeEntry = "ChristmasActivityUI/ChristmasEntry_TreeEntry";
    public const string ChristmasEntry_TravelEntry = "ChristmasActivityUI/ChristmasEntry_TravelEntry";
    public const string ChristmasEntry_TravelQuestEntry = "ChristmasActivityUI/ChristmasEntry_TravelQuestEntry";

    /// <summary>The paths that are checked in every frame. All others are checked in turn, one per frame.</summary>
    public static readonly string[] Polled = [SignInBtn, StackBtn, WeekChallBtn, WeekChallShopBtn, MidAutumnEntry_Lantern, WeiboBtn];

    /// <summary>Returns the path for a button of the start screen.</summary>
    public static string Of(DynamicBtn button) => button switch
    {
        DynamicBtn.CityIllustrateItem => CityIllustrateBtn,
        DynamicBtn.IllustratedItem => MilkTeaIllustrateBtn,
        DynamicBtn.ArchieveItem => AchieveBtn,
        DynamicBtn.CoinActivityItem => DailyCoinBtn,
        DynamicBtn.WeekChallItem => WeekChallBtn,
        DynamicBtn.SignEntryItem => SignInBtn,
        DynamicBtn.TravelFundItem => TravelFundPath,
        DynamicBtn.WeiboItem => WeiboBtn,
        DynamicBtn.EmailItem => EmailBtn,
        DynamicBtn.StickerShopItem => SticketShopBtnStart,
        DynamicBtn.StackEntryItem => StackBtn,
        DynamicBtn.CityEventItem => CityEventBtn,
        DynamicBtn.MidAutumnItem => MidAutumnEntry,
        DynamicBtn.ChristmasItem => ChristmasEntry,
        _ => $"StartUI/{button}",
    };
}
