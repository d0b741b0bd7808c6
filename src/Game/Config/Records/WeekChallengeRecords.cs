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

    // Unused, but existing tables contain them.
    public string imgAtlaName = "";

    public override object UniqueID => id;
}
