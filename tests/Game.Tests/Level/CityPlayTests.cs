/*
 * Plays a whole city automatically to show that it can be finished and that no card gets lost.
 * Each turn makes one step: the best move, or else a deal, or else one of several ways out of a
 * dead end. The local Move and Deal compare the total number of cards before and after.
 */
namespace Zoqa.Tests.Level;

public sealed class CityPlayTests : LevelTest
{
    /// <summary>The number of cards in the level, both on the board and waiting.</summary>
    static int Cards => Boxes.Sum(static box => box.CardIDs.Count) + LevelControl.I.WaitCardNum;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_city_can_be_played_to_the_last_grade_without_losing_a_card(int seed)
    {
        // The seed is set before the level is entered, so that the random choices made there
        // follow it as well.
        RandomHelper.Seed(seed);
        LevelControl.I.EnterLevel();

        for (var turn = 0; !LevelControl.I.IsComLevel; turn++)
        {
            // Fails a game that makes no progress instead of playing forever.
            Assert.InRange(turn, 0, 3000);
            for (var i = 0; i < Boxes.Length; i++)
                BoxControl.I.UnlockCoinBox(i);
            // The pattern doesn't match null, so having no advice leads on to a deal.
            if (MoveAdvice.Best() is var (from, to))
                Move(from, to);
            else if (Deal())
                continue;
            else if (LevelControl.I.WaitCardNum == 0)
                LevelControl.I.Supply.AddWaitCardNum(100);
            else if (LevelModelChangeCtrl.I.Current.IsLost())
                LevelModelChangeCtrl.I.Current.EmptyBoxes(3);
            else if (MoveAdvice.ForBin() is { } box)
                LevelModelChangeCtrl.I.Current.Move(box, LevelModel.Bin);
            else
                LevelControl.I.RandomOrderInfo(Array.FindIndex(Boxes[Seat..], static seat => seat is { IsUnlock: true, TopCard: 0 }), true);
        }

        Assert.Equal(2, CharacterInfoControl.I.ChaLevel);
    }

    /// <summary>Moves cards, and checks that only a complete group leaves the board.</summary>
    static void Move(int from, int to)
    {
        // Both numbers have to be read before the move changes the boxes. A delivery takes the
        // moved run and everything in the target box.
        var (before, group) = (Cards, Boxes[from].RunLength + Boxes[to].CardIDs.Count);
        var delivery = LevelModelChangeCtrl.I.Current.Move(from, to);
        Assert.Equal(BoxControl.IsCommitBox(to) && group >= BoardRules.GroupSize, delivery != null);
        Assert.Equal(delivery == null ? before : before - group, Cards);
    }

    static bool Deal()
    {
        var before = Cards;
        var dealt = LevelModelChangeCtrl.I.Current.Deal().Count > 0;
        // Dealing only shifts cards from the waiting ones to the board.
        Assert.Equal(before, Cards);
        return dealt;
    }
}
