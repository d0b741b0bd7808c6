namespace Zoqa.Tests.Level;

public sealed class CityPlayTests : LevelTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_city_can_be_played_from_the_first_deal_to_the_last_grade(int seed)
    {
        RandomHelper.Seed(seed);
        LevelControl.I.EnterLevel();

        for (var turn = 0; !LevelControl.I.IsComLevel; turn++)
        {
            Assert.InRange(turn, 0, 3000);
            for (var i = 0; i < Boxes.Length; i++)
                BoxControl.I.UnlockCoinBox(i);
            if (MoveAdvice.Best() is var (from, to))
                BoardRules.Move(from, to);
            else if (CardDealer.Deal().Count > 0)
                continue;
            else if (LevelControl.I.WaitCardNum == 0)
                LevelControl.I.AddWaitCardNum(100);
            else
                BoardRules.EmptyBoxes(3);
        }

        Assert.Equal(2, CharacterInfoControl.I.ChaLevel);
    }
}
