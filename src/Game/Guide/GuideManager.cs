namespace Zoqa.Guide;

/// <summary>What the player has been shown and told at the beginning.</summary>
public sealed class GuideData
{
    public bool guideIsOver;

    /// <summary>1 once the player has been told of his album.</summary>
    public int isHasPopWXCollectionUI;

    /// <summary>The drink that was made in the tutorial; 0 without one.</summary>
    public int diyGuideMilkID;

    /// <summary>The player has been told that guests keep what they do not need.</summary>
    public bool knowsPresents;

    /// <summary>He has been warned in time that he gave away too many.</summary>
    public bool knowsEnough;

    /// <summary>And what "any set" means.</summary>
    public bool knowsAnySets;
}

[ModelRegister(ModelRegister.Game)]
public sealed class GuideManager : DataManager<GuideData>;
