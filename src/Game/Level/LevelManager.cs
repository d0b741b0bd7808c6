namespace Zoqa.Level;

/// <summary>The saved state of the main level.</summary>
public sealed class LevelData : CardSupplyData
{
    /// <summary>Whether the city is passed, so that the next visit starts another one.</summary>
    public bool isComLevel = true;

    /// <summary>
    /// Whether the player still has to be shown what is new in the city. It can stay true after they have entered it.
    /// </summary>
    public bool isNeedRewardRemind;

    /// <summary>The orders in saves of the first version, which knew only one city.</summary>
    public List<string> milkteaProInfo = [];

    /// <summary>The orders of each city, by its number.</summary>
    public Dictionary<string, List<string>> milkTeaInfoDic = [];

    /// <summary>When the data was last saved, which is roughly when the player left.</summary>
    public long exitTime;

    /// <summary>When the player last started the game; 0 for a new player.</summary>
    public long lastEnterTime;

    /// <summary>The guests at the seats of each city, by its number; -1 for an empty seat. Only in old saves.</summary>
    public Dictionary<string, int[]> characterImgIndexDic = [];
    public bool hasUseFreeFresh;
    public bool isPassAllLevel;
    public int lastReplayLevel = -1;
    public int curStartUIShowSlideState_leftUp;
    public int curStartUIShowSlideState_rightUp;
    public long lastInitStartUIShowSlideTime;
}

[ModelRegister(ModelRegister.Game)]
public sealed class LevelManager : DataManager<LevelData>
{
    protected override bool IsCompressed => false;

    public override void OnSave()
    {
        LevelControl.I.WriteOrders();
        data.exitTime = TimeUtil.Now;
        base.OnSave();
    }
}
