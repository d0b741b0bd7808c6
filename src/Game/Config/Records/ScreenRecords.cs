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
    public int areaType;
    public int rankIndex;
    public int isCanReceiveHide;
    public int groupIndex;
    public string btnPath = "";
    public int scaleSwift;

    /// <summary>Its picture and what stands below. A button that shows more has none here, but a template of the name "btnPath".</summary>
    public string icon = "", text = "";

    /// <summary>The visit from which on a new player finds the button: after a city, or when he comes back to the game. 0 is there as soon as it is open.</summary>
    public int firstVisit;

    /// <summary>Of several that want to tell a new player of something the smallest number comes first; of equals the youngest.</summary>
    public int callRank;

    /// <summary>What it says when it comes. Those that invite with a pop-up of their own say nothing.</summary>
    public string greeting = "";

    public override object UniqueID => id;
}

/// <summary>How often a pop-up may open by itself.</summary>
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
