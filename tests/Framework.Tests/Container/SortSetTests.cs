/*
 * Checks a set that keeps its elements ordered by score and answers queries by rank, from either
 * end, and by score range. One test applies thousands of random changes to the set and to a plain
 * sorted list, and compares the two after each step. Most others start from a few letters whose
 * scores equal their positions, so expected results can be read off the string.
 */
using Zoqa.Container;

namespace Zoqa.Framework.Tests.Container;

public class SortSetTests
{
    [Fact]
    public void Order_and_ranks_are_correct_after_random_changes()
    {
        // The fixed seed repeats the same sequence of changes on a given runtime, so a failure can
        // be reproduced.
        var random = new Random(7);
        var set = new SortSet<int, int>();
        var expected = new List<(int Element, int Score)>();
        for (var step = 0; step < 4000; step++)
        {
            var element = random.Next(60);
            // Runs before both branches because adding an element that is already present moves it
            // to its new score rather than storing it twice.
            expected.RemoveAll(entry => entry.Element == element);
            if (random.Next(3) == 0)
            {
                set.Remove(element);
            }
            else
            {
                var score = random.Next(12);
                set.Add(element, score);
                // Inserting before the first entry with an equal or higher score puts the newest
                // of equal scores first: adding c with 5 to a:3, b:5 gives a, c, b.
                var place = expected.FindIndex(entry => entry.Score >= score);
                expected.Insert(place < 0 ? expected.Count : place, (element, score));
            }

            var order = expected.Select(entry => entry.Element).ToArray();
            Assert.Equal(order, set.ToArray());
            Assert.Equal(order.Reverse(), set.GetIterator(forward: false));
            Assert.Equal(order, order.Select((_, rank) => set[rank]));
            Assert.Equal(Enumerable.Range(0, order.Length), order.Select(set.GetRank));
            Assert.Equal(expected.Count(entry => entry.Score is >= 3 and <= 6), set.GetRangeCount(3, 6));
        }
    }

    [Fact]
    public void Ranks_below_zero_count_as_zero()
    {
        var set = Letters("abc");

        Assert.Equal("a", set.GetElementByRank(-4));
        // Counted from the back, rank 5 of three elements is forward rank 3 - 5 - 1 = -3, which
        // counts as zero.
        Assert.Equal("a", set.GetElementByRevRank(5));
        Assert.Equal(0, set.GetRevRank("c"));
        Assert.Equal((-1, -1), (set.GetRank("x"), set.GetRevRank("x")));
        // The message shows the rank plus one, so 3 appears as [4].
        Assert.Contains("[4]", Assert.Throws<ArgumentOutOfRangeException>(() => set.GetElementByRank(3)).Message);
        Assert.Throws<KeyNotFoundException>(() => set.GetScore("x"));
        Assert.Throws<InvalidOperationException>(() => Letters("").GetElementByRank(0));
    }

    [Fact]
    public void Ranges_include_both_ends()
    {
        var set = Letters("abcdef");

        Assert.Equal(["a", "b"], set.GetElementRangeByRank(-3, 1));
        Assert.Equal(["e", "f"], set.GetElementRangeByRank(4, 100));
        Assert.Equal(["b", "c"], set.GetElementRangeByScore(1, 2));
        Assert.Equal(2, set.RemoveRangeByScore(1, 2));
        // After b and c are gone, the ranks are a 0, d 1, e 2 and f 3, so ranks 2 to 9 cover just
        // e and f.
        Assert.Equal(2, set.RemoveRangeByRank(2, 9));
        Assert.Equal(["a", "d"], set);
        Assert.Throws<ArgumentOutOfRangeException>(() => set.RemoveRangeByRank(-5, -1));
        Assert.Throws<ArgumentOutOfRangeException>(() => set.GetRangeCount(2, 1));
    }

    [Fact]
    public void Shift_and_Pop_remove_the_first_and_last_element()
    {
        var set = Letters("abc");

        Assert.Equal(("a", "c"), (set.First(), set.Last()));
        Assert.Equal(("a", "c", "b"), (set.Shift(), set.Pop(), set.Pop()));
        Assert.Throws<InvalidOperationException>(() => set.Pop());
        Assert.Throws<InvalidOperationException>(() => set.First());

        // Filling the set again after it was popped empty, and again after Clear, shows that
        // neither leaves it unusable.
        set.Add("z", 1);
        set.Clear();
        set.Add("y", 2);
        Assert.Equal(["y"], set);
    }

    [Theory]
    [InlineData(true, "abcde")]
    [InlineData(false, "edcba")]
    public void Elements_can_be_removed_during_iteration(bool forward, string order)
    {
        var set = Letters("abcde");
        var visited = "";
        foreach (var letter in set.GetIterator(forward))
        {
            visited += letter;
            // The current element is removed before the iterator moves on, so the iterator must
            // still find the next one in both directions.
            set.Remove(letter);
        }

        Assert.Equal(order, visited);
        Assert.Empty(set);
    }

    [Fact]
    public void A_comparer_can_reverse_the_order()
    {
        var set = new SortSet<string, int>(Comparer<int>.Create((a, b) => b.CompareTo(a)), maxLevel: 0);
        set.Add("low", 1);
        set.Add("high", 9);

        Assert.Equal(["high", "low"], set);
        // The bounds follow the comparer: 9 sorts before 1 here, so the range runs from 9 to 1.
        Assert.Equal(2, set.GetRangeCount(9, 1));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(double.NaN)]
    public void Invalid_probabilities_throw(double probability) =>
        Assert.Throws<ArgumentOutOfRangeException>(() => new SortSet<int, int>(probability));

    static SortSet<string, int> Letters(string letters)
    {
        var set = new SortSet<string, int>();
        for (var i = 0; i < letters.Length; i++)
            set.Add(letters[i].ToString(), i);
        return set;
    }
}
