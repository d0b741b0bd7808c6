namespace Zoqa.Level;

/// <summary>Knows the level that is played.</summary>
public sealed class LevelModelChangeCtrl : ControlBase<LevelModelChangeCtrl>
{
    LevelModel? current;

    /// <summary>The main level, until another one is entered.</summary>
    public LevelModel Current { get => current ?? LevelControl.I.Main; internal set => current = value; }

    /// <summary>For tests: who comes next, whatever else would decide it.</summary>
    internal int? nextCharacterID_GM { private get; set; }

    public override void OnInit() => MsgDispatcher.AddEventListener(GlobalEventType.GamePause, OnGamePause);

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.GamePause, OnGamePause);
        base.OnDispose();
    }

    /// <summary>Only the level that is played counts seconds; the others look at the clock when their turn comes.</summary>
    public override void Updata(float elapsed, float realElapsed) => Current.Supply.Update(realElapsed);

    public void EnterLevel() => Current.Enter();

    /// <summary>Begins the level anew.</summary>
    public void RestartLevel()
    {
        MsgDispatcher.SendMessage(GlobalEventType.LevelRestarted);
        Current.HasUsedFreeRefresh = false;
        Current.Restart();
    }

    public int GetWaitCardNumInGame() => Current.Supply.WaitCardNum;

    /// <param name="endWait">New cards came before their time.</param>
    public void AddWaitCardNumInGame(int count, bool endWait)
    {
        if (endWait)
            Current.Supply.EndCardWait();
        Current.Supply.AddWaitCardNum(count);
    }

    public int GetNoCardTimerMinute() => Current.Supply.CurWaitCardTimeCount / 60;

    public int GetNoCardTimerSecond() => Current.Supply.CurWaitCardTimeCount % 60;

    public List<int> GetCurNewMilkIds() => Current.Drinks;

    /// <inheritdoc cref="LevelModel.RecipeOf"/>
    public int[] GetCurOrderFormulationIDs(int id) => Current.RecipeOf(id);

    public string GetMilkImgName(int id) => Current.FindMilkTea(id)?.imgName ?? "";

    void OnGamePause(object[] args)
    {
        if (args is [false, ..])
            Current.Supply.CatchUp();
    }

    internal int? TakeInvited_GM()
    {
        var invited = nextCharacterID_GM;
        nextCharacterID_GM = null;
        return invited;
    }
}
