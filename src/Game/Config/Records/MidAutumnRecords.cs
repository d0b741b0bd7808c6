namespace Zoqa.Config;

/// <summary>A level of the Moon Fair.</summary>
public sealed class MidAutumnLevelConfig : EventLevelConfig
{
    public string[] passReward = [];

    public override string[] GradeRewards => passReward;
}

/// <summary>A drink of the Moon Fair.</summary>
public sealed class MidAutumnMilkTeaConfig : FestivalMilkTeaConfig;

/// <summary>A fortune stick of the Moon Fair.</summary>
public sealed class MidAutumnSignConfig : BaseConfig
{
    public int id;
    public int weight;
    public int reward;
    public Lang name = new();

    public override object UniqueID => id;
}

/// <summary>A fortune that the player can read on a stick.</summary>
public sealed class MidAutumnSignDescConfig : BaseConfig
{
    public int id;
    public int signID;
    public Lang descContent = new();

    public override object UniqueID => id;
}

/// <summary>A lantern riddle of the Moon Fair.</summary>
public sealed class LanternRiddlesConfig : BaseConfig
{
    public int id;
    public Lang content = new();
    public Lang optionA = new();
    public Lang optionB = new();
    public Lang optionC = new();
    public Lang answer = new();

    public override object UniqueID => id;
}
