namespace Zoqa.Board;

/// <summary>Helps a player who has run out of moves: offers to clear cards, and clears them.</summary>
public sealed class DeleteCarControl : ControlBase<DeleteCarControl>
{
    const float Off = -1;

    float clearRemindTimer = Off;
    float clearBubbleTimer = Off;

    /// <summary>Whether a bubble beside the board still offers to clear cards.</summary>
    public bool isTiming_clearRemindUI => clearBubbleTimer >= 0;

    /// <summary>Seconds until the bubble closes; -1 when there is none.</summary>
    int SecondsLeft => (int)MathF.Floor(clearBubbleTimer);

    static LevelModel Level => LevelModelChangeCtrl.I.Current;

    public override void Updata(float elapsed, float realElapsed)
    {
        if (clearRemindTimer > 0)
        {
            // The player is still looking for a move while cards are raised.
            clearRemindTimer = GameControl.I?.Raised == null ? clearRemindTimer - elapsed : Settings.noAnyOperatCD;
            if (clearRemindTimer <= 0)
            {
                clearRemindTimer = Off;
                ILevelScreen.Current.ShowClearRemind();
            }
        }
        var shown = SecondsLeft;
        clearBubbleTimer = Math.Max(Off, clearBubbleTimer - elapsed);
        if (shown != SecondsLeft)
            ShowBubble();
    }

    /// <summary>
    /// Offers to clear cards after some seconds if no move is left. The board calls this when no card moves any more. Does
    /// nothing while the bubble is there, because the player may have opened the offer with it.
    /// </summary>
    public void CheckNeedPopClearRemindUI()
    {
        if (isTiming_clearRemindUI)
            return;
        if (!Level.IsStuck())
            StopCheckClearRemindUI(false);
        else if (clearRemindTimer <= 0)
            clearRemindTimer = Settings.noAnyOperatCD;
    }

    /// <summary>Cancels the offer to clear cards.</summary>
    /// <param name="keepUI">Whether an offer that is already on the screen stays there.</param>
    public void StopCheckClearRemindUI(bool keepUI)
    {
        clearRemindTimer = Off;
        if (!keepUI)
            ILevelScreen.Current.HideClearRemind();
    }

    /// <summary>Shows the bubble after the player has declined the offer, so that they can still change their mind.</summary>
    public void StartClearUITimer()
    {
        if (isTiming_clearRemindUI)
            return;
        clearBubbleTimer = Settings.clearUIFWTimer;
        ShowBubble();
    }

    /// <summary>Closes the bubble.</summary>
    public void StopClearUICoro()
    {
        clearBubbleTimer = Off;
        ShowBubble();
    }

    /// <summary>Clears all cards of some ingredients, preferably of those that no order needs.</summary>
    public void FindCar()
    {
        GameControl.I?.DownCurUpCard();
        var cleared = Level.ClearUseless(Settings.clearCardNum);
        ITutorial.Current.OnAction(BoardAction.Clear);
        if (GameControl.I is { } board)
            board.SendAway(board.Boxes.Take(BoxControl.FirstcommitBoxIndex).SelectMany(box => box.RemoveCards(cleared.Contains)), LevelModel.Bin);
    }

    /// <summary>Empties random trays, so that a lost level can continue.</summary>
    public void RemoveRandomBoxAllCar(int count)
    {
        GameControl.I?.DownCurUpCard();
        foreach (var box in Level.EmptyBoxes(count))
            GameControl.I?.Blast(box);
    }

    void ShowBubble() => MsgDispatcher.SendMessage(GlobalEventType.SetClearFW, isTiming_clearRemindUI, SecondsLeft);
}
