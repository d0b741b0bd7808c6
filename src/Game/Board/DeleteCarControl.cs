namespace Zoqa.Board;

/// <summary>Helps a player who has run out of moves: offers to clear cards, and clears them.</summary>
public sealed class DeleteCarControl : ControlBase<DeleteCarControl>
{
    const float Off = -1;

    float clearRemindTimer = Off;
    float clearBubbleTimer = Off;

    /// <summary>The offer is still open in a bubble beside the board.</summary>
    public bool isTiming_clearRemindUI => clearBubbleTimer >= 0;

    /// <summary>Of the bubble; -1 when there is none.</summary>
    int SecondsLeft => (int)MathF.Floor(clearBubbleTimer);

    static LevelModel Level => LevelModelChangeCtrl.I.Current;

    static SettingConfig Settings => ConfigMgr.Instance.settingConfig;

    public override void Updata(float elapsed, float realElapsed)
    {
        if (clearRemindTimer > 0 && (clearRemindTimer -= elapsed) <= 0)
        {
            clearRemindTimer = Off;
            ILevelScreen.Current.ShowClearRemind();
        }
        var shown = SecondsLeft;
        clearBubbleTimer = Math.Max(Off, clearBubbleTimer - elapsed);
        if (shown != SecondsLeft)
            ShowBubble();
    }

    /// <summary>The board has come to rest: without a move left the offer comes after a while.</summary>
    public void CheckNeedPopClearRemindUI()
    {
        if (!Level.IsStuck())
            StopCheckClearRemindUI(false);
        else if (!isTiming_clearRemindUI && clearRemindTimer <= 0)
            clearRemindTimer = Settings.noAnyOperatCD;
    }

    /// <param name="keepUI">Leaves an offer that is on the screen.</param>
    public void StopCheckClearRemindUI(bool keepUI)
    {
        clearRemindTimer = Off;
        if (!keepUI)
            ILevelScreen.Current.HideClearRemind();
    }

    /// <summary>The player said no; he may think better of it for a while.</summary>
    public void StartClearUITimer()
    {
        if (isTiming_clearRemindUI)
            return;
        clearBubbleTimer = Settings.clearUIFWTimer;
        ShowBubble();
    }

    public void StopClearUICoro()
    {
        clearBubbleTimer = Off;
        ShowBubble();
    }

    /// <summary>Clears the cards of some ingredients, first of those that no order asks for.</summary>
    public void FindCar()
    {
        GameControl.I?.DownCurUpCard();
        var cleared = Level.ClearUseless(Settings.clearCardNum);
        ITutorial.Current.OnAction(BoardAction.Clear);
        if (GameControl.I is { } board)
            board.SendAway(board.Boxes.Take(BoxControl.FirstcommitBoxIndex).SelectMany(box => box.RemoveCards(cleared.Contains)), LevelModel.Bin);
    }

    /// <summary>Empties some boxes, so that a lost level goes on.</summary>
    public void RemoveRandomBoxAllCar(int count)
    {
        GameControl.I?.DownCurUpCard();
        foreach (var box in Level.EmptyBoxes(count))
            GameControl.I?.Blast(box);
    }

    void ShowBubble() => MsgDispatcher.SendMessage(GlobalEventType.SetClearFW, isTiming_clearRemindUI, SecondsLeft);
}
