using System.Runtime.InteropServices;

namespace GameFrame;

/// <summary>The only source of random numbers in the game. Must only be used on the main thread.</summary>
public static class RandomHelper
{
    static System.Random generator = new();

    /// <summary>Makes all further results repeatable, for scripted play.</summary>
    public static void Seed(int seed) => generator = new(seed);

    /// <summary>Returns a random number between two limits, which are both included.</summary>
    public static int Random(int min, int max) => (int)generator.NextInt64(min, max + 1L);

    /// <inheritdoc cref="Random(int, int)"/>
    public static float Random(float min, float max) => min + (max - min) * generator.NextSingle();

    /// <summary>
    /// Returns a random number between the first two elements, which are both included. A single element is returned as it is.
    /// </summary>
    public static int Random(int[] range) => range.Length < 2 ? range[0] : Random(range[0], range[1]);

    public static T Random<T>(IReadOnlyList<T> items) => items[generator.Next(items.Count)];

    public static T RandomEnum<T>() where T : struct, Enum => Random<T>(Enum.GetValues<T>());

    public static bool RandomPercent(int percent) => generator.Next(100) < percent;

    /// <summary>Returns different numbers from min (included) to max (excluded); null if there are not enough.</summary>
    public static int[]? Randoms(int count, int min, int max)
    {
        if (max - min < count)
            CLog.FrameworkLog($"随机次数[{count}]大于区间值[{max - min}]");
        else if (max < min)
            CLog.FrameworkLog($"随机区间值错误[{max}]小于[{min}]");
        else
            return [.. RandomGetNum([.. Enumerable.Range(min, max - min)], count)];
        return null;
    }

    /// <summary>Returns a random element according to the weights; the first one if all weights are 0.</summary>
    public static T? GetRandomWeight<T>(IReadOnlyList<T>? list) where T : RandomObject
    {
        if (list == null)
        {
            CLog.Error("权重随机集合不能为空");
            return null;
        }
        var draw = generator.Next(list.Sum(static item => item.Weight));
        foreach (var item in list)
            if ((draw -= item.Weight) < 0)
                return item;
        return list[0];
    }

    /// <summary>
    /// Returns several different elements. Those with a high weight are more likely. If all elements are requested, returns the
    /// list itself.
    /// </summary>
    public static List<T>? GetRandomWeight<T>(List<T>? list, int count) where T : RandomObject
    {
        if (list == null || count < 1 || list.Count < count)
            return null;
        if (list.Count == count)
            return list;
        var range = list.Sum(static item => item.Weight + 1);
        return [.. list.OrderByDescending(item => item.Weight + generator.Next(range)).Take(count)];
    }

    /// <summary>Returns random elements, each at most once. The list itself is not changed.</summary>
    public static List<T> RandomGetNum<T>(IEnumerable<T> list, int num)
    {
        var items = list.ToArray();
        generator.Shuffle(items);
        return [.. items.Take(num)];
    }

    public static void Shuffle<T>(List<T> list) => generator.Shuffle(CollectionsMarshal.AsSpan(list));
}
