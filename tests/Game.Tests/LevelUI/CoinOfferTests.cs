using Zoqa.MainMenu;
using Zoqa.Tests.Level;

namespace Zoqa.Tests.LevelUI;

public sealed class CoinOfferTests : LevelTest
{
    /// <summary>The cheapest slot of the first city costs 40 coins.</summary>
    [Theory]
    [InlineData(16, 0, 10)]
    [InlineData(16, 31, 9)]
    [InlineData(16, 38, 8)]
    [InlineData(7, 0, 10)]
    public void Offered_is_what_is_missing_within_bounds_that_follow_the_cheapest_slot(int slot, int coins, int offered)
    {
        CharacterInfoControl.I.AddCoin(coins);

        Assert.Equal(offered, CoinLackUI.RewardFor(Boxes[slot]));
    }

    /// <summary>Without any slot that costs coins, a slot that once did is still for sale.</summary>
    [Fact]
    public void The_last_slot_for_sale_is_offered_no_fortune()
    {
        foreach (var box in Boxes.Where(static box => box.boxUnlockState == BoxUnlockState.CoinUnlock))
            box.ChangToVideoUnlock();

        Assert.InRange(CoinLackUI.RewardFor(Boxes[16]), 1, 40);
    }
}
