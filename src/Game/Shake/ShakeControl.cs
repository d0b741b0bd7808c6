namespace Zoqa.Shake;

/// <summary>What the shake feature saves.</summary>
public sealed class ShakeData
{
    public int curLevelShakeAddFoodCount;
    public bool curShowShakeAddFlag;
}

[ModelRegister(ModelRegister.Game)]
public sealed class ShakeManager : DataManager<ShakeData>
{
    protected override bool IsCompressed => false;
}

/// <summary>Cards for players who shake a tree, a few times in each city.</summary>
public sealed class ShakeControl : ControlBase<ShakeControl>
{
    readonly BoardShake board = new();
    ShakeManager manager = new();

    public ZoqaShakeControlData zoqaShakeControlData { get; private set; } = new();

    /// <summary>How often cards were shaken loose in this city.</summary>
    public int CurLevelShakeAddFoodCount
    {
        get => manager.data.curLevelShakeAddFoodCount;
        set => manager.Save(ref manager.data.curLevelShakeAddFoodCount, value);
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
