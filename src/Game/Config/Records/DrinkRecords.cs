namespace Zoqa.Config;

/// <summary>A drink: its recipe, and the grade from which guests order it.</summary>
public sealed class MilkTeaConfig : BaseConfig
{
    public int id;
    public string name = "";
    public string introContent = "";

    /// <summary>Grade from which guests order the drink; negative if they never do.</summary>
    public int rankIndex;
    public int[] formulationIDs = [];
    public string imgName = "";
    public long illustrateReward;

    // Unused, but part of the agreed format of the tables.
    public string imgAtlaName = "";
    public int coin;
    public int exp;

    public override object UniqueID => id;
}

/// <summary>An ingredient. Its picture is on the cards.</summary>
public sealed class FormulationConfig : BaseConfig
{
    public int id;
    public string name = "";
    public int[] texColor = [];
    public int[] boardColor = [];
    public string imgName = "";

    // Unused, but part of the agreed format of the tables.
    public string imgCName = "";

    public override object UniqueID => id;
}

/// <summary>A dancer of the album.</summary>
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
