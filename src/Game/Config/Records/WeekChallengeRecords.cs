namespace Zoqa.Config;

/// <summary>A level of the party.</summary>
public sealed class WeekChallLevelConfig : BaseConfig
{
    public int id;
    public string nameKey = "";
    public string introContent = "";
    public string imgName = "";
    public int diffID;
    public int[] putWeight = [];
    public int kindLimit;
    public int[] formulationIDs = [];

    // Unused, but part of the agreed format of the tables.
    public string imgAtlaName = "";

    public override object UniqueID => id;
}
