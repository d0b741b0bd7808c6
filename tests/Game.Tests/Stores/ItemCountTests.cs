/*
 * Runs a thousand random steps against the stores and compares the stock with a simple model after
 * each one. The dictionary "expected" is that model: it starts from the real counts, and Record
 * applies to it what a purchase, refresh or reward reports. Buy and Refresh read prices and limits
 * first, act, and then update the model.
 */
using Zoqa.Stores;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Stores;

public sealed class ItemCountTests : FeatureTest
{
    const int Steps = 1000;

    /// <summary>
    /// The fixed seed repeats the same choices in each run, so a failing step can be reproduced.
    /// </summary>
    readonly Random random = new(7);
    readonly Dictionary<int, long> expected = [];
    int bought, refused, refreshed;

    [Fact]
    public void Item_counts_stay_correct_after_a_thousand_random_steps()
    {
        foreach (var item in Tables.dicGameItem.Keys)
            expected[item] = Stock.GetItemCount(item);
        for (var step = 0; step < Steps; step++)
        {
            // Of the 20 numbers, 13 lead to a purchase, two each to a clock change, a refresh and
            // a reward, and one to a restart.
            switch (random.Next(20))
            {
                case 0:
                    StartAgain();
                    break;
                case 1 or 2:
                    // The clock can also go back, by up to 30 hours.
                    AdvanceTime(TimeSpan.FromHours(random.Next(-30, 60)));
                    break;
                case 3 or 4:
                    Refresh(StoreOf(Pantry));
                    break;
                case 5 or 6:
                    Record(Stock.AddRewards([new(Coins, random.Next(2000)), new(Stickers, random.Next(4))]));
                    break;
                default:
                    Buy();
                    break;
            }
            foreach (var (item, count) in expected)
                Assert.True(count == Stock.GetItemCount(item) && count >= 0,
                    $"Step {step}: {Stock.GetItemCount(item)} of item {item}, expected {count}");
        }
        // Guards against a run that passes because hardly anything happened.
        Assert.True(bought > 100 && refused > 100 && refreshed > 10, $"{bought} bought, {refused} refused, {refreshed} refreshed");
    }

    void Buy()
    {
        Product[] goods = [.. Tables.dicStore.Keys.Select(Shop.GetStore).OfType<Store>().SelectMany(static store => store.Goods)];
        // One purchase in five tries 0 to 3 units, the others 1.
        var (product, units) = (goods[random.Next(goods.Length)], random.Next(5) == 0 ? random.Next(4) : 1);
        var ways = BuyWay.AllOf(product.Config);
        var way = ways[random.Next(ways.Length)];
        // Price, limit and ownership are read before Buy, which changes them.
        var price = product.PriceOf(way, units);
        var left = product.Left(way);
        var unique = product.IsUnique && Stock.GetItemCount(product.Config.itemId) > 0;
        var got = Shop.Buy(product, way, units);
        if (got == null)
        {
            refused++;
            Assert.Equal(left, product.Left(way));
            // After a refusal the model still holds the counts from before the attempt, so it can
            // tell whether the price was too high.
            var isTooDear = price.Any(part => part.itemCount > expected[part.itemId]);
            Assert.True(units == 0 || units > left || isTooDear, $"Product {product.Config.id} was refused without a reason");
            return;
        }
        bought++;
        Assert.False(unique, $"Product {product.Config.id} was sold twice");
        Assert.Equal(left - units, product.Left(way));
        Record(got);
        Record(price, -1);
    }

    void Refresh(Store store)
    {
        var price = store.RefreshPrice;
        if (store.FreeRefresh())
            refreshed++;
        else if (store.ItemRefresh())
        {
            refreshed++;
            Record(price, -1);
        }
    }

    void Record(IEnumerable<RewardData> rewards, int sign = 1)
    {
        // An item that is missing from the item table throws here and fails the test.
        foreach (var (item, count) in rewards)
            expected[item] += sign * count;
    }
}
