/*
 * Checks weighted choice, ranges, shuffling and picking in RandomHelper without a fixed seed. Each
 * test draws so often, or allows so wide a margin, that a correct generator practically cannot
 * fail.
 */
namespace Zoqa.Framework.Tests.Core;

public sealed class RandomTests
{
    [Fact]
    public void Elements_are_chosen_in_proportion_to_their_weights()
    {
        // With no weights set the first element is returned; with a single weight only that
        // element can be drawn.
        RandomObject[] none = [new(), new()], one = [new(), new() { Weight = 5 }, new()], shares = [new() { Weight = 1 }, new() { Weight = 3 }];

        Assert.Same(none[0], RandomHelper.GetRandomWeight(none));
        Assert.All(Draws(20, () => RandomHelper.GetRandomWeight(one)), drawn => Assert.Same(one[1], drawn));
        // Three quarters of 4000 is 3000, with a standard deviation of about 27, so the margin of
        // 200 is very wide.
        Assert.InRange(Draws(4000, () => RandomHelper.GetRandomWeight(shares)).Count(drawn => drawn == shares[1]), 2800, 3200);
        Assert.Null(RandomHelper.GetRandomWeight<RandomObject>(null));
    }

    [Fact]
    public void Random_includes_both_ends_of_the_range()
    {
        Assert.Equal([3, 4, 5], Draws(200, () => RandomHelper.Random(3, 5)).Distinct().Order());
        // Unlike Random, Randoms leaves out its upper end and does not repeat values, so four
        // values from 0 to 3 are impossible and give null.
        Assert.Equal([0, 1, 2], RandomHelper.Randoms(3, 0, 3)!.Order());
        Assert.Null(RandomHelper.Randoms(4, 0, 3));
        Assert.Empty(RandomHelper.Randoms(0, 5, 5)!);
        Assert.True(RandomHelper.RandomPercent(100));
        Assert.False(RandomHelper.RandomPercent(0));
    }

    [Fact]
    public void Shuffle_can_produce_every_order()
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
    public void RandomGetNum_picks_different_elements()
    {
        List<int> list = [1, 2, 3, 4, 5];

        var picked = RandomHelper.RandomGetNum(list, 2);

        Assert.Equal(2, picked.Distinct().Count());
        Assert.Equal([1, 2, 3, 4, 5], list);
        // Asking for more than the list holds returns all five elements.
        Assert.Equal(5, RandomHelper.RandomGetNum(list, 9).Count);
    }

    static List<T> Draws<T>(int count, Func<T> draw) => [.. Enumerable.Range(0, count).Select(_ => draw())];
}
