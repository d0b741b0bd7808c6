namespace Zoqa.Config;

/// <summary>What the board asks of a level, whichever event it belongs to.</summary>
public abstract class EventLevelConfig : BaseConfig
{
    public int id;
    public int passLevelGrade;
    public int[] gradeUpNeedExps = [];
    public int expForEvery;
    public int[] needMaterialNum = [];
    public int[] randomCunstomWeight = [];
    public int[] randomCunstomWeight_2 = [];
    public long[] initBoxState = [];
    public int[] cardWeight = [];

    public override object UniqueID => id;
}

/// <summary>A drink that can be ordered during an event.</summary>
public abstract class EventMilkTeaConfig : BaseConfig
{
    public int id;
    public int rankIndex;
    public int[] formulationIDs = [];
    public string imgName = "";
    public int illustrateReward;

    public override object UniqueID => id;
}

/// <summary>Festivals write their names in the table itself.</summary>
public abstract class FestivalMilkTeaConfig : EventMilkTeaConfig
{
    public Lang name = new();
    public Lang introContent = new();
    public int levelID;
}
