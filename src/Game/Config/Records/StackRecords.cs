namespace Zoqa.Config;

/// <summary>A stage of the rooftop game.</summary>
public sealed class StackLevelConfig : BaseConfig
{
    public int ID;
    public int StackTarget;
    public string[] stageReward_N = [];
    public string[] stageReward_H = [];
    public int[] stackCustomerRatio = [];
    public int[] ContinuitySame = [];
    public int[] HightWeightInnerRatio = [];
    public int[] typeWeightRatio = [];
    public int[] AllFormulationOnTarget = [];

    // Unused, but part of the agreed format of the tables.
    public int temp;
    public int[] HightWeightAndLowWeightRatio = [];

    public override object UniqueID => ID;
}

/// <summary>A column of the rooftop game. The guests' trays have no row.</summary>
public sealed class StackContainerConfig : BaseConfig
{
    public int ContainerID;
    public int UnlockCondition;
    public int GuideFormulateID;
    public int GuideCardCount;

    public override object UniqueID => ContainerID;
}

/// <summary>A drink that the player can win in the rooftop game.</summary>
public sealed class StackMilkTeaConfig : BaseConfig
{
    public int id;
    public int sortValue;
    public string name = "";
    public string introContent = "";
    public string imgName = "";
    public int illustrateReward;

    public override object UniqueID => id;
}

/// <summary>A neighbour in the ranking of the rooftop game.</summary>
public sealed class StackRankConfig : BaseConfig
{
    public int ID;
    public int avatarId;
    public string nameCN = "";
    public string nameForeign = "";
    public int record;

    public override object UniqueID => ID;
}
