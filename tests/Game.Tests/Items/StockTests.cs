/*
 * Tests the player's stock of items: paying, opening packages, multiplied rewards, lent items and
 * items that unlock guests. The tests change the stock through ItemhControl and read it back with
 * GetItemCount. Stock is a property that asks for the current instance on each use, so it can also
 * be read after StopProgram and StartProgram.
 */
using Zoqa.Tests.Level;

namespace Zoqa.Tests.Items;

public sealed class StockTests : LevelTest
{
    const int Coins = ItemHConst.ItemId_Gold, Stickers = ItemHConst.Item_Tiezhi, PartyBox = 5006;

    static ItemhControl Stock => ItemhControl.I;

    [Fact]
    public void A_price_is_paid_completely_or_not_at_all()
    {
        Stock.AddItem(Coins, 100);
        Stock.AddItem(Stickers, 1);

        Assert.False(Stock.CostItem(Coins, 101));
        // The 50 coins could be paid, but the second sticker is missing, so the coins must stay
        // too.
        Assert.False(Stock.CostItems([new(Coins, 50), new(Stickers, 2)]));
        // A negative price is refused, as subtracting it would add a coin.
        Assert.False(Stock.CostItem(Coins, -1));
        Assert.Equal((100, 1), (Stock.GetItemCount(Coins), Stock.GetItemCount(Stickers)));
        Assert.True(Stock.CostItems([new(Coins, 100), new(Stickers, 1)]));

        StopProgram();
        StartProgram();
        Assert.Equal((0, 0), (Stock.GetItemCount(Coins), Stock.GetItemCount(Stickers)));
    }

    [Fact]
    public void A_package_is_opened_immediately()
    {
        var (before, opened) = (Stock.GetItemCount(Coins), 0L);
        // The event carries its count as a boxed long, which can't be unboxed as an int.
        MsgDispatcher.AddEventListener(GlobalEventType.Item_Use, args => opened += (long)args[1]);
        var content = Stock.AddItem(PartyBox, 3);

        Assert.Equal((3, 0), (opened, Stock.GetItemCount(PartyBox)));
        // AddItem returns the content instead of the boxes. Three boxes give three separate coin
        // entries, which are summed below.
        Assert.Equal(3, content.Count(static reward => reward.itemId == Coins));
        var coins = content.Where(static reward => reward.itemId == Coins).Sum(static reward => reward.itemCount);
        Assert.Equal(before + coins, Stock.GetItemCount(Coins));
    }

    [Fact]
    public void Rewards_are_multiplied_and_features_can_replace_them()
    {
        Stock.AddItem(Stickers, 5);
        var magnets = Stock.GetItemCount(ItemHConst.Item_Magnet);
        // A null result leaves the reward as it is, so the sorting item passes through unchanged.
        Func<RewardData, IEnumerable<RewardData>?> melt = static thing =>
            thing.itemId == ItemHConst.Item_Magnet ? [new(Coins, thing.itemCount * 10)] : null;
        Stock.GetCommonItem.Add(melt);
        // Two magnets times 3 times 10 coins make 60. The cost isn't multiplied: 5 stickers are
        // enough.
        var got = Stock.MultiAddReward(new([new(ItemHConst.Item_Magnet, 2), new(ItemHConst.Item_Sort, 1)], 3) { cost = [new(Stickers, 5)] });
        Stock.GetCommonItem.Remove(melt);

        Assert.Equal([new(Coins, 60), new(ItemHConst.Item_Sort, 3)], got);
        Assert.Equal((60, 0, magnets), (Stock.GetItemCount(Coins), Stock.GetItemCount(Stickers), Stock.GetItemCount(ItemHConst.Item_Magnet)));
    }

    [Fact]
    public void Lent_items_are_returned_and_bought_ones_stay()
    {
        Stock.AddItem(ItemHConst.Item_Magnet, 1);
        Assert.False(Stock.HoldItem(ItemHConst.Item_Magnet, 5));
        Assert.True(Stock.HoldItem(3001, 2) && Stock.HoldItem(3002, 2));
        Stock.AddItem(3002, 1);
        Stock.Updata(1, 1);
        // The second 3002 is the bought one. The loan of 2 outlasts the first update and is over
        // after the third.
        Assert.Equal((1, 2), (Stock.GetItemCount(3001), Stock.GetItemCount(3002)));
        Stock.Updata(1, 1);
        Stock.Updata(1, 1);
        Assert.Equal((0, 1), (Stock.GetItemCount(3001), Stock.GetItemCount(3002)));
    }

    [Fact]
    public void Items_missing_from_the_tables_are_kept()
    {
        Stock.AddItem(3001, 1);
        var row = ConfigMgr.Instance.dicGameItem[3001];
        ConfigMgr.Instance.dicGameItem.Remove(3001);
        Assert.Empty(Stock.GetItemRole());
        // The row goes back into the shared table. The guest's return shows that the item stayed
        // in stock without it.
        ConfigMgr.Instance.dicGameItem.Add(3001, row);
        Assert.Equal([1021], Stock.GetItemRole());
    }

    [Fact]
    public void A_bought_guest_visits_the_shop()
    {
        Stock.AddItem(3001, 1);
        Assert.True(LevelControl.I.CheckCharacterIsUnlock(1021));
    }
}
