namespace Zoqa.Board;

/// <summary>The saved slots of the board, level by level.</summary>
public sealed class BoxData
{
    /// <summary>The slots of the only level that the first saves knew.</summary>
    public List<string> boxStateInfo = [];

    /// <summary>Number of the level to its slots.</summary>
    public Dictionary<string, List<string>> dicBoxStateParserForLevel = [];

    /// <summary>Slots of this level that open for a video.</summary>
    public List<int> curLevelRVideoBoxIndex = [];

    /// <summary>The grade at which the dearest slot last became a video slot.</summary>
    public int haveComChangeVideo;

    /// <summary>1 once the player may be told that coins are short.</summary>
    public int isCanShowLackCoin;

    /// <summary>0 not chosen yet, 1 off, 2 on.</summary>
    public int isOpenUpCardTip;
}

[ModelRegister(ModelRegister.Game)]
public sealed class BoxManager : DataManager<BoxData>
{
    protected override bool IsCompressed => false;

    public override void OnSave()
    {
        BoxControl.I.WriteSlots();
        base.OnSave();
    }
}
