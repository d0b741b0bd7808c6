namespace Zoqa.Shake;

/// <summary>The saved data of the shake feature.</summary>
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

/// <summary>
/// Gives cards to players who shake a tree, a few times in each city, and sends a card to a guest when the player shakes the
/// device over the board.
/// </summary>
public sealed class ShakeControl : ControlBase<ShakeControl>
{
    readonly BoardShake board = new();
    ShakeManager manager = new();

    public ZoqaShakeControlData zoqaShakeControlData { get; private set; } = new();

    /// <summary>Number of times that the player has shaken the tree in this city.</summary>
    public int CurLevelShakeAddFoodCount
    {
        get => manager.data.curLevelShakeAddFoodCount;
        set => manager.Save(ref manager.data.curLevelShakeAddFoodCount, value);
    }

    /// <summary>Whether the player has seen that shaking brings cards.</summary>
    public bool CurShowShakeAddFlag
    {
        get => manager.data.curShowShakeAddFlag;
        set => manager.Save(ref manager.data.curShowShakeAddFlag, value);
    }

    public bool CanShake => zoqaShakeControlData.ShakeAddFood_open && CurLevelShakeAddFoodCount < Settings.CurLevelShakeAddFoodLimit;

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
