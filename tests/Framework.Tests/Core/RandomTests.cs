namespace Zoqa.Framework.Tests.Core;

public sealed class RandomTests
{
    [Fact]
    public void Weights_decide_how_often_an_element_comes()
    {
        RandomObject[] none = [new(), new()], one = [new(), new() { Weight = 5 }, new()], shares = [new() { Weight = 1 }, new() { Weight = 3 }];

        Assert.Same(none[0], RandomHelper.GetRandomWeight(none));
        Assert.All(Draws(20, () => RandomHelper.GetRandomWeight(one)), drawn => Assert.Same(one[1], drawn));
        Assert.InRange(Draws(4000, () => RandomHelper.GetRandomWeight(shares)).Count(drawn => drawn == shares[1]), 2800, 3200);
        Assert.Null(RandomHelper.GetRandomWeight<RandomObject>(null));
    }

    [Fact]
    public void Ranges_include_both_ends_and_draws_without_repetition_leave_out_the_last()
    {
        Assert.Equal([3, 4, 5], Draws(200, () => RandomHelper.Random(3, 5)).Distinct().Order());
        Assert.Equal([0, 1, 2], RandomHelper.Randoms(3, 0, 3)!.Order());
        Assert.Null(RandomHelper.Randoms(4, 0, 3));
        Assert.Empty(RandomHelper.Randoms(0, 5, 5)!);
        Assert.True(RandomHelper.RandomPercent(100));
        Assert.False(RandomHelper.RandomPercent(0));
    }

    [Fact]
    public void A_shuffle_reaches_every_order()
    {
        var orders = Draws(500, () =>
        {
            List<int> list = [1, 2, 3];
            RandomHelper.Shuffle(list);
            return string.Concat(list);
        });

        Assert.Equal(6, orders.Distinct().Count());
    }

    [Fact]
    public void Picks_are_different_elements_and_spare_the_list()
    {
        List<int> list = [1, 2, 3, 4, 5];

        var picked = RandomHelper.RandomGetNum(list, 2);

        Assert.Equal(2, picked.Distinct().Count());
        Assert.Equal([1, 2, 3, 4, 5], list);
        Assert.Equal(5, RandomHelper.RandomGetNum(list, 9).Count);
    }

    static List<T> Draws<T>(int count, Func<T> draw) => [.. Enumerable.Range(0, count).Select(_ => draw())];
}
