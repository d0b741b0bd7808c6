namespace Zoqa.Config;

/// <summary>A drink: its recipe and the grade from which it is ordered.</summary>
public sealed class MilkTeaConfig : BaseConfig
{
    public int id;
    public string name = "";
    public string introContent = "";

    /// <summary>The grade from which it is ordered; less than 0 for a drink that nobody orders.</summary>
    public int rankIndex;
    public int[] formulationIDs = [];
    public string imgName = "";
    public long illustrateReward;

    // Nobody reads these any more, but stored tables have them.
    public string imgAtlaName = "";
    public int coin;
    public int exp;

    public override object UniqueID => id;
}

/// <summary>An ingredient, which is the face of a card.</summary>
public sealed class FormulationConfig : BaseConfig
{
    public int id;
    public string name = "";
    public int[] texColor = [];
    public int[] boardColor = [];
    public string imgName = "";

    // Nobody reads these any more, but stored tables have them.
    public string imgCName = "";

    public override object UniqueID => id;
}

/// <summary>A drink brand of the collection.</summary>
public sealed class BrandsConfig : BaseConfig
{
    public int id;
    public string name = "";
    public int rankIndex;
    public int brandIndex;
    public int illustrateReward;
    public int stageType;
    public string[] loadInfoParam = [];

    public override object UniqueID => id;
}
