namespace Zoqa.Config;

/// <summary>The suffix of a power of ten, such as "K".</summary>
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

    /// <summary>
    /// The corner of the start screen where the button is, as a <see cref="DynamicBtnAreaType"/>, and its position there.
    /// </summary>
    public int areaType, rankIndex;

    /// <summary>
    /// Buttons whose numbers begin with the same digits, such as 101 and 102, share a place and take turns. 0 means a place of
    /// its own.
    /// </summary>
    public int groupIndex;

    /// <summary>Name of the button in the scene.</summary>
    public string btnPath = "";

    /// <summary>Picture and text key of a plain button. A button that shows more has a template with its name instead.</summary>
    public string icon = "", text = "";

    /// <summary>
    /// Text with which the button introduces itself to new players. Only the first visible button that the player does not know
    /// yet shows it. Empty if the feature introduces itself with a pop-up.
    /// </summary>
    public string greeting = "";

    // Unused, but part of the agreed format of the tables.
    public int isCanReceiveHide, scaleSwift;

    public override object UniqueID => id;
}

/// <summary>How often a pop-up may open by itself. Unused, but existing tables contain it.</summary>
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

/// <summary>A question of the help, with its answer.</summary>
public sealed class AssistantConfig : BaseConfig
{
    public int id;
    public Lang title = new();
    public Lang desc = new();
    public string imgUrl = "";
    public int channelID;

    public override object UniqueID => id;
}
