namespace Zoqa.Config;

/// <summary>A city fair.</summary>
public sealed class CityEventConfig : BaseConfig
{
    public string EventID = "";
    public string ActivityName = "";
    public string ActivityTexture = "";
    public string ActivityBGTexture = "";
    public string[] QuestList = [];

    public override object UniqueID => EventID;
}

/// <summary>A stop of a city fair.</summary>
public sealed class CityEventLevelConfig : EventLevelConfig
{
    public int eventID;
    public string nameKey = "";
    public string descKey = "";
    public string cityBg = "";
    public string cityIcon = "";
    public int cityIconScale;
    public int level;
    public string passReward = "";
    public int[] newShowCharacter = [];
    public int[] newUnlockCharacter = [];

    // Unused, but part of the agreed format of the tables.
    public int[] characterIDs = [];
}

/// <summary>A drink of a city fair.</summary>
public sealed class CityEventMilkTeaConfig : EventMilkTeaConfig
{
    public string name = "";
    public string introContent = "";
    public int eventID;

    public override (string, string) Texts => (name, introContent);
}

/// <summary>A quest of a city fair.</summary>
public sealed class QuestConfig : BaseConfig
{
    public string QuestID = "";
    public int QuestType;
    public int QuestTargetID;
    public int QuestTargetValue;
    public int QuestRewardID;
    public int QuestRewardCount;

    public override object UniqueID => QuestID;
}

/// <summary>A line of the story in an event.</summary>
public sealed class ChatConfig : BaseConfig
{
    public int id;
    public int characterID;
    public int characterFace;
    public int posType;
    public string chatContent = "";
    public int chatSort;
    public int isCanSkip;
    public int chatType;
    public int paramInt1;
    public int paramInt2;

    /// <summary>Name of a picture that is shown with the line; empty for none.</summary>
    public string sprite = "";

    public override object UniqueID => id;
}
