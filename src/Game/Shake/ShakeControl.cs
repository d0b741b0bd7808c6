namespace Zoqa.Shake;

/// <summary>What the shake feature saves.</summary>
public sealed class ShakeData
{
    public int curLevelShakeAddFoodCount;
    public bool curShowShakeAddFlag;

    /// <summary>When the tree was shaken last.</summary>
    public long lastShaken;

    /// <summary>The first records had the number of that day instead.</summary>
    public int day;
}

[ModelRegister(ModelRegister.Game)]
public sealed class ShakeManager : DataManager<ShakeData>
{
    protected override bool IsCompressed => false;

    protected override void OnLoaded() => PerDay.TakeOver(ref data.day, ref data.lastShaken);
}

/// <summary>Cards for players who shake a tree, a few times in each city, and a few times a day where the road ends.</summary>
public sealed class ShakeControl : ControlBase<ShakeControl>
{
    readonly BoardShake board = new();
    ShakeManager manager = new();

    public ZoqaShakeControlData zoqaShakeControlData { get; private set; } = new();

    /// <summary>How often cards were shaken loose in this city.</summary>
    public int CurLevelShakeAddFoodCount
    {
        get => LevelControl.I.IsPassAllLevel ? PerDay.Count(manager.data.lastShaken, manager.data.curLevelShakeAddFoodCount) : manager.data.curLevelShakeAddFoodCount;
        set
        {
            (manager.data.lastShaken, manager.data.curLevelShakeAddFoodCount) = (TimeUtil.Now, value);
            manager.Save();
        }
    }

    /// <summary>The player has seen that shaking brings cards.</summary>
    public bool CurShowShakeAddFlag
    {
        get => manager.data.curShowShakeAddFlag;
        set => manager.Save(ref manager.data.curShowShakeAddFlag, value);
    }

    public bool CanShake => zoqaShakeControlData.ShakeAddFood_open && CurLevelShakeAddFoodCount < ConfigMgr.Instance.settingConfig.CurLevelShakeAddFoodLimit;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        MsgDispatcher.AddEventListener(GlobalEventType.GetCityReward, OnCityPassed);
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        if (zoqaShakeControlData.ShakeAdsorb_open)
            board.Update(elapsed);
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        MsgDispatcher.RemoveEventListener(GlobalEventType.GetCityReward, OnCityPassed);
        base.OnDispose();
    }

    void OnCityPassed(object[] args) => CurLevelShakeAddFoodCount = 0;

    void OnEnterGame(object[] args) => zoqaShakeControlData = new ZoqaShakeControl().ReadConfig();
}
