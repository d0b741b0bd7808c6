namespace Zoqa.Config;

/// <summary>A level of the Christmas festival.</summary>
public sealed class ChristmasLevelConfig : EventLevelConfig
{
    public string bgName = "";
    public string[] passReward = [];
    public int[] characterWeight = [];

    public override string[] GradeRewards => passReward;
}

/// <summary>A drink of the Christmas festival.</summary>
public sealed class ChristmasMilkTeaConfig : FestivalMilkTeaConfig;

/// <summary>A quest of the sleigh ride.</summary>
public sealed class ChristmasQuestConfig : BaseConfig
{
    public int QuestID;
    public int QuestType;
    public int rank;
    public int QuestTargetValue;
    public int QuestRewardCount;

    public override object UniqueID => QuestID;
}

/// <summary>A wish that the player finds in one of the Lucky Socks.</summary>
public sealed class ChristmasSignDescConfig : BaseConfig
{
    public int id;
    public Lang descContent = new();

    public override object UniqueID => id;
}

/// <summary>A gift of the sleigh ride.</summary>
public sealed class ChristmasTraGiftConfig : BaseConfig
{
    public int ID;
    public int targetValue;

    /// <summary>The contents, each as "item_count".</summary>
    public string[] rewardPool = [];

    public override object UniqueID => ID;
}

/// <summary>A reward for decorating the Christmas tree.</summary>
public sealed class ChristmasTreeProRewardConfig : BaseConfig
{
    public int id;
    public int points;
    public string[] rewards = [];

    public override object UniqueID => id;
}

/// <summary>The gift boxes on the board of the sleigh ride.</summary>
public sealed class ChristmasBoxConfig : BaseConfig
{
    public int ID;
    public int level;
    public int[] posBoxIndex = [];

    /// <summary>The possible contents, each as "item_count_weight".</summary>
    public string[] rewardPool = [];

    public override object UniqueID => ID;
}
