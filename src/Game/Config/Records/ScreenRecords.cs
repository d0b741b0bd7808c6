namespace Zoqa.Config;

/// <summary>The suffix of a power of ten.</summary>
public sealed class LargeNumConfig : BaseConfig
{
    public int mag;
    public string magName = "";

    public override object UniqueID => mag;
}

/// <summary>A button of the start screen.</summary>
public sealed class HomeUIDyBtnConfig : BaseConfig
{
    public int id;

    /// <summary>The corner where it stands, a <see cref="DynamicBtnAreaType"/>, and its place in the order there.</summary>
    public int areaType, rankIndex;

    /// <summary>Buttons whose numbers begin with the same digits, as 101 and 102 do, take turns in one place; 0 has its own.</summary>
    public int groupIndex;

    /// <summary>What the button is called in the scene.</summary>
    public string btnPath = "";

    /// <summary>Picture and words of a plain button. One that shows more has a template of its name instead.</summary>
    public string icon = "", text = "";

    /// <summary>What it says to a new player. The first row that he can see and does not know yet speaks; those that invite with a pop-up of their own say nothing.</summary>
    public string greeting = "";

    // Nobody reads these any more, but stored tables have them.
    public int isCanReceiveHide, scaleSwift;

    public override object UniqueID => id;
}

/// <summary>How often a pop-up may open by itself. Nobody reads it any more, but stored tables have it.</summary>
public sealed class PopuiConfigConfig : BaseConfig
{
    public int id;
    public int poptype;
    public string popName = "";
    public int popLimitNum;
    public int popCdType;
    public int popCd;
    public int limitId;
    public int priority;

    public override object UniqueID => id;
}

/// <summary>An entry of the assistant page.</summary>
public sealed class AssistantConfig : BaseConfig
{
    public int id;
    public Lang title = new();
    public Lang desc = new();
    public string imgUrl = "";
    public int channelID;

    public override object UniqueID => id;
}
