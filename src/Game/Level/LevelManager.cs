namespace Zoqa.Level;

/// <summary>What the main level saves.</summary>
public sealed class LevelData : CardSupplyData
{
    /// <summary>The level is through: the next entry begins another one.</summary>
    public bool isComLevel = true;

    /// <summary>What is new in the level is still to be shown, also to who has entered it.</summary>
    public bool isNeedRewardRemind;

    /// <summary>The orders of the only level that the first saves knew.</summary>
    public List<string> milkteaProInfo = [];

    /// <summary>Number of the level to its orders.</summary>
    public Dictionary<string, List<string>> milkTeaInfoDic = [];

    /// <summary>When the record was last saved, which is as good as when the player left.</summary>
    public long exitTime;

    /// <summary>When he last came; 0 for a new player.</summary>
    public long lastEnterTime;

    /// <summary>Number of the level to the customers at its seats; -1 for none.</summary>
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
