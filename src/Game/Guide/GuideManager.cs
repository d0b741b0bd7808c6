namespace Zoqa.Guide;

/// <summary>The saved state of the tutorial and of the tips.</summary>
public sealed class GuideData
{
    public bool guideIsOver;

    /// <summary>1 if the player has been told about the album; otherwise 0.</summary>
    public int isHasPopWXCollectionUI;

    /// <summary>Number of the drink that the player made in the tutorial; 0 if there is none.</summary>
    public int diyGuideMilkID;

    /// <summary>Whether the player has been told that guests keep surplus cards.</summary>
    public bool knowsPresents;

    /// <summary>Whether the player has been warned that a guest needs fewer cards than the raised ones.</summary>
    public bool knowsEnough;

    /// <summary>Whether the player has been told what "any set" means.</summary>
    public bool knowsAnySets;
}

[ModelRegister(ModelRegister.Game)]
public sealed class GuideManager : DataManager<GuideData>;
