namespace Zoqa.Config;

/// <summary>A letter of the mailbox.</summary>
public sealed class EmailConfig : BaseConfig
{
    public int id;
    public Lang title = new();
    public Lang body = new();

    /// <summary>Id of the guest who has written the letter; 0 for none.</summary>
    public int guest;

    public override object UniqueID => id;
}

/// <summary>The reward for a day on the stamp card.</summary>
public sealed class SignInConfig : BaseConfig
{
    public int day;
    public int itemid;
    public int itemcount;

    public override object UniqueID => day;
}

/// <summary>A treat of the travel fund. Every grade has two, one of them with <c>isVip</c> 1.</summary>
public sealed class TravelFundConfig : BaseConfig
{
    public int id;
    public int order;
    public int itemid;
    public int itemcount;
    public int isVip;
    public int cityLevel;
    public float percent;

    // Unused, but part of the agreed format of the tables.
    public int unlockGrade;

    public override object UniqueID => id;
}

/// <summary>A badge: its name, text and icon.</summary>
public sealed class AchieveTaskTypeConfig : BaseConfig
{
    public int TaskTypeId;
    public int TaskIndex;
    public Lang TaskTypeName = new();
    public Lang TaskDescri = new();
    public string TaskIconName = "";

    public override object UniqueID => TaskTypeId;
}

/// <summary>A level of a badge.</summary>
public sealed class AchieveTaskConfig : BaseConfig
{
    public int TaskID;
    public long TaskTarget;
    public int AchievePoint;
    public string[] taskRewards = [];

    /// <summary>Id of the badge to which this level belongs.</summary>
    public int Type => TaskID / 1000;

    public override object UniqueID => TaskID;
}

/// <summary>A stage of the chest with rewards for badges: the points that it needs, and its contents.</summary>
public sealed class AchieveRewardConfig : BaseConfig
{
    public int id;
    public int TargetPoint;
    public string[] Rewards = [];

    public override object UniqueID => id;
}
