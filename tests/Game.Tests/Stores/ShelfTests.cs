/*
 * Checks how shelves change with time, restocking and purchases, and how timetables and prices are
 * worked out. The shelf tests move the clock with AdvanceTime and call StartAgain to prove that
 * the state survives a restart. The tests for Timetable and for prices build their own objects, so
 * their rows can be followed by hand.
 */
using Zoqa.Config;
using Zoqa.Items;
using Zoqa.Stores;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Stores;

public sealed class ShelfTests : FeatureTest
{
    /// <summary>
    /// Fails if the product has more than one way to be bought, so the tests cannot pick the wrong
    /// one by accident.
    /// </summary>
    static BuyWay WayOf(Product good) => Assert.Single(BuyWay.AllOf(good.Config));

    [Fact]
    public void A_shelf_changes_at_its_hour_even_after_a_wrong_clock()
    {
        var goods = GoodsOf(Pantry);
        Assert.Equal(6, goods.Length);
        StartAgain();
        AdvanceTime(TimeSpan.FromDays(-400));
        Assert.Equal(goods, GoodsOf(Pantry));
        // With the clock 400 days back, the next change must be at most 12 hours away in
        // milliseconds, not 400 days.
        Assert.InRange(StoreOf(Pantry).NextRefresh - TimeHelper.ToTimestampLong(Now), 1, 12 * 3600_000);

        StartAgain();
        AdvanceTime(TimeSpan.FromHours(12));
        Assert.NotEqual(goods, GoodsOf(Pantry));
        goods = GoodsOf(Pantry);
        // One more second must not bring a second change.
        AdvanceTime(TimeSpan.FromSeconds(1));
        Assert.Equal(goods, GoodsOf(Pantry));
    }

    [Fact]
    public void Sold_out_products_return_the_next_day_unless_unique()
    {
        Stock.AddItem(Coins, 10_000);
        var (daily, guest) = (Shop.GetProduct(201)!, Shop.GetProduct(101)!);
        Assert.NotNull(Shop.Buy(daily, WayOf(daily)));
        Assert.NotNull(Shop.Buy(guest, WayOf(guest)));
        StartAgain();
        (daily, guest) = (Shop.GetProduct(201)!, Shop.GetProduct(101)!);
        // The restart must not bring the daily product back; it is still sold out.
        Assert.Null(Shop.Buy(daily, WayOf(daily)));

        AdvanceTime(TimeSpan.FromHours(15));
        // Fifteen hours later it is a new day: the daily product has one unit left again, the
        // unique guest none.
        Assert.Equal((1, 0), (daily.Left(WayOf(daily)), guest.Left(WayOf(guest))));
        // The guest stays on its shelf although it is sold out.
        Assert.Contains(101, GoodsOf(1));
    }

    /// <summary>A guest can be bought only once. Buying one who was only lent is the first purchase.</summary>
    [Fact]
    public void A_second_unique_item_is_exchanged_for_its_price()
    {
        var (guest, price) = (Shop.GetProduct(101)!, Shop.GetProduct(101)!.ItemPrice.Single());
        Assert.True(Stock.HoldItem(guest.Config.itemId, 1));
        Stock.AddItem(guest.Config.itemId, 1);
        Stock.Updata(1, 1);
        // The guest is now owned, so another one turns into its price. The guest count stays 1 and
        // the returned coins are the only ones in stock.
        Assert.Equal([price], Stock.AddItem(guest.Config.itemId, 1));
        Assert.Equal((1, price.itemCount), (Stock.GetItemCount(guest.Config.itemId), Stock.GetItemCount(price.itemId)));
    }

    [Fact]
    public void New_products_appear_on_shelves_that_never_change()
    {
        var before = GoodsOf(1);
        // The order 99 puts the product behind the existing ones, which is why it is expected
        // last.
        var news = new GameProductConfig { id = 9999, itemId = Coins, storeID = 1, order = 99, fixedTag = 1, forceRefreshTag = 1 };
        Tables.dicGameProduct.Add(news.id, news);
        StartAgain();
        Assert.Equal([.. before, news.id], GoodsOf(1));
        Tables.dicGameProduct.Remove(news.id);
    }

    [Fact]
    public void A_shelf_can_be_restocked_as_often_as_its_store_allows()
    {
        var store = StoreOf(Pantry);
        Assert.True(store.FreeRefresh());
        Assert.False(store.FreeRefresh());
        // Fails for lack of coins, and must not use up one of the three paid refreshes below.
        Assert.False(store.ItemRefresh());
        Stock.AddItem(Coins, 1000);
        // Three refreshes cost 80 each and leave 760 coins, so the fourth is refused because of
        // the limit and not the price.
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => store.ItemRefresh()));
        Assert.Equal(1000 - 3 * 80, Stock.GetItemCount(Coins));

        var goods = GoodsOf(Pantry);
        store.AdRefresh();
        Assert.NotEqual(goods, GoodsOf(Pantry));
        StartAgain();
        // The used refreshes are remembered across the restart; the next timed change resets them.
        Assert.Equal((0, 2), (StoreOf(Pantry).RefreshesLeft(RefreshMode.Goods), StoreOf(Pantry).RefreshesLeft(RefreshMode.Ads)));
        AdvanceTime(TimeSpan.FromHours(12));
        Assert.Equal(3, StoreOf(Pantry).RefreshesLeft(RefreshMode.Goods));
    }

    /// <summary>
    /// The next time is strictly later than now: at exactly 12:00 the answer is midnight. 11 March
    /// 2027 is a Thursday (4) whose midnight has passed, so Monday the 15th follows. Day 31 becomes
    /// 28 in February. Fixed counts seconds from now, and an interval of 0 or an hour of -1 gives
    /// no next time.
    /// </summary>
    [Theory]
    [InlineData(StoreRefreshTiming.Hour, new[] { 0, 12 }, "2027-03-10 11:59", "2027-03-10 12:00")]
    [InlineData(StoreRefreshTiming.Hour, new[] { 0, 12 }, "2027-03-10 12:00", "2027-03-11 00:00")]
    [InlineData(StoreRefreshTiming.DayOfWeek, new[] { 1, 4 }, "2027-03-11 08:00", "2027-03-15 00:00")]
    [InlineData(StoreRefreshTiming.DayOfMonth, new[] { 10, 20 }, "2027-04-25 08:00", "2027-05-10 00:00")]
    [InlineData(StoreRefreshTiming.DayOfMonth, new[] { 31 }, "2027-01-31 08:00", "2027-02-28 00:00")]
    [InlineData(StoreRefreshTiming.Fixed, new[] { 3600 }, "2027-03-10 08:00", "2027-03-10 09:00")]
    [InlineData(StoreRefreshTiming.Fixed, new[] { 0 }, "2027-03-10 08:00", null)]
    [InlineData(StoreRefreshTiming.Hour, new[] { -1 }, "2027-03-10 08:00", null)]
    public void A_timetable_finds_the_next_time(StoreRefreshTiming period, int[] times, string now, string? next)
    {
        var after = new Timetable(period, times).After(TimeHelper.ToTimestampLong(DateTime.Parse(now)));
        Assert.Equal(next, after is { } moment ? TimeHelper.ToDateTime(moment).ToString("yyyy-MM-dd HH:mm") : null);
    }

    [Fact]
    public void A_fixed_interval_continues_during_an_absence()
    {
        var start = TimeHelper.ToTimestampLong(Now);
        var next = start;
        // The absence lasts 2.5 intervals of 3,600,000 ms. The next time moves to three intervals
        // after the start, keeping the rhythm instead of counting from the return.
        Assert.True(new Timetable(StoreRefreshTiming.Fixed, [3600]).IsDue(ref next, start + 9_000_000));
        Assert.Equal(start + 3 * 3600_000, next);
    }

    /// <summary>
    /// EnumSeq repeats its last number, so units 3 and 4 cost 30 + 30. ArithProg after two
    /// purchases gives 120 + 130 + 140 = 390. GeomProg takes its factor in ten-thousandths: 20000
    /// doubles the price, 100 + 200 + 400 = 700, and 10000 leaves it at 100.
    /// </summary>
    [Theory]
    [InlineData(PriceType.Fixed, new[] { 50 }, 2, 3, 150)]
    [InlineData(PriceType.EnumSeq, new[] { 10, 20, 30 }, 2, 2, 60)]
    [InlineData(PriceType.ArithProg, new[] { 100, 10 }, 2, 3, 390)]
    [InlineData(PriceType.GeomProg, new[] { 100, 20000 }, 0, 3, 700)]
    [InlineData(PriceType.GeomProg, new[] { 100, 10000 }, 5, 3, 300)]
    public void The_price_depends_on_earlier_purchases(PriceType type, int[] numbers, int before, int units, long price)
    {
        var good = new Product(new()
        {
            itemId = 2000, itemCount = 1, buyTypeOrder = [ProductBuyType.ItemExchange], costItemPriceTypes = [type],
            costItemPriceParams = [new() { datas = [Coins, .. numbers] }], costItemBuyTimesArray = [-1],
        }, new());
        Stock.AddItem(Coins, 100_000);
        // Earlier units are really bought, because the price follows the product's own count. Zero
        // is left out, since buying nothing can be refused.
        if (before > 0)
            Assert.NotNull(Shop.Buy(good, WayOf(good), before));
        Assert.Equal([new(Coins, price)], good.PriceOf(WayOf(good), units));
    }
}
