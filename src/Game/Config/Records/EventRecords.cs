namespace Zoqa.Config;

/// <summary>A level of any event, with the values that the board needs.</summary>
public abstract class EventLevelConfig : BaseConfig
{
    public int id;

    /// <summary>The grade that passes the level.</summary>
    public int passLevelGrade;

    /// <summary>The experience that completes each grade of the level, in order.</summary>
    public int[] gradeUpNeedExps = [];

    /// <summary>The experience for each ingredient of an order.</summary>
    public int expForEvery;

    /// <inheritdoc cref="BoxStateConfig.needMaterialNum"/>
    public int[] needMaterialNum = [];

    /// <inheritdoc cref="BoxStateConfig.randomCunstomWeight"/>
    public int[] randomCunstomWeight = [];

    /// <inheritdoc cref="BoxStateConfig.randomCunstomWeight_2"/>
    public int[] randomCunstomWeight_2 = [];

    /// <inheritdoc cref="BoxStateConfig.initBoxState"/>
    public long[] initBoxState = [];

    /// <inheritdoc cref="OrdersConfig.cardWeight"/>
    public int[] cardWeight = [];

    /// <summary>
    /// The reward for each grade, such as "1_4/2_10012004": 4 of the event's currency, and the drink 10012004. Christmas writes
    /// 0_ instead of 2_.
    /// </summary>
    public virtual string[] GradeRewards => [];

    public override object UniqueID => id;
}

/// <summary>A drink that guests order during an event.</summary>
public abstract class EventMilkTeaConfig : BaseConfig
{
    public int id;

    /// <summary>The grade from which guests order the drink; 0 from the beginning of the level.</summary>
    public int rankIndex;

    public int[] formulationIDs = [];
    public string imgName = "";
    public int illustrateReward;

    /// <summary>Id of the level in which guests order the drink; 0 if this only depends on the grade.</summary>
    public int levelID;

    MilkTeaConfig? milkTea;

    public override object UniqueID => id;

    /// <summary>Text keys of the name and the story.</summary>
    public abstract (string Name, string Story) Texts { get; }

    /// <summary>The drink as a <see cref="MilkTeaConfig"/>, which orders and screens use for all drinks.</summary>
    public MilkTeaConfig MilkTea => milkTea ??= new()
    {
        id = id,
        name = Texts.Name,
        introContent = Texts.Story,
        rankIndex = rankIndex,
        formulationIDs = formulationIDs,
        imgName = imgName,
        illustrateReward = illustrateReward,
    };
}

/// <summary>A drink of a festival. Its texts are <see cref="Lang"/> objects instead of keys.</summary>
public abstract class FestivalMilkTeaConfig : EventMilkTeaConfig
{
    public Lang name = new();
    public Lang introContent = new();

    public sealed override (string, string) Texts => (name.key, introContent.key);
}
