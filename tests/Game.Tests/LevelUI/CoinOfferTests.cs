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
    public void Missing_coins_are_offered_within_limits(int slot, int coins, int offered)
    {
        CharacterInfoControl.I.AddCoin(coins);

        Assert.Equal(offered, CoinLackUI.RewardFor(Boxes[slot]));
    }

    /// <summary>A slot that once cost coins can still be bought when no other slot costs any.</summary>
    [Fact]
    public void The_offer_for_the_last_slot_stays_small()
    {
        foreach (var box in Boxes.Where(static box => box.boxUnlockState == BoxUnlockState.CoinUnlock))
            box.ChangToVideoUnlock();

        Assert.InRange(CoinLackUI.RewardFor(Boxes[16]), 1, 40);
    }
}
