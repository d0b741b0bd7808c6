namespace Zoqa.Config;

/// <summary>The coins that the counting table deals while its best coin has this value.</summary>
public sealed class CoinActivityConfig : BaseConfig
{
    public int MaxMergeValue;
    public int RewardCoinBase;
    public int[] WeightArray = [];

    public override object UniqueID => MaxMergeValue;
}

/// <summary>A tray of the counting table, and the condition that opens it.</summary>
public sealed class CoinActivityContainerConfig : BaseConfig
{
    public string ContainerID = "";
    public int UnlockCondition;

    public override object UniqueID => ContainerID;
}
