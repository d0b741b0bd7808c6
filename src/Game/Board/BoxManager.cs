namespace Zoqa.Board;

/// <summary>The saved slots of the main level, separately for each city.</summary>
public sealed class BoxData
{
    /// <summary>The slots in saves of the first version, which knew only one city.</summary>
    public List<string> boxStateInfo = [];

    /// <summary>The slots of each city, by its number.</summary>
    public Dictionary<string, List<string>> dicBoxStateParserForLevel = [];

    /// <summary>The numbers of the video slots in the current city, see <see cref="BoxUnlockState.VideoUnlock"/>.</summary>
    public List<int> curLevelRVideoBoxIndex = [];

    /// <summary>The grade at which the most expensive tray last became a video slot.</summary>
    public int haveComChangeVideo;

    /// <summary>1 if the game offers coins to a player who lacks them.</summary>
    public int isCanShowLackCoin;

    /// <summary>The setting for <see cref="BoxControl.IsOpenUpCardTip"/>: 0 not chosen yet, 1 off, 2 on.</summary>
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
