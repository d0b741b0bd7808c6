using System.Numerics;

namespace Zoqa.Shake;

/// <summary>Whoever shakes long enough at the board brings one card to a guest who collects its kind, even from below others.</summary>
sealed class BoardShake
{
    readonly ShakeSensor sensor = new();
    float left;
    int shakes;

    static ZoqaShakeControlData Rules => ShakeControl.I.zoqaShakeControlData;

    public void Update(float elapsed)
    {
        if (sensor.IsShaken() && shakes++ == 0)
            left = Rules.ShakeAdsorb_time;
        if (shakes == 0 || (left -= elapsed) > 0)
            return;
        if (shakes >= Rules.ShakeAdsorb_count && GameControl.I is { } board && IsPlayed(board) && board.CheckCanUseProp())
            Pull(board);
        shakes = 0;
    }

    /// <summary>While the player is on the roof, the board of the shop waits out of sight. Who drags cards to and fro does not mean to shake.</summary>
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
