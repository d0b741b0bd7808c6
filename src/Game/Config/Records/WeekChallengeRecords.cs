namespace Zoqa.Config;

/// <summary>A level of the weekly challenge.</summary>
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

    // Nobody reads these any more, but stored tables have them.
    public string imgAtlaName = "";

    public override object UniqueID => id;
}
