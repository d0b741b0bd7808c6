namespace Zoqa.Profile;

/// <summary>The part of the shop that a <see cref="PersonalizeConfig"/> changes.</summary>
public enum CustomizationType { Topic = 1, Box, GameBgMusic, MapBgMusic }

/// <summary>
/// How to unlock a <see cref="PersonalizeConfig"/>. From <see cref="UnlockType.UnlockCityEvent"/> on, it is an item in the stock.
/// </summary>
public enum UnlockType { DefaultUnlock, VideoUnlock, ComArchieve, GetArchValue, UnlockCityEvent, ShopPurchase, MidAutumnUnlock, ChristmasUnlock }

/// <summary>The saved style of the shop, and the favourite guests.</summary>
public sealed class CustomizationData
{
    public int curTopicSkinID;
    public int curBoxSkinId;
    public int curMapBgMisicID;
    public int curGameBgMusicID;

    /// <summary>The ids of the favourite guests.</summary>
    public List<int> vipCharacterID = [];

    /// <summary>The ids of styles that the player has unlocked with short breaks.</summary>
    public List<int> unlockTopicIDs = [];

    /// <summary>
    /// Ids of locked styles with the number of short breaks that the player has taken for them, such as "1002_1".
    /// </summary>
    public List<string> videoUnlockPro = [];
}

[ModelRegister(ModelRegister.Game)]
public sealed class CustomizationManager : DataManager<CustomizationData>;
