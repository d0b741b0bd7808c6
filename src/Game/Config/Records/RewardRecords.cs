namespace Zoqa.Config;

/// <summary>A letter of the mailbox.</summary>
public sealed class EmailConfig : BaseConfig
{
    public int id;
    public Lang title = new();
    public Lang body = new();

    /// <summary>Who has written it; 0 for none.</summary>
    public int guest;

    public override object UniqueID => id;
}

/// <summary>The reward of a sign-in day.</summary>
public sealed class SignInConfig : BaseConfig
{
    public int day;
    public int itemid;
    public int itemcount;

    public override object UniqueID => day;
}

/// <summary>A reward of the travel fund; those with <c>isVip</c> 1 stand in the second lane.</summary>
public sealed class TravelFundConfig : BaseConfig
{
    public int id;
    public int order;
    public int itemid;
    public int itemcount;
    public int isVip;
    public int cityLevel;
    public float percent;

    // Nobody reads these any more, but stored tables have them.
    public int unlockGrade;

    public override object UniqueID => id;
}

/// <summary>An achievement: its name, text and icon.</summary>
public sealed class AchieveTaskTypeConfig : BaseConfig
{
    public int TaskTypeId;
    public int TaskIndex;
    public Lang TaskTypeName = new();
    public Lang TaskDescri = new();
    public string TaskIconName = "";

    public override object UniqueID => TaskTypeId;
}

/// <summary>One target of an achievement.</summary>
public sealed class AchieveTaskConfig : BaseConfig
{
    public int TaskID;
    public long TaskTarget;
    public int AchievePoint;
    public string[] taskRewards = [];

    /// <summary>The achievement that it belongs to.</summary>
    public int Type => TaskID / 1000;

    public override object UniqueID => TaskID;
}

/// <summary>What a sum of achievement points gives.</summary>
public sealed class AchieveRewardConfig : BaseConfig
{
    public int id;
    public int TargetPoint;
    public string[] Rewards = [];

    public override object UniqueID => id;
}
