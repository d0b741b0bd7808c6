namespace Zoqa.Profile;

/// <summary>What a <see cref="PersonalizeConfig"/> changes.</summary>
public enum CustomizationType { Topic = 1, Box, GameBgMusic, MapBgMusic }

/// <summary>How a <see cref="PersonalizeConfig"/> is got. From the fairs on it is a thing in the stock.</summary>
public enum UnlockType { DefaultUnlock, VideoUnlock, ComArchieve, GetArchValue, UnlockCityEvent, ShopPurchase, MidAutumnUnlock, ChristmasUnlock }

/// <summary>How the player's shop looks and sounds, and whom he likes to see there.</summary>
public sealed class CustomizationData
{
    public int curTopicSkinID;
    public int curBoxSkinId;
    public int curMapBgMisicID;
    public int curGameBgMusicID;

    /// <summary>His favourite guests.</summary>
    public List<int> vipCharacterID = [];

    /// <summary>What he has got for short breaks.</summary>
    public List<int> unlockTopicIDs = [];

    /// <summary>The breaks that he took for others: "1002_1".</summary>
    public List<string> videoUnlockPro = [];

    /// <summary>Nobody reads it any more, but players have it.</summary>
    public int seenGoods;
}

[ModelRegister(ModelRegister.Game)]
public sealed class CustomizationManager : DataManager<CustomizationData>;
