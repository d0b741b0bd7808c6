namespace Zoqa.Guide;

/// <summary>What the first tutorial saves.</summary>
public sealed class GuideData
{
    public bool guideIsOver;

    /// <summary>1 once the player has been told of his album.</summary>
    public int isHasPopWXCollectionUI;

    /// <summary>The drink that was made in the tutorial; 0 without one.</summary>
    public int diyGuideMilkID;
}

[ModelRegister(ModelRegister.Game)]
public sealed class GuideManager : DataManager<GuideData>;
