/*
 * Climbs grade by grade to the last level and checks that two stops open, pay once and stay taken
 * after a restart.
 */
using Zoqa.Tests.Flow;
using Zoqa.Travel;

namespace Zoqa.Tests.Travel;

public sealed class TravelFundTests : FeatureTest
{
    static TravelFundControl Fund => TravelFundControl.I;

    [Fact]
    public void Every_grade_gives_two_treats_once()
    {
        for (var isOver = false; !isOver; CharacterInfoControl.I.UpGrade(100))
        {
            // Read before the grade rises, so the pass in which all levels are done is still
            // checked.
            isOver = LevelControl.I.IsPassAllLevel;
            Assert.Equal(2, Fund.Stops.Count(Fund.IsOpen));
            Fund.Take(Fund.Stops);
            var before = Stock.GetItemCount(Coins);
            Fund.Take(Fund.Stops);
            Assert.Equal((before, false), (Stock.GetItemCount(Coins), Fund.HasOpen));
        }
        StartAgain();
        Assert.All(Fund.Stops, static stop => Assert.True(Fund.IsTaken(stop)));
    }
}
