namespace Zoqa.Config;

/// <summary>A stage of the stacking game.</summary>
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

    // Nobody reads these any more, but stored tables have them.
    public int temp;
    public int[] HightWeightAndLowWeightRatio = [];

    public override object UniqueID => ID;
}

/// <summary>A container of the stacking game.</summary>
public sealed class StackContainerConfig : BaseConfig
{
    public int ContainerID;
    public int UnlockCondition;
    public int GuideFormulateID;
    public int GuideCardCount;

    public override object UniqueID => ContainerID;
}

/// <summary>A drink won in the stacking game.</summary>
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

/// <summary>A neighbour on the stacking game's list.</summary>
public sealed class StackRankConfig : BaseConfig
{
    public int ID;
    public int avatarId;
    public string nameCN = "";
    public string nameForeign = "";
    public int record;

    public override object UniqueID => ID;
}
