using System.Numerics;

namespace Zoqa.Shake;

/// <summary>
/// Moves a card to a guest who is collecting its ingredient when the player has shaken often enough. The card can be below
/// others.
/// </summary>
sealed class BoardShake
{
    readonly ShakeSensor sensor = new();
    float secondsLeft;
    int shakes;

    static ZoqaShakeControlData Rules => ShakeControl.I.zoqaShakeControlData;

    public void Update(float elapsed)
    {
        if (sensor.IsShaken() && shakes++ == 0)
            secondsLeft = Rules.ShakeAdsorb_time;
        if (shakes == 0 || (secondsLeft -= elapsed) > 0)
            return;
        if (shakes >= Rules.ShakeAdsorb_count && GameControl.I is { } board && IsPlayed(board) && board.CheckCanUseProp())
            Pull(board);
        shakes = 0;
    }

    /// <summary>
    /// Whether the player is using this board. On the roof it is hidden, and dragging cards back and forth there does not count
    /// as shaking.
    /// </summary>
    static bool IsPlayed(GameControl board) => MainLevelPlayUICtrl.I.IsFree && board.Level == LevelModelChangeCtrl.I.Current && board.Raised is not { IsPulled: true };

    static void Pull(GameControl board)
    {
        var slots = board.Level.Boxes;
        var cards = from box in RandomHelper.RandomGetNum(Enumerable.Range(0, BoxControl.FirstcommitBoxIndex), BoxControl.FirstcommitBoxIndex)
                    from card in slots[box].CardIDs
                    let seat = Array.FindIndex(slots, BoxControl.FirstcommitBoxIndex, seat => seat is { IsUnlock: true, canPutCard: true } && seat.TopCard == card)
                    where seat >= 0
                    select (box, card, seat);
        if (cards.FirstOrDefault() is not (var from, > 0 and var kind, var to))
            return;
        board.DownCurUpCard();
        slots[from].CardIDs.Remove(kind);
        var delivery = board.Level.Put(kind, 1, to);
        board.Level.Save();

        var isTaken = false;
        var moved = board.Boxes[from].RemoveCards(card => card == kind && !isTaken && (isTaken = true));
        board.Boxes[to].AddCard(moved[0], new(board.GetCurMoveT(1).Item1, 0, board.MoveCurH, Vector3.UnitY, AudioDefine.deal));
        if (delivery != null)
            ((CommitBox)board.Boxes[to]).Finish(delivery);
        board.CheckAtRest();
        AdControl.I.ReportActivityComplete("shakemagnet", "", "");
    }
}
