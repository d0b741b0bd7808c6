namespace Zoqa.Level;

/// <summary>Keeps track of the current level.</summary>
public sealed class LevelModelChangeCtrl : ControlBase<LevelModelChangeCtrl>
{
    LevelModel? current;

    /// <summary>The level that the player has opened; the main level if there is none.</summary>
    public LevelModel Current { get => current ?? LevelControl.I.Main; internal set => current = value; }

    /// <summary>The next guest, for tests and developer commands. Takes precedence over everything else.</summary>
    internal int? nextCharacterID_GM { private get; set; }

    public override void OnInit() => MsgDispatcher.AddEventListener(GlobalEventType.GamePause, OnGamePause);

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.GamePause, OnGamePause);
        base.OnDispose();
    }

    // The waits of other levels are not counted down here. They are calculated from the clock when the player returns.
    public override void Updata(float elapsed, float realElapsed) => Current.Supply.Update(realElapsed);

    public void EnterLevel() => Current.Enter();

    public void RestartLevel()
    {
        MsgDispatcher.SendMessage(GlobalEventType.LevelRestarted);
        Current.HasUsedFreeRefresh = false;
        Current.Restart();
    }

    public int GetWaitCardNumInGame() => Current.Supply.WaitCardNum;

    /// <param name="endWait">Whether the cards also end a wait for new ones.</param>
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
