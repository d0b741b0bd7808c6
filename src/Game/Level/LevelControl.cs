namespace Zoqa.Level;

/// <summary>The main level: its orders and customers, the cards that wait to be dealt, and how it starts.</summary>
public sealed partial class LevelControl : ControlBase<LevelControl>, ILevelModel
{
    /// <summary>Orders at a time, unless the game has room for a fourth customer.</summary>
    public const int OrderCanMaxNum = 3;
    public const string LevelSceneName = "LevelScene";

    LevelManager levelManager = new();

    public LevelControl() => Supply = new(() => Data, OnSave);

    /// <summary>Objects of the scene that come and go.</summary>
    public NormalPool normalPool => GameFrameEntry.GetModule<ObjectPoolManager>().NormalPool;

    /// <summary>A passed city is played once more.</summary>
    public bool isReplayLevel { get; set; }

    /// <summary>The next start begins with an empty board.</summary>
    public bool isNeedResetBox { get; set; }

    public bool isStartGame { get; private set; }

    /// <summary>The new customers and drinks of the level are still to be shown.</summary>
    public bool isNeedRewardRemind { get; set; }

    /// <summary>Number of the city that is played.</summary>
    public int CurOrderIndex => isReplayLevel ? LastReplayLevel : CharacterInfoControl.I.ChaLevel;

    /// <summary>Seats that the game has.</summary>
    public int MaxOrderNum { get; private set; } = OrderCanMaxNum;

    /// <summary>Seats that are in use.</summary>
    public int CurOrderNum { get => Data.curOrderNum; set => Save(ref Data.curOrderNum, value); }

    public bool IsComLevel { get => Data.isComLevel || !ITutorial.Current.GuideIsOver; set => Save(ref Data.isComLevel, value); }

    public bool IsPassAllLevel { get => Data.isPassAllLevel; set => Save(ref Data.isPassAllLevel, value); }

    public bool isUseFreeFresh { get => Data.hasUseFreeFresh; set => Save(ref Data.hasUseFreeFresh, value); }

    public int LastReplayLevel { get => Data.lastReplayLevel; set => Save(ref Data.lastReplayLevel, value); }

    public bool IsNeedAutoPutCards { get; set; }

    public CardSupply Supply { get; }

    public int WaitCardNum { get => Supply.WaitCardNum; set => Supply.WaitCardNum = value; }

    bool ILevelModel.IsInLevel => true;

    BoxInfo[] ILevelModel.BoxInfos => BoxControl.I.MainBoxes;

    void ILevelModel.SaveBoxes() => BoxControl.I.SaveMainBoxes();

    static ConfigMgr Config => ConfigMgr.Instance;

    static CharacterInfoControl Player => CharacterInfoControl.I;

    LevelData Data => levelManager.data;

    void Save<T>(ref T field, T value) => levelManager.Save(ref field, value);

    public void OnSave() => levelManager.Save();

    public override void OnInit() => levelManager = DataManagerPool.Instance.GetModel<LevelManager>() ?? levelManager;

    public override void Updata(float elapsed, float realElapsed) => Supply.Update(realElapsed);

    public override void OnDispose()
    {
        Supply.Close();
        base.OnDispose();
    }
}
