namespace Zoqa.Config;

/// <summary>What the board asks of a level, whichever event it belongs to.</summary>
public abstract class EventLevelConfig : BaseConfig
{
    public int id;
    public int passLevelGrade;
    public int[] gradeUpNeedExps = [];
    public int expForEvery;

    /// <inheritdoc cref="BoxStateConfig.needMaterialNum"/>
    public int[] needMaterialNum = [];

    /// <inheritdoc cref="BoxStateConfig.randomCunstomWeight"/>
    public int[] randomCunstomWeight = [];

    /// <inheritdoc cref="BoxStateConfig.randomCunstomWeight_2"/>
    public int[] randomCunstomWeight_2 = [];
    public long[] initBoxState = [];

    /// <inheritdoc cref="OrdersConfig.cardWeight"/>
    public int[] cardWeight = [];

    /// <summary>What each grade brings, such as "1_4/0_95013": so much of the event's currency, and a drink.</summary>
    public virtual string[] GradeRewards => [];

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

    /// <summary>The level that serves it; 0 where the grade alone decides.</summary>
    public int levelID;

    MilkTeaConfig? milkTea;

    public override object UniqueID => id;

    /// <summary>The keys of its name and its story.</summary>
    public abstract (string Name, string Story) Texts { get; }

    /// <summary>As orders and screens know all drinks.</summary>
    public MilkTeaConfig MilkTea => milkTea ??= new()
    {
        id = id, name = Texts.Name, introContent = Texts.Story, rankIndex = rankIndex, formulationIDs = formulationIDs, imgName = imgName, illustrateReward = illustrateReward,
    };
}

/// <summary>Festivals write their names in the table itself.</summary>
public abstract class FestivalMilkTeaConfig : EventMilkTeaConfig
{
    public Lang name = new();
    public Lang introContent = new();

    public sealed override (string, string) Texts => (name.key, introContent.key);
}
