namespace Zoqa.Config;

/// <summary>A step of the first tutorial.</summary>
public class GuideConfig : BaseConfig
{
    public int id;
    public int guideStep;
    public int guideTarParam;
    public string guideTex = "";

    public override object UniqueID => id;
}

/// <summary>A step of the tutorial in which players create their own drink.</summary>
public sealed class DIYGuideConfig : GuideConfig;

/// <summary>A drink that players can choose in the tutorial in which they create their own.</summary>
public sealed class DIYGuideMilkConfig : BaseConfig
{
    public int id;
    public int mapType;
    public string name = "";
    public string introContent = "";
    public int[] formulationIDs = [];
    public string imgName = "";
    public int illustrateReward;

    public override object UniqueID => id;
}

/// <summary>A step of the counting table's tutorial.</summary>
public sealed class DailyCoinGuideConfig : BaseConfig
{
    public int id;
    public int guideStep;
    public string guideTex = "";

    // Unused, but part of the agreed format of the tables.
    public int guideTarParam;

    public override object UniqueID => id;
}

/// <summary>A step of the tutorial of the rooftop game.</summary>
public sealed class StackGuideConfig : BaseConfig
{
    public int id;
    public int guideStep;
    public string guideTex = "";

    public override object UniqueID => id;
}

/// <summary>A step of the party's tutorial.</summary>
public sealed class WeekChallGuideConfig : BaseConfig
{
    public int id;
    public int guideStep;
    public int guideStage;
    public int guideParam;
    public string guideTex = "";

    public override object UniqueID => id;
}
