using System.Runtime.InteropServices;

namespace GameFrame;

/// <summary>The one source of chance in the game. Main thread only.</summary>
public static class RandomHelper
{
    static System.Random generator = new();

    /// <summary>Makes everything that follows repeatable, for scripted play.</summary>
    public static void Seed(int seed) => generator = new(seed);

    /// <summary>Both ends can come out.</summary>
    public static int Random(int min, int max) => (int)generator.NextInt64(min, max + 1L);

    /// <inheritdoc cref="Random(int, int)"/>
    public static float Random(float min, float max) => min + (max - min) * generator.NextSingle();

    /// <summary>Draws between the first two numbers, both included; a lone number is the result.</summary>
    public static int Random(int[] range) => range.Length < 2 ? range[0] : Random(range[0], range[1]);

    public static T Random<T>(IReadOnlyList<T> items) => items[generator.Next(items.Count)];

    public static T RandomEnum<T>() where T : struct, Enum => Random<T>(Enum.GetValues<T>());

    public static bool RandomPercent(int percent) => generator.Next(100) < percent;

    /// <summary>Different numbers from min up to, but without, max; null when there are too few.</summary>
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

    /// <summary>An element by its weight; the first one when nobody has any.</summary>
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

    /// <summary>Several different elements, the heavy ones more likely; the list itself when all of it is wanted.</summary>
    public static List<T>? GetRandomWeight<T>(List<T>? list, int count) where T : RandomObject
    {
        if (list == null || count < 1 || list.Count < count)
            return null;
        if (list.Count == count)
            return list;
        var spread = list.Sum(static item => item.Weight + 1);
        return [.. list.OrderByDescending(item => item.Weight + generator.Next(spread)).Take(count)];
    }

    /// <summary>Up to so many elements, each place of the list at most once; the list stays as it is.</summary>
    public static List<T> RandomGetNum<T>(IEnumerable<T> list, int num)
    {
        var items = list.ToArray();
        generator.Shuffle(items);
        return [.. items.Take(num)];
    }

    public static void Shuffle<T>(List<T> list) => generator.Shuffle(CollectionsMarshal.AsSpan(list));
}
