namespace Zoqa.Config;

/// <summary>A level of the winter festival.</summary>
public sealed class ChristmasLevelConfig : EventLevelConfig
{
    public string bgName = "";
    public string[] passReward = [];
    public int[] characterWeight = [];

    public override string[] GradeRewards => passReward;
}

/// <summary>A drink of the winter festival.</summary>
public sealed class ChristmasMilkTeaConfig : FestivalMilkTeaConfig;

/// <summary>A quest of the winter journey.</summary>
public sealed class ChristmasQuestConfig : BaseConfig
{
    public int QuestID;
    public int QuestType;
    public int rank;
    public int QuestTargetValue;
    public int QuestRewardCount;

    public override object UniqueID => QuestID;
}

/// <summary>A wish read when signing in at the winter festival.</summary>
public sealed class ChristmasSignDescConfig : BaseConfig
{
    public int id;
    public Lang descContent = new();

    public override object UniqueID => id;
}

/// <summary>A gift on the winter journey.</summary>
public sealed class ChristmasTraGiftConfig : BaseConfig
{
    public int ID;
    public int targetValue;
    public string[] rewardPool = [];

    public override object UniqueID => ID;
}

/// <summary>What the decorations of the tree earn.</summary>
public sealed class ChristmasTreeProRewardConfig : BaseConfig
{
    public int id;
    public int points;
    public string[] rewards = [];

    public override object UniqueID => id;
}

/// <summary>The gift boxes on the winter journey's board.</summary>
public sealed class ChristmasBoxConfig : BaseConfig
{
    public int ID;
    public int level;
    public int[] posBoxIndex = [];
    public string[] rewardPool = [];

    public override object UniqueID => ID;
}
