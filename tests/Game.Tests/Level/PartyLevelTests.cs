/*
 * Checks the rules of Party on the controllers, without a screen. Each test gets a new level,
 * entered by the constructor, and puts piles into slots from 10 upwards before asking which moves,
 * props or deals are possible.
 */
namespace Zoqa.Tests.Level;

/// <summary>Plays a level without guests, where ingredients go into a cup.</summary>
public sealed class PartyLevelTests : LevelTest
{
    readonly Party party = new([1, 1, 1, 3, -1, 1, 1, 1, 1, 7, 1, 1, 5, -1, -1]);

    public PartyLevelTests() => party.Enter();

    [Theory]
    [InlineData("10 milk; 15 tea", true, true, false, false)]
    [InlineData("9 milk; 15 strawberry", false, false, false, false)]
    [InlineData("9 milk; 9 tea", false, false, false, true)]
    [InlineData("1 tea 14 milk; 1 milk 14 strawberry", true, true, false, false)]
    public void The_cup_takes_needed_ingredients_and_the_bin_the_rest(string piles, bool cup, bool magnet, bool lost, bool stuck)
    {
        foreach (var (i, pile) in piles.Split("; ").Index())
        {
            var parts = pile.Split(' ');
            // Number and name alternate, from bottom to top: "1 tea 14 milk" puts milk on top.
            for (var part = 0; part < parts.Length; part += 2)
                Fill(10 + i, Equal(parts[part + 1] switch { "milk" => Milk, "tea" => Tea, _ => Strawberry }, int.Parse(parts[part])));
        }
        // Ten cards make a group, so 9 milk cannot be poured. The bin refuses milk in every row,
        // because the cup still needs it.
        Assert.Equal((cup, false, lost, stuck), (party.CanMove(10, Party.Cup), party.CanMove(10, LevelModel.Bin), party.IsLost(), party.IsStuck()));
        Assert.Equal(piles.Contains("15 strawberry") || piles.Contains("14 strawberry"), party.CanMove(11, LevelModel.Bin));
        PropControl.I.managentCardProp.CheckCanUse(out _);
        PropControl.I.managentCardProp.Use();
        Assert.Equal(magnet, party.Poured.Contains(Milk));
        // Once poured, milk is no longer needed.
        Assert.Equal(magnet, !party.IsNeeded(Milk));
    }

    [Fact]
    public void Deals_contain_the_ingredients_for_the_cup()
    {
        foreach (var box in Boxes.Take(3))
            box.UnlockBox();
        Assert.Equal(15, party.Deal().Count);
        Assert.All(Boxes.Take(3).SelectMany(static box => box.CardIDs), static card => Assert.Contains(card, (int[])[Milk, Tea]));
        // The 15 cards dealt come out of the supply: 485 + 15 = 500.
        Assert.Equal(485, party.Supply.WaitCardNum);
    }
}
