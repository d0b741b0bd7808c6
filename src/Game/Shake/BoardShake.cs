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
        if (sensor.IsShaken())
        {
            if (shakes == 0)
                secondsLeft = Rules.ShakeAdsorb_time;
            shakes++;
        }
        if (shakes == 0)
            return;
        secondsLeft -= elapsed;
        if (secondsLeft > 0)
            return;
        if (shakes >= Rules.ShakeAdsorb_count && GameControl.I is { } board && IsPlayed(board) && board.CheckCanUseProp())
            MoveCard(board);
        shakes = 0;
    }

    /// <summary>
    /// Whether the player is using this board. On the roof it is hidden, and dragging cards back and forth there does not count
    /// as shaking.
    /// </summary>
    static bool IsPlayed(GameControl board) => MainLevelPlayUICtrl.I.IsFree
        && board.Level == LevelModelChangeCtrl.I.Current && board.Raised is not { IsPulled: true };

    static void MoveCard(GameControl board)
    {
        if (FindCard(board.Level.Boxes) is not (var from, var ingredient, var to))
            return;
        board.DownCurUpCard();
        board.Level.Boxes[from].CardIDs.Remove(ingredient);
        var delivery = board.Level.Put(ingredient, 1, to);
        board.Level.Save();

        // Only one card moves, even if the slot has several of this ingredient.
        var missing = 1;
        var moved = board.Boxes[from].RemoveCards(card => card == ingredient && missing-- > 0);
        board.Boxes[to].AddCard(moved[0], new(board.GetCurMoveT(1).Time, 0, board.MoveCurH, Vector3.UnitY, AudioDefine.deal));
        if (delivery != null)
            ((CommitBox)board.Boxes[to]).Finish(delivery);
        board.RequestCheck();
        AdControl.I.ReportActivityComplete("shakemagnet", "", "");
    }

    /// <summary>Returns a random card that a guest is collecting, its slot and the guest's seat; null if there is none.</summary>
    static (int From, int Ingredient, int To)? FindCard(BoxInfo[] slots)
    {
        const int Trays = BoxControl.FirstcommitBoxIndex;
        foreach (var from in RandomHelper.RandomGetNum(Enumerable.Range(0, Trays), Trays))
            foreach (var card in slots[from].CardIDs)
            {
                var to = Array.FindIndex(slots, Trays, seat => seat is { IsUnlock: true, canPutCard: true } && seat.TopCard == card);
                if (to >= 0)
                    return (from, card, to);
            }
        return null;
    }
}
