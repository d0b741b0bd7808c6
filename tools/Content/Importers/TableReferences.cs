/*
 * Maps a table column, written as "Table.column", to rules that say what its values name: a text,
 * a picture, a clip, a sound, a template or a row of another table. Each rule in the list has a
 * kind, a pattern with a place for the value, and the columns it covers; When limits it to some
 * rows, and Part picks numbers out of a longer value. The list is indexed by column once, when the
 * class is initialised, and Of answers from that index. The class reads no table itself and holds
 * no state that changes with the rows; it only hands out rules.
 */
using System.Text.RegularExpressions;

namespace Zoqa.Content.Importers;

/// <summary>Lists which columns of the tables refer to other content. Add the columns of a new table here.</summary>
static partial class TableReferences
{
    /// <summary>
    /// Patterns for rows of three tables that several rules point to: with Goods, the value 1000
    /// becomes "GameItemConfig/1000". They are shared because one target can need different
    /// conditions or parts. Goods, for example, stands in three rules: one for plain numbers, one
    /// that takes the first number of values such as "1000_5", and one for quests whose QuestType
    /// is 4. The same quest column leads to Guest when QuestType is 3.
    /// </summary>
    const string Goods = "GameItemConfig/{0}", Guest = "CharacterImgConfig/{0}", Ingredient = "FormulationConfig/{0}";

    /// <summary>Columns by which other tables refer to a row, besides the first one. Their values need not be unique.</summary>
    public static readonly string[] OtherKeys = ["CityConfig.cityLevel", "GamePackageConfig.packageId", "GameRewardConfig.rewardId"];

    /// <summary>
    /// A column may stand in several rules, and each whose When holds applies, so conditions must
    /// keep alternatives apart. For GameItemConfig.icon, items 1004 and 7000 to 7007 use
    /// "Christmas/", other items below 7000 use "ItemIcon/", and those from 210000 use
    /// "PersonalInfoUI/". An item without a readable number is null and fails all three
    /// comparisons. Rules without When apply together: CityConfig.cityBg names both the view and
    /// its "-bare" twin. A Row pattern such as "CityConfig.cityLevel/{0}" finds rows by a column
    /// other than the first, which must be listed in OtherKeys.
    /// </summary>
    static readonly TableReference[] all =
    [
        new(NameKind.Text, "{0}",
            "AreaConfig.areaName", "BrandsConfig.name", "CharacterImgConfig.name", "ChatConfig.chatContent",
            "CityConfig.name", "CityConfig.cityDescript", "CityConfig.replayShowName", "CityEventConfig.ActivityName",
            "CityEventLevelConfig.nameKey", "CityEventLevelConfig.descKey", "CityEventMilkTeaConfig.name", "CityEventMilkTeaConfig.introContent",
            "DIYGuideConfig.guideTex", "DIYGuideMilkConfig.name", "DIYGuideMilkConfig.introContent", "DailyCoinGuideConfig.guideTex",
            "FormulationConfig.name", "GuideConfig.guideTex", "HomeUIDyBtnConfig.greeting", "HomeUIDyBtnConfig.text",
            "MilkTeaConfig.name", "MilkTeaConfig.introContent", "PersonalizeConfig.nameKey", "SettingConfig.LanternGreetings",
            "SettingConfig.StackSettleDescLangKey", "StackGuideConfig.guideTex", "StackMilkTeaConfig.name",
            "StackMilkTeaConfig.introContent", "TitleConfigConfig.name", "WeekChallGuideConfig.guideTex",
            "WeekChallLevelConfig.nameKey", "WeekChallLevelConfig.introContent"),
        new(NameKind.Text, "{0}", "GameItemConfig.useParam2") { When = IsWorn },

        new(NameKind.Sprite, "AchieveUI/{0}", "AchieveTaskTypeConfig.TaskIconName"),
        new(NameKind.Sprite, "Character/{0}", "CharacterImgConfig.Body"),
        new(NameKind.Clip, "{0}", "CharacterImgConfig.idleClip", "CharacterImgConfig.happyClip"),
        new(NameKind.Sprite, "{0}", "ChatConfig.sprite"),
        new(NameKind.Sprite, "cityIcon/{0}", "CityConfig.imageName"),
        new(NameKind.Sprite, "album/fair-{0}", "CityEventConfig.ActivityTexture"),
        new(NameKind.Sprite, "icon/{0}", "HomeUIDyBtnConfig.icon"),
        new(NameKind.Sprite, "formulationIcon/{0}", "FormulationConfig.imgName"),
        new(NameKind.Sprite, "Christmas/{0}", "GameItemConfig.icon") { When = static row => Item(row) is 1004 or >= 7000 and < 7008 },
        new(NameKind.Sprite, "ItemIcon/{0}", "GameItemConfig.icon") { When = static row => Item(row) is not 1004 and < 7000 },
        new(NameKind.Sprite, "PersonalInfoUI/{0}", "GameItemConfig.icon") { When = IsWorn },
        new(NameKind.Sprite, "ItemIcon/gxh_img_zxfg_{0:00}", "PersonalizeConfig.resID") { When = IsTopic },
        new(NameKind.Sprite, "ItemIcon/new_di_{0:00}_3", "PersonalizeConfig.resID") { When = IsTray },
        new(NameKind.Sprite, "CoinActivityPlayUI/di_{0:00}_3", "PersonalizeConfig.resID") { When = IsTray },
        new(NameKind.Sprite, "CoinActivityPlayUI/di_{0:00}_4", "PersonalizeConfig.resID") { When = IsTray },

        new(NameKind.Texture, "Assistant/{0}", "AssistantConfig.imgUrl"),
        new(NameKind.Texture, "CityBg/{0}", "ChristmasLevelConfig.bgName", "CityConfig.cityBg", "CityEventLevelConfig.cityBg"),
        new(NameKind.Texture, "CityBg/{0}-bare", "CityConfig.cityBg", "CityEventLevelConfig.cityBg"),
        new(NameKind.Texture, "CityEventIcon/{0}", "CityEventLevelConfig.cityIcon"),
        new(NameKind.Texture, "CityEventIcon/{0}-dusk", "CityEventLevelConfig.cityIcon"),
        new(NameKind.Texture, "CityEventLevelUI/{0}", "CityEventConfig.ActivityTexture", "CityEventConfig.ActivityBGTexture"),
        new(NameKind.Texture, "CityEventLevelUI/{0}-dusk", "CityEventConfig.ActivityTexture"),
        new(NameKind.Texture, "MilkTeaRes/{0}",
            "ChristmasMilkTeaConfig.imgName", "CityEventMilkTeaConfig.imgName", "DIYGuideMilkConfig.imgName", "MidAutumnMilkTeaConfig.imgName",
            "MilkTeaConfig.imgName", "StackMilkTeaConfig.imgName", "WeekChallLevelConfig.imgName"),
        new(NameKind.Texture, "Personalize/Res/ding_{0:00}_1", "PersonalizeConfig.resID") { When = IsTopic },
        new(NameKind.Texture, "Personalize/Res/ding_{0:00}_2", "PersonalizeConfig.resID") { When = IsTopic },
        new(NameKind.Texture, "Personalize/Res/ding_{0:00}_2-bare", "PersonalizeConfig.resID") { When = IsTopic },
        new(NameKind.Texture, "Personalize/Res/ding_{0:00}_3", "PersonalizeConfig.resID") { When = IsTopic },
        new(NameKind.Texture, "Personalize/Res/di_{0:00}_1", "PersonalizeConfig.resID") { When = IsTray },
        new(NameKind.Texture, "Personalize/Res/di_{0:00}_2", "PersonalizeConfig.resID") { When = IsTray },
        new(NameKind.Texture, "Personalize/Res/di_{0:00}_3", "PersonalizeConfig.resID") { When = IsTray },
        new(NameKind.Texture, "Personalize/Res/di_{0:00}_4", "PersonalizeConfig.resID") { When = IsTray },

        new(NameKind.Sound, "{0}", "AudioConfig.ResPath"),
        new(NameKind.Sound, "{0}", "VideoBtnConfig.AudioId") { When = static row => row["AudioId"] != "-1" },
        new(NameKind.Row, "AudioConfig/{0}", "CityLookConfig.tunes"),
        new(NameKind.Row, "AudioConfig/{0}", "PersonalizeConfig.resID") { When = Has("personalizeType", "3", "4") },
        new(NameKind.Template, "effect/ui/{0}", "BrandsConfig.loadInfoParam[0]"),
        new(NameKind.Clip, "dance/{0}", "BrandsConfig.loadInfoParam[1]"),
        new(NameKind.Template, "effect/fly/{0}", "EffectConfig.res") { When = Has("type", "1") },
        new(NameKind.Template, "effect/scene/{0}", "EffectConfig.res") { When = Has("type", "3") },
        new(NameKind.Template, "ui/items/{0}", "HomeUIDyBtnConfig.btnPath") { When = static row => !row.ContainsKey("icon") },

        new(NameKind.Row, Goods,
            "GamePackageConfig.packageId", "GameProductConfig.itemId", "GameProductConfig.costItemPriceParams[0]", "GameRewardConfig.itemId",
            "QuestConfig.QuestRewardID", "SettingConfig.BackPackReward[0]", "SettingConfig.JumpWeiboItemID",
            "SettingConfig.OnLineRewardData[1]", "SignInConfig.itemid", "TravelFundConfig.itemid"),
        new(NameKind.Row, Goods,
            "AchieveRewardConfig.Rewards", "AchieveTaskConfig.taskRewards",
            "ChristmasBoxConfig.rewardPool", "ChristmasTraGiftConfig.rewardPool",
            "ChristmasTreeProRewardConfig.rewards", "CityEventLevelConfig.passReward", "PubStoreConfig.ExtraParamArray",
            "SettingConfig.christmasSignGift", "SettingConfig.christmasSignReward",
            "StackLevelConfig.stageReward_H", "StackLevelConfig.stageReward_N")
            { Part = First() },
        new(NameKind.Row, Goods, "QuestConfig.QuestTargetID") { When = Has("QuestType", "4") },
        new(NameKind.Row, "GamePackageConfig.packageId/{0}", "GameItemConfig.paramInt") { When = Has("type1", "2") },
        new(NameKind.Row, "GameRewardConfig.rewardId/{0}", "GamePackageConfig.rewardId"),
        new(NameKind.Row, "PubActivityConfig/{0}", "PubActivityConfig.parentActivityID", "PubStoreConfig.id", "PubStoreConfig.type"),
        new(NameKind.Row, "PubStoreConfig/{0}", "GameProductConfig.storeID", "SettingConfig.StorePageData[1]", "SettingConfig.StorePageData[2]",
            "SettingConfig.StorePageData[3]", "SettingConfig.StorePageData[4]"),
        new(NameKind.Row, "VideoBtnConfig/{0}", "GameProductConfig.videoBtnId"),

        new(NameKind.Row, Guest,
            "CharacterInfoConfig.id", "ChatConfig.characterID", "CityConfig.replayShowCharacter",
            "CityEventLevelConfig.newShowCharacter", "CityEventLevelConfig.newUnlockCharacter",
            "SettingConfig.christmasCharacters", "SettingConfig.guide_chaimage", "SettingConfig.guide_chaimage_JA", "SettingConfig.guide_chaimage_US",
            "SettingConfig.midAutumnCharacters", "StackRankConfig.avatarId", "EmailConfig.guest"),
        new(NameKind.Row, Guest, "SettingConfig.StackCharacterInfos") { Part = First() },
        new(NameKind.Row, Guest, "QuestConfig.QuestTargetID") { When = Has("QuestType", "3") },
        new(NameKind.Row, Guest, "GameItemConfig.paramString") { When = static row => Item(row) is >= 3000 and < 4000 },
        new(NameKind.Row, "BrandsConfig/{0}", "GameItemConfig.paramString") { When = static row => Item(row) is >= 4000 and < 5000 },
        new(NameKind.Row, "PersonalizeConfig/{0}", "GameItemConfig.paramString") { When = static row => Item(row) is >= 6000 and < 7000 },

        new(NameKind.Row, Ingredient,
            "ChristmasMilkTeaConfig.formulationIDs", "CityEventMilkTeaConfig.formulationIDs", "DIYGuideMilkConfig.formulationIDs",
            "MidAutumnMilkTeaConfig.formulationIDs", "MilkTeaConfig.formulationIDs", "StackContainerConfig.GuideFormulateID",
            "StackLevelConfig.AllFormulationOnTarget", "WeekChallLevelConfig.formulationIDs"),
        new(NameKind.Row, Ingredient,
            "SettingConfig.diyGuideCardData", "SettingConfig.diyGuideCardData_JA", "SettingConfig.guideCardData", "SettingConfig.guideCardData_JA",
            "SettingConfig.guideCardData_US", "SettingConfig.firstPutCardData", "SettingConfig.weekChall_guideCardData") { Part = Second() },

        new(NameKind.Row, "MilkTeaConfig/{0}", "CityConfig.milkTeaId", "GradesConfig.nc_reward", "GradesInitConfig.nc_reward"),
        new(NameKind.Row, "ChristmasMilkTeaConfig/{0}", "ChristmasLevelConfig.passReward") { Part = DrinkOfChristmas() },
        new(NameKind.Row, "MidAutumnMilkTeaConfig/{0}", "MidAutumnLevelConfig.passReward") { Part = DrinkOfMoonFair() },
        new(NameKind.Row, "WeekChallLevelConfig/{0}", "SettingConfig.weekChall_guideMilkID"),

        new(NameKind.Row, "CityConfig/{0}", "GradesConfig.pass_reward", "GradesInitConfig.pass_reward"),
        new(NameKind.Row, "CityConfig.cityLevel/{0}",
            "BoxStateConfig.level", "HangUpProfitConfig.level", "OrdersConfig.id", "TravelFundConfig.cityLevel"),
        new(NameKind.Row, "AreaConfig/{0}", "CityConfig.areaNumber"),
        new(NameKind.Row, "CityEventConfig/{0}", "CityEventLevelConfig.eventID", "CityEventMilkTeaConfig.eventID"),
        new(NameKind.Row, "QuestConfig/{0}", "CityEventConfig.QuestList"),
        new(NameKind.Row, "ChristmasLevelConfig/{0}", "ChristmasMilkTeaConfig.levelID"),
        new(NameKind.Row, "MidAutumnLevelConfig/{0}", "MidAutumnMilkTeaConfig.levelID"),
        new(NameKind.Row, "MidAutumnSignConfig/{0}", "MidAutumnSignDescConfig.signID"),
        new(NameKind.Row, "ProcessDyConfig/{0}", "ProcesChannelConfig.channelA", "ProcesChannelConfig.channelB", "ProcesChannelConfig.channelC",
            "ProcesChannelConfig.channelD", "ProcesChannelConfig.channelE"),
    ];

    /// <summary>
    /// Has to stay below the list of rules: static fields are initialised in the order of the text,
    /// and ToLookup reads the list at once, so it would find null if it came first. Each rule is
    /// spread into one entry per column, and entries with the same column are grouped in list
    /// order. "QuestConfig.QuestTargetID" thus gives two rules, the one for items before the one
    /// for guests. Columns must match exactly, with case and index: "BrandsConfig.loadInfoParam[0]"
    /// and "BrandsConfig.loadInfoParam[1]" are separate keys. A column without rules gives an empty
    /// sequence, not an error.
    /// </summary>
    static readonly ILookup<string, TableReference> byColumn = all
        .SelectMany(static reference => reference.Columns.Select(column => (Column: column, Reference: reference)))
        .ToLookup(static entry => entry.Column, static entry => entry.Reference);

    /// <param name="column">"Table.column" or "Table.column[0]".</param>
    public static IEnumerable<TableReference> Of(string column) => byColumn[column];

    /// <summary>Number of the item that a row describes or sells; null if the row has none.</summary>
    static int? Item(IReadOnlyDictionary<string, string> row) =>
        int.TryParse(row.GetValueOrDefault("itemId") ?? row.GetValueOrDefault("id"), out var item) ? item : null;

    /// <summary>Whether the item is a portrait frame or a title, which the player wears.</summary>
    static bool IsWorn(IReadOnlyDictionary<string, string> row) => Item(row) >= 210000;

    /// <summary>
    /// Selects the rows of PersonalizeConfig whose resID names a set of five pictures: one sprite
    /// and four textures, one of them "-bare". With {0:00}, the number 7 gives "ding_07_1", so the
    /// files need at least two digits. The type is compared as text, so "01" would not match, and a
    /// row without the column gives null and is left out.
    /// </summary>
    static bool IsTopic(IReadOnlyDictionary<string, string> row) => row.GetValueOrDefault("personalizeType") == "1";

    /// <summary>
    /// Excludes the rows that IsTopic accepts, since both test the same column for different
    /// values. For these rows resID names seven pictures: three sprites and four textures, so a new
    /// number needs all seven. Types 3 and 4 match neither test; there resID is the key of a row in
    /// AudioConfig instead. That is why each rule for this column needs a When.
    /// </summary>
    static bool IsTray(IReadOnlyDictionary<string, string> row) => row.GetValueOrDefault("personalizeType") == "2";

    /// <summary>Applies to rows that have one of these values in a column.</summary>
    static Func<IReadOnlyDictionary<string, string>, bool> Has(string column, params string[] values) =>
        row => values.Contains(row.GetValueOrDefault(column));

    // These find the numbers in values such as "1000_5".
    [GeneratedRegex(@"^(\d+)_")]
    private static partial Regex First();

    /// <summary>
    /// Captures the number after the first underscore: "1000_5" gives 5, where First gives 1000.
    /// Both are tied to the start of the value, so they match at most once in a string, and in
    /// "3_1005/4_1006" this one finds only 1005. A value without an underscore, such as "1005",
    /// does not match at all. The wanted number is in group 1, while the whole match also contains
    /// the number before it.
    /// </summary>
    [GeneratedRegex(@"^\d+_(\d+)")]
    private static partial Regex Second();

    // These find the drinks in lists of rewards such as "0_95013/1_4", where the first number of each reward is its kind.
    [GeneratedRegex(@"(?:^|/)0_(\d+)")]
    private static partial Regex DrinkOfChristmas();

    /// <summary>
    /// Differs from DrinkOfChristmas only in the kind it accepts: "0_95013/2_7" gives 7 here and
    /// 95013 there, and "0_95013/1_4" gives nothing here. The start of the text or a slash must
    /// come before the kind; otherwise the end of "12_4" would pass for kind 2. Unlike First and
    /// Second, it can match several times in one value: "2_31/2_32" holds both 31 and 32.
    /// </summary>
    [GeneratedRegex(@"(?:^|/)2_(\d+)")]
    private static partial Regex DrinkOfMoonFair();
}
